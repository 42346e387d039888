namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Activates some objects while a flag is set and others while it is not. It looks when it is enabled.</summary>
public sealed class ShownByFlag : Component
{
    [Data] GlobalBoolVariable _flag;
    [Data] SceneObject[] _whileSet = [], _whileClear = [];

    protected override void Enable()
    {
        foreach (var shown in _whileSet) shown.Active = _flag.Value;
        foreach (var shown in _whileClear) shown.Active = !_flag.Value;
    }
}

namespace Ostrel.MurrelKovrel.Menu;

/// <summary>The television's keys, one of which goes down with every change of the programme.</summary>
public sealed class TvButtonsController : Component
{
    [Data] SceneObject[] _tvButtons = [];

    internal IReadOnlyList<SceneObject> Keys => _tvButtons;

    public void SwitchRandomSelectable()
    {
        if (_tvButtons.Length > 0) Events.Submit(_tvButtons[Dice.Looks.Int(0, _tvButtons.Length)]);
    }
}

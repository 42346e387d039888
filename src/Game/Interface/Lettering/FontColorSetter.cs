namespace Ostrel.Tolvane;

/// <summary>Gives a label its colour at wake.</summary>
public sealed class FontColorSetter : Component
{
    [Data] Label? _text;
    [Data] Color _colorToSet;

    protected override void Wake()
    {
        if (_text != null) _text.Color = _colorToSet;
    }
}

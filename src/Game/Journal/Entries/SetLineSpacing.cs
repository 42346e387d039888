namespace Ostrel.MurrelKovrel;

/// <summary>Gives a label the line spacing of the current language.</summary>
public sealed class SetLineSpacing : Component
{
    [Data] Label? _textField;
    [Data] LinesDescription _linesDescription;

    protected override void Enable()
    {
        if (_textField == null) _textField = this.GetRequiredComponent<Label>()!;
        _textField.LineSpacing = _linesDescription.GetLinesDescriptionForCurrentLanguage().LineSpacing;
    }
}

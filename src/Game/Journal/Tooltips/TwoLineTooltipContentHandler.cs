namespace Ostrel.MurrelKovrel;

/// <summary>A filler with a title and a second label below it, which takes no room while it is empty.</summary>
public abstract class TwoLineTooltipContentHandler : TooltipContentHandler
{
    [Data] Label _text, _additionalText;

    /// <summary>Its translation is a colour, so that each language can choose one.</summary>
    [Data] LocalizedText _color;

    protected void Show(string title, string more)
    {
        Write(_text, title);
        Write(_additionalText, more);
        _additionalText.Object.Active = more.Length > 0;
    }

    protected string Coloured(string text) => text.Length == 0 || _color.IsEmpty ? text : $"<color={_color.Text}>{text}</color>";
}

namespace Ostrel.Tolvane;

/// <summary>The widget for one place for text on the slides. While it is empty its object is off, so it takes no room.</summary>
public class EndGameTextController : Component
{
    public EndGameTextId textId;
    [Data] Label _text;

    public string Text => _text.Text;

    public void SetText(string text)
    {
        _text.Text = text;
        Object.Active = text.Length > 0;
    }
}

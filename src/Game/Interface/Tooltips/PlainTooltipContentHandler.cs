namespace Ostrel.Tolvane;

/// <summary>Fills a panel with a plain text, or with the text that fits the control on the content's own object.</summary>
public class PlainTooltipContentHandler : TooltipContentHandler
{
    [Data] protected Label _text;

    public override bool Fills(TooltipContent content) => content is TextTooltipContent or UIButtonTooltipContent;

    public override void HandleContent(TooltipContent content)
    {
        if (content is TextTooltipContent text) Write(_text, text.TextTerm.Text, text.TTerm);
        else if (content is UIButtonTooltipContent button)
        {
            var control = content.Object.Get<Control>();
            bool usable = control == null || control.IsInteractable;
            Write(_text, button.Say(usable), button.ButtonUITooltipTerm);
        }
    }
}

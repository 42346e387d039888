namespace Ostrel.MurrelKovrel.Menu;

/// <summary>The warning that a new game takes the place of the saved one. Without a saved run it has nothing to say.</summary>
public sealed class NewGameTooltipContent : TooltipContent
{
    [Data] LocalizedText _textTerm;
    [Data] GlobalBoolVariable? _isContinueAvailable;

    public LocalizedText TextTerm => _textTerm;

    public override bool IsValid() => !_textTerm.IsEmpty && _isContinueAvailable != null && _isContinueAvailable.Value;
}

public sealed class NewGameTooltipContentHandler : ColoredTooltipContentHandler
{
    [Data] Label _text;
    [Data] Color _textColor = Color.White;

    public override bool Fills(TooltipContent content) => content is NewGameTooltipContent;

    public override void HandleContent(TooltipContent content)
    {
        if (content is NewGameTooltipContent warning) _text.Text = Colored(warning.TextTerm, _textColor);
    }
}

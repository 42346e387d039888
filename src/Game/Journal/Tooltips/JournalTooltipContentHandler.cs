/*
 * Asks Name each time it fills, so the text follows the tab's present state, closed or with an
 * outing under way.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>Fills the tooltip of a tab.</summary>
public sealed class JournalTooltipContentHandler : TooltipContentHandler
{
    [Data] Label? _text;

    public override bool Fills(TooltipContent content) => content is JournalTooltipContent;

    public override void HandleContent(TooltipContent content)
    {
        if (content is JournalTooltipContent tab) Write(_text, tab.Name().Text);
    }
}

namespace Ostrel.MurrelKovrel;

/// <summary>Fills the tooltip of a card. A second line says why the card cannot be picked.</summary>
public sealed class KovrelActionChoiceTooltipContentHandler : TwoLineTooltipContentHandler
{
    public override bool Fills(TooltipContent content) => content is ActionChoiceTooltipContent;

    public override void HandleContent(TooltipContent content)
    {
        if (content is ActionChoiceTooltipContent card) Show(card.Name.Text, Coloured(card.Refusal.Text));
    }
}

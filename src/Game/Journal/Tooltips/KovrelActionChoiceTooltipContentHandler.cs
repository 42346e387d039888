namespace Ostrel.MurrelKovrel;

/// <summary>Fills the tooltip of a card. A second line says why the card cannot be picked.</summary>
public sealed class KovrelActionChoiceTooltipContentHandler : TwoLineTooltipContentHandler
{
    public override bool Fills(TooltipContent content) => content is ActionChoiceTooltipContent;

    public override void HandleContent(TooltipContent content)
    {
        if (content is not ActionChoiceTooltipContent card) return;
        var name = card.Character != null ? card.Character.StaticData.Name : card.Item != null ? card.Item.BaseStaticData.Name : card.Term;
        if (!name.IsEmpty) Show(name.Text, Coloured(card.Refusal.Text));
    }
}

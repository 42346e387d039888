/*
 * Shows a supply in two lines: its general info, then its container's name with the amount there
 * is.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>Fills the tooltip of a supply.</summary>
public sealed class ConsumableTooltipContentHandler : TwoLineTooltipContentHandler
{
    public override bool Fills(TooltipContent content) => content is ConsumableTooltipContent;

    public override void HandleContent(TooltipContent content)
    {
        if (content is not ConsumableTooltipContent supply) return;
        // Needs content that passed IsValid, as Consumable can be null.
        Show($"{supply.GeneralInfo.Text}:",
            Coloured($"{supply.ContainerName.Text}: {Texts.Number(supply.Consumable!.RuntimeData.Amount)}"));
    }
}

/*
 * Writes the workshop's name for its level, followed by one state or by four counts. HandleContent
 * puts the text together and StateOf chooses its second part. Level and state come from the
 * content's CraftingSystem, while the counts are worked out from the handler's own data.
 */
namespace Ostrel.Tolvane;

/// <summary>Names the workshop, and says why it cannot be used or how much it could do at present.</summary>
public sealed class CraftingTooltipContentHandler : ConsoleTooltipContentHandler
{
    [Data] PlayerResources _playerResources;
    [Data] ItemList _itemList;
    [Data] ExpeditionData _expeditionData;
    [Data] CraftingData _craftingData;
    [Data] ShipSystem[] _shipSystems = [];
    [Data] SuitData _suitData;

    public override bool Fills(TooltipContent content) => content is CraftingTooltipContent;

    public override void HandleContent(TooltipContent content)
    {
        if (content is not CraftingTooltipContent workshop) return;
        Write(_text, NameOfLevel(workshop.CraftingNamesWithLevel, workshop.CraftingSystem.SystemLevel) + StateOf(workshop),
            workshop.CraftingTooltipTerm);
    }

    string StateOf(CraftingTooltipContent workshop)
    {
        var state = workshop.CraftingSystem.RuntimeData;
        // The first match wins, so the order is a ranking: a damaged workshop is told as damaged
        // even if work is ongoing, and a busy one as busy even if it is inactive.
        if (!state.IsRepaired) return DamagedLines(workshop.Status, workshop.Damaged, workshop.Mending);
        if (state.IsOngoing) return StateLine(workshop.Status, Yellow, workshop.Busy);
        if (!state.IsActive) return StateLine(workshop.Status, Yellow, workshop.Unavailable);

        // Built anew for each fill, so the counts follow the present stock.
        CraftingOffer offer = new(_craftingData, _itemList, _playerResources, _expeditionData, _suitData, _shipSystems);
        // Each count line starts with a line break of its own, so this extra one leaves an empty
        // line below the name.
        return NL + CountLine(workshop.CraftableItemsTerm, EPlannedCraftingAction.CRAFT)
            + CountLine(workshop.RecyclableItemsTerm, EPlannedCraftingAction.RECYCLE)
            + CountLine(workshop.UpgradeableItemsTerm, EPlannedCraftingAction.UPGRADE)
            + CountLine(workshop.RepairableItemsTerm, EPlannedCraftingAction.REPAIR);

        string CountLine(LocalizedText what, EPlannedCraftingAction action) =>
            $"{NL}{what.Text} {Coloured(Green, Texts.Number(offer.Count(action).Affordable))}";
    }
}

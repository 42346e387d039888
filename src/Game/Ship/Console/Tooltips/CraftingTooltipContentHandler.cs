namespace Ostrel.Tolvane;

/// <summary>Names the workshop, and says why it cannot be used or how much it could do at present.</summary>
public sealed class CraftingTooltipContentHandler : ConsoleTooltipContentHandler
{
    [Data(Required = true)] PlayerResources _playerResources;
    [Data(Required = true)] ItemList _itemList;
    [Data(Required = true)] ExpeditionData _expeditionData;
    [Data(Required = true)] CraftingData _craftingData;
    [Data] ShipSystem[] _shipSystems = [];
    [Data] SuitData? _suitData;

    public override void HandleContent(TooltipContent content)
    {
        if (content is not CraftingTooltipContent workshop) return;
        Write(_text, NameOfLevel(workshop.CraftingNamesWithLevel, workshop.CraftingSystem.SystemLevel) + StateOf(workshop),
            workshop.CraftingTooltipTerm);
    }

    string StateOf(CraftingTooltipContent workshop)
    {
        var state = workshop.CraftingSystem.RuntimeData;
        if (!state.IsRepaired) return StateLine(workshop.Status, Red, workshop.Damaged);
        if (state.IsOngoing) return StateLine(workshop.Status, Yellow, workshop.Busy);
        if (!state.IsActive) return StateLine(workshop.Status, Yellow, workshop.Unavailable);

        var items = _itemList.Items;
        return NL + CountLine(workshop.CraftableItemsTerm, items.Count(CanMake))
            + CountLine(workshop.RecyclableItemsTerm, items.Count(CanTakeApart))
            + CountLine(workshop.UpgradeableItemsTerm, items.Count(CanImprove) + _shipSystems.Count(CanImprove))
            + CountLine(workshop.RepairableItemsTerm, items.Count(CanRepair));

        static string CountLine(LocalizedText what, int count) => $"{NL}{what.Text} {Coloured(Green, Texts.Number(count))}";
    }

    bool CanMake(IItem item) => CanPay(item.GetCreateCost()) && (item.BaseRuntimeData is { IsAvailable: false, IsOnExpedition: false }
        || item is ConsumableRemedium supply && supply.RuntimeData.Amount <= supply.StaticData.MaxAmount - 1);

    bool CanTakeApart(IItem item) => IsAtHand(item) && IsOffered(ForLevel(item.BaseStaticData.RecyclingCosts, item));

    bool CanRepair(IItem item) =>
        item is Item durable && IsAtHand(item) && item.IsDamaged() && CanPay(ForLevel(durable.StaticData.RepairCost, item));

    bool CanImprove(IItem item) => item.IsUpgradable() && item.IsLockable() && CanPay(ForLevel(item.BaseStaticData.UpgradeCosts, item));

    bool CanImprove(ShipSystem system)
    {
        var trip = _expeditionData.RuntimeData;
        bool allAboard = !trip.IsOngoing && !trip.IsPlanned, servesTrips = system == _suitData || system == _expeditionData;
        return (allAboard || system.AvailableInCraftingDuringExpedition) && system.IsUpgradable && system.IsAvailable
            && (!servesTrips || allAboard && trip.CurrentPlanetDeck != null) && CanPay(system.GetUpgradeCostForCurrentLevel());
    }

    bool IsOffered(CraftingOperation? cost) => cost is not null && _craftingData.SystemLevel >= cost.RequiredSystemLevel;
    bool CanPay(CraftingOperation? cost) => IsOffered(cost) && _playerResources.CanLockForCraftingUI(cost!.Resources);

    static bool IsAtHand(IItem item) => item.BaseRuntimeData.IsAvailable && item.IsLockable();
    static CraftingOperation? ForLevel(List<CraftingOperation> costs, IItem item) => costs.ElementAtOrDefault(item.BaseRuntimeData.Level - 1);
}

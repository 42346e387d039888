namespace Ostrel.Tolvane;

/// <summary>What the workshop could work on now. The keys of its window and its tooltip count by these rules.</summary>
public readonly record struct CraftingOffer(
    CraftingData Workshop, ItemList Items, PlayerResources Store, ExpeditionData Expeditions, SuitData Suit, ShipSystem[] Systems)
{
    /// <summary>On how many things this work could be done, and for how many of them the store has enough.</summary>
    public (int Candidates, int Affordable) Count(EPlannedCraftingAction action)
    {
        int candidates = 0, affordable = 0;
        foreach (var cost in Costs(action))
        {
            if (cost is null || Workshop.SystemLevel < cost.RequiredSystemLevel) continue;
            candidates++;
            if (action == EPlannedCraftingAction.RECYCLE || Store.CanLockForCraftingUI(cost.Resources)) affordable++;
        }
        return (candidates, affordable);
    }

    /// <summary>What the work costs on this item. None when it makes no sense for the item as it is, or has no recipe.</summary>
    /// <param name="free">Nothing else has reserved the item.</param>
    public static CraftingOperation? CostOf(EPlannedCraftingAction plannedCraftingAction, IItem item, bool free)
    {
        bool isThere = item.BaseRuntimeData.IsAvailable;
        return plannedCraftingAction switch
        {
            EPlannedCraftingAction.CRAFT => IsLacking(item) ? item.GetCreateCost() : null,
            // What would give nothing cannot be taken apart.
            EPlannedCraftingAction.RECYCLE =>
                isThere && free && item.GetRecyclingCostForCurrentLevel() is { Resources.Count: > 0 } parts ? parts : null,
            EPlannedCraftingAction.REPAIR =>
                isThere && free && item is Item durable && durable.IsDamaged() ? durable.GetRepairCostsForCurrentLevel() : null,
            EPlannedCraftingAction.UPGRADE => free && item.IsUpgradable() ? item.GetUpgradeCostForCurrentLevel() : null,
            _ => throw new ArgumentOutOfRangeException(nameof(plannedCraftingAction), plannedCraftingAction, "There is no such work."),
        };
    }

    /// <summary>Airlock and suit are improved only on a planet, while nobody is using them.</summary>
    public static bool IsOutOfReach(ShipSystem system, ExpeditionRuntimeData trips) =>
        system is ExpeditionData or SuitData && (trips.IsOngoing || trips.IsPlanned || trips.CurrentPlanetDeck == null);

    static bool IsLacking(IItem item) => !item.BaseRuntimeData.IsAvailable && !item.BaseRuntimeData.IsOnExpedition
        || item is ConsumableRemedium supply && supply.RuntimeData.Amount <= supply.StaticData.MaxAmount - 1;

    IEnumerable<CraftingOperation?> Costs(EPlannedCraftingAction action)
    {
        foreach (var item in Items.Items) yield return CostOf(action, item, item.IsLockable());
        if (action != EPlannedCraftingAction.UPGRADE) yield break;
        var trips = Expeditions.RuntimeData;
        foreach (var system in Systems)
            if (system.IsUpgradable && system.IsAvailable && !IsOutOfReach(system, trips)
                && (system.AvailableInCraftingDuringExpedition || !trips.IsOngoing && !trips.IsPlanned))
                yield return system.GetUpgradeCostForCurrentLevel();
    }
}

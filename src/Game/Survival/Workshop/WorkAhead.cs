namespace Ostrel.Tolvane;

/// <summary>What the workshop still has to do, one thing after the other, until an item is at its highest level.</summary>
/// <param name="Evenings">At least so many evenings must pass. An item that is lacking may also be found, so that takes none.</param>
/// <param name="CanGoOn">The next step is under way, or could be begun with what is in the store.</param>
public readonly record struct WorkAhead(int Evenings, bool CanGoOn)
{
    public static WorkAhead Until(IItem item, CraftingData workshop, PlayerResources store)
    {
        var state = workshop.RuntimeData;
        var ongoing = state.IsOngoing ? state.OngoingCraftingActionData : null;
        int evenings = ongoing is null ? 0 : state.CraftingTotalTime - state.CraftingCurrentTime;
        bool? canGoOn = ongoing is null ? null : true;
        if (!state.IsRepaired) Add(1, store.CanLock(workshop.StaticData.RequiredResources));

        // What is under way brings its level when it is done.
        int level = workshop.SystemLevel + (IsImproving(ongoing) && ongoing!.System == workshop ? 1 : 0);
        for (int step = item.BaseRuntimeData.Level + (IsImproving(ongoing) && ongoing!.Item == item ? 1 : 0);
            step < item.BaseStaticData.MaxLevel; step++)
        {
            var cost = item.BaseStaticData.UpgradeCosts[step - 1];
            for (; level < cost.RequiredSystemLevel; level++)
                Add(workshop.UpgradeCosts[level - 1].MinDays, store.CanLock(workshop.UpgradeCosts[level - 1].Resources));
            Add(cost.MinDays, item.IsUpgradable() && store.CanLock(cost.Resources));
        }
        return new(evenings, canGoOn ?? true);

        void Add(int days, bool possible)
        {
            evenings += days;
            canGoOn ??= possible;
        }
    }

    static bool IsImproving(OngoingCraftingActionData? work) => work is { PlannedCraftingAction: EPlannedCraftingAction.UPGRADE };
}

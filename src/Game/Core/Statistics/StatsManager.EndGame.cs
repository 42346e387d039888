/*
 * Works out the figures of the ending from the entries of the current run, not from the counters
 * over all runs. Each figure is computed anew at the call, so it follows a load or a reset at
 * once. The helpers at the end share the filtering by item and by crafting action; the days come
 * from the survival data instead.
 */
namespace Ostrel.Core;

/// <summary>What the end-of-game screen tells.</summary>
public partial class StatsManager
{
    const string SockPuppet = "item_sock";

    public float GetSoupConsumedStat() => Consumed("item_food");

    public float GetWaterConsumedStat() => Consumed("item_water");

    public int GetMedkitsUsedStat() => RationsOf("item_medkit");

    public int GetSockPuppetsUsedStat() => RationsOf(SockPuppet);

    public int GetSuccessfulExpeditionCountStat() => _expeditionStatsEntries.Count(e => e.IsSuccessful);

    public int GetExpeditionCountStat() => _expeditionStatsEntries.Count;

    /// <summary>
    /// Successful trips to A, A and B give 2.
    /// </summary>
    public int GetSuccessfulExpeditionsWithUniqueDestinationsCountStat() =>
        _expeditionStatsEntries.Where(e => e.IsSuccessful).Select(e => e.DestinationId).Distinct().Count();

    public int GetItemsCollectedOnExpeditionsCountStat() => _expeditionStatsEntries.Sum(e => e.IdsOfItemsTaken?.Count ?? 0);

    public int GetItemsCraftedCountStat() => Workshop(EPlannedCraftingAction.CRAFT);

    public int GetItemsRecycledCountStat() => Workshop(EPlannedCraftingAction.RECYCLE);

    public int GetItemsUpgradedCountStat() => Workshop(EPlannedCraftingAction.UPGRADE);

    public int GetSystemsUpgradedCountStat() => _systemUpgradeStatsEntries.Count(e => e.Action == EPlannedCraftingAction.UPGRADE);

    public int GetDaysSurvivedStat()
    {
        if (_survivalData != null) return _survivalData.CurrentDay;
        Log.Warning("No Survival Data set up in StatsManager", this);
        return 0;
    }

    public int GetYesDecisionCountStat() => _yesNoDecisionStatsEntries.Count(e => e.YesDecision);

    public int GetNoDecisionCountStat() => _yesNoDecisionStatsEntries.Count(e => !e.YesDecision);

    /// <summary>
    /// Each rationing entry of the item is worth ConsumeRatio: 6 entries at 0.25 give 1.5. The item
    /// must be known as a ConsumableRemedium, or this throws.
    /// </summary>
    float Consumed(string item) => RationsOf(item) * ((ConsumableRemedium)ItemManager.Instance!.GetItem(item)).StaticData.ConsumeRatio;

    int RationsOf(string item) => _rationingStatsEntries.Count(e => e.ItemId == item);

    int Workshop(EPlannedCraftingAction action) => _craftingStatsEntries.Count(e => e.Action == action);
}

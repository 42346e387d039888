namespace Ostrel.Tolvane;

/// <summary>A facility of the shelter that can be upgraded and switched off.</summary>
public abstract class ShipSystem : OstrelDataAsset
{
    public abstract LocalizedText Name { get; }
    public abstract string Id { get; }
    public abstract int SystemLevel { get; set; }
    public abstract bool IsUpgradable { get; }
    public abstract Sprite? Icon { get; }
    public abstract SystemEvent? UpgradeEvent { get; }
    public abstract CraftingOperation GetUpgradeCostForCurrentLevel();

    /// <summary>One level up, without looking at the bound.</summary>
    public abstract void Upgrade();
    public abstract bool IsAvailable { get; set; }

    /// <summary>What is shown while the system is switched off. Empty texts bring the usual ones back.</summary>
    public abstract void SetDisabledReason(LocalizedText title, LocalizedText reason);
    public abstract void Downgrade();
    public abstract int MaxLevel();

    /// <summary>Events ask for attention to it.</summary>
    public abstract bool IsFocusedByDesign { get; }
    public abstract bool AvailableInCraftingDuringExpedition { get; }

    /// <summary>There is a cost for each step up.</summary>
    protected void CheckUpgradeCosts(Report report, object data, CraftingOperation[] costs)
    {
        if (costs.Length < MaxLevel() - 1)
            report.Fault(data, $"{Guid} has {MaxLevel()} levels, but the cost of only {costs.Length} upgrades.", "_upgradeCosts");
    }
}

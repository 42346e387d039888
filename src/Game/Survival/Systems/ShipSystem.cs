namespace Ostrel.Tolvane;

/// <summary>A facility of the shelter that can be upgraded and switched off. It is saved with the run.</summary>
public abstract class ShipSystem : SavedAsset
{
    protected abstract ShipSystemStaticData Written { get; }

    public LocalizedText Name => Written.Name;
    public string Id => Guid;
    public abstract int SystemLevel { get; set; }
    public bool IsUpgradable => SystemLevel < MaxLevel();
    public virtual Sprite? Icon => Written.Icon.FromPack();
    public SystemEvent? UpgradeEvent => Written.UpgradeEvent;
    internal IReadOnlyList<CraftingOperation> UpgradeCosts => Written.UpgradeCosts;

    public CraftingOperation GetUpgradeCostForCurrentLevel() => Written.UpgradeCosts[SystemLevel - 1];

    /// <summary>One level up, without looking at the bound.</summary>
    public void Upgrade() => SystemLevel++;
    public void Downgrade() => SystemLevel--;
    public int MaxLevel() => Written.MaxLevel;
    public abstract bool IsAvailable { get; set; }

    /// <summary>What is shown while the system is switched off. Empty texts bring the usual ones back.</summary>
    public virtual void SetDisabledReason(LocalizedText title, LocalizedText reason)
    {
        if (title.Term != "" || reason.Term != "") Log.Warning($"{NameInLog} System does not implements displaying blocked reason.", this);
    }

    protected virtual string NameInLog => ObjectName;

    /// <summary>Events ask for attention to it.</summary>
    public virtual bool IsFocusedByDesign => false;
    public abstract bool AvailableInCraftingDuringExpedition { get; }

    /// <summary>There is a cost for each step up.</summary>
    protected override void Check(Report report)
    {
        if (Written.UpgradeCosts.Length < MaxLevel() - 1)
            report.Fault(Written, $"{Guid} has {MaxLevel()} levels, but the cost of only {Written.UpgradeCosts.Length} upgrades.",
                "_upgradeCosts");
    }

    /// <summary>For a level that has just been read, from that field.</summary>
    protected void CheckSavedLevel(string field) => RecordNumber.Check(SystemLevel, 1, Math.Max(1, MaxLevel()), field);
}

/// <summary>What is written about every system.</summary>
public abstract class ShipSystemStaticData
{
    [Data] LocalizedText _name;
    [Data] Sprite? _icon;
    [Data] int _maxLevel;
    [Data] SystemEvent? _upgradeEvent;
    [Data] CraftingOperation[] _upgradeCosts = [];

    public LocalizedText Name => _name;
    public Sprite? Icon => _icon;
    public int MaxLevel => _maxLevel;
    public SystemEvent? UpgradeEvent => _upgradeEvent;

    /// <summary>Per level, from that level to the next.</summary>
    public CraftingOperation[] UpgradeCosts => _upgradeCosts;
}

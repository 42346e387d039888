namespace Ostrel.Tolvane;

/// <summary>
/// Something the family can own. Its GUID names it in save files, its item id in texts, graphs and look-ups.
/// Reserved, damaged, away and owned are four separate states.
/// </summary>
public abstract class IItem : SavedAsset, ITextParameters
{
    public const string ITEM_NAME = "ITEM_NAME";

    public virtual string? GetParameterValue(string parameter) => parameter == ITEM_NAME ? BaseStaticData.Name.Text : null;

    public abstract IItemStaticData BaseStaticData { get; }
    public abstract IItemRuntimeData BaseRuntimeData { get; }

    /// <summary>As at the start of a run.</summary>
    public virtual void InitializeWithDefaultData()
    {
        CreateNewRuntimeData();
        BaseRuntimeData.Level = BaseStaticData.Level;
        // A consumable is there as long as there is some of it.
        if (this is not ConsumableRemedium) BaseRuntimeData.IsAvailable = BaseStaticData.IsAvailable;
    }

    public abstract void CreateNewRuntimeData();
    public abstract bool IsUpgradable();

    /// <summary>One level up, without looking at the bound.</summary>
    public abstract void Upgrade();
    public abstract void Downgrade();
    public abstract void Use();
    public abstract void Remove();
    public abstract void Add();

    /// <summary>Reserves the item for a choice or a plan.</summary>
    public virtual void Lock() => BaseRuntimeData.Lock = true;
    public virtual void Unlock() => BaseRuntimeData.Lock = false;
    public virtual bool IsLockable() => !BaseRuntimeData.Lock;
    public virtual bool IsDamaged() => false;

    public bool IsMaxLevel() => BaseRuntimeData.Level == BaseStaticData.MaxLevel;
    public CraftingOperation? GetCreateCost() => BaseStaticData.CreateCost;
    public CraftingOperation GetUpgradeCostForCurrentLevel() => BaseStaticData.UpgradeCosts[BaseRuntimeData.Level - 1];
    public CraftingOperation GetRecyclingCostForCurrentLevel() => BaseStaticData.RecyclingCosts[BaseRuntimeData.Level - 1];

    /// <summary>While registered, texts that mention "the item" speak of this one.</summary>
    public void RegisterToLocalisation() => Texts.Add(this);
    public void UnregisterFromLocalisation() => Texts.Remove(this);

    /// <summary>For a level that has just been read, from that field.</summary>
    protected void CheckSavedLevel(string field = "_level") =>
        RecordNumber.Check(BaseRuntimeData.Level, 1, Math.Max(1, BaseStaticData.MaxLevel), field);

    protected override void Check(Report report)
    {
        if (Guid != BaseStaticData.ItemId)
            report.Fault(BaseStaticData, $"The item id \"{BaseStaticData.ItemId}\" is not the GUID \"{Guid}\". Saved games use both.",
                "_itemId");
        report.Check(BaseStaticData, BaseStaticData.Check);
    }
}

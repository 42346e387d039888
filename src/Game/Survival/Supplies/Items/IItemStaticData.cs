/*
 * Holds the authored values of an item behind getters and checks that its lists are long enough.
 * What changes in play is kept apart in IItemRuntimeData, whose Level and IsAvailable are first
 * filled from the values here. Costs are read at index level minus 1, so a list that is too short
 * would raise in play; Check reports it beforehand. ItemStaticData adds its own lists to the same
 * check.
 */
namespace Ostrel.Tolvane;

/// <summary>What is written about an item and never changes during a run. Lists "per level" begin with level 1.</summary>
public class IItemStaticData
{
    [Data] string _itemId = "";
    [Data] LocalizedText _name;
    [Data] LocalizedText _upgradedName;
    [Data] LocalizedText _description;
    [Data] LocalizedText _expeditionDescription;
    [Data] int _maxLevel = 1;
    [Data] Sprite? _buttonIcon;
    [Data] Sprite? _iconJournal;
    [Data] LocalizedText _iconTerm;
    [Data] int _level = 1;
    [Data] bool _isAvailable;
    [Data] List<int> _weights = [];
    [Data] CraftingOperation? _createCost;
    [Data] List<CraftingOperation> _upgradeCosts = [];
    [Data] SystemEvent? _createEvent;
    [Data] SystemEvent? _interruptCraftingEvent;
    [Data] SystemEvent? _upgradeEvent;
    [Data] SystemEvent? _recyclingEvent;
    [Data] List<CraftingOperation> _recyclingCosts = [];

    public string ItemId => _itemId;
    public LocalizedText Name => _name;
    public LocalizedText UpgradedName => _upgradedName;
    public LocalizedText Description => _description;

    /// <summary>Shown when the item can be taken along.</summary>
    public LocalizedText ExpeditionDescription => _expeditionDescription;
    public int MaxLevel => _maxLevel;
    public Sprite? ButtonIcon => _buttonIcon.FromPack();
    public Sprite? IconJournal => _iconJournal.FromPack();

    /// <summary>The item's small picture inside texts.</summary>
    public LocalizedText IconTerm => _iconTerm;
    public int Level => _level;
    public bool IsAvailable => _isAvailable;

    /// <summary>
    /// The first entry, whatever level the item has now.
    /// </summary>
    public int BaseWeight
    {
        get
        {
            // The log names the item, which the exception from indexing an empty list would not.
            if (_weights.Count == 0) Log.Error("No weights defined for item " + _name.Text);
            return _weights[0];
        }
    }

    public CraftingOperation? CreateCost => _createCost;

    /// <summary>Per level.</summary>
    public List<CraftingOperation> UpgradeCosts => _upgradeCosts;

    /// <summary>Per level: what is left of the item.</summary>
    public List<CraftingOperation> RecyclingCosts => _recyclingCosts;
    public SystemEvent? CreateEvent => _createEvent;
    public SystemEvent? InterruptCraftingEvent => _interruptCraftingEvent;
    public SystemEvent? UpgradeEvent => _upgradeEvent;
    public SystemEvent? RecyclingEvent => _recyclingEvent;

    /// <summary>Whatever is asked by level must be there for each.</summary>
    protected internal virtual void Check(Report report)
    {
        if (_weights.Count == 0) report.Fault("The item has no weight.", nameof(_weights));
        // The highest level has no upgrade, so one entry fewer is enough. With _maxLevel 3,
        // upgrades need 2 entries (from 1 to 2 and from 2 to 3), while recycling needs 3.
        CheckLevels(report, _upgradeCosts.Count, _maxLevel - 1, nameof(_upgradeCosts));
        CheckLevels(report, _recyclingCosts.Count, _maxLevel, nameof(_recyclingCosts));
    }

    /// <summary>
    /// Only a shortage is reported; surplus entries pass. An item with a single level wants 0
    /// upgrade costs, so an empty list is enough there.
    /// </summary>
    protected static void CheckLevels(Report report, int given, int wanted, string field)
    {
        if (given < wanted) report.Fault($"{field} has {given} entries, but the levels need {wanted}.", field);
    }
}

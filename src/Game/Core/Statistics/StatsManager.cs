/*
 * Holds the entries of one run and moves them to and from a save. Wake claims the static instance
 * and clears the lists, Enable registers with the save channel, and TearDown leaves it. Entries
 * come in through the adding methods, are read through the read-only properties, and go out in
 * Serialize as one StatsManagerWrapper, from which Deserialize puts them back. The counters over
 * all runs are kept in _globalStats and are no part of this record.
 */
namespace Ostrel.Core;

/// <summary>
/// Keeps what happens during a run, day by day, and raises the counters over all runs. Registers at every enabling, which
/// resets it: its object must never be switched off and on.
/// </summary>
public partial class StatsManager : Component, ISaveable
{
    /// <summary>
    /// Only an upgrade to exactly this level enters a system in UniqueUpgradedSystemList.
    /// </summary>
    public const int MAX_SYSTEM_LEVEL = 3;
    public const string STATS_MANAGER_ID = "MB_StatsManager_";

    static StatsManager? _instance;

    [Data] AchievementList? _achievementList;
    [Data] GoalsList? _goalList;
    [Data] SaveEvent? _globalSaveEvent;
    [Data] EndGameData? _endGameData;
    [Data] GlobalStats? _globalStats;
    [Data] SaveEvent? _saveEvent;
    [Data] SurvivalData? _survivalData;
    [Data] private protected GlobalBoolVariable? _isTutorial;
    [Data] private protected GlobalIntVariable? _expeditionsMadeVariable;
    [Data] private protected GlobalIntVariable? _expeditionsSuccessfulVariable;

    /// <summary>
    /// The lists keep the order in which entries came. A new kind of entry needs its list here and
    /// a line in Serialize, Deserialize, ResetData and the wrapper; left out of one, it is lost on
    /// saving or survives a reset.
    /// </summary>
    List<CharacterStatusChangeStatsEntry> _characterStatusChangeStatsEntries = [];
    List<ExpeditionStatsEntry> _expeditionStatsEntries = [];
    List<EventStatsEntry> _eventStatsEntries = [];
    List<ShipSystemUpgradeStatsEntry> _systemUpgradeStatsEntries = [];
    List<CraftingStatsEntry> _craftingStatsEntries = [];
    List<TestStatsEntry> _testStatsEntries = [];
    List<NeedStatsEntry> _needStatsEntries = [];
    List<RationingStatsEntry> _rationingStatsEntries = [];
    List<ItemCollectedStatsEntry> _itemCollectedStatsEntries = [];
    List<AvailableDestinationsChangeStatsEntry> _availableDestinationsStatsEntries = [];
    List<YesNoDecisionStatsEntry> _yesNoDecisionStatsEntries = [];

    /// <summary>The one that woke first, else any in the loaded scenes. Without one an error is logged.</summary>
    public static StatsManager? Instance => Find.Known(ref _instance);

    /// <summary>
    /// These are views of the live lists, not copies: a reader sees entries added later, and adding
    /// to a list while someone loops over it makes that loop throw.
    /// </summary>
    public IReadOnlyList<CharacterStatusChangeStatsEntry> CharacterStatusChangeStatsEntries => _characterStatusChangeStatsEntries;
    public IReadOnlyList<ExpeditionStatsEntry> ExpeditionStatsEntries => _expeditionStatsEntries;
    public IReadOnlyList<EventStatsEntry> EventStatsEntries => _eventStatsEntries;
    public IReadOnlyList<ShipSystemUpgradeStatsEntry> SystemUpgradeEntries => _systemUpgradeStatsEntries;
    public IReadOnlyList<CraftingStatsEntry> CraftingStatsEntries => _craftingStatsEntries;
    public IReadOnlyList<TestStatsEntry> TestStatsEntries => _testStatsEntries;
    public IReadOnlyList<NeedStatsEntry> NeedStatsEntries => _needStatsEntries;
    public IReadOnlyList<RationingStatsEntry> RationingStatsEntries => _rationingStatsEntries;
    public IReadOnlyList<ItemCollectedStatsEntry> ItemCollectedStatsEntries => _itemCollectedStatsEntries;
    public IReadOnlyList<AvailableDestinationsChangeStatsEntry> AvailableDestinationsStatsEntries => _availableDestinationsStatsEntries;
    public IReadOnlyList<YesNoDecisionStatsEntry> YesNoDecisionStatsEntries => _yesNoDecisionStatsEntries;

    /// <summary>
    /// The object's name is part of the ID, so renaming the object changes it.
    /// </summary>
    public virtual string ID => STATS_MANAGER_ID + Object.ObjectName;

    /// <summary>
    /// Destinations are converted because they refer to a planet, which is saved by its GUID; the
    /// other lists are handed over as they are.
    /// </summary>
    public virtual string Serialize() => Records.Write(new StatsManagerWrapper
    {
        CharacterStatusChangeStatsEntries = _characterStatusChangeStatsEntries,
        ExpeditionStatsEntries = _expeditionStatsEntries,
        EventStatsEntries = _eventStatsEntries,
        SystemUpgradeStatsEntries = _systemUpgradeStatsEntries,
        CraftingStatsEntries = _craftingStatsEntries,
        TestStatsEntries = _testStatsEntries,
        NeedStatsEntries = _needStatsEntries,
        RationingStatsEntries = _rationingStatsEntries,
        ItemCollectedStatsEntries = _itemCollectedStatsEntries,
        AvailableDestinationsChangeStatsEntries = _availableDestinationsStatsEntries.ConvertAll(DestinationsWrapper.Of),
        YesNoDecisionStatsEntries = _yesNoDecisionStatsEntries,
    });

    /// <summary>
    /// Replaces the lists instead of filling them, so a view taken earlier still shows the old
    /// entries. The adding methods are bypassed: loading raises no counter and keeps the saved
    /// days.
    /// </summary>
    public virtual void Deserialize(string jsonData)
    {
        var saved = Records.Read<StatsManagerWrapper>(jsonData);
        _characterStatusChangeStatsEntries = saved.CharacterStatusChangeStatsEntries;
        _expeditionStatsEntries = saved.ExpeditionStatsEntries;
        _eventStatsEntries = saved.EventStatsEntries;
        _systemUpgradeStatsEntries = saved.SystemUpgradeStatsEntries;
        _craftingStatsEntries = saved.CraftingStatsEntries;
        _testStatsEntries = saved.TestStatsEntries;
        _needStatsEntries = saved.NeedStatsEntries;
        _rationingStatsEntries = saved.RationingStatsEntries;
        _itemCollectedStatsEntries = saved.ItemCollectedStatsEntries;
        // The channel finds planets only while it restores, so it is asked now and not at the first reading.
        _availableDestinationsStatsEntries = saved.AvailableDestinationsChangeStatsEntries.ConvertAll(entry => entry.Restored(_saveEvent));
        _yesNoDecisionStatsEntries = saved.YesNoDecisionStatsEntries;
    }

    /// <summary>
    /// Clears the lists in place, so views already handed out become empty too. The counters over
    /// all runs stay.
    /// </summary>
    public virtual void ResetData()
    {
        _characterStatusChangeStatsEntries.Clear();
        _expeditionStatsEntries.Clear();
        _eventStatsEntries.Clear();
        _systemUpgradeStatsEntries.Clear();
        _craftingStatsEntries.Clear();
        _testStatsEntries.Clear();
        _needStatsEntries.Clear();
        _rationingStatsEntries.Clear();
        _itemCollectedStatsEntries.Clear();
        _availableDestinationsStatsEntries.Clear();
        _yesNoDecisionStatsEntries.Clear();
    }

    public virtual void Register()
    {
        if (_saveEvent != null) _saveEvent.RegisterListener(this);
    }

    public virtual void Unregister()
    {
        if (_saveEvent != null) _saveEvent.UnregisterListener(this);
    }

    protected override void Wake()
    {
        // While another manager holds the instance, this one neither replaces it nor clears its
        // lists, though its Enable still registers it.
        if (_instance != null) return;
        _instance = this;
        ResetData();
    }

    /// <summary>
    /// The counterpart is TearDown and not Disable, so an object that is switched off stays
    /// registered.
    /// </summary>
    protected override void Enable() => Register();
    protected override void TearDown() => Unregister();

    /// <summary>
    /// The static field outlives the objects; a reference left in it would make the next Wake
    /// return early.
    /// </summary>
    [AtStart]
    static void Begin() => _instance = null;
}

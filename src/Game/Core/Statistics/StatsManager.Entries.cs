/*
 * Takes in what happens during a run. An entry is stamped with day and place and put in its list,
 * and many kinds also raise counters over all runs through AddGlobalData and AddGlobalDataToList.
 * Those two ask CanAddToGlobalStat themselves, so in the tutorial or a mission the lists still
 * grow while the counters stand still. Scavenge runs and late returns leave no entry.
 */
namespace Ostrel.Core;

public partial class StatsManager
{
    public void AddCharacterStatusChangeStatsEntry(CharacterStatusChangeStatsEntry entry) =>
        _characterStatusChangeStatsEntries.Add(Stamped(entry));

    public void AddEventStatsEntry(EventStatsEntry entry) => _eventStatsEntries.Add(Stamped(entry));

    public void AddNeedStatsEntry(NeedStatsEntry entry) => _needStatsEntries.Add(Stamped(entry));

    public void AddRationingStatsEntry(RationingStatsEntry entry) => _rationingStatsEntries.Add(Stamped(entry));

    public void AddYesNoDecisionStatsEntry(YesNoDecisionStatsEntry entry) => _yesNoDecisionStatsEntries.Add(Stamped(entry));

    public void AddExpeditionStatsEntry(ExpeditionStatsEntry entry)
    {
        _expeditionStatsEntries.Add(Stamped(entry));
        AddGlobalData(CounterNames.ExpeditionsMade, 1);
        if (entry.IsSuccessful) AddGlobalData(CounterNames.ExpeditionsSuccessful, 1);
        // The variables are set directly and not through AddGlobalData, so the gate has to be
        // asked here. A class that answers yes to CanAddExpeditionEntryToVariables must have both
        // variables set.
        if (CanAddToGlobalStat() && CanAddExpeditionEntryToVariables())
        {
            _expeditionsMadeVariable!.SetValue(_expeditionsMadeVariable.Value + 1);
            if (entry.IsSuccessful) _expeditionsSuccessfulVariable!.SetValue(_expeditionsSuccessfulVariable.Value + 1);
        }
        AddGlobalData(CounterNames.ItemsCollectedOnExpeditions, entry.IdsOfItemsTaken?.Count ?? 0);
    }

    /// <summary>So many came home after their trip had been entered as lost.</summary>
    public void AddLateReturns(int count)
    {
        // Only the successes rise, since the trips were counted as made when they were entered.
        // The entries in the list stay as they are, so the run's own success figure does not
        // change.
        AddGlobalData(CounterNames.ExpeditionsSuccessful, count);
        if (CanAddToGlobalStat() && CanAddExpeditionEntryToVariables())
            _expeditionsSuccessfulVariable!.SetValue(_expeditionsSuccessfulVariable.Value + count);
    }

    public void AddSystemUpgradeStatsEntry(ShipSystemUpgradeStatsEntry entry)
    {
        _systemUpgradeStatsEntries.Add(Stamped(entry));
        // Reaching level 3 also puts the system in the list; any other level raises only the
        // counter below.
        if (entry.SystemLevel == MAX_SYSTEM_LEVEL) AddGlobalDataToList(CounterSetNames.UniqueUpgradedSystemList, entry.ShipSystemId ?? "");
        AddGlobalData(CounterNames.UpgradedSystems, 1);
    }

    public void AddCraftingStatsEntry(CraftingStatsEntry entry)
    {
        _craftingStatsEntries.Add(Stamped(entry));
        // An action without a case is kept in the list but raises no counter.
        switch (entry.Action)
        {
            case EPlannedCraftingAction.CRAFT:
                if (entry.CraftedItemId == SockPuppet) AddGlobalData(CounterNames.CraftedSockPuppets, 1);
                AddGlobalData(CounterNames.CraftedItems, 1);
                break;
            case EPlannedCraftingAction.RECYCLE:
                AddGlobalData(CounterNames.RecycledItems, 1);
                break;
            case EPlannedCraftingAction.REPAIR:
                AddGlobalData(CounterNames.RepairedItems, 1);
                break;
            case EPlannedCraftingAction.UPGRADE:
                AddGlobalData(CounterNames.UpgradedItems, 1);
                AddGlobalDataToList(CounterSetNames.UniqueUpgradedItemList, entry.CraftedItemId ?? "");
                break;
        }
    }

    public void AddTestStatsEntry(TestStatsEntry entry)
    {
        _testStatsEntries.Add(Stamped(entry));
        // A passed crew test of agility raises six counters: made and passed, each in all, for the
        // crew and for agility. Failed, it raises three.
        Count(CounterNames.TestsMade, CounterNames.TestsPassed);
        if (entry.IsCrewTest) Count(CounterNames.TestsCrewMade, CounterNames.TestsCrewPassed);
        switch (entry.TestedAttributeId)
        {
            case "attr_agl":
                Count(CounterNames.TestsAgilityMade, CounterNames.TestsAgilityPassed);
                break;
            case "attr_int":
                Count(CounterNames.TestsWitsMade, CounterNames.TestsWitsPassed);
                break;
            case "attr_str":
                Count(CounterNames.TestsStrengthMade, CounterNames.TestsStrengthPassed);
                break;
        }

        void Count(string made, string passed)
        {
            AddGlobalData(made, 1);
            if (entry.IsPassed) AddGlobalData(passed, 1);
        }
    }

    public void AddItemCollectedStatsEntry(ItemCollectedStatsEntry entry)
    {
        // The stamp changes the entry itself, so the returned reference can be dropped.
        Stamped(entry);
        AddGlobalData(entry.FromExpedition ? CounterNames.ItemsCollectedOnExpeditions : CounterNames.ItemsCollectedInScavengeMode, 1);
        _itemCollectedStatsEntries.Add(entry);
    }

    public void AddAvailableDestinationsChangeStatsEntry(AvailableDestinationsChangeStatsEntry entry)
    {
        _availableDestinationsStatsEntries.Add(Stamped(entry));
        if (entry.Planet == null || !CanAddToGlobalStat()) return;
        // The counter's name begins with the planet's object name, so planets of different names
        // are counted apart.
        string counter = entry.Planet.ObjectName + CounterNames.DiscoveredSuffix;
        int known = GetGlobalData(counter);
        // Raises the counter to the highest number seen: with 3 known, 5 adds 2, and a later 4
        // adds nothing.
        if (known < entry.AvailableDestinations) AddGlobalData(counter, entry.AvailableDestinations - known);
    }

    /// <summary>Counts a whole scavenge run; it has no day.</summary>
    public void AddScavengeStats(ScavengeEntry entry)
    {
        AddGlobalData(CounterNames.ScavengedSoups, entry.TotalSoups);
        AddGlobalData(CounterNames.ScavengedItems, entry.TotalItems);
        AddGlobalData(CounterNames.TotalTryEvacuations, 1);
        if (entry.IsSuccessful) AddGlobalData(CounterNames.SuccessfulEvacuations, 1);
        AddGlobalData(CounterNames.TotalCharactersDeadOnScavenge, entry.LeftForDead);
        foreach (string item in entry.ItemsIds ?? []) AddGlobalDataToList(CounterSetNames.ScavengedItemsIDs, item);
    }

    /// <summary>
    /// Needs _globalStats to be set. No gate is asked, so counters can be read in the tutorial too.
    /// </summary>
    public virtual int GetGlobalData(string id) => _globalStats!.GetData(id);

    public virtual void AddGlobalData(string id, int data)
    {
        if (_globalStats != null && CanAddToGlobalStat()) _globalStats.AddData(id, data);
    }

    public virtual void AddGlobalDataToList(string id, string data)
    {
        if (_globalStats != null && CanAddToGlobalStat()) _globalStats.AddDataToList(id, data);
    }

    /// <summary>Nothing is counted over all runs in the tutorial and while a mission is played.</summary>
    protected virtual bool CanAddToGlobalStat() =>
        !IsTutorial && (MissionManager.Instance == null || !MissionManager.Instance.IsMissionOngoing());

    /// <summary>
    /// Without the variable, the run does not count as a tutorial.
    /// </summary>
    private protected bool IsTutorial => _isTutorial != null && _isTutorial.Value;

    /// <summary>
    /// No by default, so the expedition variables stay untouched unless a derived class overrides
    /// this.
    /// </summary>
    protected virtual bool CanAddExpeditionEntryToVariables() => false;

    /// <summary>
    /// Writes day and place into the caller's own object and returns it, so that stamping and
    /// adding fit in one expression. Both managers must exist; without them this throws before the
    /// entry reaches a list.
    /// </summary>
    static T Stamped<T>(T entry) where T : StatsEntry
    {
        entry.Day = EndOfDayManager.Instance!.AcutalDay;
        entry.OnPlanet = ExpeditionManager.Instance!.IsOnPlanet;
        return entry;
    }
}

namespace Ostrel.Tolvane;

/// <summary>
/// Begins the survival game, after everything else in the scene has started, and takes what graphs want scheduled. A new game is
/// prepared here; one from a save file goes on with its day.
/// </summary>
[Order(1000)]
public class SchedulerManager : Component
{
    [Data] private protected Scheduler _scheduler;
    [Data] private protected EndOfDayListenerList _endOfDay;
    [Data] GlobalBoolVariable? _survivalOnly;
    [Data] private protected SaveManager? _saveManager;
    [Data] private protected CharacterList _characterList;
    [Data] EventTagList? _forbiddenTags;
    [Data] private protected bool _saveFirstDay = true;

    /// <summary>A file that was written before the first day holds only a crew and a haul, and a new game begins with those.</summary>
    [Data] bool _beginsUnstartedSave;

    /// <summary>Set when the game begins: nothing can be scheduled before.</summary>
    public static SchedulerManager? Instance { get; protected set; }

    /// <summary>The game goes on from a save file, so nothing is prepared anew.</summary>
    public bool FromSave;

    public Scheduler Scheduler => _scheduler;

    /// <summary>Between the delays, the upper one excluded.</summary>
    public void Schedule(TolvaneEvent tolvaneEvent, int minDelay, int maxDelay, List<ItemParameter> items,
        List<CharacterParameter> characters,
        bool forceSchedule, bool ignoreCondition) =>
        _scheduler.ScheduleEvent(tolvaneEvent, minDelay, maxDelay, items, characters, forceSchedule, ignoreCondition);

    public void Schedule(TolvaneEvent tolvaneEvent, int minDelay, int maxDelay, bool forceSchedule) =>
        _scheduler.ScheduleEvent(tolvaneEvent, minDelay, maxDelay, forceSchedule);

    /// <summary>In exactly so many days.</summary>
    public void Schedule(TolvaneEvent tolvaneEvent, int days, bool forceSchedule) =>
        _scheduler.ScheduleEvent(tolvaneEvent, days, days, forceSchedule);

    /// <summary>For the next day.</summary>
    public void Schedule(TolvaneEvent tolvaneEvent, List<ItemParameter> items, List<CharacterParameter> characters, bool forceSchedule) =>
        Schedule(tolvaneEvent, Scheduler.NEXT_DAY, Scheduler.NEXT_DAY, items, characters, forceSchedule, false);

    /// <summary>For the next day.</summary>
    public void Schedule(TolvaneEvent tolvaneEvent, bool forceSchedule) => Schedule(tolvaneEvent, Scheduler.NEXT_DAY, forceSchedule);

    public void Dechsedule(SurvivalEvent? survivalEvent) => _scheduler.Deschedule(survivalEvent);

    public bool IsEventScheduled(SurvivalEvent? survivalEvent, bool includeActualDay) =>
        _scheduler.IsEventScheduled(survivalEvent, includeActualDay);

    public bool IsSurvivalEventScheduledOnNextDay() => _scheduler.GetNextScheduledDay() is { HasSurvivalEvent: true };

    /// <summary>The next day comes this much later, also for whoever is out.</summary>
    public void SkipDays(int daysToSkip)
    {
        bool returnIsTold = _scheduler.SkipDays(daysToSkip);
        var expeditions = ExpeditionManager.Instance;
        if (daysToSkip < 0 || expeditions == null || !expeditions.IsExpeditionOngoing() && !expeditions.IsExpeditionPlanned()) return;
        expeditions.SkipExpeditionDays(daysToSkip);
        if (returnIsTold) expeditions.EndExpeditionThisEvening();
    }

    /// <summary>The event whose condition is being asked comes back then.</summary>
    public void RescheduleEvent(int minDelay, int maxDelay, bool forceSchedule) =>
        _scheduler.SetRescheduleEventData(minDelay, maxDelay, forceSchedule);

    protected override void Start()
    {
        Instance = this;
        Run(BeginGame());
    }

    IEnumerator<Wait> BeginGame()
    {
        if (_beginsUnstartedSave && _scheduler.IsRestoredUnstarted) FromSave = false;
        if (!FromSave)
        {
            yield return Run(_scheduler.CleanState());
            Guard("configure event", () =>
                RunEvent(_survivalOnly != null && _survivalOnly.Value ? _scheduler.SurvivalConfigureEvent : null));
            _characterList.SetStartingData();
            Guard("initial event", () => RunEvent(_scheduler.InitialEvent));
            Guard("first day", _scheduler.PrepareFirstDay);
            RunEnterEvents();
            Guard("personal goal", CheckPersonalGoal);
            Guard("save", SaveNewGame);
        }
        else Guard("records lost from the save file", RecoverLostRecords);

        if (EventManager.Instance != null) Guard("decks", SortDecks);
        _scheduler.StartDay();
        if (_saveManager != null) Guard("ending", _saveManager.SaveLateEnding);
        _endOfDay.UpdateVisualLayer();
        yield return Wait.Step;
    }

    /// <summary>A failing step never keeps the first day from coming.</summary>
    private protected void Guard(string step, Action action) => _endOfDay.Guard($"Start of the game, {step}", action);

    void RecoverLostRecords()
    {
        if (ExpeditionManager.Instance != null) ExpeditionManager.Instance.RecoverFromLostTrip(_characterList, _scheduler);
        var mission = MissionManager.Instance != null ? MissionManager.Instance.GetCurrentMission() : null;
        _scheduler.RecoverLostDecks(mission != null ? mission.StartDecks : null);
        if (_scheduler.CurrentScheduledDay is null) _scheduler.PrepareFirstDay();
    }

    static void RunEvent(TolvaneEvent? tolvaneEvent)
    {
        if (tolvaneEvent != null) tolvaneEvent.Run();
    }

    static void CheckPersonalGoal()
    {
        var goals = Find.First<GoalManager>();
        if (goals != null) goals.CheckPersonalGoal();
    }

    private protected virtual void SaveNewGame()
    {
        if (_saveManager == null) return;
        if (_saveFirstDay) _saveManager.ChangeSaveGameState();
        else _saveManager.SaveGlobalGameData();
    }

    /// <summary>Tells of the statuses with which everybody arrives.</summary>
    void RunEnterEvents()
    {
        foreach (var character in _characterList.CharactersInGame.ToArray())
            foreach (var status in character.RuntimeData.CurrentStatuses.ToArray())
            {
                var behaviour = character.StaticData.GetBehaviourForStatus(status);
                if (behaviour is null || behaviour.OnStatusEnterEvent == null) continue;
                Guard($"{character.ID} has {status.ObjectName}", () =>
                {
                    behaviour.OnStatusEnterEvent.SetCharacterParameterByName(SystemStatusEvent.CHARACTER_STATUS_EVENT_PARAMETER_NAME,
                        character);
                    behaviour.OnStatusEnterEvent.Run();
                });
            }
    }

    void SortDecks()
    {
        foreach (var deck in EventManager.ActiveDecks.ToArray())
        {
            if (_forbiddenTags != null) deck.Recalculate(_forbiddenTags.EventTags);
            else deck.InitializeDeck();
        }
    }

    [AtStart]
    static void Begin() => Instance = null;
}

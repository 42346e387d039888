namespace Ostrel.Tolvane;

/// <summary>Which event comes on which day.</summary>
public class Scheduler : OstrelDataAsset
{
    public const int NEXT_DAY = 1;
    public const int THROW_EXCEPTION_THRESHOLD = 100;
    public const int EXECUTE_SYSTEM_EVENTS_LISTENER_LIST_PRIORITY = 5;

    [Data] ReportEvent? _defaultSurvivalConfigureEvent;
    [Data] ReportEvent? _defaultInitialEvent;
    [Data] DeckList? _defaultStartDecks;
    [Data] EndOfDayListenerList _endOfDay;
    [Data] ActiveDecksListenerList _activeDecksListener;
    [Data] SurvivalEvent? _blockingEvent;
    [Data] SurvivalData _survivalData;
    [Data] SaveEvent _saveEvent;
    [Data] EventTagList _forbiddenTags;
    [Data] EndGameData _endGameData;
    [Data] GlobalBoolVariable? _shouldDisplaySendExpeditionPage;
    [Data] int _nextDayPriority;

    ReportEvent? _survivalConfigureEvent;
    ReportEvent? _initialEvent;
    DeckList? _startDecks;
    List<ScheduledDay> _days = [];
    List<Deck> _activeDecks = [];
    ScheduledDay? _nextDay, _currentScheduledDay;
    int _currentDay = 1;
    int _daysToSkip;
    int _minRescheduleDelay, _maxRescheduleDelay;
    bool _forceSchedule, _rescheduleEvent;

    /// <summary>Runs first in a game that begins in the shelter.</summary>
    public ReportEvent? SurvivalConfigureEvent { get => _survivalConfigureEvent; set => _survivalConfigureEvent = value; }

    /// <summary>Runs in every new game, before its first day.</summary>
    public ReportEvent? InitialEvent { get => _initialEvent; set => _initialEvent = value; }

    /// <summary>What the first day is drawn from.</summary>
    public DeckList? StartDecks { get => _startDecks; set => _startDecks = value; }

    /// <summary>The day being played.</summary>
    public ScheduledDay? CurrentScheduledDay => _currentScheduledDay;

    public ScheduledDay? GetNextScheduledDay() => _days.Find(day => day.Day == _currentDay + NEXT_DAY);

    public void ScheduleEvent(TolvaneEvent tolvaneEvent, int minDelay, int maxDelay, List<ItemParameter>? items, List<CharacterParameter>? characters,
        bool forceSchedule, bool ignoreCondition) { }

    public void ScheduleEvent(TolvaneEvent tolvaneEvent, int minDelay, int maxDelay, bool forceSchedule) =>
        ScheduleEvent(tolvaneEvent, minDelay, maxDelay, null, null, forceSchedule, false);

    public void Deschedule(SurvivalEvent? survivalEvent) { }
    public bool IsEventScheduled(SurvivalEvent? survivalEvent, bool includeActualDay) => false;

    /// <summary>The event that is refused just now comes back then.</summary>
    public void RescheduleEvent(int minDelay, int maxDelay, bool forceSchedule) { }
    public void SetRescheduleEventData(int minDelay, int maxDelay, bool forceSchedule) => RescheduleEvent(minDelay, maxDelay, forceSchedule);

    public void ChangeDay() => ChangeDayMethod();
    public void ChangeDayMethod() { }
    public void FinishDay() { }
    public void ExecuteSystemsEvents() { }
    public void SetNextDay() { }
    public void StartDay() { }

    /// <summary>The next day comes this much later.</summary>
    public void SkipDays(int days)
    {
        if (days < 0)
        {
            Log.Error("Error from Scheduler: the number of days to skip cannot be lower than 0!!", this);
            return;
        }
        _daysToSkip = days;
        _survivalData.DaysToSkip = days;
    }

    /// <summary>Forgets a skip that no day has used, here and in the day state.</summary>
    public void ClearDaysToSkip()
    {
        _daysToSkip = 0;
        _survivalData.DaysToSkip = 0;
    }

    internal int DaysToSkip => _daysToSkip;
}

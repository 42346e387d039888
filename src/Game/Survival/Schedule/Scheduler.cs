namespace Ostrel.Tolvane;

/// <summary>
/// Which event comes on which day. It counts its own days: a skip can move them further than the player's. Offsets count from
/// the schedule's day, which goes up early in the evening.
/// </summary>
public partial class Scheduler : SavedAsset
{
    public const int NEXT_DAY = 1;
    public const int EXECUTE_SYSTEM_EVENTS_LISTENER_LIST_PRIORITY = EndOfDayOrders.SystemEvents.Scheduled;

    [Data] ReportEvent? _defaultSurvivalConfigureEvent;
    [Data] ReportEvent? _defaultInitialEvent;
    [Data] DeckList? _defaultStartDecks;
    [Data] EndOfDayListenerList _endOfDay;
    [Data] ActiveDecksListenerList _activeDecksListener;
    [Data] SurvivalEvent? _blockingEvent;
    [Data] SurvivalData _survivalData;
    [Data] EventTagList? _forbiddenTags;

    /// <summary>Without it a drawn event may come again on the next day.</summary>
    [Data] RestingEvents? _restingEvents;
    [Data] EndGameData? _endGameData;
    [Data] GlobalBoolVariable? _shouldDisplaySendExpeditionPage;
    [Data] int _nextDayPriority = EndOfDayOrders.PrepareSystem.NextDay;

    readonly List<ScheduledDay> _days = [];
    int _currentDay = 1;
    int _daysToSkip;
    ScheduledDay? _nextDay;
    ScheduledDay? _currentScheduledDay;

    /// <summary>Runs first in a game that begins in the shelter.</summary>
    public ReportEvent? SurvivalConfigureEvent { get; set; }

    /// <summary>Runs in every new game, before its first day.</summary>
    public ReportEvent? InitialEvent { get; set; }

    /// <summary>What the first day is drawn from.</summary>
    public DeckList? StartDecks { get; set; }

    /// <summary>The day being played.</summary>
    public ScheduledDay? CurrentScheduledDay => _currentScheduledDay;

    public IReadOnlyList<ScheduledDay> Days => _days;
    public int CurrentDay => _currentDay;
    internal int DaysToSkip => _daysToSkip;

    public ScheduledDay? GetNextScheduledDay() => Find(_currentDay + NEXT_DAY);

    /// <summary>
    /// The next day comes this much later. An expedition that would end meanwhile ends now; any other is shortened by the skipped days.
    /// </summary>
    /// <returns>Whether the return of an expedition has been told.</returns>
    public bool SkipDays(int days)
    {
        if (days < 0)
        {
            Log.Error("Error from Scheduler: the number of days to skip cannot be lower than 0!!", this);
            return false;
        }
        SortDays();
        var ending = _days.Find(day => day.Day >= _currentDay && day.ExpeditionEvent != null);
        bool endsNow = ending is not null && ending.Day <= _currentDay + days;
        if (ending is not null)
        {
            var expedition = ending.ExpeditionEvent!;
            if (endsNow) expedition.Run();
            ending.RemoveEvent(expedition);
            if (!endsNow) DayAt(ending.Day - days - _currentDay).AddEvent(expedition);
        }
        _daysToSkip = days;
        _survivalData.DaysToSkip = days;
        return endsNow;
    }

    /// <summary>Takes the returns of all expeditions off the schedule.</summary>
    internal void CancelExpeditions()
    {
        foreach (var day in _days)
            while (day.ExpeditionEvent != null) day.RemoveEvent(day.ExpeditionEvent);
    }

    /// <summary>
    /// After a load that left no deck in the draw: the start decks join it, and those whose own records say that they are active.
    /// </summary>
    internal void RecoverLostDecks(DeckList? startDecks)
    {
        if (_activeDecksListener.ActiveDecks.Count > 0) return;
        if (_saveEvent != null && !_saveEvent.HasRestored(_activeDecksListener, nameof(StringListWrapper.List)))
            _saveEvent.ReportLoss("The file has lost the list of active decks.", this);
        if (startDecks == null) startDecks = StartDecks;
        if (startDecks != null)
            foreach (var deck in startDecks.Decks) deck.SetActive(true);
        foreach (var deck in Assets.All<Deck>().Where(deck => deck.IsActive && deck.SaveEvent == SaveEvent))
            _activeDecksListener.RegisterDeckInListenerList(deck);
    }

    /// <summary>Two records know which day it is. When a damaged file has lost one of them, the other one is right.</summary>
    void RecoverLostDay()
    {
        bool isKnown = _saveEvent!.HasRestored(_survivalData, nameof(SurvivalDataWrapper.CurrentDay));
        bool isKnownHere = _saveEvent.HasRestored(this, nameof(SchedulerWrapper.CurrentDayNumber));
        if (isKnown && isKnownHere) return;
        if (!isKnown && !isKnownHere)
        {
            _saveEvent.GiveUp("The file does not say any more which day it is.");
            return;
        }
        _saveEvent.ReportLoss("Only one of two records says which day it is.", this);
        if (isKnown) (_currentDay, _currentScheduledDay) = (_survivalData.CurrentDay, Find(_survivalData.CurrentDay));
        else _survivalData.CurrentDay = _currentDay;
    }

    /// <summary>Forgets a skip that no day has used, here and in the day state.</summary>
    public void ClearDaysToSkip()
    {
        _daysToSkip = 0;
        _survivalData.DaysToSkip = 0;
    }

    protected override void Enable()
    {
        _endOfDay.RegisterOnEndOfDay(ChangeDayMethod, EndOfDayListenerList.PRE_EVENTS_SYSTEM_LAYER,
            EndOfDayOrders.PreEventSystems.ScheduleDay, this, false);
        _endOfDay.RegisterOnEndOfDay(FinishDay, EndOfDayListenerList.REPORT_EVENTS_LAYER, EndOfDayOrders.ReportEvents.DayEvents, this,
            false);
        _endOfDay.RegisterOnEndOfDay(ExecuteSystemsEvents, EndOfDayListenerList.SYSTEM_EVENTS_LAYER,
            EXECUTE_SYSTEM_EVENTS_LISTENER_LIST_PRIORITY, this, false);
        _endOfDay.RegisterOnEndOfDay(SetNextDay, EndOfDayListenerList.PREPARE_SYSTEM_LAYER, _nextDayPriority, this, false);
        _endOfDay.RegisterOnEndOfDay(StartDay, EndOfDayListenerList.ACTION_EVENTS_LAYER, EndOfDayOrders.ActionEvents.DayEvent, this, false);
        Register();
        if (_saveEvent != null) _saveEvent.Loaded += RecoverLostDay;
    }

    protected override void TearDown()
    {
        _endOfDay.UnregisterOnEndOfDay(ChangeDayMethod, EndOfDayListenerList.PRE_EVENTS_SYSTEM_LAYER);
        _endOfDay.UnregisterOnEndOfDay(FinishDay, EndOfDayListenerList.REPORT_EVENTS_LAYER);
        _endOfDay.UnregisterOnEndOfDay(ExecuteSystemsEvents, EndOfDayListenerList.SYSTEM_EVENTS_LAYER);
        _endOfDay.UnregisterOnEndOfDay(SetNextDay, EndOfDayListenerList.PREPARE_SYSTEM_LAYER);
        _endOfDay.UnregisterOnEndOfDay(StartDay, EndOfDayListenerList.ACTION_EVENTS_LAYER);
        Unregister();
    }

    protected override void WithoutChannel() { }

    public override string Serialize() => Records.Write(new SchedulerWrapper
    {
        CurrentDayNumber = _currentDay,
        Days = _days.ConvertAll(ScheduledDayWrapper.Of),
    });

    /// <summary>The record that was read last is whole, and from before the first day got its event.</summary>
    internal bool IsRestoredUnstarted { get; private set; }

    public override void Deserialize(string jsonData)
    {
        var saved = Records.Read<SchedulerWrapper>(jsonData);
        saved.CheckDays();
        var days = saved.Days.ConvertAll(day => day.Restore(_saveEvent!));
        _currentDay = saved.CurrentDayNumber;
        _days.Clear();
        _days.AddRange(days);
        _currentScheduledDay = Find(_currentDay);
        _nextDay = null;
        IsRestoredUnstarted = !_days.Exists(day => day.HasSurvivalEvent);
        _daysToSkip = 0;
    }

    public override void ResetData()
    {
        SurvivalConfigureEvent = _defaultSurvivalConfigureEvent;
        InitialEvent = _defaultInitialEvent;
        StartDecks = _defaultStartDecks;
        Clean();
    }

    public bool WasInLastStay(SurvivalEvent survivalEvent) => _restingEvents != null && _restingEvents.WasInLastStay(survivalEvent);

    /// <summary>An empty schedule before its first day.</summary>
    public IEnumerator<Wait> CleanState()
    {
        Clean();
        if (_restingEvents != null) _restingEvents.BeginStay();
        yield return Wait.Frame;
    }

    void Clean()
    {
        _currentDay = 1;
        _days.Clear();
        _currentScheduledDay = null;
        IsRestoredUnstarted = false;
        _nextDay = DayAt(0);
    }

    void SortDays() => _days.Sort((a, b) => a.Day.CompareTo(b.Day));

    ScheduledDay? Find(int day) => _days.Find(one => one.Day == day);

    /// <summary>The day that many days from the schedule's day; made when nothing is known of it yet.</summary>
    ScheduledDay DayAt(int offset)
    {
        if (Find(_currentDay + offset) is { } known) return known;
        var day = new ScheduledDay(_currentDay + offset);
        _days.Add(day);
        return day;
    }
}

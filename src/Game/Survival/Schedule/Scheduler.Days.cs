namespace Ostrel.Tolvane;

// What happens in the evening, and how the next day gets its event.
public partial class Scheduler
{
    int _minRescheduleDelay, _maxRescheduleDelay;
    bool _forceSchedule, _rescheduleEvent;

    bool SendsExpedition => _shouldDisplaySendExpeditionPage != null && _shouldDisplaySendExpeditionPage.Value;

    /// <summary>A condition wants the event that it refuses to come later.</summary>
    public void SetRescheduleEventData(int minDelay, int maxDelay, bool forceSchedule)
    {
        (_minRescheduleDelay, _maxRescheduleDelay, _forceSchedule) = (minDelay, maxDelay, forceSchedule);
        _rescheduleEvent = true;
    }

    public void ChangeDay() => ChangeDayMethod();

    void ChangeDayMethod() => _currentDay++;

    /// <summary>The day that closes reports. Days before it are forgotten.</summary>
    void FinishDay()
    {
        if (_currentScheduledDay is { } day)
        {
            RunAll(day.SurvivalEvents);
            RunAll(day.ReportEvents);
            RunAll(day.ExpeditionEvents);
        }
        _days.RemoveAll(one => one.Day <= _currentDay - 2);
    }

    /// <summary>Each entry runs once, also those that are added meanwhile.</summary>
    void ExecuteSystemsEvents()
    {
        if (_currentScheduledDay is not { } day) return;
        int known = day.SystemEvents.Count;
        for (int i = 0; i < day.SystemEvents.Count; i++)
        {
            Run(day.SystemEvents[i]);
            if (day.SystemEvents.Count - known > THROW_EXCEPTION_THRESHOLD)
                throw new InvalidOperationException(
                    $"System events have added more than {THROW_EXCEPTION_THRESHOLD} others in one evening. The rest of them is left out.");
        }
    }

    /// <summary>The prepared day becomes the current one in any case, if need be without an event.</summary>
    void SetNextDay()
    {
        SkipDayExecute();
        try
        {
            PrepareNextDay();
        }
        finally
        {
            (_currentScheduledDay, _nextDay) = (_nextDay, null);
        }
    }

    /// <summary>The new day's event prepares and asks.</summary>
    public void StartDay()
    {
        if (_currentScheduledDay is not { } day || _endGameData != null && _endGameData.RuntimeData.ShouldEndGame) return;
        for (int i = 0; i < day.SurvivalEvents.Count; i++)
        {
            Run(day.SurvivalEvents[i]);
            Run(day.SurvivalEvents[i]);
        }
    }

    /// <summary>The first day of a new game. Conditions see the schedule one day before it while they are asked.</summary>
    public void PrepareFirstDay()
    {
        _nextDay ??= DayAt(0);
        _currentDay--;
        try
        {
            if (StartDecks != null)
                foreach (var deck in StartDecks.Decks) deck.SetActive(true);
            else Log.Error($"No start decks set in scheduler: {ObjectName}", this);
            if (!_nextDay.HasSurvivalEvent) DrawEvent();
        }
        finally
        {
            (_currentScheduledDay, _nextDay) = (_nextDay, null);
            _currentDay++;
        }
        SkipDayExecute();
    }

    void SkipDayExecute()
    {
        if (_daysToSkip < 1) return;
        foreach (var day in _days)
            if (day.Day >= _currentDay) day.Day += _daysToSkip;
        _currentDay += _daysToSkip;
        _survivalData.CurrentDay += _daysToSkip;
        ClearDaysToSkip();
    }

    void PrepareNextDay()
    {
        _nextDay = DayAt(0);
        if (_nextDay.HasSurvivalEvent) TestMainEvent(_nextDay);
        if (SendsExpedition && _blockingEvent != null) ScheduleEvent(_blockingEvent, 0, 0, true);
        if (!_nextDay.HasSurvivalEvent) DrawEvent();
        else if (_restingEvents != null) _restingEvents.AddScheduled(_nextDay.SurvivalEvent!, _currentDay);
    }

    /// <summary>Takes the main event off the day when its conditions refuse it, or when somebody is being sent out.</summary>
    void TestMainEvent(ScheduledDay day)
    {
        // A request that nobody has used belongs to another event.
        (_minRescheduleDelay, _maxRescheduleDelay, _forceSchedule, _rescheduleEvent) = (0, 0, false, false);
        var main = day.GetMainEvent!;
        bool allowed = day.SurvivalEvent!.CanBeDrawn(true) || day.IgnoreCondition;
        if (allowed && !SendsExpedition) return;

        day.RemoveEvent(main.Event!);
        if (_rescheduleEvent) Reschedule(main, _minRescheduleDelay, _maxRescheduleDelay);
        else if (SendsExpedition) Reschedule(main, 1, 1);
        _rescheduleEvent = false;
    }

    void Reschedule(ScheduleEvent entry, int min, int max) =>
        ScheduleEvent(entry.Event!, min, max, entry.Items, entry.Characters, _forceSchedule, false);

    void DrawEvent()
    {
        var deck = _restingEvents != null ? DrawDeckOrNone() : DrawDeck();
        var drawn = _restingEvents == null ? deck!.GetRandomEvent()
            : deck != null ? _restingEvents.DrawFrom(deck, _currentDay) : _restingEvents.Otherwise;
        if (drawn != null && _restingEvents != null) _restingEvents.Add(drawn, _currentDay);
        var entry = new ScheduleEvent(drawn);
        if (deck is CharacterDeck characterDeck)
        {
            if (drawn == null) Log.Warning($"The deck {deck.ObjectName} has given no event.", deck);
            else if (drawn.ContainsParameter(SystemStatusEvent.CHARACTER_STATUS_EVENT_PARAMETER_NAME))
                entry.AddCharacterParameter(characterDeck.GetCharacterParameter());
        }
        _nextDay!.AddEvent(entry);
    }

    void RunAll(IReadOnlyList<ScheduleEvent> entries)
    {
        for (int i = 0; i < entries.Count; i++) Run(entries[i]);
    }

    /// <summary>A failing event costs its own step only, and counts as a phase further: or it would ask when it should report.</summary>
    void Run(ScheduleEvent entry)
    {
        if (!_endOfDay.Guard(entry.RunEventWithScheduledParameters)) entry.Event!.UpdateCurrentPhase();
    }
}

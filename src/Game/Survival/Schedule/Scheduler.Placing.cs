namespace Ostrel.Tolvane;

public partial class Scheduler
{
    public const int THROW_EXCEPTION_THRESHOLD = 100;

    /// <summary>In which direction a free day is looked for.</summary>
    public enum ESchedulePhase { INCREASE_DAY, DECREASE_DAY, OUT_OF_RANGE }

    public void ScheduleEvent(TolvaneEvent tolvaneEvent, int minDelay, int maxDelay, bool forceSchedule) =>
        ScheduleEvent(tolvaneEvent, minDelay, maxDelay, null, null, forceSchedule, false);

    /// <summary>
    /// Puts an event on a day between the delays, the upper one excluded. A survival event looks for a free day, or takes one by
    /// force: then those that stand there move on.
    /// </summary>
    public void ScheduleEvent(TolvaneEvent tolvaneEvent, int minDelay, int maxDelay, List<ItemParameter>? items,
        List<CharacterParameter>? characters,
        bool forceSchedule, bool ignoreCondition)
    {
        var entry = new ScheduleEvent(tolvaneEvent, items, characters);
        if (tolvaneEvent is SurvivalEvent) AddSurvivalEventToSpecificDay(entry, forceSchedule, minDelay, maxDelay, ignoreCondition);
        else AddEventToSpecificDay(entry, Dice.Int(minDelay, maxDelay), false, false);
    }

    /// <summary>Takes a survival event off the first day that has it.</summary>
    public void Deschedule(SurvivalEvent? survivalEvent)
    {
        if (survivalEvent != null) _days.Find(day => day.SurvivalEvent == survivalEvent)?.RemoveEvent(survivalEvent);
    }

    /// <summary>Whether it is the main event of a later day, or of this one when that counts.</summary>
    public bool IsEventScheduled(SurvivalEvent? survivalEvent, bool includeActualDay)
    {
        if (survivalEvent == null) return false;
        foreach (var day in _days)
            if ((day.Day > _currentDay || includeActualDay && day.Day == _currentDay) && day.SurvivalEvent == survivalEvent) return true;
        return false;
    }

    /// <summary>How many days are left until an event, 0 on its own day. None when it is not to come.</summary>
    /// <param name="about">Only an event about this member counts.</param>
    public int? DaysUntil(TolvaneEvent tolvaneEvent, Character? about = null) =>
        _days.Where(day => day.Day >= _currentDay && day.Has(tolvaneEvent, about)).Min(day => (int?)(day.Day - _currentDay));

    void AddEventToSpecificDay(ScheduleEvent entry, int offset, bool force, bool ignoreCondition)
    {
        var day = DayAt(offset);
        if (entry.Event is SurvivalEvent) day.IgnoreCondition = ignoreCondition;
        day.ForceSchedule = force;
        day.AddEvent(entry);
    }

    void AddSurvivalEventToSpecificDay(ScheduleEvent entry, bool force, int min, int max, bool ignoreCondition)
    {
        int first = Dice.Int(min, max), offset = first;
        var phase = ESchedulePhase.INCREASE_DAY;
        for (int taken = 0; !TryAdd(entry, offset, force, ignoreCondition); offset = NextOffset(offset, first, min, max, ref phase))
            if (++taken > THROW_EXCEPTION_THRESHOLD)
                throw new InvalidOperationException("Critical failure: Cannot schedule day - max limit number of loop achieved");
    }

    /// <summary>Up to the maximum, then from the first try down to the minimum, then on beyond the maximum.</summary>
    static int NextOffset(int offset, int first, int min, int max, ref ESchedulePhase phase)
    {
        offset += phase == ESchedulePhase.DECREASE_DAY ? -1 : 1;
        if (phase == ESchedulePhase.INCREASE_DAY && offset > max)
        {
            offset = first - 1;
            phase = ESchedulePhase.DECREASE_DAY;
        }
        if (phase == ESchedulePhase.DECREASE_DAY && offset < min)
        {
            offset = max + 1;
            phase = ESchedulePhase.OUT_OF_RANGE;
        }
        return offset;
    }

    bool TryAdd(ScheduleEvent entry, int offset, bool force, bool ignoreCondition)
    {
        var day = Find(_currentDay + offset);
        if (day is { HasSurvivalEvent: true })
        {
            if (!force) return false;
            if (day.ForceSchedule)
                Log.Warning("DESIGN WARNING: you are force scheduling an event at day where there is a force scheduled event!", this);
            if (day == _currentScheduledDay || _blockingEvent != null && day.SurvivalEvent == _blockingEvent) return false;
            MoveSurvivalEvents(day);
        }
        AddEventToSpecificDay(entry, offset, force, ignoreCondition);
        return true;
    }

    /// <summary>
    /// Moves the main events of a day and of all that follow without a gap one place on. Each takes along whom it is about.
    /// </summary>
    void MoveSurvivalEvents(ScheduledDay from)
    {
        SortDays();
        int first = _days.IndexOf(from), last = first;
        while (last + 1 < _days.Count && _days[last + 1].HasSurvivalEvent && _days[last + 1].Day == _days[last].Day + 1) last++;

        ScheduledDay target;
        if (last + 1 < _days.Count && !_days[last + 1].HasSurvivalEvent) target = _days[last + 1];
        else _days.Insert(last + 1, target = new ScheduledDay(_days[last].Day + 1));

        for (int i = last; i >= first; i--)
        {
            var day = _days[i];
            var main = day.GetMainEvent!;
            target.AddEvent(main);
            target.IgnoreCondition = day.IgnoreCondition;
            target.ForceSchedule = day.ForceSchedule;
            day.RemoveEvent(main.Event!);
            target = day;
        }
    }
}

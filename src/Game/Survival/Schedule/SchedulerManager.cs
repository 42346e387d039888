namespace Ostrel.Tolvane;

/// <summary>Begins the survival scene, and takes what graphs want scheduled. It starts after everything else in the scene.</summary>
[Order(1000)]
public class SchedulerManager : Component
{
    [Data] Scheduler _scheduler;
    [Data] EndOfDayListenerList _endOfDay;
    [Data] GlobalBoolVariable? _survivalOnly;
    [Data] SaveManager _saveManager;
    [Data] CharacterList _characterList;
    [Data] EventTagList _forbiddenTags;
    [Data] private protected bool _saveFirstDay = true;

    readonly List<ScheduleRequest> _requests = [];

    public static SchedulerManager? Instance { get; protected set; }

    /// <summary>The game goes on from a save file, so nothing is prepared anew.</summary>
    public bool FromSave;

    /// <summary>What was asked for and has not been taken back, in order.</summary>
    public IReadOnlyList<ScheduleRequest> Requests => _requests;

    public int RequestedDaysToSkip { get; private set; }

    protected override void Wake() => Instance = this;

    public virtual void Schedule(TolvaneEvent tolvaneEvent, int minDelay, int maxDelay, List<ItemParameter> items, List<CharacterParameter> characters,
        bool forceSchedule, bool ignoreCondition) =>
        _requests.Add(new(tolvaneEvent, minDelay, maxDelay, items, characters, forceSchedule, ignoreCondition));

    public void Schedule(TolvaneEvent tolvaneEvent, int minDelay, int maxDelay, bool forceSchedule) =>
        Schedule(tolvaneEvent, minDelay, maxDelay, [], [], forceSchedule, false);

    /// <summary>In exactly so many days.</summary>
    public void Schedule(TolvaneEvent tolvaneEvent, int days, bool forceSchedule) => Schedule(tolvaneEvent, days, days, forceSchedule);

    /// <summary>For the next day.</summary>
    public void Schedule(TolvaneEvent tolvaneEvent, List<ItemParameter> items, List<CharacterParameter> characters, bool forceSchedule) =>
        Schedule(tolvaneEvent, Scheduler.NEXT_DAY, Scheduler.NEXT_DAY, items, characters, forceSchedule, false);

    /// <summary>For the next day.</summary>
    public void Schedule(TolvaneEvent tolvaneEvent, bool forceSchedule) => Schedule(tolvaneEvent, Scheduler.NEXT_DAY, forceSchedule);

    public virtual void Dechsedule(SurvivalEvent? survivalEvent)
    {
        int place = _requests.FindIndex(request => request.Event == survivalEvent);
        if (place >= 0) _requests.RemoveAt(place);
    }

    public virtual bool IsEventScheduled(SurvivalEvent? survivalEvent, bool includeActualDay) =>
        survivalEvent != null && _requests.Exists(request => request.Event == survivalEvent);

    public bool IsSurvivalEventScheduledOnNextDay() => false;

    public virtual void SkipDays(int daysToSkip) => RequestedDaysToSkip = daysToSkip;

    /// <summary>The event whose condition is being asked comes back then.</summary>
    public void RescheduleEvent(int minDelay, int maxDelay, bool forceSchedule) { }
}

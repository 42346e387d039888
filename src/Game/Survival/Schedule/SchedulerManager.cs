namespace Ostrel.Tolvane;

/// <summary>Leads the survival scene from day to day, and takes what graphs want scheduled.</summary>
public class SchedulerManager : Component
{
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

    public virtual void Dechsedule(SurvivalEvent? survivalEvent)
    {
        int place = _requests.FindIndex(request => request.Event == survivalEvent);
        if (place >= 0) _requests.RemoveAt(place);
    }

    public virtual bool IsEventScheduled(SurvivalEvent? survivalEvent, bool includeActualDay) =>
        survivalEvent != null && _requests.Exists(request => request.Event == survivalEvent);

    public virtual void SkipDays(int daysToSkip) => RequestedDaysToSkip = daysToSkip;
}

namespace Ostrel.Tolvane;

/// <summary>All that is to happen on one day. The first survival event is the one that the player is told about.</summary>
public sealed class ScheduledDay(int day)
{
    readonly List<ScheduleEvent> _survivalEvents = [], _expeditionEvents = [], _reportEvents = [], _systemEvents = [];

    /// <summary>By the schedule's own count.</summary>
    public int Day { get; set; } = day;

    /// <summary>The main event has taken the day by force.</summary>
    public bool ForceSchedule { get; set; }

    /// <summary>The main event happens even when its conditions refuse it.</summary>
    public bool IgnoreCondition { get; set; }

    public IReadOnlyList<ScheduleEvent> SurvivalEvents => _survivalEvents;
    public IReadOnlyList<ScheduleEvent> ExpeditionEvents => _expeditionEvents;
    public IReadOnlyList<ScheduleEvent> ReportEvents => _reportEvents;
    public IReadOnlyList<ScheduleEvent> SystemEvents => _systemEvents;

    public bool HasSurvivalEvent => _survivalEvents.Count > 0;
    public ScheduleEvent? GetMainEvent => _survivalEvents.FirstOrDefault();
    public SurvivalEvent? SurvivalEvent => GetMainEvent?.Event as SurvivalEvent;
    public ExpeditionEvent? ExpeditionEvent => _expeditionEvents.FirstOrDefault()?.Event as ExpeditionEvent;

    /// <param name="about">Only an event about this member counts.</param>
    public bool Has(TolvaneEvent tolvaneEvent, Character? about = null) => ListFor(tolvaneEvent).Exists(entry => entry.Event == tolvaneEvent
        && (about == null || entry.Characters?.Exists(parameter => parameter.Character == about) == true));

    public void AddEvent(ScheduleEvent entry) => ListFor(entry.Event).Add(entry);
    public void AddEvent(TolvaneEvent tolvaneEvent) => AddEvent(new ScheduleEvent(tolvaneEvent));

    /// <summary>Takes out the first entry of this event, and tells whether there was one.</summary>
    public bool RemoveEvent(TolvaneEvent tolvaneEvent)
    {
        var list = ListFor(tolvaneEvent);
        int place = list.FindIndex(entry => entry.Event == tolvaneEvent);
        if (place >= 0) list.RemoveAt(place);
        return place >= 0;
    }

    List<ScheduleEvent> ListFor(TolvaneEvent? tolvaneEvent) => tolvaneEvent switch
    {
        Tolvane.SurvivalEvent => _survivalEvents,
        Tolvane.ExpeditionEvent => _expeditionEvents,
        ReportEvent => _reportEvents,
        _ => _systemEvents,
    };
}

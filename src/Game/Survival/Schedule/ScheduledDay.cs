namespace Ostrel.Tolvane;

/// <summary>What happens on one day: at most one event for the player, and any number of others.</summary>
public class ScheduledDay
{
    readonly List<ScheduleEvent> _survivalEvents = [], _expeditionEvents = [], _reportEvents = [], _systemEvents = [];

    /// <summary>As the schedule counts.</summary>
    public int Day { get; set; }

    /// <summary>The day's event was put there by force.</summary>
    public bool ForceSchedule { get; set; }

    /// <summary>The day's event comes whatever its conditions say.</summary>
    public bool IgnoreCondition { get; set; }

    /// <summary>The day's event for the player.</summary>
    public ScheduleEvent? SurvivalEvent => _survivalEvents.FirstOrDefault();
    public ScheduleEvent? ExpeditionEvent => _expeditionEvents.FirstOrDefault();
    public bool HasSurvivalEvent => _survivalEvents.Count > 0;
    public ScheduleEvent? GetMainEvent => SurvivalEvent;

    public void AddEvent(ScheduleEvent entry) { }
}

/*
 * Turns scheduled days into plain records for a save file and back again. The Of methods copy a
 * day, its events and their parameters, naming events, items and characters by id alone. The
 * Restore methods look those ids up through a SaveEvent channel and build the day anew. CheckDays
 * only tests the day numbers, against 0 and SurvivalData.LastDay.
 */
namespace Ostrel.Tolvane;

// Saved as they stand: names and order of the fields belong to the save files.

public sealed class SchedulerWrapper
{
    public int CurrentDayNumber;
    public List<ScheduledDayWrapper> Days = [];

    internal void CheckDays()
    {
        RecordNumber.Check(CurrentDayNumber, 0, SurvivalData.LastDay, nameof(CurrentDayNumber));
        for (int i = 0; i < Days.Count; i++)
            RecordNumber.Check(Days[i].Day, 0, SurvivalData.LastDay, nameof(Days), i, nameof(ScheduledDayWrapper.Day));
    }
}

public sealed class ScheduledDayWrapper
{
    public int Day;
    public bool ForceSchedule, IgnoreCondition;
    public ScheduleEventWrapper SurvivalEvent = new();
    public List<ScheduleEventWrapper> ExpeditionEvent = [], ReportEvent = [], SystemEvent = [];

    /// <summary>
    /// A day without a main event gets a blank wrapper, whose EventName stays empty; Restore relies
    /// on that.
    /// </summary>
    internal static ScheduledDayWrapper Of(ScheduledDay day) => new()
    {
        Day = day.Day,
        ForceSchedule = day.ForceSchedule,
        IgnoreCondition = day.IgnoreCondition,
        SurvivalEvent = day.GetMainEvent is { } main ? ScheduleEventWrapper.Of(main) : new(),
        ExpeditionEvent = [.. day.ExpeditionEvents.Select(ScheduleEventWrapper.Of)],
        ReportEvent = [.. day.ReportEvents.Select(ScheduleEventWrapper.Of)],
        SystemEvent = [.. day.SystemEvents.Select(ScheduleEventWrapper.Of)],
    };

    internal ScheduledDay Restore(SaveEvent channel)
    {
        var day = new ScheduledDay(Day) { ForceSchedule = ForceSchedule, IgnoreCondition = IgnoreCondition };
        // An empty name stands for no main event, so none is added. The type argument says what
        // kind of asset each id is looked up as.
        if (SurvivalEvent.EventName.Length > 0) day.AddEvent(SurvivalEvent.Restore<SurvivalEvent>(channel));
        foreach (var entry in ExpeditionEvent) day.AddEvent(entry.Restore<ExpeditionEvent>(channel));
        foreach (var entry in ReportEvent) day.AddEvent(entry.Restore<ReportEvent>(channel));
        foreach (var entry in SystemEvent) day.AddEvent(entry.Restore<TolvaneEvent>(channel));
        return day;
    }
}

public sealed class ScheduleEventWrapper
{
    public string EventName = "";
    public List<EventParameterWrapper> CharacterParameter = [], ItemParameter = [];

    /// <summary>
    /// Missing parameter lists become empty ones. A parameter without a character or item still
    /// gets an entry, with its name and an empty ObjectID, so the number and order of parameters
    /// survive saving.
    /// </summary>
    internal static ScheduleEventWrapper Of(ScheduleEvent entry) => new()
    {
        EventName = entry.Event != null ? entry.Event.ID : "",
        CharacterParameter =
            [.. (entry.Characters ?? [])
                .Select(p => new EventParameterWrapper { Name = p.Name, ObjectID = p.Character != null ? p.Character.ID : "" })],
        ItemParameter = [.. (entry.Items ?? [])
            .Select(p => new EventParameterWrapper { Name = p.Name, ObjectID = p.Item != null ? p.Item.BaseStaticData.ItemId : "" })],
    };

    /// <summary>
    /// Parameters come back in saved order, each under its old name, even where the look-up finds
    /// nothing.
    /// </summary>
    internal ScheduleEvent Restore<T>(SaveEvent channel) where T : TolvaneEvent => new(
        channel.FindOrNone<T>(EventName),
        ItemParameter.ConvertAll(p => new ItemParameter { Name = p.Name, Item = channel.FindOrNone<IItem>(p.ObjectID) }),
        CharacterParameter.ConvertAll(p =>
            new CharacterParameter { Name = p.Name, Character = channel.FindOrNone<Character>(p.ObjectID) }));
}

public sealed class EventParameterWrapper
{
    public string Name = "", ObjectID = "";
}

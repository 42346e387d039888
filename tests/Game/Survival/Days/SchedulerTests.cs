/*
 * Checks on which days the scheduler puts events and in which order they run, with small graphs
 * written as JSON inside the tests. Told, Condition and System build the graphs, Open loads them
 * and resets the schedule, Schedule places events and EndDay moves on by one evening. The results
 * are read from the scheduler's days or from the lines that the graphs' log nodes write. The
 * scheduler and the events are looked up as assets of the opened game, so Open has to come before
 * the other helpers.
 */
using MurrelKovrel.Tests.Graphs;
using Ostrel.Core;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Days;

public class SchedulerTests
{
    /// <summary>Events that say in the log when they prepare, act and report, and about whom.</summary>
    static (string, string) Told(string name, string conditions = "", string prepare = "end",
        string report = "told") => ($"graphs/{name}.json", $$"""
        { "type": "SurvivalEvent", "_guid": "{{name}}", "_saveEvent": "channels/run", "_endState": "DISCARDED", {{conditions}}
          "_characterParameters": [{ "Name": "Guest" }], "nodes": [
            { "id": "prepare", "type": "OnPrepareNode", "to": "{{prepare}}" },
            { "id": "action", "type": "OnActionNode", "to": "asks" },
            { "id": "asks", "type": "DebugLogNode", "_textInput": "{{name}} asks", "to": "end" },
            { "id": "report", "type": "OnReportNode", "to": "{{report}}" },
            { "id": "guest", "type": "GetCharacterParameterNode", "_name": "Guest", "to": "told.Param 0" },
            { "id": "told", "type": "DebugLogNode", "_textInput": "{{name}} reports {0}", "to": "end" },
            { "id": "breaks", "type": "ForeachNode", "to": { "Loop": "end", "End Loop": "end" } } ] }
        """);

    /// <summary>
    /// The node list in "what" must hold one with the id "answer", because the entry node leads
    /// there. It stands last in the array, so it brings no comma at its end.
    /// </summary>
    static (string, string) Condition(string name, string what) => ($"graphs/{name}.json", $$"""
        { "type": "ConditionEvent", "_guid": "{{name}}", "_saveEvent": "channels/run", "nodes": [
            { "id": "asked", "type": "ConditionEvaluationNode", "to": "answer" }, {{what}} ] }
        """);

    /// <summary>
    /// Reports and ends at once, so it can share a day with a survival event without leaving a line
    /// in the log.
    /// </summary>
    static readonly (string, string) Note = ("graphs/note.json", """
        { "type": "ReportEvent", "_guid": "note", "_saveEvent": "channels/run",
          "nodes": [{ "id": "report", "type": "OnReportNode", "to": "end" }] }
        """);

    static GraphGame Open(params (string, string)[] graphs)
    {
        var game = GraphGame.Open(false, graphs);
        // Puts the schedule back to day 1, on which the tests build: an offset of 1 is day 2.
        Scheduler.ResetData();
        return game;
    }

    static Scheduler Scheduler => GraphGame.Get<Scheduler>("run/schedule");
    static SurvivalEvent Event(string name) => GraphGame.Get<SurvivalEvent>(name);
    /// <summary>
    /// Takes the number of the day itself, where Schedule takes offsets from the current one. It
    /// gives null both for a day that is not in the schedule and for one without a survival event.
    /// </summary>
    static SurvivalEvent? On(int day) => Scheduler.Days.FirstOrDefault(d => d.Day == day)?.SurvivalEvent;

    /// <summary>
    /// Both bounds are offsets from the current day. The last false keeps the event's conditions in
    /// force; a guest fills the parameter "Guest" that each graph from Told declares.
    /// </summary>
    static void Schedule(string name, int min, int max, bool force = false, string? guest = null) =>
        Scheduler.ScheduleEvent(Event(name), min, max, [],
            guest is null ? [] : [new() { Name = "Guest", Character = GraphGame.Get<Character>("crew/" + guest) }], force, false);

    /// <summary>What the evening asks of the schedule, in its order.</summary>
    static void EndDay() => GraphGame.Get<EndOfDayListenerList>("run/end_of_day").NotifyEndOfDay().MoveNext();

    /// <summary>
    /// The offsets stand in the order in which the events are scheduled. With bounds 2 to 5 and a
    /// draw of 3, the first event gets 3, the next two go up to 4 and 5, the fourth falls back to
    /// 2, and the rest go past the maximum to 6 and 7.
    /// </summary>
    [Theory]
    [InlineData(2, 5, 3, new[] { 3, 4, 5, 2, 6, 7 })]
    [InlineData(2, 5, 2, new[] { 2, 3, 4, 5, 6, 7 })]
    [InlineData(1, 1, 1, new[] { 1, 2, 3 })]
    public void A_taken_day_sends_the_event_up_then_down_to_the_minimum_then_beyond(int min, int max, int draw, int[] offsets)
    {
        string[] names = [.. offsets.Select(offset => "evt" + offset)];
        using var game = Open([.. names.Select(name => Told(name))]);
        foreach (var (name, offset) in names.Zip(offsets))
        {
            // Equal bounds leave nothing to draw, so no throw is scripted for them.
            Dice.Script(min == max ? [] : [draw]);
            Schedule(name, min, max);
            Assert.Equal(Event(name), On(1 + offset));
        }
    }

    [Fact]
    public void Force_moves_all_that_follow_without_a_gap_with_whom_they_are_about()
    {
        using var game = Open(Told("a"), Told("b"), Told("c"), Told("n"), Note);
        Schedule("a", 1, 1, guest: "dad");
        Schedule("b", 2, 2, guest: "mom");
        Schedule("c", 3, 3, guest: "son");
        Scheduler.ScheduleEvent(GraphGame.Get<ReportEvent>("note"), 4, 4, false);

        // Day 2 goes to "n", and "a", "b" and "c" move from days 2, 3 and 4 to 3, 4 and 5. Day 5
        // had only the note, so the push ends there.
        Schedule("n", 1, 1, force: true);

        Assert.Equal([Event("n"), Event("a"), Event("b"), Event("c")], Enumerable.Range(2, 4).Select(On));
        var days = Scheduler.Days.ToDictionary(day => day.Day);
        // Read from the days and not from the events, since the guests are kept with each day's
        // entry and have to move along with it.
        Assert.Equal(["dad", "mom", "son"], Enumerable.Range(3, 3).Select(day => days[day].GetMainEvent!.Characters![0].Character!.ID));
        Assert.True(days[2].ForceSchedule);
        // The note has stayed on day 5, where "c" has joined it.
        Assert.Single(days[5].ReportEvents);
    }

    [Fact]
    public void The_day_of_an_expedition_is_never_taken_by_force()
    {
        using var game = Open(Told("n"));
        Scheduler.ScheduleEvent(Event("events/trips/evt_expedition_day"), 1, 1, false);
        // Aims at day 2, which the expedition holds. Even by force the event gets day 3, and the
        // expedition does not move.
        Schedule("n", 1, 1, force: true);
        Assert.Equal((Event("events/trips/evt_expedition_day"), Event("n")), (On(2), On(3)));
    }

    [Fact]
    public void The_day_that_is_being_played_keeps_its_event()
    {
        using var game = Open(Told("a"), Told("n"));
        Schedule("a", 1, 1, guest: "mom");
        EndDay();
        // The current day is 2 by now, so an offset of 0 means today. The forced event has to give
        // way to day 3.
        Schedule("n", 0, 0, force: true, guest: "dad");
        Assert.Equal((Event("a"), Event("n")), (On(2), On(3)));
        EndDay();
        // "a" still reports about mom, so the later call with dad has not touched its guest. "n"
        // has only asked, because its own evening has not come.
        Assert.Equal(["a asks", "a reports mom", "n asks"], game.Log.Where(line => line.Contains("asks") || line.Contains("reports")));
    }

    [Fact]
    public void An_event_prepares_and_asks_in_the_morning_and_reports_in_the_evening()
    {
        using var game = Open(Told("a"), Told("b"));
        Schedule("a", 1, 1, guest: "mom");
        Schedule("b", 2, 2, guest: "dad");
        EndDay();
        EndDay();
        // The first evening leads into day 2, where "a" asks. The second lets "a" report before
        // "b" asks on day 3; the report of "b" would need a third.
        Assert.Equal(["a asks", "a reports mom", "b asks"], game.Log.Where(line => line.Contains("asks") || line.Contains("reports")));
    }

    [Fact]
    public void An_event_that_fails_to_report_begins_anew_when_it_returns()
    {
        // "breaks" leads the report into a loop node that is given nothing to go through, which
        // makes the report fail.
        using var game = Open(Told("a", report: "breaks"), Told("b"));
        Schedule("a", 1, 1);
        Schedule("b", 2, 2, guest: "dad");
        EndDay();
        EndDay();
        game.ExpectError("\"ReportEvents\" 0");
        // The phase is back at its beginning in spite of the error, and the same evening still
        // went on to the morning of "b".
        Assert.Equal(ETolvaneEventPhase.READY, Event("a").CurrentPhase);
        Assert.Contains("b asks", game.Log);
    }

    [Fact]
    public void A_refused_event_comes_later_by_its_own_wish_only()
    {
        const string Later = """{ "id": "answer", "type": "RescheduleNode", "_min": 2, "_max": 2 }""";
        const string No = """{ "id": "answer", "type": "SetConditionResultNode" }""";
        using var game = Open(Condition("later", Later), Condition("no", No), Told("a", "\"_conditionEvents\": [\"later\"],"),
            Told("b", "\"_conditionEvents\": [\"no\"],"), Told("other"), ("assets/test.json", """
                { "deck": { "type": "Deck", "_guid": "deck", "_saveEvent": "channels/run", "_deckProbability": 1,
                  "_survivalEvents": [{ "_survivalEvent": "other", "_probability": 0 }] } }
                """));
        GraphGame.Get<Deck>("test/deck").SetActive(true);
        Schedule("a", 1, 1, guest: "son");
        Schedule("b", 2, 2);

        EndDay();
        // The wish is counted from the day on which the event was refused: 2 + 2 = 4.
        Assert.Equal(Event("a"), On(4));
        // A wish that a condition has left while the decks were sorted is not that of "b".
        Scheduler.SetRescheduleEventData(3, 3, false);
        EndDay();
        // The condition of "b" refuses without a wish. If the one left above were still used, "b"
        // would stand in the schedule again.
        Assert.False(Scheduler.IsEventScheduled(Event("b"), true));
    }

    [Fact]
    public void Each_system_event_runs_once_also_one_that_another_adds()
    {
        // "first" schedules "second" before it writes its own line, yet "second" runs after it.
        // The offset of -1 still brings it to its turn within the two evenings.
        using var game = Open(Told("quiet"),
            ("graphs/first.json", System("first", """
                { "id": "more", "type": "ScheduleV3Node", "_event": "second", "_min": -1, "_max": -1, "to": "told" },
                """, "more")),
            ("graphs/second.json", System("second", "", "told")));
        Scheduler.ScheduleEvent(GraphGame.Get<SystemEvent>("first"), 1, 1, false);
        for (int day = 1; day <= 2; day++) Scheduler.ScheduleEvent(Event("quiet"), day, day, false);
        EndDay();
        EndDay();
        Assert.Equal(["first", "second"], game.Log.Where(line => line is "first" or "second"));
    }

    [Fact]
    public void System_events_that_never_end_are_cut_off()
    {
        using var game = Open(Told("quiet"), ("graphs/endless.json", System("endless", """
            { "id": "more", "type": "ScheduleV3Node", "_event": "endless", "_min": -1, "_max": -1, "to": "told" },
            """, "more")));
        Scheduler.ScheduleEvent(GraphGame.Get<SystemEvent>("endless"), 1, 1, false);
        for (int day = 1; day <= 3; day++) Scheduler.ScheduleEvent(Event("quiet"), day, day, false);
        EndDay();
        EndDay();
        game.ExpectError("more than 100 others");
        // The first run and the 100 others that are allowed after it. Each run schedules the next
        // one before it logs, so the last one is counted too.
        Assert.Equal(101, game.Log.Count(line => line == "endless"));
        // The schedule has to survive the cut: three evenings from day 1 lead to day 4.
        EndDay();
        Assert.Equal(4, Scheduler.CurrentDay);
    }

    /// <summary>
    /// "to" names the node that the report enters first. "nodes" is either empty or ends with a
    /// comma, because the "told" node follows it in the array.
    /// </summary>
    static string System(string name, string nodes, string to) => $$"""
        { "type": "SystemEvent", "_guid": "{{name}}", "_saveEvent": "channels/run", "nodes": [
            { "id": "report", "type": "OnReportNode", "to": "{{to}}" }, {{nodes}}
            { "id": "told", "type": "DebugLogNode", "_textInput": "{{name}}", "to": "end" } ] }
        """;

    [Fact]
    public void Without_anything_to_draw_the_day_is_a_quiet_one()
    {
        const string Quiet = "events/everyday/evt_quiet_day";
        // The comma before the entry is removed along with it, so that the list in the wordings
        // stays valid JSON.
        using var game = Open([Told(Quiet), .. Survival.Shelter.Changed(("graphs/evening/wordings.json", $",\n        \"{Quiet}\"", ""))]);
        EndDay();
        Assert.Equal(2, Scheduler.CurrentScheduledDay!.Day);
        Assert.Equal(Event(Quiet), Scheduler.CurrentScheduledDay.SurvivalEvent);
    }

    [Fact]
    public void The_schedule_comes_back_with_its_events_and_their_guests()
    {
        using var game = Open();
        // The last argument lets the event ignore its conditions, a flag that has to come back
        // from the saved text as well.
        Scheduler.ScheduleEvent(Event("events/hatch/evt_scratching"), 1, 1, [], [], false, true);
        Scheduler.ScheduleEvent(GraphGame.Get<SystemStatusEvent>("events/statuses/sts_sick"), 2, 2,
            [], [new() { Name = "StatusCharacter", Character = GraphGame.Get<Character>("crew/son") }], false, false);
        var run = GraphGame.RunChannel;
        string saved = run.CollectData();

        run.ResetGame();
        // Only one day is left after the reset, so what is found below can come only from the
        // saved text.
        Assert.Single(Scheduler.Days);
        // SetLoadedData hands over the text, and SendData then passes it on to the listeners; the
        // schedule is looked at only after both.
        run.SetLoadedData(saved);
        run.SendData();

        Assert.Equal(Event("events/hatch/evt_scratching"), On(2));
        Assert.True(Scheduler.GetNextScheduledDay()!.IgnoreCondition);
        Assert.Equal("son", Scheduler.Days.Single(day => day.Day == 3).SystemEvents[0].Characters![0].Character!.ID);
    }
}

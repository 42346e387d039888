/*
 * Tests how nodes deal with events that are scheduled for later or have not run at all. Each test
 * builds a small graph from JSON, drives it through GraphGame and reads the result from the
 * graph's log or a node's output. Character arguments must be fixed at the moment of scheduling,
 * and success must not be reported for an event without a run.
 */
using MurrelKovrel.Tests.Graphs;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Nodes;

public class ScheduleTests
{
    [Fact]
    public void Scheduling_again_does_not_change_whom_the_first_event_is_about()
    {
        using var graph = GraphGame.Nodes("""
            { "id": "who", "type": "GetVariableNode", "_variable": "test/who", "to": "schedule.Guest" },
            { "id": "schedule", "type": "ScheduleV3Node", "_event": "visit", "_min": 2, "_max": 2, "to": "end" }
            """, files:
            [
                ("assets/test.json", """{ "who": { "type": "GlobalCharacterVariable", "_isStatic": true } }"""),
                ("graphs/visit.json", """
                    { "type": "ReportEvent", "_guid": "visit", "_saveEvent": "channels/run", "_characterParameters": [{ "Name": "Guest" }],
                      "nodes": [
                        { "id": "report", "type": "OnReportNode", "to": "log" },
                        { "id": "guest", "type": "GetCharacterParameterNode", "_name": "Guest", "to": "name" },
                        { "id": "name", "type": "ToStringNode", "to": "log.Param 0" },
                        { "id": "log", "type": "DebugLogNode", "_textInput": "{0}", "to": "end" } ] }
                    """),
            ]);
        var who = GraphGame.Get<GlobalCharacterVariable>("test/who");

        // Dad goes in first and mom second. If the guest were looked up only when the event runs,
        // both reports would log mom.
        who.SetValue(GraphGame.Get<Character>("crew/dad"));
        graph.Run("schedule");
        who.SetValue(GraphGame.Get<Character>("crew/mom"));
        graph.Run("schedule");

        // Runs what is in the calendar at once instead of playing on to the scheduled day.
        foreach (var day in SchedulerManager.Instance!.Scheduler.Days)
            foreach (var entry in day.ReportEvents) entry.RunEventWithScheduledParameters();
        Assert.Equal(["dad", "mom"], graph.Log.TakeLast(2));
    }

    [Fact]
    public void An_event_that_never_ran_was_no_success()
    {
        using var graph = GraphGame.Nodes("""{ "id": "was", "type": "WasEventExecutedNode", "_survivalEvent": "test" }""");
        Assert.False(graph.Pull<bool>("was", "Was Executed"));
        // The event's own flag is already true here, so the node cannot simply pass it on.
        Assert.True(GraphGame.Get<SurvivalEvent>("test").WasEventSuccessful);
        Assert.False(graph.Pull<bool>("was", "Was Successful"));
    }
}

/*
 * Runs events phase by phase and checks CurrentPhase, CurrentState and the log after each Run. The
 * graphs are JSON constants whose DebugLogNodes write a word for each stretch, so the log shows
 * which parts ran and in what order. Survival events go through prepare, action and report,
 * expeditions through leaving and ending, and conditions give a Result. Events that are to run
 * need a _saveEvent here; one test shows a survival event without it staying idle.
 */
using MurrelKovrel.Tests.Graphs;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Events;

/// <summary>What each run of an event does, and what stays when it fails.</summary>
public class EventPhaseTests
{
    /// <summary>
    /// Three chains that do not touch: which of them runs depends on the entry node that the
    /// current phase asks for.
    /// </summary>
    const string Phases = """
        { "id": "p", "type": "OnPrepareNode", "to": "prepare" }, { "id": "prepare", "type": "DebugLogNode", "_textInput": "prepare",
          "to": "end" },
        { "id": "a", "type": "OnActionNode", "to": "action" }, { "id": "action", "type": "DebugLogNode", "_textInput": "action",
          "to": "end" },
        { "id": "r", "type": "OnReportNode", "to": "report" }, { "id": "report", "type": "DebugLogNode", "_textInput": "report",
          "to": "end" }
        """;

    /// <summary>
    /// Three runs make one round. The end state decides what follows: a junked event is finished,
    /// while a discarded or active one is ready for another round.
    /// </summary>
    [Theory]
    [InlineData("JUNKED", ETolvaneEventPhase.FINISHED)]
    [InlineData("DISCARDED", ETolvaneEventPhase.READY)]
    [InlineData("ACTIVE", ETolvaneEventPhase.READY)]
    public void A_survival_event_runs_one_phase_at_a_time(string endState, ETolvaneEventPhase afterwards)
    {
        using var graph = GraphGame.Nodes(Phases,
            $"\"type\": \"SurvivalEvent\", \"_saveEvent\": \"channels/run\", \"_endState\": \"{endState}\"");
        var day = GraphGame.Get<SurvivalEvent>("test");
        Assert.Equal((ETolvaneEventPhase.READY, EEventState.ACTIVE, false), (day.CurrentPhase, day.CurrentState, day.WasEventExecuted));

        day.Run();
        // The end state is set from the first run on, long before the report has been told.
        Assert.Equal((ETolvaneEventPhase.ACTION, endState, true), (day.CurrentPhase, day.CurrentState.ToString(), day.WasEventExecuted));
        day.Run();
        Assert.Equal(ETolvaneEventPhase.REPORT, day.CurrentPhase);
        day.Run();
        Assert.Equal(afterwards, day.CurrentPhase);
        Assert.Equal(["prepare", "action", "report"], graph.Log.Where(l => l is "prepare" or "action" or "report"));

        // A fourth run starts over with prepare if the event is ready. A finished one logs a
        // complaint instead of throwing.
        day.Run();
        if (afterwards == ETolvaneEventPhase.READY) Assert.Equal(2, graph.Log.Count(l => l == "prepare"));
        else
            Assert.Contains("Event `test` was invoked but it's state was already finished. Are events cleaned up propely after they've "
                + "finished their execution?", graph.Log);
    }

    /// <summary>
    /// The IfNode has nothing on its second output, number 1 counted from 0, and that is the one
    /// taken. The node's own index in the message is 1 as well, because it is the second in the
    /// list.
    /// </summary>
    [Fact]
    public void A_failing_graph_ends_the_run_where_it_was()
    {
        using var graph = GraphGame.Open(false, ("graphs/evt_x.json", """
            { "type": "SurvivalEvent", "_saveEvent": "channels/run", "nodes": [
              { "id": "prepare", "type": "OnPrepareNode", "to": "choose" },
              { "id": "choose", "type": "IfNode", "to": { "True": "end" } } ] }
            """));
        var day = GraphGame.Get<SurvivalEvent>("evt_x");

        var failure = Assert.Throws<TolvaneNodeExecutionException>(day.Run);
        Assert.StartsWith(
            "Node \"If\", of index \"1\", from event \"evt_x\", has thrown an exception: \"The 1 output is not connected in GE_IfNode",
            failure.Message);
        // The phase stays at PREPARE and the event does not count as executed, yet its state
        // already reads JUNKED. The state alone does not prove that a run came through.
        Assert.Equal((ETolvaneEventPhase.PREPARE, false, EEventState.JUNKED), (day.CurrentPhase, day.WasEventExecuted, day.CurrentState));
    }

    [Fact]
    public void A_missing_entry_is_named_and_without_a_channel_a_survival_event_does_nothing()
    {
        using var graph = GraphGame.Open(false,
            ("graphs/empty.json", """{ "type": "ReportEvent", "nodes": [] }"""),
            ("graphs/idle.json", """{ "type": "SurvivalEvent", "nodes": [] }"""));

        Assert.Equal("Node of id: EE_OnReportNode, was not found on canvas: empty.",
            Assert.Throws<NodeNotFoundException>(GraphGame.Get<ReportEvent>("empty").Run).Message);
        // It has no nodes either, but unlike the report event it does not throw: without a channel
        // the run ends before an entry is looked for, and the phase stays NONE.
        var idle = GraphGame.Get<SurvivalEvent>("idle");
        idle.Run();
        Assert.Equal(ETolvaneEventPhase.NONE, idle.CurrentPhase);
    }

    /// <summary>
    /// VERDICT is a placeholder for what follows the evaluation: "back?" decides on the return,
    /// "end" leaves it undecided.
    /// </summary>
    const string Trip = """
        { "id": "s", "type": "OnExpeditionStartNode", "to": "leave" }, { "id": "leave", "type": "DebugLogNode", "_textInput": "leaves",
          "to": "end" },
        { "id": "v", "type": "OnEvaluateCharacterReturnNode", "to": "think" }, { "id": "think", "type": "DebugLogNode",
          "_textInput": "evaluates", "to": "VERDICT" },
        { "id": "back?", "type": "EndCharacterReturnEvaluationNode" },
        { "id": "e", "type": "OnExpeditionEndNode", "to": { "Character Returned": "back", "Character Lost": "lost" } },
        { "id": "back", "type": "DebugLogNode", "_textInput": "returns", "to": "end" },
        { "id": "lost", "type": "DebugLogNode", "_textInput": "is lost", "to": "end" }
        """;

    const string TripCanvas = "\"type\": \"ExpeditionEvent\", \"_saveEvent\": \"channels/run\"";

    [Fact]
    public void An_expedition_leaves_in_one_run_and_ends_in_the_next_unless_it_is_short()
    {
        using var graph = GraphGame.Nodes(Trip.Replace("VERDICT", "back?"), TripCanvas);
        GraphGame.Traveller = GraphGame.Get<Character>("crew/dad");
        var trip = GraphGame.Get<ExpeditionEvent>("test");
        // Filters the log anew at each call, so it always holds everything told so far.
        string[] Told() => [.. graph.Log.Where(l => l is "leaves" or "evaluates" or "returns" or "is lost")];

        // With three days to go the first run only sends him off and leaves the phase at REPORT.
        // The second evaluates the return and ends the trip.
        trip.ExpeditionLength = 3;
        trip.Run();
        Assert.Equal(["leaves"], Told());
        Assert.Equal(ETolvaneEventPhase.REPORT, trip.CurrentPhase);
        trip.Run();
        Assert.Equal(["leaves", "evaluates", "returns"], Told());
        Assert.Equal((ETolvaneEventPhase.READY, true), (trip.CurrentPhase, trip.WasEventSuccessful));

        // A negative length becomes 0, and a trip of no days leaves, evaluates and returns in a
        // single run.
        trip.ExpeditionLength = -5;
        Assert.Equal(0, trip.ExpeditionLength);
        trip.Run();
        // Skips the three entries of the first trip.
        Assert.Equal(["leaves", "evaluates", "returns"], Told()[3..]);
        Assert.Equal(ETolvaneEventPhase.READY, trip.CurrentPhase);
    }

    [Fact]
    public void An_expedition_that_never_decides_on_the_return_fails_at_its_end()
    {
        using var graph = GraphGame.Nodes(Trip.Replace("VERDICT", "end"), TripCanvas);
        var trip = GraphGame.Get<ExpeditionEvent>("test");

        // No length is set here, and one run is enough to reach the end, where the missing verdict
        // is noticed.
        Assert.Contains("Character Return not evaluated!", Assert.Throws<TolvaneNodeExecutionException>(trip.Run).Message);
        Assert.False(trip.WasEventSuccessful);
    }

    [Fact]
    public void Bounds_of_an_expedition_are_never_negative_and_have_a_fallback()
    {
        using var graph = GraphGame.Open(false,
            ("assets/test.json",
                """{ "few": { "type": "GlobalIntVariable", "_guid": "few", "_initialValue": -2, "_saveEvent": "channels/run" } }"""),
            ("graphs/bound.json", """{ "type": "ExpeditionEvent", "_maximumDaysAway": "test/few", "nodes": [] }"""));
        var trip = GraphGame.Get<ExpeditionEvent>("bound");

        // The minimum is not set and falls back to 1 with a log entry. The maximum comes from a
        // variable holding -2 and is raised to 0. Neither bound is adjusted to the other.
        Assert.Equal((1, 0), (trip.MinimumDaysAway, trip.MaximumDaysAway));
        Assert.Contains("Variable Minimum Days Away not set in event bound. Falling back to 1", graph.Log);
    }

    /// <summary>
    /// The list holds a yes, a null, a no and another yes. The null is passed over and the no ends
    /// the questioning, so "three" never gets to log its name.
    /// </summary>
    [Fact]
    public void Conditions_are_asked_up_to_the_first_that_refuses_and_keep_an_answer_that_is_not_renewed()
    {
        const string Condition = """
            { "type": "ConditionEvent", "_guid": "NAME", "_saveEvent": "channels/run", "nodes": [
              { "id": "ask", "type": "ConditionEvaluationNode", "to": "say" }, { "id": "say", "type": "DebugLogNode", "_textInput": "NAME",
                "to": "NEXT" },
              { "id": "set", "type": "SetConditionResultNode", "_conditionResult": ANSWER } ] }
            """;
        // The name serves as guid and as logged word. With "end" as next the graph goes round the
        // node that sets the result, so the answer given is never written.
        string Make(string name, string answer, string next = "set") =>
            Condition.Replace("NAME", name).Replace("ANSWER", answer).Replace("NEXT", next);
        using var graph = GraphGame.Nodes("", """
            "type": "SurvivalEvent", "_guid": "test", "_saveEvent": "channels/run", "_conditionEvents": ["one", null, "two", "three"]
            """, ("graphs/one.json", Make("one", "true")), ("graphs/two.json", Make("two", "false")),
            ("graphs/three.json", Make("three", "true")),
            ("graphs/mute.json", Make("mute", "false", "end")));

        Assert.False(GraphGame.Get<SurvivalEvent>("test").CanBeDrawn(isScheduled: true));
        Assert.Equal(["one", "two"], graph.Log.Where(l => l is "one" or "two" or "three"));
        // The flag given to CanBeDrawn is handed on to the conditions it asks.
        Assert.True(GraphGame.Get<ConditionEvent>("two").IsEventScheduled);

        var mute = GraphGame.Get<ConditionEvent>("mute");
        mute.Run();
        Assert.True(mute.Result);
        // The result is turned by hand to show that a run which sets nothing keeps either value
        // and does not go back to true.
        mute.Result = false;
        mute.Run();
        Assert.False(mute.Result);
    }
}

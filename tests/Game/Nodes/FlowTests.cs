/*
 * Checks which way control takes through loops, switches, branches and chance. The tests lay a
 * graph as JSON, run it from a named node and read the way off the log, where the nodes made by
 * Says leave a line when control reaches them. Values travel along wires of their own and are
 * fetched when a node needs them. A scripted draw or the content of a variable has to be set after
 * the graph is open and before it runs.
 */
using MurrelKovrel.Tests.Graphs;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Nodes;

public class FlowTests
{
    /// <summary>A log line for each way, so that a test sees where the flow went.</summary>
    static string Says(string id, string text, string to = "end") =>
        $$"""{ "id": "{{id}}", "type": "DebugLogNode", "_textInput": "{{text}}", "to": "{{to}}" }""";

    [Fact]
    public void Loops_run_their_passes_in_order()
    {
        // The start index counts and the end index does not: 2 to 5 gives 2, 3 and 4. "Loop" and
        // "Current Index" both lead to "pass", the first as control, the second as the value for
        // {0}. A RepeatNode with a count of -4 still makes one pass before it goes on by "Out".
        using var graph = GraphGame.Nodes($$"""
            { "id": "start", "type": "IntNode", "_value": 2, "to": "for.Start Index" },
            { "id": "stop", "type": "IntNode", "_value": 5, "to": "for.End Index" },
            { "id": "for", "type": "ForIntNode", "to": { "Loop": "pass", "Current Index": "pass", "End Loop": "again" } },
            {{Says("pass", "pass {0}")}},
            { "id": "again", "type": "RepeatNode", "_repeatsCounter": -4, "to": { "Loop": "once", "Out": "over" } },
            {{Says("once", "once")}},
            {{Says("over", "over")}}
            """);
        graph.Run("for");
        // Comparing the tail alone keeps the test free of whatever the log held before the run.
        Assert.Equal(["pass 2", "pass 3", "pass 4", "once", "over"], graph.Log.TakeLast(5));
    }

    [Fact]
    public void A_list_that_grows_in_its_loop_is_gone_through_to_its_end()
    {
        // The condition is 3 > count, worked out afresh in each pass. At the first "a" the list
        // holds two elements, so "a" is added; at "b" and at the added "a" it holds three, so
        // nothing more is added and the loop can end. Without that stop the list would grow as
        // fast as it is gone through.
        using var graph = GraphGame.Open(false,
            ("graphs/test.json", $$"""
            { "type": "SurvivalEvent", "nodes": [
                { "id": "list", "type": "GetVariableNode", "_variable": "test/list", "to": ["each", "add", "count"] },
                { "id": "count", "type": "CountNode", "to": "more.B" },
                { "id": "one", "type": "IntNode", "_value": 1, "to": "object" },
                { "id": "object", "type": "IntToFloatNode", "to": "text" },
                { "id": "text", "type": "ToStringNode" },
                { "id": "each", "type": "ForeachNode", "to": { "Loop": "more?", "Element": ["told", "add.Item to add"],
                  "End Loop": "end" } },
                { "id": "more", "type": "GreaterNode", "_firstValueInt": 3, "to": "more?" },
                { "id": "more?", "type": "IfNode", "to": { "True": "add", "False": "told" } },
                { "id": "add", "type": "AddToListNode", "to": "told" },
                {{Says("told", "{0}")}} ] }
            """),
            ("assets/test.json", """{ "list": { "type": "GlobalListVariable", "_isStatic": true } }"""));
        // The variable keeps this very list, so what the node adds shows up in the local one
        // below.
        var list = new List<object?> { "a", "b" };
        GraphGame.Get<GlobalListVariable>("test/list").SetValue(list);

        graph.Run("each");

        Assert.Equal(["a", "b", "a"], list);
        // Three lines from a list that began with two elements: the loop also reaches what was
        // added during its first pass.
        Assert.Equal(["a", "b", "a"], graph.Log.TakeLast(3));
    }

    [Theory]
    [InlineData(5, "first")]
    [InlineData(7, "second")]
    [InlineData(9, "other")]
    public void A_switch_takes_the_first_case_that_fits(int value, string way)
    {
        // 5 stands twice among the cases. "third" is wired too, so that a switch taking the last
        // match would give itself away in the log.
        using var graph = GraphGame.Nodes($$"""
            { "id": "switch", "type": "SwitchNode", "_inputIntValue": {{value}}, "_intValues": [5, 7, 5],
              "to": { "Element 1": "first", "Element 2": "second", "Element 3": "third", "Default": "other" } },
            {{Says("first", "first")}}, {{Says("second", "second")}}, {{Says("third", "third")}}, {{Says("other", "other")}}
            """);
        graph.Run("switch");
        Assert.Equal(way, graph.Log.Last());
        // The switch also gives its input out as a value, even where the default was taken, as
        // with 9.
        Assert.Equal(value, graph.Pull<int>("switch"));
    }

    [Fact]
    public void A_switch_fails_where_its_case_leads_nowhere_although_there_is_a_default()
    {
        // Without _inputIntValue the input is 0. That fits the single case, whose output "Element
        // 1" has no wire.
        using var graph = GraphGame.Nodes($$"""
            { "id": "switch", "type": "SwitchNode", "_intValues": [0], "to": { "Default": "other" } }, {{Says("other", "other")}}
            """);
        var failure = Assert.Throws<TolvaneNodeExecutionException>(() => graph.Run("switch"));
        // The cause is the inner exception; the outer one wraps what fails while a node runs.
        Assert.IsType<NotConnectedOutputException>(failure.InnerException);
    }

    [Fact]
    public void A_branch_fails_before_it_acts_when_the_other_way_leads_nowhere()
    {
        // The condition chooses True, which is wired. The missing wire is that of False, which is
        // output 1 when counted from zero.
        using var graph = GraphGame.Nodes($$"""
            { "id": "if", "type": "IfNode", "_condition": true, "to": { "True": "yes" } }, {{Says("yes", "yes")}}
            """);
        var failure = Assert.Throws<TolvaneNodeExecutionException>(() => graph.Run("if"));
        Assert.Contains("The 1 output is not connected in GE_IfNode", failure.Message);
        // The chosen way was not entered either, so both outputs are checked before control moves
        // on.
        Assert.DoesNotContain("yes", graph.Log);
    }

    [Theory]
    [InlineData(1.0, "rare")]
    [InlineData(1.5, "often")]
    [InlineData(4.0, "often")]
    public void Chance_goes_by_weights_and_a_tie_goes_to_the_earlier(double draw, string way)
    {
        using var graph = GraphGame.Nodes($$"""
            { "id": "chance", "type": "ChanceNode", "_values": [1, 3], "to": { "Out 1": "rare", "Out 2": "often" } },
            {{Says("rare", "rare")}}, {{Says("often", "often")}}
            """);
        // The draw lies on the scale of the summed weights, here 0 to 4, and is not a share of 1.
        // Up to and including 1.0 it falls to the weight 1, above that to the weight 3, so 1.5 and
        // the very end at 4.0 are both "often".
        Dice.Script(draw);
        graph.Run("chance");
        Assert.Equal(way, graph.Log.Last());
    }

    [Fact]
    public void A_missing_value_is_logged_as_such()
    {
        // Nobody has set test/who, so Param 1 receives nothing. It is written as NULL and neither
        // fails the node nor leaves {1} standing.
        using var graph = GraphGame.Nodes("""
            { "id": "three", "type": "IntNode", "_value": 3, "to": "log.Param 0" },
            { "id": "nobody", "type": "GetVariableNode", "_variable": "test/who", "to": "log.Param 1" },
            { "id": "log", "type": "DebugLogNode", "_textInput": "{0} and {1}", "to": "end" }
            """, files: ("assets/test.json", """{ "who": { "type": "GlobalCharacterVariable", "_isStatic": true } }"""));
        graph.Run("log");
        Assert.Equal("3 and NULL", graph.Log.Last());
    }
}

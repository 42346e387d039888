/*
 * Builds tiny graphs from JSON and checks how values are pulled back through connections, how flow
 * is pushed forward, and how failures are reported. Each test opens a game through
 * GraphGame.Nodes, which lays the nodes out as the canvas "test", then pulls, runs or inspects a
 * node by its JSON id, and the using closes the game again. Failures surface as a
 * TolvaneNodeExecutionException that names node, index and event and carries the cause as
 * InnerException. Indexes count from 0 in JSON order, so moving a node changes the expected
 * messages.
 */
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Graphs;

/// <summary>How values are pulled and the flow is pushed, and what a failure on the way tells.</summary>
public class EvaluationTests
{
    [Fact]
    public void A_value_of_the_wrong_type_fails_in_the_node_that_gives_it()
    {
        // The pull starts at "more", yet the message must name "five", index 0, because the float
        // it hands to input A is what does not fit.
        using var graph = GraphGame.Nodes("""
            { "id": "five", "type": "FloatNode", "_value": 5.0, "to": "more.A" },
            { "id": "more", "type": "GreaterNode" }
            """);

        var failure = Assert.Throws<TolvaneNodeExecutionException>(() => graph.Pull<bool>("more"));
        Assert.StartsWith("Node \"Float Node\", of index \"0\", from event \"test\"", failure.Message);
        Assert.Contains("This output is of the type", failure.Message);
    }

    [Fact]
    public void An_unconnected_input_keeps_its_field_and_a_connected_one_overwrites_it()
    {
        // A has no connection and keeps 5, while B is wired to "three". With the pulled 3 the
        // comparison 5 > 3 is true; with the authored 9 it would be false.
        using var graph = GraphGame.Nodes("""
            { "id": "three", "type": "IntNode", "_value": 3, "to": "more.B" },
            { "id": "more", "type": "GreaterNode", "_firstValueInt": 5, "_secondValueInt": 9 }
            """);

        Assert.True(graph.Pull<bool>("more"));
        // Pulling writes the incoming value into the node's own field, so 9 is gone afterwards. A
        // test that needs authored values must read them before it pulls.
        Assert.Equal(3, graph.Field("more", "_secondValueInt"));
    }

    [Fact]
    public void A_step_with_a_way_that_leads_nowhere_fails_before_it_takes_any()
    {
        // Only the True way is wired, and the condition is true, so the missing way is the one
        // that would not be taken. The step must fail all the same.
        using var graph = GraphGame.Nodes("""
            { "id": "choose", "type": "IfNode", "_condition": true, "to": { "True": "count" } },
            { "id": "count", "type": "DebugLogNode", "_textInput": "taken", "to": "end" }
            """);

        var failure = Assert.Throws<TolvaneNodeExecutionException>(() => graph.Run("choose"));
        Assert.Contains("\"The 1 output is not connected in GE_IfNode\"", failure.Message);
        // An empty trace in the log proves that the connections are checked before the flow enters
        // "count".
        Assert.DoesNotContain("taken", graph.Log);
    }

    [Fact]
    public void A_failure_far_down_the_flow_is_told_once_with_its_own_node_and_place()
    {
        using var graph = GraphGame.Nodes("""
            { "id": "first", "type": "PauseEditorExecutionNode", "to": "second" },
            { "id": "second", "type": "PauseEditorExecutionNode", "to": "third" },
            { "id": "third", "type": "IfNode" }
            """);

        var failure = Assert.Throws<TolvaneNodeExecutionException>(() => graph.Run("first"));
        Assert.StartsWith("Node \"If\", of index \"2\"", failure.Message);
        // The direct inner exception must be the cause itself; if each step wrapped the failure
        // again, another TolvaneNodeExecutionException would sit here.
        Assert.IsType<NodeOutputNotFoundException>(failure.InnerException);
        Assert.Contains("Stack Trace:\ncontent/graphs/test.json:3 \"third\"\n", failure.Message);
    }

    [Fact]
    public void Values_that_need_each_other_end_as_an_ordinary_failure()
    {
        // Each node needs the other's value first, so the pull recurses without end. It has to
        // stop with an exception that can be caught, because a real stack overflow would end the
        // whole test process.
        using var graph = GraphGame.Nodes("""
            { "id": "yes", "type": "NegateNode", "to": "no" },
            { "id": "no", "type": "NegateNode", "to": "yes" }
            """);

        var failure = Assert.Throws<TolvaneNodeExecutionException>(() => graph.Pull<bool>("yes"));
        Assert.IsType<InsufficientExecutionStackException>(failure.InnerException);
    }

    [Theory]
    [InlineData("more", 1, "Zv_GreaterNode doesn't have output of id 1")]
    [InlineData("choose", 0, "GE_IfNode doesn't have output of id 0")]
    [InlineData("begin", 0, "GetValue<T> function was not implemented in node EE_OnPrepareNode but it was invoked.")]
    public void Only_value_outputs_answer(string id, int output, string message)
    {
        using var graph = GraphGame.Nodes("""
            { "id": "more", "type": "GreaterNode" },
            { "id": "choose", "type": "IfNode" },
            { "id": "begin", "type": "OnPrepareNode" }
            """);

        // The output number is passed directly instead of through Pull, which looks for a suitable
        // output itself and could not ask for these. The expected text is compared with the inner
        // exception, as the outer message adds node and event.
        var failure = Assert.Throws<TolvaneNodeExecutionException>(() =>
            graph.Node(id).GetValueWithErrorHandling<object>(output, GraphGame.Get<TolvaneEvent>("test")));
        Assert.Equal(message, failure.InnerException!.Message);
    }

    [Fact]
    public void A_node_is_numbered_by_its_canvas_and_is_nobody_on_another()
    {
        // "choose" is second on "test", hence number 1. The canvas "other" has no nodes, so the
        // same node counts as -1 there, and running it unconnected on behalf of "other" brings
        // that number into the message.
        using var graph = GraphGame.Nodes("""
            { "id": "more", "type": "GreaterNode" },
            { "id": "choose", "type": "IfNode" }
            """, files: ("graphs/other.json", """{ "type": "ReportEvent", "nodes": [] }"""));

        var other = GraphGame.Get<ReportEvent>("other");
        Assert.Equal(1, graph.Node("choose").GetNodeNumber(GraphGame.Get<TolvaneEvent>("test")));
        Assert.Contains("of index \"-1\", from event \"other\"",
            Assert.Throws<TolvaneNodeExecutionException>(() => graph.Node("choose").ExecuteWithErrorHandling(other)).Message);
    }

    [Fact]
    public void The_first_node_with_an_id_decides_who_is_found()
    {
        // Both nodes have the same class, and the id searched for belongs to the class, not to the
        // JSON. The first in canvas order wins, and a match that is not of the requested type
        // gives null rather than a failed cast.
        using var graph = GraphGame.Nodes("""
            { "id": "a", "type": "GreaterNode" },
            { "id": "b", "type": "GreaterNode" }
            """);
        var canvas = GraphGame.Get<TolvaneEvent>("test");

        Assert.Same(graph.Node("a"), canvas.FindNodeOfId<ConditionNode>("Zv_GreaterNode"));
        Assert.Null(canvas.FindNodeOfId<EventNode>("Zv_GreaterNode"));
        Assert.Null(canvas.FindNodeOfId<EventNode>("zv_greaternode"));
    }

    [Fact]
    public void A_duplicate_has_the_authored_values_for_itself_and_no_connections()
    {
        // The original has a connected input B, so the check for unconnected inputs on the copy
        // has something to detect.
        using var graph = GraphGame.Nodes("""
            { "id": "yes", "type": "BoolNode", "to": "all.B" },
            { "id": "all", "type": "AndNode", "_values": [true, false] }
            """);

        var copy = (TolvaneNode)graph.Node("all").Duplicate();
        Assert.DoesNotContain(copy.Inputs, i => i.isConnected);
        // The copy is placed 20 to the right of its original.
        Assert.Equal(20, copy.rect.X - graph.Node("all").rect.X);
        var values = (List<bool>)DataFields.Of(copy.GetType()).Named("_values")!.Get(copy)!;
        Assert.Equal([true, false], values);
        // Equal contents in a separate list: with a shared one, a change to the values of either
        // node would show in both.
        Assert.NotSame(graph.Field("all", "_values"), values);
    }
}

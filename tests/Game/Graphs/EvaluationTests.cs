/*
 * Builds tiny node graphs from JSON, pulls a value from the last node and checks how its connected
 * inputs are evaluated, both when the type fits and when it doesn't.
 */
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Graphs;

public class EvaluationTests
{
    [Fact]
    public void A_value_of_the_wrong_type_fails_in_the_node_that_gives_it()
    {
        using var graph = GraphGame.Nodes("""
            { "id": "five", "type": "FloatNode", "_value": 5.0, "to": "more.A" },
            { "id": "more", "type": "GreaterNode" }
            """);

        var failure = Assert.Throws<TolvaneNodeExecutionException>(() => graph.Pull<bool>("more"));
        // The blame falls on index 0, the node that gives the float, not on the one pulled.
        Assert.Contains("Node \"Float Node\", of index \"0\"", failure.Message);
        Assert.Contains("This output is of the type", failure.Message);
    }

    [Fact]
    public void An_unconnected_input_keeps_its_field_and_a_connected_one_overwrites_it()
    {
        using var graph = GraphGame.Nodes("""
            { "id": "three", "type": "IntNode", "_value": 3, "to": "more.B" },
            { "id": "more", "type": "GreaterNode", "_firstValueInt": 5, "_secondValueInt": 9 }
            """);

        // Its own 9 would make 5 > 9 false; the connected 3 makes it true.
        Assert.True(graph.Pull<bool>("more"));
        Assert.Equal(3, graph.Field("more", "_secondValueInt"));
    }
}

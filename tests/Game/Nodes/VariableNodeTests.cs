/*
 * Tests nodes that count up, count down or set a global variable. Each test loads the same two
 * variables from Count, runs nodes on them and pulls an output, which shows the variable's current
 * value and not a result kept by the node.
 */
using MurrelKovrel.Tests.Graphs;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Nodes;

public class VariableNodeTests
{
    /// <summary>
    /// The int starts at its largest value, so a single increment overflows it.
    /// </summary>
    static readonly (string, string) Count = ("assets/test.json", """
        { "count": { "type": "GlobalIntVariable", "_isStatic": true, "Value": 2147483647 },
          "share": { "type": "GlobalFloatVariable", "_isStatic": true, "Value": 0.5 } }
        """);

    [Fact]
    public void Counting_wraps_around_and_the_output_reads_the_new_value()
    {
        using var graph = GraphGame.Nodes("""
            { "id": "up", "type": "IncrementIntVariableNode", "_variable": "test/count", "to": "end" },
            { "id": "down", "type": "DecrementIntVariableNode", "_variable": "test/count", "to": "end" }
            """, files: Count);
        graph.Run("up");
        Assert.Equal(int.MinValue, graph.Pull<int>("up"));
        graph.Run("down");
        // up is pulled although down ran last, and it shows the change that down made.
        Assert.Equal(int.MaxValue, graph.Pull<int>("up"));
    }

    [Fact]
    public void A_written_value_serves_until_one_is_connected_and_keeps_the_variables_type()
    {
        using var graph = GraphGame.Nodes("""
            { "id": "written", "type": "SetVariableNode", "_variable": "test/share", "_data": 2, "to": "end" },
            { "id": "quarter", "type": "FloatNode", "_value": 0.25, "to": "connected.Data" },
            { "id": "connected", "type": "SetVariableNode", "_variable": "test/share", "to": "end" }
            """, files: Count);
        graph.Run("written");
        // The whole number 2 in the JSON comes out as a float, because share is a float variable.
        Assert.Equal(2f, graph.Pull<float>("written"));
        graph.Run("connected");
        // Pulled from the node that did not write 0.25, as both share one variable.
        Assert.Equal(0.25f, graph.Pull<float>("written"));
    }

    [Fact]
    public void Counting_something_else_than_whole_numbers_fails_and_changes_nothing()
    {
        using var graph = GraphGame.Nodes("""{ "id": "up", "type": "IncrementIntVariableNode", "_variable": "test/share", "to": "end" }""",
            files: Count);
        Assert.Throws<TolvaneNodeExecutionException>(() => graph.Run("up"));
        // The output can still be read after the failed run, and shows the starting value.
        Assert.Equal(0.5f, graph.Pull<float>("up"));
    }
}

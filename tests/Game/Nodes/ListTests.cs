/*
 * Checks the nodes that combine, shorten and create lists. Open fills two global list variables
 * and wires the first to "both" and "remove", the second to "both"; a test then pulls a result or
 * runs the removal. What matters throughout is how duplicates are treated and whether a node hands
 * out the same list or a new one.
 */
using System.Collections;
using MurrelKovrel.Tests.Graphs;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Nodes;

public class ListTests
{
    /// <summary>
    /// The wires name "both" and "remove", so the nodes passed in must include one of each name,
    /// even where a test uses just one. The arrays are copied into lists because an array cannot
    /// shrink.
    /// </summary>
    static GraphGame Open(string nodes, object?[] first, object?[] second)
    {
        var graph = GraphGame.Nodes($$"""
            { "id": "first", "type": "GetVariableNode", "_variable": "test/first", "to": ["both.List 1", "remove"] },
            { "id": "second", "type": "GetVariableNode", "_variable": "test/second", "to": "both.List 2" },
            {{nodes}}
            """, files: ("assets/test.json", """
            { "first": { "type": "GlobalListVariable", "_isStatic": true }, "second": { "type": "GlobalListVariable", "_isStatic": true } }
            """));
        GraphGame.Get<GlobalListVariable>("test/first").SetValue(new List<object?>(first));
        GraphGame.Get<GlobalListVariable>("test/second").SetValue(new List<object?>(second));
        return graph;
    }

    const string Remove = """{ "id": "remove", "type": "RemoveFromListNode", "to": "end" }""";

    [Theory]
    [InlineData("ListDifferenceNode", "aab", "b", "aa")]
    [InlineData("ListIntersectionNode", "aba", "a", "aa")]
    [InlineData("ListUnionNode", "aa", "bba", "aab")]
    public void Lists_are_combined_element_by_element(string type, string first, string second, string expected)
    {
        // Duplicates in the first list stay, so aab without b is aa, and so is what aba shares
        // with a. The union keeps the first list whole and adds what is not there yet: of bba one
        // b, but neither the second b nor the a.
        using var graph = Open($$"""{ "id": "both", "type": "{{type}}" }, {{Remove}}""", Letters(first), Letters(second));
        Assert.Equal(Letters(expected), graph.Pull<IList>("both").Cast<object?>());
    }

    [Fact]
    public void Removing_takes_the_first_equal_element_out_of_the_very_list()
    {
        // The 2 goes through a cast node and still equals the whole number 2 in the list. "both"
        // is there for the wires of Open.
        using var graph = Open("""
            { "id": "both", "type": "ListUnionNode" },
            { "id": "two", "type": "IntNode", "_value": 2, "to": "item" },
            { "id": "item", "type": "CastToThreatNode", "to": "remove.Item to remove" },
            { "id": "remove", "type": "RemoveFromListNode", "to": "end" }
            """, [2, 3, 2], []);
        graph.Run("remove");
        var list = GraphGame.Get<GlobalListVariable>("test/first").Value;
        // Of [2, 3, 2] just the front 2 is gone. The node gives out the variable's own list, so
        // changing that output changes the variable.
        Assert.Equal([3, 2], list!.Cast<object?>());
        Assert.Same(list, graph.Pull<IList>("remove"));
    }

    [Fact]
    public void Each_pull_gives_a_new_empty_list()
    {
        using var graph = GraphGame.Nodes("""{ "id": "empty", "type": "GetEmptyListNode" }""");
        // With one shared list, what one reader adds would turn up for the next.
        Assert.NotSame(graph.Pull<IList>("empty"), graph.Pull<IList>("empty"));
    }

    static object?[] Letters(string letters) => [.. letters.Select(c => (object?)c.ToString())];
}

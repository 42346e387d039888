using Threnwick;

namespace Ostrel.Tolvane;

static class GraphWays
{
    /// <summary>The node and all that the flow can come to from there.</summary>
    public static HashSet<Node> From(Node start)
    {
        var reached = new HashSet<Node>();
        var open = new Stack<Node>([start]);
        while (open.TryPop(out var node))
            if (reached.Add(node))
                foreach (var output in node.Outputs)
                    if (output.IsFlow && output.isConnected) open.Push(output.connections[0].body);
        return reached;
    }

    /// <summary>
    /// Where the function begins that a node calls; none for other nodes, and where the function is only known at run time.
    /// </summary>
    public static Node? Called(Node node)
    {
        var function = node is ExecuteFunctionNode call ? call.Function : node is ExecuteFunctionOnlyNode only ? only.Function : null;
        return function == null ? null : function.nodes.Find(one => one.GetID() == StartNode.ID);
    }

    /// <summary>Whether the node is such a one, or comes to one in the functions that it calls, however deep.</summary>
    public static bool Does(Node node, Func<Node, bool> such)
    {
        var entered = new HashSet<Node>();
        return Test(node);

        bool Test(Node one) => such(one) || Called(one) is { } start && entered.Add(start) && From(start).Any(Test);
    }
}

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
}

using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Where a graph must come to an answer, no way through it ends without one: an older answer would be used again.</summary>
sealed class EveryWayAnswers : GraphRule
{
    static readonly (string Entry, Type[] Answers)[] Questions =
    [
        (ConditionEvaluationNode.ID, [typeof(SetConditionResultNode), typeof(RescheduleNode)]),
        (OnEvaluateCharacterReturnNode.ID, [typeof(EndCharacterReturnEvaluationNode)]),
    ];

    public override void Check(NodeCanvas canvas, GraphReport report)
    {
        foreach (var (entry, answers) in Questions)
        {
            if (canvas.nodes.Find(n => n.GetID() == entry) is not { } start) continue;
            var ends = new HashSet<Node>();
            Follow(start, answers, ends, []);
            foreach (var end in ends)
                report.Fault(end.Id == "end" ? start : end,
                    $"A way from \"{start.Id}\" ends at \"{end.Id}\" without an answer. Lead it to a node of the class "
                        + $"{string.Join(" or ", answers.Select(a => a.Name))}.");
        }
    }

    /// <summary>Whether a node, and every way on from it, comes to an answer. Gathers the nodes where a way ends without.</summary>
    static bool Follow(Node node, Type[] answers, HashSet<Node> ends, Dictionary<Node, bool> known)
    {
        if (known.TryGetValue(node, out bool answered)) return answered;
        known[node] = true;
        return known[node] = answers.Contains(node.GetType())
            || GraphWays.Called(node) is { } start && Follow(start, answers, [], known)
            || WaysAnswer(node, answers, ends, known);
    }

    static bool WaysAnswer(Node node, Type[] answers, HashSet<Node> ends, Dictionary<Node, bool> known)
    {
        // A loop comes back, possibly without a pass; only what follows it counts.
        var ways = node.Outputs.FindAll(o => o.IsFlow && o.isConnected && o.Name != "Loop");
        if (ways.Count == 0) ends.Add(node);
        bool all = ways.Count > 0;
        foreach (var way in ways) all &= Follow(way.connections[0].body, answers, ends, known);
        return all;
    }
}

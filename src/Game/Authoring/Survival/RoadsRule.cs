using Ostrel.MurrelKovrel;
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>The book tells of every road out: each has its entry, with the things that open it and a text for each of its steps.</summary>
sealed class RoadsRule : ContentRule
{
    protected override void Check(Report report)
    {
        var graphs = report.All<NodeCanvas>().ToArray();
        foreach (var roads in report.All<Roads>())
        {
            foreach (var canvas in graphs)
                if (canvas.nodes.Find(node => node is IncrementIntVariableNode count && count.Variable == roads.Opened) is { } counted
                    && !roads.All.Any(road => road.Open == canvas))
                    report.Fault(counted, $"This opens a road out of which the book knows nothing. Add the road to {roads.AssetPath}.");

            foreach (var road in roads.All)
            {
                if (road.Things.Count == 0)
                    report.Fault(roads, $"The book cannot say whether {road.Goal.Guid} could begin. "
                        + "Name the things that open it in \"_things\".");
                foreach (var node in graphs.SelectMany(canvas => canvas.nodes).OfType<SetVariableNode>())
                    if (node.Variable == road.Step && node.Number > road.Steps)
                        report.Fault(node, $"The road comes to step {node.Number}, and {roads.AssetPath} has texts for {road.Steps}. "
                            + "Say in its \"_reached\" how far that is.", "_data");
            }
        }
    }
}

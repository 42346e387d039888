using Ostrel.MurrelKovrel;
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>
/// The book tells of every road out: each has its entry, its outputs in the function that knows the ways out, and a text for each step.
/// </summary>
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

            if (!roads.CanNameAll)
                report.Fault(roads, $"There are {roads.All.Count} roads. Write a text for each number of them, and one for none.", "_isNotAtHand");

            foreach (var road in roads.All)
            {
                foreach (string output in (string[])[road.CanBegin, road.CanLeadOut, roads.Company])
                    if (!roads.Ways.Outputs.Any(one => one.ConnectionName == output && one.ConnectionTypeId == BoolConnection.ID))
                        report.Fault(roads.Ways, $"The book asks here for \"{output}\", because of {road.Goal.Guid} in {roads.AssetPath}. "
                            + "Add that output.");
                foreach (var node in graphs.SelectMany(canvas => canvas.nodes).OfType<SetVariableNode>())
                    if (node.Variable == road.Step && node.Number > road.Steps)
                        report.Fault(node, $"The road comes to step {node.Number}, and {roads.AssetPath} has texts for {road.Steps}. "
                            + "Say in its \"_reached\" how far that is.", "_data");
            }
        }
    }
}

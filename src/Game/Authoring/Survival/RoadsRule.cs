/*
 * Holds each Roads asset against the graphs and functions that it speaks of. Check first looks for
 * graphs that count up the Opened variable without being listed as a road, then asks whether the
 * number of roads can be named. After that it takes road by road: the outputs that its texts ask
 * for, the steps that graphs set, and the texts that have to be there without a condition. The
 * local Ask looks up outputs for both roads.Ways and road.Standing.
 */
using Ostrel.MurrelKovrel;
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>
/// The book tells of every road out: each has its entry, its outputs in the function that knows the ways out, and for each step a text that
/// says how far it was, and one that says how it stands.
/// </summary>
sealed class RoadsRule : ContentRule
{
    protected override void Check(Report report)
    {
        var graphs = report.All<NodeCanvas>().ToArray();
        foreach (var roads in report.All<Roads>())
        {
            // Find stops at the first such node, so a graph is reported once for each Roads asset,
            // however often it counts up.
            foreach (var canvas in graphs)
                if (canvas.nodes.Find(node => node is IncrementIntVariableNode count && count.Variable == roads.Opened) is { } counted
                    && !roads.All.Any(road => road.Open == canvas))
                    report.Fault(counted, $"This opens a road out of which the book knows nothing. Add the road to {roads.AssetPath}.");

            if (!roads.CanNameAll)
                report.Fault(roads, $"There are {roads.All.Count} roads. Write a text for each number of them, and one for none.", "_isNotAtHand");

            foreach (var road in roads.All)
            {
                foreach (string output in (string[])[road.CanBegin, road.CanLeadOut, roads.Company]) Ask(roads.Ways, output);
                // Several texts may share one condition, and Distinct has it asked for once. An
                // empty If is no condition and needs no output.
                var all = road.Steps.SelectMany(step => step.Stands).Concat(road.AtAnyStep.SelectMany(list => list.Texts));
                foreach (string output in all.Select(one => one.If).Distinct())
                    if (output.Length > 0) Ask(road.Standing, output);
                // Steps count from 1, so the highest number allowed equals Steps.Count: with three
                // steps, 3 passes and 4 is reported.
                foreach (var node in graphs.SelectMany(canvas => canvas.nodes).OfType<SetVariableNode>())
                    if (node.Variable == road.Step && node.Number > road.Steps.Count)
                        report.Fault(node, $"The road comes to step {node.Number}, and {roads.AssetPath} has texts for {road.Steps.Count}. "
                            + "Say in its \"_steps\" how far that is, and how it stands then.", "_data");
                // Only "_lacking" may be empty altogether. As soon as it has a text, it needs one
                // without "_if" like the other fields.
                foreach (var (field, texts) in road.AtAnyStep)
                    if (!texts.Any(one => one.If.Length == 0) && (texts.Length > 0 || field != "_lacking"))
                        report.Fault(roads, $"{road.Goal.Guid} needs a text without \"_if\" in its \"{field}\", for all that no other "
                            + "speaks of.", "_roads");
                for (int step = 1; step <= road.Steps.Count; step++)
                    if (road.Steps[step - 1].Reached.IsEmpty || !road.Steps[step - 1].Stands.Any(one => one.If.Length == 0))
                        report.Fault(roads, $"Step {step} of {road.Goal.Guid} needs a \"_reached\", and among its \"_stands\" a text without "
                            + "\"_if\", for all that no other speaks of.", "_roads");

                void Ask(NodeFunction function, string output)
                {
                    // Name and type both have to match, so an output of the right name that is not
                    // a bool is reported too.
                    if (!function.Outputs.Any(one => one.ConnectionName == output && one.ConnectionTypeId == BoolConnection.ID))
                        report.Fault(function, $"The book asks here for \"{output}\", because of {road.Goal.Guid} in {roads.AssetPath}. "
                            + "Add that output.");
                }
            }
        }
    }
}

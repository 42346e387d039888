using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Every way on leads somewhere, also one that is never taken, and every step can be reached.</summary>
sealed class FlowsLeadOn : GraphRule
{
    public override void Check(NodeCanvas canvas, GraphReport report)
    {
        foreach (var node in canvas.nodes)
        {
            foreach (var output in node.Outputs)
                if (output.IsFlow && !output.isConnected)
                    report.Fault(output, $"\"{node.Id}\" has no way on for \"{output.Name}\". Lead it to a node, or to \"end\".");
            if (node.Inputs.Exists(i => i.IsFlow) && !node.Inputs.Exists(i => i.IsFlow && i.isConnected))
                report.Fault(node, $"Nothing leads to \"{node.Id}\", so it never runs.");
        }
    }
}

/*
 * Goes through the inputs of each node and reports a needed one that has neither a connection nor
 * a value in the field that may stand in for it.
 */
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>A node that cannot do without a value has one.</summary>
sealed class NeedsAreMet : GraphRule
{
    public override void Check(NodeCanvas canvas, GraphReport report)
    {
        foreach (var node in canvas.nodes)
            foreach (var input in node.Inputs)
            {
                if (!input.IsNeeded || input.isConnected || IsWritten(node, input.FieldInstead)) continue;
                string instead = input.FieldInstead is null ? "" : $", or write \"{input.FieldInstead}\"";
                report.Fault(node, $"\"{node.Id}\" can only fail without \"{input.Name}\". Lead a value there{instead}.");
            }
    }

    /// <summary>
    /// An input without such a field counts as unwritten. A name in FieldInstead must be a data
    /// field of the node's class, or the lookup fails here.
    /// </summary>
    static bool IsWritten(Node node, string? field) =>
        field is not null && DataFields.Of(node.GetType()).Named(field)!.Get(node) is not null;
}

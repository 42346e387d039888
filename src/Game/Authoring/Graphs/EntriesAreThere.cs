/*
 * Compares the ids of a canvas's nodes with its Entries in two passes: the first finds entries
 * without a node, the second finds repeated nodes and singular ones that nothing could enter.
 */
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>A canvas has each node at which it is entered once, and no entry that belongs to another kind.</summary>
sealed class EntriesAreThere : GraphRule
{
    public override void Check(NodeCanvas canvas, GraphReport report)
    {
        string kind = canvas.GetType().Name;
        foreach (string entry in canvas.Entries)
            if (!canvas.nodes.Exists(n => n.GetID() == entry))
                report.Fault(canvas, $"{kind} needs a node of the class {ClassOf(entry)}, where it is entered.");

        var seen = new HashSet<string>();
        foreach (var node in canvas.nodes)
        {
            // Ordinary nodes may occur any number of times; only singular nodes and entries go on
            // to the tests below.
            if (node is not TolvaneNode { IsSingularNode: true } && !canvas.Entries.Contains(node.GetID())) continue;
            // Add returns false from the second node with the same id on, so the first is spared.
            if (!seen.Add(node.GetID()))
                report.Fault(node, $"There is already a node of the class {node.GetType().Name}. Only the first is ever entered.");
            else if (!canvas.Entries.Contains(node.GetID()) && !node.Inputs.Exists(i => i.IsFlow))
                report.Fault(node, $"{kind} is never entered at \"{node.Id}\".");
        }
    }

    /// <summary>
    /// First throws for an unknown id, so each missing entry needs a kind in NodeKind.All.
    /// </summary>
    static string ClassOf(string id) => NodeKind.All.First(k => k.ID == id).Type.Name;
}

using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>A graph changes only lists that it has made itself: another one may be the run's own, such as the crew.</summary>
sealed class OwnListsChange : GraphRule
{
    public override void Check(NodeCanvas canvas, GraphReport report)
    {
        foreach (var node in canvas.nodes)
        {
            if (node is not ChangeListNode) continue;
            var list = node.Inputs.Find(i => i.typeID == ListConnection.ID)!;
            var source = list.Source;
            // What one change gives is the list that it has changed.
            for (int steps = 0; source is ChangeListNode && steps < canvas.nodes.Count; steps++)
                source = source.Inputs.Find(i => i.typeID == ListConnection.ID)!.Source;
            if (source is not (null or IMakesLists))
                report.Fault(node, $"\"{node.Id}\" changes a list that \"{source.Id}\" only hands on, and that others may hold. Make a "
                    + $"new one with ListUnionNode.");
        }
    }
}

/// <summary>A node whose lists are new at every pull.</summary>
public interface IMakesLists;

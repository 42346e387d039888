using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>
/// Who chooses the graph of an ending also ends the run: the choice is not saved, and another day would forget it. A function may leave
/// that to whoever calls it.
/// </summary>
sealed class ChosenEndingsCome : GraphRule
{
    public override void Check(NodeCanvas canvas, GraphReport report)
    {
        if (canvas is NodeFunction) return;
        foreach (var node in canvas.nodes)
            if (node is ChooseEndingNode && !GraphWays.From(node).Any(next => GraphWays.Does(next, one => one is EndGameNode)))
                report.Fault(node,
                    $"\"{node.Id}\" chooses an ending, and the run goes on. Lead on to a node of the class {nameof(EndGameNode)}.");
    }
}

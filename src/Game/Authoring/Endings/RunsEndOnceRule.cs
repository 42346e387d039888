using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>
/// A graph that ends the run first asks whether it has ended already, or two endings are told on one evening. A function may leave the
/// question to its callers.
/// </summary>
sealed class RunsEndOnceRule : ContentRule
{
    protected override void Check(Report report)
    {
        foreach (var canvas in report.All<NodeCanvas>().Where(canvas => canvas is not NodeFunction && canvas.IsConnected).ToArray())
            if (!Asks(canvas) && canvas.nodes.Find(EndsUnasked) is { } end)
                report.Fault(end, $"\"{end.Id}\" ends the run, which may have ended already this evening. "
                    + $"Ask an {nameof(IsGameFinishedNode)} first.");
    }

    static bool EndsUnasked(Node node) => GraphWays.Does(node, one => one is EndGameNode && !Asks(one.ParentCanvas));

    static bool Asks(NodeCanvas canvas) => canvas.nodes.Exists(node => node is IsGameFinishedNode && node.Outputs[0].isConnected);
}

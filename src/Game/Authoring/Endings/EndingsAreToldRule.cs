using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>
/// A run ends in a report, which is still read. A won one is told from its first slide to its last, and remembered. One that goes
/// without the family's album has no month to tell either, and one that is only won in a challenge shows its prize in place of slides.
/// The ship's game ends on a form.
/// </summary>
sealed class EndingsAreToldRule : ContentRule
{
    static readonly Type[] Telling = [typeof(SetQuestSummaryNode), typeof(SetSessionSummaryNode), typeof(AddStatsNode)];

    protected override void Check(Report report)
    {
        var challengeFlags = report.All<EndGameManager>().Select(manager => manager.ChallengeFlag).ToHashSet<Variable?>();
        foreach (var canvas in report.All<NodeCanvas>().Where(one => one.IsConnected))
        {
            foreach (var entry in canvas.nodes.Where(node => node is OnPrepareNode or OnActionNode))
                foreach (var node in GraphWays.From(entry))
                    if (GraphWays.Does(node, one => one is EndGameNode))
                        report.Fault(node, $"The run would end on the way from \"{entry.Id}\", and nobody would read why. End it on the "
                            + $"way from {nameof(OnReportNode)}.");

            if (canvas.nodes.OfType<GetVariableNode>().Any(node => challengeFlags.Contains(node.Variable))) continue;
            bool isShort = canvas.nodes.OfType<SetDisplaysSlideInEndingNode>().Any(node => node.ClosesTheAlbum);
            foreach (var end in canvas.nodes.OfType<EndGameNode>().Where(node => node.IsWon && !report.IsOfShip(node)))
                foreach (var type in Telling.Where(type => type != typeof(SetSessionSummaryNode) || !isShort))
                    if (!canvas.nodes.Exists(node => type.IsInstanceOfType(node) && GraphWays.From(node).Contains(end)))
                        report.Fault(end, $"A won run needs a node of the class {type.Name} before \"{end.Id}\".");
        }
    }
}

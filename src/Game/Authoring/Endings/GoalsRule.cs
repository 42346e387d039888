using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Something can decide every goal: its own graph, or one that finishes it by name.</summary>
sealed class GoalsRule : ContentRule
{
    protected override void Check(Report report)
    {
        var finishers = report.All<NodeCanvas>().SelectMany(canvas => canvas.nodes).OfType<FinishGoalNode>().ToArray();
        foreach (var goal in report.All<Goal>().Where(one => one.IsConnected))
            if (!goal.nodes.Exists(node => node is GoalEvaluationNode { Decides: true }) && !finishers.Any(node => node.CanFinish(goal)))
                report.Fault(goal,
                    "Nothing can ever decide this goal. Lead a condition to its GoalEvaluationNode, or name it in a FinishGoalNode.");
    }
}

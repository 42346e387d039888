namespace Ostrel.Tolvane;

/// <summary>The verdict of a goal: achieved, failed, or asked again on the next day. When both are so, it is achieved.</summary>
[Node("GE_GoalEvaluationNode", "Goal Evaluation")]
public class GoalEvaluationNode : GoalNode
{
    public override bool IsSingularNode => true;

    /// <summary>Something leads to the verdict.</summary>
    internal bool Decides => Inputs[1].isConnected || Inputs[2].isConnected;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Goal Achieved", "Bool");
        CreateInput("Goal Failed", "Bool");
        CreateOutput("Success rewards", "Flow");
        CreateOutput("Failure consequences", "Flow");
    }

    protected override void Execute()
    {
        bool achieved = GetInputValue<bool>(1), failed = GetInputValue<bool>(2);
        if (achieved)
        {
            InScene(GoalManager.Instance).MarkGoalAsAchieved((Goal)ParentCanvas);
            Continue(0);
        }
        else if (failed)
        {
            InScene(GoalManager.Instance).MarkGoalAsFailed((Goal)ParentCanvas);
            Continue(1);
        }
    }
}

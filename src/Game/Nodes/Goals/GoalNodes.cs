namespace Ostrel.Tolvane;

/// <summary>Asks what this run has made of a goal. Earlier runs do not count.</summary>
public abstract class GoalQuestionNode(string answer) : GoalNode
{
    [Data] Goal? _goal;

    protected override void Create()
    {
        CreateMutliInput("Goal", "CNE_Goal");
        CreateOutput(answer, "Bool");
    }

    protected override KnobValue GetValue(int output) => Ask(InScene(GoalManager.Instance), GetInputValue(0, ref _goal));

    protected abstract bool Ask(GoalManager goals, Goal? goal);

    protected internal override void Check(Report report)
    {
        if (_goal == null && !Inputs[0].isConnected) report.Fault(GOAL_IS_NOT_SET);
    }
}

/// <summary>Whether a goal has been achieved in this run.</summary>
[Node("GE_IsGoalAchievedNode", "Is Goal Achieved")]
public class IsGoalAchievedNode() : GoalQuestionNode("Is Achieved")
{
    protected override bool Ask(GoalManager goals, Goal? goal) => goals.IsGoalAchieved(goal);
}

/// <summary>Whether a goal has failed in this run.</summary>
[Node("GE_IsGoalFailedNode", "Is Goal Failed")]
public class IsGoalFailedNode() : GoalQuestionNode("Is Failed")
{
    protected override bool Ask(GoalManager goals, Goal? goal) => goals.IsGoalFailed(goal);
}

/// <summary>Whether the run ends with this day, and whether it is won.</summary>
[Node("GE_IsGameFinishedNode", "Is Game Finished")]
public class IsGameFinishedNode : GoalNode
{
    protected override void Create()
    {
        CreateOutput("Is Finished", "Bool");
        CreateOutput("Is Won", "Bool");
    }

    protected override KnobValue GetValue(int output)
    {
        var ending = InScene(EndGameManager.Instance).GetEndGameData().RuntimeData;
        return output == 0 ? ending.ShouldEndGame : ending.IsGameWon;
    }
}

/// <summary>Changes what the run is about and goes on.</summary>
public abstract class ChangeGoalNode : GoalNode
{
    [Data] private protected Goal? _goal;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Goal", "CNE_Goal").Needed(nameof(_goal));
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        GetInputValue(1, ref _goal);
        if (_goal == null) throw new InvalidOperationException(GOAL_IS_NOT_SET);
        Change(InScene(GoalManager.Instance), _goal);
        Continue(0);
    }

    protected abstract void Change(GoalManager goals, Goal goal);
}

/// <summary>Gives the run one more goal, also one that it had before.</summary>
[Node("EE_AddGoalNode", "Add Goal")]
public class AddGoalNode : ChangeGoalNode
{
    protected override void Change(GoalManager goals, Goal goal) => goals.AddActiveGoal(goal);

    protected internal override void Check(Report report)
    {
        if (ParentCanvas is Goal adding && _goal != null && _goal.Priority > adding.Priority)
            report.Fault($"{_goal.ObjectName} has a higher priority than {adding.ObjectName}, which adds it: another goal would miss its "
                + $"day. Make it {adding.Priority} or lower.", nameof(_goal));
    }
}

/// <summary>Ends a goal as achieved or failed, whatever its own graph says.</summary>
[Node("EE_FinishGoalNode", "Finish Goal")]
public class FinishGoalNode : ChangeGoalNode
{
    [Data] bool _isAchieved = true;

    protected override void Create()
    {
        base.Create();
        CreateInput("Achieved", "Bool");
    }

    protected override void Change(GoalManager goals, Goal goal)
    {
        if (GetInputValue(2, ref _isAchieved)) goals.MarkGoalAsAchieved(goal);
        else goals.MarkGoalAsFailed(goal);
    }

    /// <summary>Whether the node can end this goal. One that comes as a value can be any.</summary>
    internal bool CanFinish(Goal goal) => Inputs[1].isConnected || _goal == goal;
}

/// <summary>Takes a goal off the list: it is neither achieved nor failed.</summary>
[Node("EE_RemoveActiveGoalNode", "Remove Game Goal")]
public class RemoveActiveGoalNode : ChangeGoalNode
{
    protected override void Change(GoalManager goals, Goal goal) => goals.RemoveActiveGoal(goal);
}

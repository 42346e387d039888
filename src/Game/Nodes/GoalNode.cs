namespace Ostrel.Tolvane;

/// <summary>Base of the nodes with which goals look at the run.</summary>
public abstract class GoalNode : TolvaneNode
{
    protected const string GOAL_IS_NOT_SET = "Goal is not set!";
}

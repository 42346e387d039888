namespace Ostrel.Tolvane;

/// <summary>What the player reads when something about the goals is new.</summary>
public class GoalsUpdateLocalization : Asset
{
    /// <summary>By this parameter a notice names the goal.</summary>
    public const string GOAL_NAME_LOCALIZATION_VARIABLE = "GOAL_NAME";

    [Data] LocalizedText _goalAchievedTerm;
    [Data] LocalizedText _goalFailedTerm;
    [Data] LocalizedText _goalUpdateTerm;

    public LocalizedText GoalAchievedTerm => _goalAchievedTerm;
    public LocalizedText GoalFailedTerm => _goalFailedTerm;

    /// <summary>Goals have come or gone.</summary>
    public LocalizedText GoalUpdateTerm => _goalUpdateTerm;
}

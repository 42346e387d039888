/*
 * Builds the goals page of the log from the lists of GoalManager. UpdateGoalsPanel throws away the
 * old entries and makes new ones, one list after the other, so the order of its calls is the order
 * on the page.
 */
namespace Ostrel.Tolvane;

/// <summary>Lists the visible goals: open ones, then achieved, then failed. The captain's own stands apart.</summary>
public sealed class GoalsPanelController : StarlogPanelController
{
    [Data] SceneObject _currentGoals, _personalGoal;
    [Data] SetGoalView _goalTemplate;
    /// <summary>
    /// Holds the entries made here, under both parents, so that ClearContent can destroy them
    /// without touching anything else there.
    /// </summary>
    readonly List<SceneObject> _gameObjectsGoalList = [];

    public void UpdateGoalsPanel()
    {
        var goals = GoalManager.Instance!;
        ClearContent();
        AddGoalList(goals.ActiveGoals, SetGoalView.EGoalStatus.IN_PROGRESS);
        AddGoalList(goals.AchievedGoals, SetGoalView.EGoalStatus.FINISHED);
        AddGoalList(goals.FailedGoals, SetGoalView.EGoalStatus.FAILED);
    }

    public void ClearContent()
    {
        for (int i = _gameObjectsGoalList.Count - 1; i >= 0; i--) Destroy(_gameObjectsGoalList[i]);
        _gameObjectsGoalList.Clear();
    }

    public void AddGoalList(List<Goal> goals, SetGoalView.EGoalStatus status)
    {
        var captain = CharacterManager.Instance!.GetCharacterList().GetCaptain();
        foreach (var goal in goals)
        {
            if (!goal.IsVisible) continue;
            // Without a captain, the goals all go to the common list.
            var entry = Copy(_goalTemplate, captain != null && goal == captain.StaticData.PersonalGoal ? _personalGoal : _currentGoals);
            _gameObjectsGoalList.Add(entry.Object);
            // A goal that counts something carries its number: a value of 3 gives "Name (3)".
            entry.SetGoalViewData(status, goal.Stat == null ? goal.Name.Text : $"{goal.Name.Text} ({goal.Stat.StatValue})",
                goal.Description.Text);
        }
    }

    protected override void Wake() => UpdateGoalsPanel();
}

namespace Ostrel.MurrelKovrel;

/// <summary>The list of goals. When the run ends, those that are still open are crossed out.</summary>
public sealed class GoalPageController : PageController
{
    [Data] JournalContentsList _journalContentsList;
    [Data] EventsRendererController _eventsRendererController;

    public override bool CanBeDisplayed() => true;

    public override void SetPageData(bool visible)
    {
        if (visible) Attention = false;
    }

    public void RenderPages()
    {
        var goals = GoalManager.Instance!;
        if (!GameEnds) File(goals.ActiveGoals);
        File(goals.AchievedGoals, achieved: true);
        if (GameEnds) File(goals.ActiveGoals, failed: true);
        File(goals.FailedGoals, failed: true);
        _eventsRendererController.RenderContents();
    }

    void File(List<Goal> goals, bool failed = false, bool achieved = false)
    {
        foreach (var goal in goals)
            if (goal.IsVisible) _journalContentsList.AddJournalContent(new GoalJournalContent(goal, failed, achieved, 0));
    }
}

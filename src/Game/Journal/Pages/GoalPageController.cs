namespace Ostrel.MurrelKovrel;

/// <summary>
/// What ends the stay well, and the list of goals, with how each open way out stands. When the run ends, those that are still open are
/// crossed out.
/// </summary>
public sealed class GoalPageController : PageController
{
    /// <summary>Ways out stand below the sentence that leads to them, and above the other goals, which have 0.</summary>
    const int OutlookPriority = 2, WayOutPriority = 1;

    [Data] JournalContentsList _journalContentsList;
    [Data] EventsRendererController _eventsRendererController;
    [Data] Roads? _roads;

    public override bool CanBeDisplayed() => true;

    public override void SetPageData(bool visible)
    {
        if (visible) Attention = false;
    }

    public void RenderPages()
    {
        var goals = GoalManager.Instance!;
        if (!GameEnds && _roads != null && _roads.Outlook is var (text, terms))
            _journalContentsList.AddJournalContent(new TextJournalContent(text, OutlookPriority) { Terms = [.. terms] });
        if (!GameEnds) File(goals.ActiveGoals);
        File(goals.AchievedGoals, achieved: true);
        if (GameEnds) File(goals.ActiveGoals, failed: true);
        File(goals.FailedGoals, failed: true);
        _eventsRendererController.RenderContents();
    }

    void File(List<Goal> goals, bool failed = false, bool achieved = false)
    {
        foreach (var goal in goals.Where(goal => goal.IsVisible))
        {
            var way = _roads != null ? _roads.All.FirstOrDefault(road => road.Goal == goal && road.IsOpen) : null;
            int priority = way != null ? WayOutPriority : 0;
            _journalContentsList.AddJournalContent(new GoalJournalContent(goal, failed, achieved, priority));
            if (way == null || GameEnds) continue;
            foreach (var (text, numbers) in way.Outlook)
                _journalContentsList.AddJournalContent(new TextJournalContent(text, priority) { LocalVariablesInts = numbers });
        }
    }
}

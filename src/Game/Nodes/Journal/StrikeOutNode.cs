namespace Ostrel.MurrelKovrel;

/// <summary>
/// Takes back whatever today's report has told of a member so far, apart from trips. With "_moodOnly" only that somebody is gloomy or
/// silent.
/// </summary>
[Node("strikeOutNode", "Strike Out")]
public class StrikeOutNode : ChangeMemberNode
{
    [Data] bool _moodOnly;

    protected override void Create()
    {
        base.Create();
        Inputs[1].Needed(nameof(_character));
    }

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        var report = ((MurrelEventManager)InScene(EventManager.Instance)).ReportContents;
        report.StrikeOut(Given(GetInputValue(1, ref _character), "a member"), _moodOnly ? TextJournalContent.MoodPriority : null);
        Continue(0);
    }
}

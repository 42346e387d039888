namespace Ostrel.MurrelKovrel;

/// <summary>Takes back whatever today's report has told of a member so far, apart from trips.</summary>
[Node("strikeOutNode", "Strike Out")]
public class StrikeOutNode : ChangeMemberNode
{
    protected override void Create()
    {
        base.Create();
        Inputs[1].Needed(nameof(_character));
    }

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        ((MurrelEventManager)InScene(EventManager.Instance)).ReportContents.StrikeOut(Given(GetInputValue(1, ref _character), "a member"));
        Continue(0);
    }
}

namespace Ostrel.MurrelKovrel;

/// <summary>
/// For what is found on the evening itself: whoever would not see the morning without some of it gets a ration, while there is any.
/// </summary>
[Node("rationAtOnceNode", "Ration At Once")]
public class RationAtOnceNode : ResourceNode
{
    [Data(Required = true)] ConsumableRemedium _supply = null!;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        InScene(RationingManager.Instance).RationAtOnce(_supply);
        Continue(0);
    }
}

namespace Ostrel.MurrelKovrel;

/// <summary>
/// For what is found on the evening itself: whoever would not see the morning without some of it gets a ration, while there is any.
/// "Who" are those.
/// </summary>
[Node("rationAtOnceNode", "Ration At Once")]
public class RationAtOnceNode : ResourceNode
{
    [Data(Required = true)] ConsumableRemedium _supply = null!;

    List<Character> _saved = [];

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateOutput("Out", "Flow");
        CreateOutput("Who", "CharacterList");
    }

    protected override KnobValue GetValue(int output) => KnobValue.Of(_saved);

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        _saved = InScene(RationingManager.Instance).RationAtOnce(_supply);
        Continue(0);
    }
}

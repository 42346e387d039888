namespace Ostrel.Tolvane;

/// <summary>Whether somebody who leaves this evening has a thing in their hands.</summary>
[Node("isPackedNode", "Is Packed")]
public class IsPackedNode() : AskExpeditionNode("Is Packed", "Bool")
{
    [Data(Required = true)] IItem _item = null!;

    protected override KnobValue GetValue(int output) => Expeditions.IsPacked(_item);
}

namespace Ostrel.Tolvane;

/// <summary>
/// Lets an object, such as an element of a list, lead to an input of one kind. Whether it is of that kind shows when it is pulled.
/// </summary>
public abstract class CastNode(string output, string knob) : EventNode
{
    protected override void Create()
    {
        CreateInput("Object", "Object");
        CreateOutput(output, knob);
    }

    protected override KnobValue GetValue(int output) => GetInputValue<KnobValue>(0);
}

/// <summary>Lets an object, such as an element of a list, count as a member.</summary>
[Node("Zv_CastToCharacter", "Cast To Character")]
public class CastToCharacterNode() : CastNode("Character", "Character");

/// <summary>Lets an object count as an item.</summary>
[Node("Zv_CastToItem", "Cast To Item")]
public class CastToItemNode() : CastNode("Item", "Item");

/// <summary>Lets an object count as a resource.</summary>
[Node("Zv_CastToResourceNode", "Cast To Resource")]
public class CastToResourceNode() : CastNode("Resource", "Resources");

/// <summary>Lets an object count as a status.</summary>
[Node("Zv_CastToStatus", "Cast To Status")]
public class CastToStatusNode() : CastNode("Status", "CharacterStatusConnection");

/// <summary>Lets an object count as a threat.</summary>
[Node("Zv_CastToThreatNode", "Cast To Threat")]
public class CastToThreatNode() : CastNode("Threat", "ExpeditionThreat");

/// <summary>Lets an object count as a text.</summary>
[Node("Zv_CastToTerm", "Cast To Term")]
public class CastToTermNode() : CastNode("Term", "LocalizedString");

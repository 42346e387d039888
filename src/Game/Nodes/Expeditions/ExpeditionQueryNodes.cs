/*
 * Answers a graph's questions about expeditions, the crew and destinations. Nothing here continues
 * a flow: each node works its answer out in GetValue at the moment an output is read. Nodes
 * without inputs mostly build on AskExpeditionNode, which creates their one output and finds the
 * manager, while the others create their own ports and pull inputs by position. The numbers passed
 * to GetInputValue must therefore match the order of the CreateInput calls. The two nodes that
 * only name a destination or a threat return their own field and ask no manager.
 */
namespace Ostrel.Tolvane;

/// <summary>Answers one question about who is out and where. Takes no values.</summary>
public abstract class AskExpeditionNode(string output, string knob) : ExpeditionNode
{
    /// <summary>
    /// Looked up on each access and not kept, so a node always asks the instance that is current
    /// when the answer is wanted.
    /// </summary>
    protected static ExpeditionManager Expeditions => InScene(ExpeditionManager.Instance);

    /// <summary>
    /// The one output has number 0, so the derived GetValue methods can ignore the number they are
    /// given.
    /// </summary>
    protected override void Create() => CreateOutput(output, knob);
}

/// <summary>Whether somebody is out.</summary>
[Node("EE_IsExpeditionOngoingNode", "Is Expedition Ongoing")]
public class IsExpeditionOngoingNode() : AskExpeditionNode("Is Expedition Ongoing", "Bool")
{
    protected override KnobValue GetValue(int output) => Expeditions.IsExpeditionOngoing();
}

/// <summary>Whether somebody leaves this evening.</summary>
[Node("EE_IsExpeditionPlannedNode", "Is Expedition Planned")]
public class IsExpeditionPlannedNode() : AskExpeditionNode("Is Expedition Planned", "Bool")
{
    protected override KnobValue GetValue(int output) => Expeditions.IsExpeditionPlanned();
}

/// <summary>Where the last expedition went, whether it is back or not.</summary>
[Node("EE_GetCurrentDestinationNode", "Get Current Destination")]
public class GetCurrentDestinationNode() : AskExpeditionNode("Destination", "ExpeditionDestination")
{
    protected override KnobValue GetValue(int output) => Expeditions.GetCurrentDestination();
}

/// <summary>Who went on the last expedition, whether they are back or not.</summary>
[Node("EE_GetCharacterOnExpeditionNode", "Get Expedition Character")]
public class GetExpeditionCharacterNode() : AskExpeditionNode("Character", "Character")
{
    protected override KnobValue GetValue(int output) => Expeditions.GetExpeditionCharacter();
}

/// <summary>What the traveller still has, as a new list.</summary>
[Node("EE_GetExpeditionItemsNode", "Get Expedition Items")]
public class GetExpeditionItemsNode() : AskExpeditionNode("Items", "ItemList")
{
    protected override KnobValue GetValue(int output) => KnobValue.Of(Expeditions.GetExpeditionItems());
}

/// <summary>Names a destination.</summary>
[Node("EE_GetExpeditionDestinationNode", "Get Destination")]
public class GetExpeditionDestinationNode() : AskExpeditionNode("Destination", "ExpeditionDestination")
{
    /// <summary>
    /// May be null: GetValue hands it on unchecked, so the nodes that need a destination test it on
    /// their side with Given.
    /// </summary>
    [Data] ExpeditionDestination? _destination;

    protected override KnobValue GetValue(int output) => _destination;
}

/// <summary>Names a threat.</summary>
[Node("EE_GetThreatNode", "Get Threat")]
public class GetThreatNode() : AskExpeditionNode("Threat", "ExpeditionThreat")
{
    [Data] ExpeditionThreat? _threat;

    protected override KnobValue GetValue(int output) => _threat;
}

/// <summary>Whether anybody of the crew is out.</summary>
[Node("EE_isSomeoneOnExpeditionNode", "Is Someone On Expedition")]
public class IsSomeoneOnExpedition : CharacterNode
{
    /// <summary>
    /// Creates its own output because it descends from CharacterNode and not from
    /// AskExpeditionNode.
    /// </summary>
    protected override void Create() => CreateOutput("Is On Expedition", "Bool");

    /// <summary>
    /// Turns a refused output number into an exception that carries the number and this node's ID,
    /// since GetValue does not look at the number.
    /// </summary>
    protected override void RefuseOutput(int output) => throw new NodeOutputNotFoundException(output, GetID());

    protected override KnobValue GetValue(int output)
    {
        // Asks each member's own runtime data and not the ExpeditionManager. The first member who
        // is out settles the answer; an empty crew gives false.
        foreach (var member in InScene(CharacterManager.Instance).GetCharacterList().CharactersInGame)
            if (member.RuntimeData.IsOnExpedition()) return true;
        return false;
    }
}

/// <summary>Whether a threat waits at a destination. No threat waits nowhere.</summary>
[Node("EE_HasExpeditionThreatNode", "Has Expedition Threat")]
public class HasExpeditionThreatNode : ExpeditionNode
{
    [Data] ExpeditionDestination? _destination;
    [Data] ExpeditionThreat? _threat;

    protected override void Create()
    {
        // Destination becomes input 0 and Threat input 1; GetValue reads them by these numbers, so
        // swapping the two calls would break it.
        CreateInput("Destination", "ExpeditionDestination").Needed(nameof(_destination));
        // Not marked as needed, because a missing threat is a valid question here.
        CreateInput("Threat", "ExpeditionThreat");
        CreateOutput("Has Threat", "Bool");
    }

    /// <summary>
    /// The destination passes through Given as a required value, while the threat goes to the
    /// manager even when it is null. Arguments are evaluated from left to right, so the destination
    /// is dealt with before the threat is pulled.
    /// </summary>
    protected override KnobValue GetValue(int output) =>
        InScene(ExpeditionManager.Instance).HasExpeditionThreat(Given(GetInputValue(0, ref _destination), "a destination"),
            GetInputValue(1, ref _threat));
}

/// <summary>Whether a threat is blocked everywhere.</summary>
[Node("EE_IsThreatBlockedNode", "Is Threat Blocked")]
public class IsThreatBlockedNode : ExpeditionNode
{
    [Data] ExpeditionThreat? _threat;

    protected override void Create()
    {
        CreateInput("Threat", "ExpeditionThreat").Needed(nameof(_threat));
        CreateOutput("Is Blocked", "Bool");
    }

    /// <summary>
    /// Here the threat is required and passes through Given, unlike in HasExpeditionThreatNode,
    /// where null is allowed.
    /// </summary>
    protected override KnobValue GetValue(int output) =>
        InScene(ExpeditionManager.Instance).IsThreatBlocked(Given(GetInputValue(0, ref _threat), "a threat"));
}

/// <summary>Whether a destination is closed.</summary>
[Node("EE_IsExpeditionDestinationLockedNode", "Is Expedition Destination Locked")]
public class IsExpeditionDestinationLockedNode : ExpeditionNode
{
    [Data] ExpeditionDestination? _destination;

    protected override void Create()
    {
        CreateInput("Destination", "ExpeditionDestination").Needed(nameof(_destination));
        CreateOutput("Is Locked", "Bool");
    }

    protected override KnobValue GetValue(int output) =>
        InScene(ExpeditionManager.Instance).IsExpeditionDestinationLocked(Given(GetInputValue(0, ref _destination), "a destination"));
}

/// <summary>What there is to say of a destination. "Threats" is the destination's own list: who changes it changes the place.</summary>
[Node("EE_BreakExpeditionDestinationNode", "Break Destination")]
public class BreakExpeditionDestinationNode : ExpeditionNode
{
    [Data] ExpeditionDestination? _destination;

    protected override void Create()
    {
        CreateInput("Destination", "ExpeditionDestination").Needed(nameof(_destination));
        // Outputs are numbered in the order of these calls, and the switch in GetValue relies on
        // it: "Enabled" is the fourth, so number 3 gives place.Enabled. A new output put in the
        // middle shifts all later numbers.
        CreateOutput("Name", "LocalizedString");
        CreateOutput("Description", "LocalizedString");
        CreateOutput("Required System Level", "Int");
        CreateOutput("Enabled", "Bool");
        CreateOutput("Expedition Event", "TolvaneEvent");
        CreateOutput("Chance For Items", "ItemList");
        CreateOutput("Chance For Resources", "ResourcesList");
        CreateOutput("Threats", "ExpeditionThreatList");
        CreateOutput("Icon", "Sprite");
    }

    protected override KnobValue GetValue(int output)
    {
        // Pulled anew for each output that is read, so reading three outputs asks for the
        // destination three times.
        var place = Given(GetInputValue(0, ref _destination), "a destination");
        // Numbers 5 and 6 give fresh lists, so adding or removing there leaves the destination
        // alone, though the elements are shared. The last arm serves "Icon", number 8.
        return output switch
        {
            0 => KnobValue.Of(place.Name),
            1 => KnobValue.Of(place.Description),
            2 => place.RequiredSystemLevel,
            3 => place.Enabled,
            4 => place.Event,
            5 => KnobValue.Of(new List<IItem>(place.DynamicData.Items)),
            6 => KnobValue.Of(new List<Resource>(place.ResourcesToFind)),
            7 => KnobValue.Of(place.Threats),
            _ => place.DestinationSprite,
        };
    }
}

/*
 * Supplies single members and statuses to a graph and answers questions about one member. Some
 * nodes only name something: the captain, or a character or status stored in the node. Those built
 * on AskMemberNode share its path: it pulls the member, refuses a missing one and hands the rest
 * to Answer. IsInGameNode, HasStatusNode and GetCharacterStatusChangesNode stand apart, because
 * they accept nobody or need further inputs.
 */
namespace Ostrel.Tolvane;

/// <summary>The captain; none when nobody is.</summary>
[Node("EE_getCaptainNode", "Get Captain")]
public class GetCaptainNode : CharacterNode
{
    protected override void Create() => CreateOutput("Captain", "Character");

    protected override KnobValue GetValue(int output) => InScene(CharacterManager.Instance).GetCharacterList().GetCaptain();
}

/// <summary>Names a member.</summary>
[Node("getCharacterNode", "Get Character")]
public class GetCharacterNode : CharacterNode
{
    [Data(Required = true)] Character? _character;

    protected override void Create() => CreateOutput("Out", "Character");

    /// <summary>
    /// Fails when the value is asked for, so an unset node does no harm until something pulls it,
    /// and then says which kind of node lacks its character.
    /// </summary>
    protected override KnobValue GetValue(int output) =>
        _character != null ? _character : throw new InvalidOperationException("No character provided for Get Character Node!");

    public override string? ToString() => _character!.ToString();
}

/// <summary>Names a status.</summary>
[Node("EE_GetCharacterStatusNode", "Get Character Status")]
public class GetCharacterStatusNode : CharacterNode
{
    [Data(Required = true)] CharacterStatus? _status;

    protected override void Create() => CreateOutput("Out", "CharacterStatusConnection");

    /// <summary>
    /// As in GetCharacterNode, an unset status fails here, at the pull, and is not passed on as
    /// null.
    /// </summary>
    protected override KnobValue GetValue(int output) =>
        _status != null ? _status : throw new InvalidOperationException("No character status provided for Get Character Status Node!");

    public override string? ToString() => _status!.ToString();
}

/// <summary>Answers one question about one member.</summary>
public abstract class AskMemberNode(string input, string output, string knob) : CharacterNode
{
    [Data] protected Character? _character;

    protected override void Create()
    {
        CreateInput(input, "Character").Needed(nameof(_character));
        CreateOutput(output, knob);
    }

    protected override void RefuseOutput(int output) => throw new NodeOutputNotFoundException(output, GetID());

    /// <summary>
    /// The missing member is refused here, so Answer in the derived nodes can use its argument
    /// without a null check.
    /// </summary>
    protected override KnobValue GetValue(int output) => Answer(Given(GetInputValue(0, ref _character), "a member"));

    protected abstract KnobValue Answer(Character member);
}

/// <summary>Whether a member is a woman or a girl.</summary>
[Node("EE_getCharacterSexNode", "Get Character Sex")]
public class GetCharacterSexNode() : AskMemberNode("Chosen Character", "Is Female", "Bool")
{
    /// <summary>
    /// Replaces the exception of the base class with another type, whose arguments come the other
    /// way round: the id first, then the output.
    /// </summary>
    protected override void RefuseOutput(int output) => throw new NotExistingOutputException(GetID(), output);
    protected override KnobValue Answer(Character member) => member.StaticData.Female;
}

/// <summary>Whether a member is alive. The missing are not.</summary>
[Node("EE_isAliveNode", "Is Alive")]
public class IsAliveNode() : AskMemberNode("Character", "Is Alive", "Bool")
{
    protected override KnobValue Answer(Character member) => member.RuntimeData.IsAlive();
}

/// <summary>How well an attribute is developed, from 0 to 1.</summary>
[Node("getAttributeValueNode", "Get Attribute Value")]
public class GetAttributeValueNode() : AskMemberNode("Character", "Attribute", "Float")
{
    [Data(Required = true)] CharacterAttribute _attribute = null!;

    /// <summary>
    /// A member without the attribute fails here; no 0 is made up, which could be taken for a real
    /// value.
    /// </summary>
    protected override KnobValue Answer(Character member) =>
        Given(member.RuntimeData.GetAttributeById(_attribute.Id), "a member with that attribute").Value;
}

/// <summary>How far a need is satisfied, from 0 to 1. A captain lacks the needs that captains do not have.</summary>
[Node("getNeedValueNode", "Get Need Value")]
public class GetNeedValueNode() : AskMemberNode("Character", "Value", "Float")
{
    [Data(Required = true)] CharacterNeed _need = null!;

    /// <summary>
    /// The lookup finds nothing for a need the member lacks, and the node then fails. A graph that
    /// may meet the captain has to rule that out before it asks for such a need.
    /// </summary>
    protected override KnobValue Answer(Character member) =>
        Given(member.RuntimeData.GetNeedById(_need.Id), "a member with that need").Value;
}

/// <summary>Whether somebody takes part in the run. Nobody does not.</summary>
[Node("isInGameNode", "Is In Game")]
public class IsInGameNode : CharacterNode
{
    [Data] Character? _character;

    protected override void Create()
    {
        CreateInput("Character", "Character");
        CreateOutput("Is In Game", "Bool");
    }

    protected override void RefuseOutput(int output) => throw new NodeOutputNotFoundException(output, GetID());

    /// <summary>
    /// Nobody is an ordinary case here, not an error: the null check comes first and gives false
    /// before the CharacterManager is asked for.
    /// </summary>
    protected override KnobValue GetValue(int output)
    {
        var member = GetInputValue(0, ref _character);
        return member != null && InScene(CharacterManager.Instance).GetCharacterList().CharactersInGame.Contains(member);
    }
}

/// <summary>Whether a member has a status.</summary>
[Node("HasStatusNode", "Has Status")]
public class HasStatusNode : CharacterNode
{
    [Data] Character? _character;
    [Data] CharacterStatus? _status;

    protected override void Create()
    {
        CreateInput("Character", "Character").Needed(nameof(_character));
        CreateInput("Status", "CharacterStatusConnection").Needed(nameof(_status));
        CreateOutput("Has Status", "Bool");
    }

    protected override void RefuseOutput(int output) => throw new NodeOutputNotFoundException(output, GetID());

    protected override KnobValue GetValue(int output)
    {
        // The status is pulled before the member but checked after it. If both are missing, the
        // failure is about the member.
        GetInputValue(1, ref _status);
        return Given(GetInputValue(0, ref _character), "a member").RuntimeData.HasStatus(Given(_status, "a status").Id);
    }
}

/// <summary>
/// The statuses that a member has gained, or else lost, since the last evening. The list is filled anew when the same member is
/// asked again.
/// </summary>
[Node("Zv_getCharacterStatusChangesNode", "Get Status Change")]
public class GetCharacterStatusChangesNode : CharacterNode
{
    [Data] Character? _character;
    /// <summary>
    /// The defaults ask for what was gained; to get the losses a graph must turn this off as well
    /// as turn _lost on.
    /// </summary>
    [Data] bool _gained = true;
    [Data] bool _lost;

    protected override void Create()
    {
        CreateInput("Character", "Character").Needed(nameof(_character));
        CreateInput("Gained", "Bool");
        CreateInput("Lost", "Bool");
        CreateOutput("Statuses", "CNE_List");
    }

    protected override void RefuseOutput(int output) => throw new NodeOutputNotFoundException(output, GetID());

    protected override KnobValue GetValue(int output)
    {
        var state = Given(GetInputValue(0, ref _character), "a member").RuntimeData;
        GetInputValue(1, ref _gained);
        GetInputValue(2, ref _lost);
        // Only one list comes back, never both together. Losses need Lost on and Gained off; both
        // on, or both off, give the gains. Unlike the crew lists, the list is handed on without a
        // copy being made here.
        return KnobValue.Of(_lost && !_gained ? state.GetStatusesLost() : state.GetStatusesGained());
    }
}

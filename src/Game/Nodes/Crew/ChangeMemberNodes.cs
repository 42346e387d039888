namespace Ostrel.Tolvane;

/// <summary>Changes one member and goes on.</summary>
public abstract class ChangeMemberNode : CharacterNode
{
    [Data] protected Character? _character;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Character", "Character");
        CreateOutput("Out", "Flow");
    }

    /// <summary>A member of an expedition has been told to be back: nothing may keep them away any more.</summary>
    protected bool IsReturnDecided => ParentEvent is ExpeditionEvent { ReturnEvaluated: true, CharacterReturned: true };

    /// <summary>Goals leave alone what the day does to people.</summary>
    protected bool IsInGoal => ParentCanvas is Goal;

    /// <summary>Older graphs may still ask for the events of a status; they come with the evening all the same.</summary>
    protected void RefuseEventFlag(Report report, bool flag)
    {
        if (flag || Inputs[3].isConnected)
            report.Fault($"\"{Inputs[3].Name}\" has no effect: the event comes with the evening. Leave it out.");
    }
}

/// <summary>
/// Adds a status, once. Its enter event comes with the evening; "Run on status enter event" has no effect. To somebody whose return
/// has been told nothing is added that would prevent it.
/// </summary>
[Node("addStatusNode", "Add Status")]
public class AddStatusNode : ChangeMemberNode
{
    [Data] CharacterStatus? _status;
    [Data] bool _runOnStatusEnterEvent;

    protected override void Create()
    {
        base.Create();
        Inputs[1].Needed(nameof(_character));
        CreateInput("Status to add", "CharacterStatusConnection").Needed(nameof(_status));
        CreateInput("Run on status enter event", "Bool");
    }

    protected override void Execute()
    {
        GetInputValue(1, ref _character);
        GetInputValue(2, ref _status);
        GetInputValue(3, ref _runOnStatusEnterEvent);
        if (!IsInGoal && IsReturnDecided && Given(_status, "a status").PreventsReturnFromExpedition)
        {
            Continue(0);
            return;
        }
        CheckAreAllFlowOutputsConnected();
        if (_character == null) throw new InvalidOperationException("There is nobody to give a status to.");
        _character.RuntimeData.AddStatus(_status);
        Continue(0);
    }

    protected internal override void Check(Report report) => RefuseEventFlag(report, _runOnStatusEnterEvent);
}

/// <summary>Takes a status away. Its exit event comes with the evening; "Run on status exit event" has no effect.</summary>
[Node("EE_removeStatusNode", "Remove Status")]
public class RemoveStatusNode : ChangeMemberNode
{
    [Data] CharacterStatus? _status;
    [Data] bool _runOnStatusExitEvent;

    protected override void Create()
    {
        base.Create();
        Inputs[1].Needed(nameof(_character));
        CreateInput("Status", "CharacterStatusConnection").Needed(nameof(_status));
        CreateInput("Run on status exit event", "Bool");
    }

    protected override void Execute()
    {
        GetInputValue(1, ref _character);
        GetInputValue(2, ref _status);
        GetInputValue(3, ref _runOnStatusExitEvent);
        Given(_character, "a member").RuntimeData.RemoveStatus(_status);
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }

    protected internal override void Check(Report report) => RefuseEventFlag(report, _runOnStatusExitEvent);
}

/// <summary>Changes a member by a number.</summary>
public abstract class ChangeMemberNumberNode(string input) : ChangeMemberNode
{
    protected override void Create()
    {
        base.Create();
        Inputs[1].Needed(nameof(_character));
        CreateInput(input, "Float");
    }

    protected override void Execute()
    {
        GetInputValue(1, ref _character);
        GetInputValue(2, ref Number);
        Change(Given(_character, "a member").RuntimeData);
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }

    protected abstract ref float Number { get; }
    protected abstract void Change(RuntimeCharacterData member);
}

/// <summary>
/// Adds to a need, or takes from it. Whoever has been told to be back stops short of the level that would keep them away. Does
/// nothing in a goal.
/// </summary>
[Node("EE_modifyNeedNode", "Modify need")]
public class ModifyNeedNode() : ChangeMemberNumberNode("Change amount")
{
    [Data(Required = true)] CharacterNeed _need = null!;
    [Data] float _changeAmount;

    protected override ref float Number => ref _changeAmount;

    protected override void Change(RuntimeCharacterData member)
    {
        if (IsInGoal) return;
        if (IsReturnDecided) member.ChangeNeedValueWithLimit(_need.Id, _changeAmount);
        else member.ChangeNeedValue(_need.Id, _changeAmount);
    }
}

/// <summary>Sets a need, from 0 to 1.</summary>
[Node("EE_setNeedNode", "Set need")]
public class SetNeedNode() : ChangeMemberNumberNode("Value to set")
{
    [Data(Required = true)] CharacterNeed _need = null!;
    [Data] float _valueToSet;

    protected override ref float Number => ref _valueToSet;
    protected override void Change(RuntimeCharacterData member) => member.SetNeedValue(_need.Id, _valueToSet);
}

/// <summary>Adds to an attribute, or takes from it.</summary>
[Node("modifyAttributeNode", "Modify attribute")]
public class ModifyAttributeNode() : ChangeMemberNumberNode("Change amount")
{
    [Data(Required = true)] CharacterAttribute _attribute = null!;
    [Data] float _changeAmount;

    protected override ref float Number => ref _changeAmount;
    protected override void Change(RuntimeCharacterData member) => member.ChangeAttributeValue(_attribute.Id, _changeAmount);

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        base.Execute();
    }
}

/// <summary>Sets an attribute, from 0 to 1.</summary>
[Node("setAttributeNode", "Set attribute")]
public class SetAttributeNode() : ChangeMemberNumberNode("Value to set")
{
    [Data(Required = true)] CharacterAttribute _attribute = null!;
    [Data] float _valueToSet;

    protected override ref float Number => ref _valueToSet;
    protected override void Change(RuntimeCharacterData member) => member.SetAttributeValue(_attribute.Id, _valueToSet);
}

/// <summary>Takes somebody into the crew, as its last, unless it is full or they are in it.</summary>
[Node("EE_AddCrewMemberNode", "Add Crew Member")]
public class AddCrewMemberNode : ChangeMemberNode
{
    public const int MAX_CREW_SIZE = CharacterList.MAX_CHARACTER_COUNT;

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        GetInputValue(1, ref _character);
        var crew = InScene(CharacterManager.Instance).GetCharacterList();
        if (crew.GetCharacterCount() < MAX_CREW_SIZE && _character != null && !crew.CharactersInGame.Contains(_character))
            crew.AddCharToList(_character);
        Continue(0);
    }
}

/// <summary>Adds a line to what is known of a member.</summary>
[Node("EE_AddCharacterHistoryText", "Character History Text")]
public class AddCharacterHistoryTextNode : ChangeMemberNode
{
    [Data] LocalizedText _text;

    protected override void Create()
    {
        base.Create();
        CreateInput("Text", "LocalizedString");
    }

    protected override void Execute()
    {
        GetInputValue(2, ref _text);
        GetInputValue(1, ref _character);
        CheckAreAllFlowOutputsConnected();
        if (_character != null) _character.RuntimeData.AddTextUpdate(_text);
        Continue(0);
    }
}

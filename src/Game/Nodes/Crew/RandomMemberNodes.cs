namespace Ostrel.Tolvane;

/// <summary>
/// A member drawn by the flags. The draw is held until the flow passes through again or a new game begins; while nobody was found,
/// every pull draws anew.
/// </summary>
[Node("EE_getRandomCrewMemberNode", "Get Random Crew Member")]
public class GetRandomCrewMemberNode() : CrewFilterNode(1)
{
    const int Member = 1, WasFound = 2;

    [Data] bool _excludeDeadCharacters = true;
    Character? _chosenCharacter;
    readonly List<Character> _candidates = [];

    protected override ref bool ExcludesDead => ref _excludeDeadCharacters;

    protected override void Create()
    {
        CreateMutliInput("Randomize selection", "Flow");
        CreateFilterInputs();
        CreateOutput("Out", "Flow");
        CreateOutput("Crew member", "Character");
        CreateOutput("Member matching criteria found", "Bool");
    }

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        ChooseCharacter();
        Continue(0);
    }

    protected override KnobValue GetValue(int output)
    {
        if (_chosenCharacter == null) ChooseCharacter();
        return output switch
        {
            Member => _chosenCharacter,
            WasFound => _chosenCharacter != null,
            _ => throw new NodeOutputNotFoundException(output, GetID()),
        };
    }

    // An unknown output may cost a draw before it is refused.
    protected override void RefuseOutput(int output) { }

    void ChooseCharacter()
    {
        UpdateInputValues();
        _candidates.Clear();
        foreach (var member in Crew)
            if ((IncludesCaptain || !member.RuntimeData.IsCaptain) && Passes(member)) _candidates.Add(member);
        _chosenCharacter = _candidates.Count == 0 ? null : _candidates[Dice.Int(0, _candidates.Count)];
    }
}

/// <summary>One of a list, held until the flow passes through again or a new game begins. An empty list changes nothing.</summary>
[Node("getRandomCharacterFromListNode", "Get Random Character From List")]
public class GetRandomCharacterFromListNode : CharacterNode
{
    Character? _chosenCharacter;

    protected override void Create()
    {
        CreateMutliInput("Randomize selection", "Flow");
        CreateInput("Character list", "CharacterList");
        CreateOutput("Out", "Flow");
        CreateOutput("Character", "Character");
    }

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        ChooseCharacter();
        Continue(0);
    }

    protected override void RefuseOutput(int output) => throw new NodeOutputNotFoundException(output, GetID());

    protected override KnobValue GetValue(int output)
    {
        if (_chosenCharacter == null) ChooseCharacter();
        return _chosenCharacter;
    }

    void ChooseCharacter()
    {
        if (GetInputValue<List<Character>>(1) is { Count: > 0 } list) _chosenCharacter = list[Dice.Int(0, list.Count)];
    }
}

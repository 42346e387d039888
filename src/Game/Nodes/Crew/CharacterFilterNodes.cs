namespace Ostrel.Tolvane;

/// <summary>Leaves some out of a list of members. The result is a new list in the old order.</summary>
public abstract class FilterCharactersNode : CharacterNode
{
    readonly List<Character> _staying = [];

    protected override void Create()
    {
        CreateInput("Characters", "CharacterList").Needed();
        CreateOutput("Filtered", "CharacterList");
    }

    protected override void RefuseOutput(int output) => throw new NodeOutputNotFoundException(output, GetID());

    protected override KnobValue GetValue(int output)
    {
        var list = GetInputValue<List<Character>>(0);
        PullSecond();
        _staying.Clear();
        foreach (var member in Given(list, "a list"))
            if (Stays(member)) _staying.Add(member);
        return KnobValue.Of(new List<Character>(_staying));
    }

    /// <summary>Only some have a second input. It is pulled after the list.</summary>
    protected virtual void PullSecond() { }
    protected abstract bool Stays(Character member);
}

/// <summary>Leaves out by something that a second input gives.</summary>
public abstract class FilterCharactersByNode(string second, string knob, string field) : FilterCharactersNode
{
    protected override void Create()
    {
        base.Create();
        CreateInput(second, knob).Needed(field);
    }

    protected abstract override void PullSecond();
}

/// <summary>Keeps everybody but the one named.</summary>
[Node("filterOutCharacterNode", "Filter Out Character")]
public class FilterOutCharacterNode() : FilterCharactersByNode("Filtered out character", "Character", nameof(_character))
{
    [Data] Character? _character;

    protected override void PullSecond() => GetInputValue(1, ref _character);
    protected override bool Stays(Character member) => !Given(_character, "a member").Equals(member);
}

/// <summary>Keeps those without the status.</summary>
[Node("filterOutWithStatusNode", "Filter Out With Status")]
public class FilterOutWithStatusNode() : FilterCharactersByNode("Filtered out status", "CharacterStatusConnection", nameof(_status))
{
    [Data] CharacterStatus? _status;

    protected override void PullSecond() => GetInputValue(1, ref _status);
    protected override bool Stays(Character member) => !member.RuntimeData.HasStatus(Given(_status, "a status").Id);
}

/// <summary>Keeps those with the status.</summary>
[Node("filterOutWithoutStatusNode", "Filter Out Without Status")]
public class FilterOutWithoutStatusNode() : FilterCharactersByNode("Required status", "CharacterStatusConnection", nameof(_status))
{
    [Data] CharacterStatus? _status;

    protected override void PullSecond() => GetInputValue(1, ref _status);
    protected override bool Stays(Character member) => member.RuntimeData.HasStatus(Given(_status, "a status").Id);
}

/// <summary>Keeps those who have got the status since the evening before.</summary>
[Node("filterOutWithoutNewStatusNode", "Filter Out Without New Status")]
public class FilterOutWithoutNewStatusNode : FilterCharactersNode
{
    [Data(Required = true)] CharacterStatus _status = null!;

    protected override bool Stays(Character member) => member.RuntimeData.GetStatusesGained().Contains(_status);
}

/// <summary>Keeps those who die of the need this evening unless they are given something against it.</summary>
[Node("filterOutWithTimeLeftNode", "Filter Out With Time Left")]
public class FilterOutWithTimeLeftNode : FilterCharactersNode
{
    [Data(Required = true)] CharacterNeed _need = null!;

    protected override bool Stays(Character member) => member.RuntimeData.GetNeedById(_need.Id) is { IsLastEvening: true };
}

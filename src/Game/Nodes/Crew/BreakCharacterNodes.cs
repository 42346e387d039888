/*
 * Splits one member into separate outputs. The concrete nodes differ in the number they hand to
 * the base class: Create makes that many outputs from the start of Known, and GetValue answers by
 * the output's position in the same table.
 */
namespace Ostrel.Tolvane;

/// <summary>What there is to say of a member. An unknown output is refused only when the member has been pulled.</summary>
public abstract class AnyBreakCharacterNode(int outputs) : CharacterNode
{
    /// <summary>
    /// The position here is the output number in GetValue, so both must keep the same order. Nodes
    /// take the first 3, 4 or 5 entries: 4 gives Name, Surname, Is Captain and Is Female. An entry
    /// put in the middle would shift the outputs after it.
    /// </summary>
    static readonly (string Name, string Knob)[] Known =
    [
        ("Name", "LocalizedString"), ("Surname", "LocalizedString"), ("Is Captain", "Bool"), ("Is Female", "Bool"),
        ("Icon Term", "LocalizedString"),
    ];

    [Data] Character? _character;

    protected override void Create()
    {
        CreateInput("Character", "Character").Needed(nameof(_character));
        foreach (var (name, knob) in Known.Take(outputs)) CreateOutput(name, knob);
    }

    protected override void RefuseOutput(int output)
    {
        GetInputValue(0, ref _character);
        base.RefuseOutput(output);
    }

    protected override KnobValue GetValue(int output)
    {
        var member = Given(GetInputValue(0, ref _character), "a member");
        return output switch
        {
            0 => KnobValue.Of(member.StaticData.Name),
            1 => KnobValue.Of(member.StaticData.Surname),
            2 => member.RuntimeData.IsCaptain,
            3 => member.StaticData.Female,
            _ => KnobValue.Of(member.StaticData.IconTerm),
        };
    }
}

[Node("EE_breakCharacterNode", "Break Character"), Outdated]
public class BreakCharacterNodeLegacy() : AnyBreakCharacterNode(3);

[Node("EE_breakCharacterNodeLegacy2", "Break Character"), Outdated]
public class BreakCharacterNode() : AnyBreakCharacterNode(4);

/// <summary>The one for new graphs.</summary>
[Node("EE_breakCharacterNode", "Break Character")]
public class BreakCharacterNodeV2() : AnyBreakCharacterNode(5);

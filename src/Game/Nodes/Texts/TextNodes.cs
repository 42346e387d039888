namespace Ostrel.Tolvane;

/// <summary>A text that is written in the graph.</summary>
[Node("EE_GetTextNode", "Get Text")]
public class GetTextNode : MessageNode
{
    [Data] LocalizedText _text;

    public LocalizedText Text => _text;

    protected override void Create() => CreateOutput("Out", "LocalizedString");

    protected override KnobValue GetValue(int output) => KnobValue.Of(_text);
}

/// <summary>One of any number of texts, drawn anew at every pull.</summary>
[Node("EE_GetRandomTextNode", "Get Random Text")]
public class GetRandomTextNode : MessageNode
{
    static readonly KnobValue Nothing = KnobValue.Of(new LocalizedText(""));

    protected override void Create()
    {
        Grow();
        Grow();
        CreateOutput("Result", "LocalizedString");
    }

    protected internal override bool Grow()
    {
        CreateInput($"Term {Inputs.Count + 1}", "LocalizedString");
        return true;
    }

    /// <summary>The last input is never drawn, so it is kept free.</summary>
    protected internal override void Connected()
    {
        if (Inputs[^1].isConnected) Grow();
    }

    protected override KnobValue GetValue(int output) => GetInputValue(Dice.Int(0, Inputs.Count - 1), Nothing);
}

/// <summary>The picture that stands inside texts for the condition of a choice.</summary>
[Node("GetIconTermForActionConditionNode", "Get Icon Term For Action Condition Node")]
public class GetIconTermForActionConditionNode : CharacterNode
{
    [Data] BaseActionCondition? _actionCondition;

    protected override void Create() => CreateOutput("Icon Term", "LocalizedString");

    protected override KnobValue GetValue(int output)
    {
        if (_actionCondition == null) throw new InvalidOperationException("Action Condition has not been set.");
        return KnobValue.Of(_actionCondition.IconTerm);
    }

    protected internal override void Check(Report report)
    {
        if (_actionCondition == null) report.Fault("Action Condition has not been set.");
    }
}

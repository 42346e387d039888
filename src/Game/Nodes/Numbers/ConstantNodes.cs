namespace Ostrel.Tolvane;

/// <summary>An authored value of one type.</summary>
public abstract class ConstantNode(string knob) : CalculationNode
{
    protected override void Create() => CreateOutput("Value", knob);

    protected override void RefuseOutput(int output) => throw new NodeOutputNotFoundException(output, GetID());
}

/// <summary>A whole number that is written in the graph.</summary>
[Node("EE_intNode", "Int Node")]
public class IntNode() : ConstantNode("Int")
{
    [Data] int _value;

    protected override KnobValue GetValue(int output) => _value;
}

/// <summary>A float that is written in the graph.</summary>
[Node("EE_floatNode", "Float Node")]
public class FloatNode() : ConstantNode("Float")
{
    [Data] float _value;

    internal float Value => _value;

    protected override KnobValue GetValue(int output) => _value;
}

/// <summary>A yes or a no that is written in the graph.</summary>
[Node("EE_boolNode", "Bool Node")]
public class BoolNode() : ConstantNode("Bool")
{
    [Data] bool _value = true;

    protected override KnobValue GetValue(int output) => _value;
}

/// <summary>A text that is the same in every language.</summary>
[Node("EE_StringNode", "String Node")]
public class StringNode() : ConstantNode("String")
{
    [Data] string _value = "";

    protected override KnobValue GetValue(int output) => _value;
}

namespace Ostrel.Tolvane;

/// <summary>An authored value of one type.</summary>
public abstract class ConstantNode(string knob) : CalculationNode
{
    protected override void Create() => CreateOutput("Value", knob);

    protected override void RefuseOutput(int output) => throw new NodeOutputNotFoundException(output, GetID());
}

[Node("EE_intNode", "Int Node")]
public class IntNode() : ConstantNode("Int")
{
    [Data] int _value;

    protected override KnobValue GetValue(int output) => _value;
}

[Node("EE_floatNode", "Float Node")]
public class FloatNode() : ConstantNode("Float")
{
    [Data] float _value;

    internal float Value => _value;

    protected override KnobValue GetValue(int output) => _value;
}

[Node("EE_boolNode", "Bool Node")]
public class BoolNode() : ConstantNode("Bool")
{
    [Data] bool _value = true;

    protected override KnobValue GetValue(int output) => _value;
}

[Node("EE_StringNode", "String Node")]
public class StringNode() : ConstantNode("String")
{
    [Data] string _value = "";

    protected override KnobValue GetValue(int output) => _value;
}

namespace Ostrel.Tolvane;

/// <summary>Compares two whole numbers or two floats. Other kinds of values are never in order: the answer is no.</summary>
public abstract class ComparisonNode : ConditionNode
{
    [Data] int _firstValueInt, _secondValueInt;
    [Data] float _firstValueFloat, _secondValueFloat;
    [Data] EValueType _type;

    protected override void Create()
    {
        CreateOutput("Result", "Bool");
        CreateInput("A", _type.Knob());
        CreateInput("B", _type.Knob());
    }

    protected override KnobValue GetValue(int output) => _type switch
    {
        EValueType.INT => Holds(GetInputValue(0, ref _firstValueInt), GetInputValue(1, ref _secondValueInt)),
        EValueType.FLOAT => Holds(GetInputValue(0, ref _firstValueFloat), GetInputValue(1, ref _secondValueFloat)),
        _ => false,
    };

    protected abstract bool Holds(int a, int b);
    protected abstract bool Holds(float a, float b);
}

/// <summary>Whether A is greater than B. Both are whole numbers, or both floats.</summary>
[Node("Zv_GreaterNode", "Greater")]
public class GreaterNode : ComparisonNode
{
    protected override bool Holds(int a, int b) => a > b;
    protected override bool Holds(float a, float b) => a > b;
}

/// <summary>Whether A is at least B.</summary>
[Node("Zv_GreaterOrEqualNode", "Greater or Equal")]
public class GreaterOrEqualNode : ComparisonNode
{
    protected override bool Holds(int a, int b) => a >= b;
    protected override bool Holds(float a, float b) => a >= b;
}

/// <summary>Whether A is smaller than B.</summary>
[Node("Zv_SmallerNode", "Smaller")]
public class SmallerNode : ComparisonNode
{
    protected override bool Holds(int a, int b) => a < b;
    protected override bool Holds(float a, float b) => a < b;
}

/// <summary>Whether A is at most B.</summary>
[Node("Zv_SmallerOrEqualNode", "Smaller Or Equal")]
public class SmallerOrEqualNode : ComparisonNode
{
    protected override bool Holds(int a, int b) => a <= b;
    protected override bool Holds(float a, float b) => a <= b;
}

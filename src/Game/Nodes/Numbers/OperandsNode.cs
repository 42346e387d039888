namespace Ostrel.Tolvane;

/// <summary>
/// Combines any number of whole numbers or floats, always as floats: whole numbers beyond 16,777,216 lose their last digits.
/// </summary>
public abstract class OperandsNode : CalculationNode
{
    [Data] EValueType _type;

    /// <summary>One for each input: its value while nothing is connected.</summary>
    [Data] List<int> _intValues = [];
    [Data] List<float> _floatValues = [];

    protected bool IsWhole => _type == EValueType.INT;

    protected virtual string ResultKnob => _type.Knob();

    protected override void Create()
    {
        int count = IsWhole ? _intValues.Count : _floatValues.Count;
        for (int i = 0; i < count; i++) LayOperand();
        CreateOutput("Result", ResultKnob);
    }

    protected internal override bool Grow()
    {
        if (IsWhole) _intValues.Add(0);
        else _floatValues.Add(0);
        LayOperand();
        return true;
    }

    protected override KnobValue GetValue(int output)
    {
        int count = _type switch
        {
            EValueType.INT => _intValues.Count,
            EValueType.FLOAT => _floatValues.Count,
            _ => throw new ArgumentOutOfRangeException(nameof(output), _type, $"{Name} works on INT and FLOAT only."),
        };
        return Answer(Calculate(count));
    }

    /// <summary>The result of all operands in order.</summary>
    protected abstract float Calculate(int count);

    protected abstract KnobValue Answer(float result);

    protected float Operand(int i) => IsWhole ? GetInputValue(i, _intValues[i]) : GetInputValue(i, _floatValues[i]);

    /// <summary>Beside a float in one expression a whole number would become one.</summary>
    protected static KnobValue Whole(int value) => value;

    void LayOperand() => CreateInput($"Value {Inputs.Count + 1}", _type.Knob());
}

/// <summary>The sum of any number of whole numbers or floats. Whole numbers beyond 16,777,216 lose their last digits.</summary>
[Node("GE_AddNode", "Add")]
public class AddNode : OperandsNode
{
    protected override float Calculate(int count)
    {
        float sum = 0;
        for (int i = 0; i < count; i++) sum += Operand(i);
        return sum;
    }

    protected override KnobValue Answer(float result) => IsWhole ? Whole((int)result) : result;
}

/// <summary>The first value less all others.</summary>
[Node("GE_SubtractNode", "Subtract")]
public class SubtractNode : OperandsNode
{
    protected override float Calculate(int count)
    {
        float rest = count > 0 ? Operand(0) : 0;
        for (int i = 1; i < count; i++) rest -= Operand(i);
        return rest;
    }

    protected override KnobValue Answer(float result) => IsWhole ? Whole((int)result) : result;
}

/// <summary>The product of all values. Whole results are rounded to the nearest, halves to the even one.</summary>
[Node("GE_MultiplyNode", "Multiply")]
public class MultiplyNode : OperandsNode
{
    // A last zero counts as "nothing there". The spare is that zero, so a computed one always counts.
    protected internal override void Connected() => Grow();

    protected override float Calculate(int count)
    {
        float product = 1;
        for (int i = 0; i < count; i++)
        {
            float operand = Operand(i);
            if (operand != 0 || i < count - 1) product *= operand;
        }
        return product;
    }

    protected override KnobValue Answer(float result) => IsWhole ? Whole(FloatToIntNode.Rounded(result)) : result;
}

/// <summary>The first value divided by all others; a last zero is passed over. Always a float.</summary>
[Node("GE_DivideNode", "Divide")]
public class DivideNode : OperandsNode
{
    protected override string ResultKnob => "Float";

    protected override float Calculate(int count)
    {
        float quotient = count > 0 ? Operand(0) : 0;
        for (int i = 1; i < count; i++)
        {
            float operand = Operand(i);
            if (operand != 0 || i < count - 1) quotient /= operand;
        }
        return quotient;
    }

    protected override KnobValue Answer(float result) => result;
}

using System.Globalization;

namespace Ostrel.Tolvane;

/// <summary>Makes one kind of number of the other.</summary>
public abstract class ConvertingNode(string from, string to) : CalculationNode
{
    protected override void Create()
    {
        CreateInput("Value", from);
        CreateOutput("Result", to);
    }

    protected internal override void Check(Report report)
    {
        if (!Inputs[0].isConnected) report.Fault("No number leads here, so the result is always 0.");
    }
}

/// <summary>The nearest whole number, halves to the even one. Fails where there is none.</summary>
[Node("EE_FloatToIntNode", "Float To Int")]
public class FloatToIntNode() : ConvertingNode("Float", "Int")
{
    protected override KnobValue GetValue(int output) => Rounded(GetInputValue<float>(0));

    internal static int Rounded(float value) => checked((int)MathF.Round(value, MidpointRounding.ToEven));
}

/// <summary>A whole number as a float.</summary>
[Node("GE_IntToFloatNode", "Int To Float")]
public class IntToFloatNode() : ConvertingNode("Int", "Float")
{
    protected override KnobValue GetValue(int output) => (float)GetInputValue<int>(0);
}

/// <summary>The same number on the other side of zero.</summary>
[Node("GE_ChangeSignNode", "Change Sign")]
public class ChangeSignNode : CalculationNode
{
    [Data] EValueType _type;
    [Data] int _intValue;
    [Data] float _floatValue;

    protected override void Create()
    {
        CreateInput("Value ", _type.Knob());
        CreateOutput("Result", _type.Knob());
    }

    protected override KnobValue GetValue(int output) => _type switch
    {
        EValueType.INT => (KnobValue)(int)(float)unchecked(-GetInputValue(0, _intValue)),
        EValueType.FLOAT => -GetInputValue(0, _floatValue),
        _ => throw new ArgumentOutOfRangeException(nameof(output), _type, $"{Name} works on INT and FLOAT only."),
    };
}

/// <summary>
/// Any value as text: numbers with a point and up to seven digits, members by their id, other assets by name. An absent value fails.
/// </summary>
[Node("Zv_ToStringNode", "To String")]
public class ToStringNode : EventNode
{
    protected override void Create()
    {
        CreateInput("Object", "Object");
        CreateOutput("String", "String");
    }

    protected override KnobValue GetValue(int output) => GetInputValue<object>(0) switch
    {
        float f => f.ToString("G7", CultureInfo.InvariantCulture),
        Character member => member.ToString(),
        EngineObject asset => asset.ObjectName,
        IFormattable value => value.ToString(null, CultureInfo.InvariantCulture),
        var other => other!.ToString(),
    };
}

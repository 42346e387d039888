/*
 * Draws random numbers through Dice inside GetValue, so two pulls of one node can give two
 * different numbers. The bounds come from the inputs, with the authored fields passed by ref.
 * Neither node has a flow input or keeps its result.
 */
namespace Ostrel.Tolvane;

/// <summary>A random number, drawn anew at every pull: whole ones without their maximum, floats with it.</summary>
[Node("GE_GetRandomValueNode", "Get Random Value")]
public class GetRandomValueNode : EventNode
{
    [Data] EValueType _type;
    [Data] int _minInt, _maxInt;
    [Data] float _minFloat, _maxFloat;

    protected override void Create()
    {
        CreateInput("Min", _type.Knob());
        CreateInput("Max", _type.Knob());
        CreateOutput("Random", _type.Knob());
    }

    protected override void RefuseOutput(int output) { }

    /// <summary>
    /// The cast on the INT arm makes KnobValue the type of the whole switch. Without it int and
    /// float would meet as float, and a whole number would leave as one.
    /// </summary>
    protected override KnobValue GetValue(int output) => _type switch
    {
        EValueType.INT => (KnobValue)Dice.Int(GetInputValue(0, ref _minInt), GetInputValue(1, ref _maxInt)),
        EValueType.FLOAT => Dice.Float(GetInputValue(0, ref _minFloat), GetInputValue(1, ref _maxFloat)),
        _ => throw new ArgumentOutOfRangeException(nameof(output), _type, $"{Name} works on INT and FLOAT only."),
    };
}

/// <summary>A random multiple of one part in <c>_precision</c>: 10 gives one decimal, 1 whole numbers. Rounded up unless "Floor".</summary>
[Node("GE_GetRandomRoundedValueNode", "Get Random Rounded Value")]
public class GetRandomRoundedValueNode : EventNode
{
    [Data] float _minFloat, _maxFloat;
    [Data] bool _floor;
    [Data] int _precision;

    protected override void Create()
    {
        CreateInput("Min", "Float");
        CreateInput("Max", "Float");
        CreateInput("Floor", "Bool");
        CreateOutput("Random", "Float");
    }

    protected override void RefuseOutput(int output) { }

    protected override KnobValue GetValue(int output)
    {
        // These calls are made for what they write into the fields, which the calculation below
        // reads.
        GetInputValue(0, ref _minFloat);
        GetInputValue(1, ref _maxFloat);
        GetInputValue(2, ref _floor);
        float scaled = Dice.Float(_minFloat, _maxFloat) * _precision;
        // With a precision of 10 a draw of 0.234 is scaled to 2.34: the ceiling 3 gives 0.3, the
        // floor 2 gives 0.2.
        return (_floor ? MathF.Floor(scaled) : MathF.Ceiling(scaled)) / _precision;
    }

    protected internal override void Check(Report report)
    {
        // Float division by 0 does not throw: 0 / 0 would travel on through the graph as NaN.
        if (_precision == 0)
            report.Fault("A precision of 0 gives no number. Write 1 for whole numbers, 10 for one decimal.", nameof(_precision));
    }
}

/*
 * Compares two inputs of one kind and answers yes or no. The stored _type decides both the knobs
 * that Create makes and the arm of GetValue that reads them, so the two sides are of the same
 * kind. Each arm pulls inputs 0 and 1 through its own pair of fields and leaves the other pairs
 * alone. A kind without an arm gives false.
 */
namespace Ostrel.Tolvane;

/// <summary>
/// Whether two values of one kind are equal. Numbers are compared exactly, texts letter by letter, members, items and statuses
/// by their ids; one that is missing fails.
/// </summary>
[Node("Zv_EqualNode", "Equal")]
public class EqualNode : ConditionNode
{
    [Data] EValueType _type;
    [Data] bool _boolValue1, _boolValue2;
    [Data] int _intValue1, _intValue2;
    [Data] float _floatValue1, _floatValue2;
    [Data] string _stringValue1 = "", _stringValue2 = "";
    [Data] CharacterStatus? _statusValue1, _statusValue2;
    [Data] Character? _characterValue1, _characterValue2;
    [Data] IItem? _itemValue1, _itemValue2;

    protected override void Create()
    {
        CreateOutput("Output", "Bool");
        CreateInput("Value 1", _type.Knob());
        CreateInput("Value 2", _type.Knob());
    }

    /// <summary>
    /// Equals instead of == makes NaN equal to NaN; there is no tolerance, so 0.1f and 0.1000001f
    /// differ. Ordinal keeps the culture out of it: "a" and "A" differ. Two objects with one id
    /// count as equal, and the first is checked before the second input is pulled.
    /// </summary>
    protected override KnobValue GetValue(int output) => _type switch
    {
        EValueType.INT => GetInputValue(0, ref _intValue1) == GetInputValue(1, ref _intValue2),
        EValueType.FLOAT => GetInputValue(0, ref _floatValue1).Equals(GetInputValue(1, ref _floatValue2)),
        EValueType.STRING => GetInputValue(0, ref _stringValue1).Equals(GetInputValue(1, ref _stringValue2), StringComparison.Ordinal),
        EValueType.BOOL => GetInputValue(0, ref _boolValue1) == GetInputValue(1, ref _boolValue2),
        EValueType.CHARACTER =>
            Given(GetInputValue(0, ref _characterValue1), "a member").ID == Given(GetInputValue(1, ref _characterValue2), "a member").ID,
        EValueType.ITEM =>
            Given(GetInputValue(0, ref _itemValue1), "an item").BaseStaticData.ItemId == Given(GetInputValue(1, ref _itemValue2),
                "an item").BaseStaticData.ItemId,
        EValueType.STATUS =>
            Given(GetInputValue(0, ref _statusValue1), "a status").Id == Given(GetInputValue(1, ref _statusValue2), "a status").Id,
        _ => false,
    };
}

/// <summary>
/// Whether two numbers, texts or flags differ. For members, items and statuses it always says no: negate <see cref="EqualNode"/>.
/// </summary>
[Node("Zv_NotEqualNode", "Not Equal")]
public class NotEqualNode : ConditionNode
{
    [Data] EValueType _type;
    [Data] bool _boolValue1, _boolValue2;
    [Data] int _intValue1, _intValue2;
    [Data] float _floatValue1, _floatValue2;
    [Data] string _stringValue1 = "", _stringValue2 = "";

    protected override void Create()
    {
        CreateOutput("Output", "Bool");
        CreateInput("Value 1", _type.Knob());
        CreateInput("Value 2", _type.Knob());
    }

    /// <summary>
    /// The four arms are exact opposites of those in EqualNode, so a changed comparison must be
    /// changed in both. The last arm pulls no input, so a missing member does not fail here as it
    /// does there.
    /// </summary>
    protected override KnobValue GetValue(int output) => _type switch
    {
        EValueType.INT => GetInputValue(0, ref _intValue1) != GetInputValue(1, ref _intValue2),
        EValueType.FLOAT => !GetInputValue(0, ref _floatValue1).Equals(GetInputValue(1, ref _floatValue2)),
        EValueType.STRING => !GetInputValue(0, ref _stringValue1).Equals(GetInputValue(1, ref _stringValue2), StringComparison.Ordinal),
        EValueType.BOOL => GetInputValue(0, ref _boolValue1) != GetInputValue(1, ref _boolValue2),
        _ => false,
    };
}

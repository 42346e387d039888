/*
 * Sends the flow to the output of the case that matches a value. AnySwitchNode creates the ports,
 * checks the chosen output and continues, while each subclass supplies its accepted types, its
 * number of cases and the search in FindCase. The kind in _type decides which case list and which
 * input field are used. Case i must stay at output i, because the result of FindCase is used
 * directly as an output number.
 */
namespace Ostrel.Tolvane;

/// <summary>
/// Goes on at the output of the first case that equals the value, else at "Default". Outputs stand in the order of the cases,
/// then "Default", then the value itself as "Result". Only the output taken must lead somewhere.
/// </summary>
public abstract class AnySwitchNode : FlowNode
{
    [Data] EValueType _type;
    /// <summary>
    /// Kept in the base because each of the switches here can work on whole numbers.
    /// </summary>
    [Data] protected int _inputIntValue;

    protected EValueType ValueType => _type;

    /// <summary>What the class can switch on.</summary>
    protected abstract EValueType[] Types { get; }
    protected abstract int CaseCount { get; }

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Value", _type.Knob());
        // Names count from 1 but outputs from 0: "Element 1" is output 0.
        for (int i = 1; i <= CaseCount; i++) CreateOutput($"Element {i}", "Flow");
        CreateOutput("Default", "Flow");
        CreateOutput("Result", _type.Knob());
    }

    protected override void Execute()
    {
        int found = FindCase();
        // "Default" is last but one, before "Result". Three cases give five outputs, so a miss
        // leads to 5 - 2 = 3.
        int output = found >= 0 ? found : Outputs.Count - 2;
        if (!Outputs[output].isConnected) throw new NotConnectedOutputException(GetID(), output);
        Continue(output);
    }

    /// <summary>Pulls the value and looks for it; -1 when no case fits.</summary>
    protected abstract int FindCase();

    protected internal override void Check(Report report)
    {
        // Reports an unsupported kind ahead of a run; during a run the same mistake ends in
        // WrongType.
        if (!Types.Contains(_type)) report.Fault($"{GetType().Name} switches on {string.Join(", ", Types)}, not on {_type}.", nameof(_type));
    }

    /// <summary>
    /// Returns the exception and leaves the throwing to the caller, so it fits into a switch arm or
    /// a conditional expression.
    /// </summary>
    protected Exception WrongType() =>
        new ArgumentOutOfRangeException(nameof(_type), _type, $"{GetType().Name} cannot switch on this kind of value.");

    /// <summary>
    /// Gives the index of the first equal case, or -1. The constraint makes == resolve against
    /// EngineObject, whereas List.IndexOf would go by Equals.
    /// </summary>
    protected static int Place<T>(List<T?> cases, T? value) where T : EngineObject
    {
        for (int i = 0; i < cases.Count; i++)
            if (cases[i] == value) return i;
        return -1;
    }
}

/// <summary>Switches on a whole number, a text, a member, an item or a status.</summary>
[Node("Zv_SwitchNode", "Switch")]
public class SwitchNode : AnySwitchNode
{
    [Data] string? _inputStringValue;
    [Data] Character? _inputCharacterValue;
    [Data] IItem? _inputItemValue;
    [Data] CharacterStatus? _inputStatusValue;
    /// <summary>
    /// Texts and whole numbers start with one case each, the other kinds with none, so for those a
    /// new switch has only "Default" and "Result".
    /// </summary>
    [Data] List<string?> _stringValues = ["Empty"];
    [Data] List<int> _intValues = [0];
    [Data] List<Character?> _characterValues = [];
    [Data] List<IItem?> _itemValues = [];
    [Data] List<CharacterStatus?> _statusValues = [];

    protected override EValueType[] Types => [EValueType.INT, EValueType.STRING, EValueType.CHARACTER, EValueType.ITEM, EValueType.STATUS];

    /// <summary>
    /// An unsupported kind counts as no cases and does not throw, so the ports can still be built
    /// and Check can report the kind.
    /// </summary>
    protected override int CaseCount => ValueType switch
    {
        EValueType.INT => _intValues.Count,
        EValueType.STRING => _stringValues.Count,
        EValueType.CHARACTER => _characterValues.Count,
        EValueType.ITEM => _itemValues.Count,
        EValueType.STATUS => _statusValues.Count,
        _ => 0,
    };

    /// <summary>
    /// With equal cases the first wins, so a later duplicate is never reached. A miss gives -1,
    /// which Execute turns into "Default".
    /// </summary>
    protected override int FindCase() => ValueType switch
    {
        EValueType.INT => _intValues.IndexOf(GetInputValue(1, ref _inputIntValue)),
        EValueType.STRING => _stringValues.IndexOf(GetInputValue(1, ref _inputStringValue)),
        EValueType.CHARACTER => Place(_characterValues, GetInputValue(1, ref _inputCharacterValue)),
        EValueType.ITEM => Place(_itemValues, GetInputValue(1, ref _inputItemValue)),
        EValueType.STATUS => Place(_statusValues, GetInputValue(1, ref _inputStatusValue)),
        _ => throw WrongType(),
    };

    /// <summary>
    /// Pulls the input again and does not remember what Execute matched, so "Result" can differ
    /// from the value that chose the way if its source has changed since.
    /// </summary>
    protected override KnobValue GetValue(int output) => ValueType switch
    {
        EValueType.INT => GetInputValue(1, ref _inputIntValue),
        EValueType.STRING => GetInputValue(1, ref _inputStringValue),
        EValueType.CHARACTER => GetInputValue(1, ref _inputCharacterValue),
        EValueType.ITEM => GetInputValue(1, ref _inputItemValue),
        EValueType.STATUS => GetInputValue(1, ref _inputStatusValue),
        _ => throw WrongType(),
    };
}

/// <summary>The older switch, on whole numbers and texts only. New graphs take <see cref="SwitchNode"/>.</summary>
[Node("Zv_SwitchNodeLegacy", "Switch"), Outdated]
public class SwitchNodeLegacy : AnySwitchNode
{
    [Data] string? _inputStringValue;
    [Data] List<string?> _stringValues = ["Empty"];
    [Data] List<int> _intValues = [0];

    protected override EValueType[] Types => [EValueType.INT, EValueType.STRING];

    /// <summary>
    /// Any kind other than STRING is counted by the whole-number list, while FindCase still refuses
    /// kinds other than INT and STRING.
    /// </summary>
    protected override int CaseCount => ValueType == EValueType.STRING ? _stringValues.Count : _intValues.Count;

    protected override int FindCase() => ValueType switch
    {
        EValueType.INT => _intValues.IndexOf(GetInputValue(1, ref _inputIntValue)),
        EValueType.STRING => _stringValues.IndexOf(GetInputValue(1, ref _inputStringValue)),
        _ => throw WrongType(),
    };

    protected override KnobValue GetValue(int output) => ValueType switch
    {
        EValueType.INT => GetInputValue(1, ref _inputIntValue),
        EValueType.STRING => GetInputValue(1, ref _inputStringValue),
        _ => throw WrongType(),
    };
}

/// <summary>Switches on a whole number whose cases are the present values of variables.</summary>
[Node("Zv_SwitchVarNode", "Switch Var")]
public class SwitchVarNode : AnySwitchNode
{
    [Data] List<Variable> _values = [];

    protected override EValueType[] Types => [EValueType.INT];

    protected override int CaseCount => _values.Count;

    protected override int FindCase()
    {
        // Pulled once before the loop, so all cases are compared with the same value.
        int value = Value();
        // Variables are read on each run, so changing one moves its case without an edit to the
        // graph. If they hold 3, 5 and 5, the value 5 takes output 1.
        for (int i = 0; i < _values.Count; i++)
            if ((int)_values[i].GetValue()! == value) return i;
        return -1;
    }

    protected override KnobValue GetValue(int output) => Value();

    /// <summary>
    /// Both FindCase and GetValue come through here, so the kind is tested in one place.
    /// </summary>
    int Value() => ValueType == EValueType.INT ? GetInputValue(1, ref _inputIntValue) : throw WrongType();
}

namespace Ostrel.Tolvane;

/// <summary>A value that graphs read and write, and that outlives them.</summary>
public abstract class Variable : SavedAsset
{
    [Data] bool _isStatic;

    /// <summary>Keeps what was written last for the whole run of the program; never saved, never reset.</summary>
    public bool IsStatic => _isStatic;

    /// <summary>Identifier of the knobs that carry the value.</summary>
    public abstract string TypeConnection { get; }
    public abstract Type GetVariableType { get; }
    public abstract object? GetValue();

    /// <summary>The value for a knob, without a box around it.</summary>
    public abstract KnobValue GetKnobValue();

    /// <summary>A value of the variable's type, as it is written in a file.</summary>
    public abstract KnobValue Read(Written written);

    /// <summary>Takes exactly the variable's type; numbers do not convert. Raises otherwise, and the value stays.</summary>
    public abstract void SetValue(object? value);
}

/// <summary>A variable of one type, saved on its channel and reset with it.</summary>
public abstract class Variable<T>(string kindInMessages, string typeConnection, string guidPrefix) : Variable
{
    public T? Value;

    public override string TypeConnection => typeConnection;
    public override string GuidPrefix => guidPrefix;
    public override Type GetVariableType => typeof(T);
    public override object? GetValue() => Value;
    public override KnobValue GetKnobValue() => KnobValue.Of(Value);
    public override KnobValue Read(Written written) => KnobValue.Of(written.Read<T>());
    public override void SetValue(object? value) => Value = (T?)value;
    public virtual void SetValue(T? value) => SetValue((object?)value);

    protected override void TearDown()
    {
        ResetData();
        base.TearDown();
    }

    public override void Register()
    {
        if (!IsStatic) base.Register();
    }

    public override void Unregister()
    {
        if (!IsStatic) base.Unregister();
    }

    protected override void WithoutChannel() => Log.Info($"{kindInMessages} variable {ObjectName} has not set Save Event", this);
}

/// <summary>
/// A variable whose first value is written in its file, as <c>_initialValue</c>. One that no channel resets may begin with another
/// one, written as <c>Value</c>.
/// </summary>
public abstract class AuthoredVariable<T>(string kindInMessages, string typeConnection, string guidPrefix)
    : Variable<T>(kindInMessages, typeConnection, guidPrefix)
{
    [Data] T? _initialValue;

    internal T? InitialValue => _initialValue;

    protected override void Enable()
    {
        if (!Engine.Current.Content.IsWritten(this, nameof(Value))) ResetData();
        base.Enable();
    }

    public override void ResetData() => Value = _initialValue;
    public override string Serialize() => Records.Write(new ValueRecord<T> { Value = Value });
    public override void Deserialize(string jsonData) => Value = Records.Read<ValueRecord<T>>(jsonData).Value;
}

/// <summary>Saved as it stands.</summary>
public sealed class ValueRecord<T>
{
    public T? Value;
}

namespace Ostrel.Tolvane;

/// <summary>A text of the ending that events choose during the run. Two are equal when their GUIDs are.</summary>
public class DynamicEndGameText : SavedAsset
{
    [Data] StaticEndGameTextData _staticData = new();
    readonly RuntimeEndGameTextData _runtimeData = new();

    public StaticEndGameTextData StaticData => _staticData;
    public RuntimeEndGameTextData RuntimeData => _runtimeData;

    public void ResetToInitialState() => _runtimeData.RuntimeValue = _staticData.DefaultValue;

    public override bool Equals(object? obj) => obj is DynamicEndGameText other && Guid == other.Guid;
    public override int GetHashCode() => Guid.GetHashCode(StringComparison.Ordinal);
    public override string ToString() => Guid;

    public override string Serialize() => Records.Write(new LocalizedStringWrapper { Term = _runtimeData.RuntimeValue });

    /// <summary>A text that does not exist in the current language is not taken.</summary>
    public override void Deserialize(string jsonData)
    {
        var saved = Records.Read<LocalizedStringWrapper>(jsonData).Term;
        if (!saved.IsEmpty) _runtimeData.RuntimeValue = saved;
    }

    protected override void WithoutChannel() => Log.Info($"DynamicEndGameText {ObjectName} has not connected Save Event", this);

    public override void ResetData() => ResetToInitialState();

    public class StaticEndGameTextData
    {
        [Data] LocalizedText _defaultValue;

        public LocalizedText DefaultValue => _defaultValue;
    }

    public class RuntimeEndGameTextData
    {
        LocalizedText _runtimeValue;

        public LocalizedText RuntimeValue { get => _runtimeValue; set => _runtimeValue = value; }
    }
}

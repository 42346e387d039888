namespace Ostrel.Tolvane;

/// <summary>Which look a place in the scene or the journal has in this run. Two are equal when their GUIDs are.</summary>
public class VisualsData : SavedAsset
{
    [Data] StaticVisualsData _staticData = new();
    readonly RuntimeVisualsData _runtimeData = new();

    public StaticVisualsData StaticData => _staticData;
    public RuntimeVisualsData RuntimeData => _runtimeData;

    public void ResetToInitialState() => _runtimeData.VisualToDisplay = _staticData.DefaultVisualToDisplay;

    public override bool Equals(object? obj) => obj is VisualsData other && Guid == other.Guid;
    public override int GetHashCode() => Guid.GetHashCode(StringComparison.Ordinal);
    public override string ToString() => Guid;

    public override string Serialize() =>
        Records.Write(new StringWrapper { Value = _runtimeData.VisualToDisplay != null ? _runtimeData.VisualToDisplay.Guid : "" });

    /// <summary>An empty record is a place that showed nothing.</summary>
    public override void Deserialize(string jsonData)
    {
        string? id = Records.Read<StringWrapper>(jsonData).Value;
        _runtimeData.VisualToDisplay = string.IsNullOrEmpty(id) ? null : _saveEvent!.Find<VisualId>(id);
    }

    protected override void WithoutChannel() => Log.Info($"Visuals data {ObjectName} has not connected Save Event", this);

    public override void ResetData() => ResetToInitialState();

    public class StaticVisualsData
    {
        [Data] SoundSlot? _soundSlot;
        [Data] TooltipTerm? _tooltipTerm;
        [Data] VisualId? _defaultVisualToDisplay;

        /// <summary>Played when an event shows the look.</summary>
        public SoundSlot? SoundSlot => _soundSlot;
        public TooltipTerm? TooltipTerm => _tooltipTerm;
        public VisualId? DefaultVisualToDisplay => _defaultVisualToDisplay;
    }

    public class RuntimeVisualsData
    {
        VisualId? _visualToDisplay;

        /// <summary>None shows nothing.</summary>
        public VisualId? VisualToDisplay { get => _visualToDisplay; set => _visualToDisplay = value; }
    }
}

namespace Ostrel.Tolvane;

/// <summary>Something that waits at a place. Events can block it everywhere.</summary>
public class ExpeditionThreat : OstrelDataAsset, ISaveable
{
    [Data] SaveEvent? _saveEvent;
    [Data] ExpeditionThreatStaticData _staticData = new();
    ExpeditionThreatRuntimeData _runtimeData = new();

    public SaveEvent? SaveEvent { get => _saveEvent; set => _saveEvent = value; }
    public ExpeditionThreatStaticData StaticData => _staticData;
    public ExpeditionThreatRuntimeData RuntimeData => _runtimeData;

    protected override void Enable() => Register();
    protected override void TearDown() => Unregister();

    public virtual string Serialize() => Records.Write(new BoolWrapper { Value = _runtimeData.Enabled });
    public virtual void Deserialize(string jsonData) => _runtimeData.Enabled = Records.Read<BoolWrapper>(jsonData).Value;

    public virtual void Register()
    {
        if (_saveEvent != null) _saveEvent.RegisterListener(this);
        else Log.Info($"Expedition Threat {ObjectName} has not set Save Event", this);
    }

    public virtual void Unregister()
    {
        if (_saveEvent != null) _saveEvent.UnregisterListener(this);
    }

    public virtual string ID => Guid;
    public virtual void ResetData() => _runtimeData = new() { Enabled = _staticData.Enabled };
}

/// <summary>What is written about a threat.</summary>
public class ExpeditionThreatStaticData
{
    [Data] string _id = "";
    [Data] Sprite? _icon;
    [Data] LocalizedText _name;
    [Data] LocalizedText _description;
    [Data] bool _enabled = true;

    public string Id => _id;
    public Sprite? Icon => _icon;
    public LocalizedText Name => _name;
    public LocalizedText Description => _description;
    public bool Enabled => _enabled;
}

/// <summary>How a threat is in this run.</summary>
public class ExpeditionThreatRuntimeData
{
    bool _enabled = true;

    /// <summary>Not blocked.</summary>
    public bool Enabled { get => _enabled; set => _enabled = value; }
}

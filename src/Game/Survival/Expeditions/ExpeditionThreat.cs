/*
 * Keeps what is written about a threat apart from the one thing that changes in a run, whether it
 * is enabled. Only that flag is saved, and ResetData returns it to its written value.
 */
namespace Ostrel.Tolvane;

/// <summary>Something that waits at a place. Events can block it everywhere.</summary>
public class ExpeditionThreat : SavedAsset
{
    [Data] ExpeditionThreatStaticData _staticData = new();
    /// <summary>
    /// ResetData puts a new object here, so a reference to RuntimeData kept across a reset shows
    /// the old state. Deserialize writes into the present one.
    /// </summary>
    ExpeditionThreatRuntimeData _runtimeData = new();

    public ExpeditionThreatStaticData StaticData => _staticData;
    public ExpeditionThreatRuntimeData RuntimeData => _runtimeData;

    public override string Serialize() => Records.Write(new BoolWrapper { Value = _runtimeData.Enabled });
    public override void Deserialize(string jsonData) => _runtimeData.Enabled = Records.Read<BoolWrapper>(jsonData).Value;

    protected override void WithoutChannel() => Log.Info($"Expedition Threat {ObjectName} has not set Save Event", this);

    public override void ResetData() => _runtimeData = new() { Enabled = _staticData.Enabled };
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
    /// <summary>
    /// True before ResetData has run, even for a threat that is written as disabled.
    /// </summary>
    bool _enabled = true;

    /// <summary>Not blocked.</summary>
    public bool Enabled { get => _enabled; set => _enabled = value; }
}

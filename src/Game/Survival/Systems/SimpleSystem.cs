namespace Ostrel.Tolvane;

/// <summary>A system that only has a level. Off until an event switches it on.</summary>
public class SimpleSystem : ShipSystem
{
    public const string PREFIX = "system";

    [Data] StaticSimpleData _staticData = new();
    RuntimeSimpleData _runtimeData = new();

    public override string GuidPrefix => PREFIX;
    public StaticSimpleData StaticData => _staticData;
    public RuntimeSimpleData RuntimeData => _runtimeData;
    protected override ShipSystemStaticData Written => _staticData;

    public override int SystemLevel { get => _runtimeData.SystemLevel; set => _runtimeData.SystemLevel = value; }
    public override Sprite? Icon => _staticData.Icon;
    public override bool IsAvailable { get => _runtimeData.IsActive; set => _runtimeData.IsActive = value; }
    public override bool AvailableInCraftingDuringExpedition => _staticData.AvailableInCraftingDuringExpedition;

    public override string Serialize() => Records.Write(_runtimeData);

    public override void Deserialize(string jsonData)
    {
        _runtimeData = Records.Read<RuntimeSimpleData>(jsonData);
        CheckSavedLevel("_systemLevel");
    }

    public override void ResetData() => _runtimeData = new();
}

/// <summary>What is written about a simple system.</summary>
public class StaticSimpleData : ShipSystemStaticData
{
    [Data] bool _availableInCraftingDuringExpedition;

    public bool AvailableInCraftingDuringExpedition => _availableInCraftingDuringExpedition;
}

/// <summary>How a simple system is doing in this run. Saved as it stands.</summary>
public class RuntimeSimpleData
{
    [Data] int _systemLevel = 1;
    [Data] bool _isActive;

    public int SystemLevel { get => _systemLevel; set => _systemLevel = value; }
    public bool IsActive { get => _isActive; set => _isActive = value; }
}

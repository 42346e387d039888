namespace Ostrel.Tolvane;

/// <summary>The suit a member wears outside. It is not available while somebody is away in it.</summary>
public class SuitData : ShipSystem
{
    public const string SYSTEM_ID = "system_suit";

    [Data] StaticSuitData _staticData = new();
    RuntimeSuitData _runtimeData = new();

    public StaticSuitData StaticData => _staticData;
    public RuntimeSuitData RuntimeData => _runtimeData;
    protected override ShipSystemStaticData Written => _staticData;
    protected override string NameInLog => "Suit";

    public int SuitLevel { get => _runtimeData.SuitLevel; set => _runtimeData.SuitLevel = value; }
    public override int SystemLevel { get => SuitLevel; set => SuitLevel = value; }
    public override bool IsAvailable { get => _runtimeData.IsActive; set => _runtimeData.IsActive = value; }
    public override bool AvailableInCraftingDuringExpedition => _staticData.AvailableInCraftingDuringExpedition;

    public override string Serialize() => Records.Write(_runtimeData);

    public override void Deserialize(string jsonData)
    {
        Records.Fill(_runtimeData, jsonData);
        CheckSavedLevel("_suitLevel");
    }

    public override void ResetData() => _runtimeData = new();
}

/// <summary>What is written about the suit.</summary>
public class StaticSuitData : ShipSystemStaticData
{
    [Data] bool _availableInCraftingDuringExpedition;

    public bool AvailableInCraftingDuringExpedition => _availableInCraftingDuringExpedition;
}

/// <summary>How the suit is doing in this run. Saved as it stands.</summary>
public class RuntimeSuitData
{
    [Data] int _suitLevel = 1;
    [Data] bool _isActive = true;

    public int SuitLevel { get => _suitLevel; set => _suitLevel = value; }
    public bool IsActive { get => _isActive; set => _isActive = value; }
}

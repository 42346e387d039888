namespace Ostrel.Tolvane;

/// <summary>The suit a member wears outside. It is not available while somebody is away in it.</summary>
public class SuitData : ShipSystem, ISaveable
{
    public const string SYSTEM_ID = "system_suit";

    [Data] SaveEvent _saveEvent;
    [Data] StaticSuitData _staticData = new();
    RuntimeSuitData _runtimeData = new();

    public StaticSuitData StaticData => _staticData;
    public RuntimeSuitData RuntimeData => _runtimeData;

    public int SuitLevel { get => _runtimeData.SuitLevel; set => _runtimeData.SuitLevel = value; }

    public override LocalizedText Name => _staticData.Name;
    public override string Id => Guid;
    public override int SystemLevel { get => SuitLevel; set => SuitLevel = value; }
    public override bool IsUpgradable => SystemLevel < MaxLevel();
    public override Sprite? Icon => _staticData.Icon.FromPack();
    public override SystemEvent? UpgradeEvent => _staticData.UpgradeEvent;
    public override CraftingOperation GetUpgradeCostForCurrentLevel() => _staticData.UpgradeCosts[SystemLevel - 1];
    public override void Upgrade() => SystemLevel++;
    public override bool IsAvailable { get => _runtimeData.IsActive; set => _runtimeData.IsActive = value; }

    public override void SetDisabledReason(LocalizedText title, LocalizedText reason)
    {
        if (title.Term != "" || reason.Term != "") Log.Warning("Suit System does not implements displaying blocked reason.", this);
    }

    public override void Downgrade() => SystemLevel--;
    public override int MaxLevel() => _staticData.MaxLevel;
    public override bool IsFocusedByDesign => false;
    public override bool AvailableInCraftingDuringExpedition => _staticData.AvailableInCraftingDuringExpedition;

    protected override void Check(Report report) => CheckUpgradeCosts(report, _staticData, _staticData.UpgradeCosts);

    protected override void Enable() => Register();
    protected override void TearDown() => Unregister();

    public virtual string Serialize() => Records.Write(_runtimeData);
    public virtual void Deserialize(string jsonData) => Records.Fill(_runtimeData, jsonData);
    public virtual void Register() => _saveEvent.RegisterListener(this);
    public virtual void Unregister() => _saveEvent.UnregisterListener(this);
    public virtual string ID => Guid;
    public virtual void ResetData() => _runtimeData = new();
}

/// <summary>What is written about the suit.</summary>
public class StaticSuitData
{
    [Data] int _maxLevel;
    [Data] Sprite? _icon;
    [Data] SystemEvent? _upgradeEvent;
    [Data] CraftingOperation[] _upgradeCosts = [];
    [Data] bool _availableInCraftingDuringExpedition;
    [Data] LocalizedText _name;

    public int MaxLevel => _maxLevel;
    public Sprite? Icon => _icon;
    public SystemEvent? UpgradeEvent => _upgradeEvent;

    /// <summary>Per level, from that level to the next.</summary>
    public CraftingOperation[] UpgradeCosts => _upgradeCosts;
    public bool AvailableInCraftingDuringExpedition => _availableInCraftingDuringExpedition;
    public LocalizedText Name => _name;
}

/// <summary>How the suit is doing in this run. Saved as it stands.</summary>
public class RuntimeSuitData
{
    [Data] int _suitLevel = 1;
    [Data] bool _isActive = true;

    public int SuitLevel { get => _suitLevel; set => _suitLevel = value; }
    public bool IsActive { get => _isActive; set => _isActive = value; }
}

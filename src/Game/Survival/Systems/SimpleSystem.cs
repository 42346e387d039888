namespace Ostrel.Tolvane;

/// <summary>A system that only has a level. Off until an event switches it on.</summary>
public class SimpleSystem : ShipSystem, ISaveable
{
    public const string PREFIX = "system";

    [Data] SaveEvent _saveEvent;
    [Data] StaticSimpleData _staticData = new();
    RuntimeSimpleData _runtimeData = new();

    public override string GuidPrefix => PREFIX;
    public StaticSimpleData StaticData => _staticData;
    public RuntimeSimpleData RuntimeData => _runtimeData;

    public override LocalizedText Name => _staticData.Name;
    public override string Id => Guid;
    public override int SystemLevel { get => _runtimeData.SystemLevel; set => _runtimeData.SystemLevel = value; }
    public override bool IsUpgradable => SystemLevel < MaxLevel();
    public override Sprite? Icon => _staticData.Icon;
    public override SystemEvent? UpgradeEvent => _staticData.UpgradeEvent;
    public override CraftingOperation GetUpgradeCostForCurrentLevel() => _staticData.UpgradeCosts[SystemLevel - 1];
    public override void Upgrade() => SystemLevel++;
    public override bool IsAvailable { get => _runtimeData.IsActive; set => _runtimeData.IsActive = value; }

    public override void SetDisabledReason(LocalizedText title, LocalizedText reason)
    {
        if (title.Term != "" || reason.Term != "")
            Log.Warning(ObjectName + " System does not implements displaying blocked reason.", this);
    }

    public override void Downgrade() => SystemLevel--;
    public override int MaxLevel() => _staticData.MaxLevel;
    public override bool IsFocusedByDesign => false;
    public override bool AvailableInCraftingDuringExpedition => _staticData.AvailableInCraftingDuringExpedition;

    protected override void Check(Report report) => CheckUpgradeCosts(report, _staticData, _staticData.UpgradeCosts);

    protected override void Enable() => Register();
    protected override void TearDown() => Unregister();

    public virtual string Serialize() => Records.Write(_runtimeData);
    public virtual void Deserialize(string jsonData) => _runtimeData = Records.Read<RuntimeSimpleData>(jsonData);
    public virtual void Register() => _saveEvent.RegisterListener(this);
    public virtual void Unregister() => _saveEvent.UnregisterListener(this);
    public virtual string ID => Guid;
    public virtual void ResetData() => _runtimeData = new();
}

/// <summary>What is written about a simple system.</summary>
public class StaticSimpleData
{
    [Data] LocalizedText _name;
    [Data] Sprite? _icon;
    [Data] int _maxLevel;
    [Data] SystemEvent? _upgradeEvent;
    [Data] CraftingOperation[] _upgradeCosts = [];
    [Data] bool _availableInCraftingDuringExpedition;

    public LocalizedText Name => _name;
    public Sprite? Icon => _icon;
    public int MaxLevel => _maxLevel;
    public SystemEvent? UpgradeEvent => _upgradeEvent;

    /// <summary>Per level, from that level to the next.</summary>
    public CraftingOperation[] UpgradeCosts => _upgradeCosts;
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

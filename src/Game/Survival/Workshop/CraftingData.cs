namespace Ostrel.Tolvane;

/// <summary>The workshop: makes, takes apart, mends and upgrades, one thing at a time.</summary>
public class CraftingData : ShipSystem, ISaveable
{
    public const string SYSTEM_ID = "system_crafting";

    [Data] SaveEvent _saveEvent;
    [Data] CraftingStaticData _staticData = new();
    CraftingRuntimeData _runtimeData = new();

    public CraftingStaticData StaticData => _staticData;
    public CraftingRuntimeData RuntimeData => _runtimeData;

    public override LocalizedText Name => _staticData.Name;
    public override string Id => Guid;
    public override int SystemLevel { get => _runtimeData.CraftingLevel; set => _runtimeData.CraftingLevel = value; }
    public override bool IsUpgradable => SystemLevel < MaxLevel();
    public override Sprite? Icon => _staticData.Icon.FromPack();
    public override SystemEvent? UpgradeEvent => _staticData.UpgradeEvent;
    public override CraftingOperation GetUpgradeCostForCurrentLevel() => _staticData.UpgradeCosts[SystemLevel - 1];
    public override void Upgrade() => SystemLevel++;
    public override bool IsAvailable { get => _runtimeData.IsActive; set => _runtimeData.IsActive = value; }

    public override void SetDisabledReason(LocalizedText title, LocalizedText reason)
    {
        _runtimeData.BlockedPanelTitleTerm = title.Term != "" ? title : _staticData.BlockedPanelDefaultTitleTerm;
        _runtimeData.BlockedPanelDescriptionTerm = reason.Term != "" ? reason : _staticData.BlockedPanelDefaultDescriptionTerm;
    }

    public override void Downgrade() => SystemLevel--;
    public override int MaxLevel() => _staticData.MaxLevel;
    public override bool IsFocusedByDesign => _runtimeData.IsFocusedByDesign;
    public override bool AvailableInCraftingDuringExpedition => _staticData.AvailableInCraftingDuringExpedition;

    protected override void Check(Report report) => CheckUpgradeCosts(report, _staticData, _staticData.UpgradeCosts);

    protected override void Enable() => Register();
    protected override void TearDown() => Unregister();

    public virtual string Serialize() => Records.Write(CraftingDataWrapper.Of(_runtimeData));
    public virtual void Deserialize(string jsonData) => Records.Read<CraftingDataWrapper>(jsonData).RestoreTo(_runtimeData, _saveEvent);
    public virtual void Register() => _saveEvent.RegisterListener(this);
    public virtual void Unregister() => _saveEvent.UnregisterListener(this);
    public virtual string ID => Guid;
    public virtual void ResetData() => _runtimeData = new() { IsActive = _staticData.IsActive, IsRepaired = _staticData.IsRepaired };
}

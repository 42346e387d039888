namespace Ostrel.Tolvane;

/// <summary>What sends somebody out of the shelter. After a reset it is off, until an event switches it on.</summary>
public class ExpeditionData : ShipSystem, ISaveable
{
    public const string SYSTEM_ID = "system_expedition";

    [Data] SaveEvent _saveEvent;
    [Data] ExpeditionStaticData _staticData = new();
    ExpeditionRuntimeData _runtimeData = new();

    public ExpeditionStaticData StaticData => _staticData;
    public ExpeditionRuntimeData RuntimeData => _runtimeData;

    public override LocalizedText Name => _staticData.Name;
    public override string Id => Guid;
    public override int SystemLevel { get => _runtimeData.ExpeditionSystemLevel; set => _runtimeData.ExpeditionSystemLevel = value; }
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
    public override bool AvailableInCraftingDuringExpedition => _staticData.AvailableForCraftingDuringExpedition;

    /// <summary>What was planned now is under way.</summary>
    public void SetOngoingExpeditionRuntimeData() => _runtimeData.OngoingExpeditionData = _runtimeData.PlannedExpeditionData.Clone();

    protected override void Check(Report report)
    {
        CheckUpgradeCosts(report, _staticData, _staticData.UpgradeCosts);
        var away = _staticData.AwayOnExpeditionStatus;
        if (away.AllowsRationing || !away.IgnoresDailyNeedChanges)
            report.Fault(away, "Whoever is away must get no rations and have no daily need changes: they could turn a return that has been told into a loss.");
    }

    protected override void Enable() => Register();
    protected override void TearDown() => Unregister();

    public virtual string Serialize() => Records.Write(ExpeditionWrapper.Of(_runtimeData));
    public virtual void Deserialize(string jsonData) => Records.Read<ExpeditionWrapper>(jsonData).RestoreTo(_runtimeData, _saveEvent);
    public virtual void Register() => _saveEvent.RegisterListener(this);
    public virtual void Unregister() => _saveEvent.UnregisterListener(this);
    public virtual string ID => Guid;
    public virtual void ResetData() => _runtimeData = new();
}

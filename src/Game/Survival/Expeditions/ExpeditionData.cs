/*
 * Joins the authored settings of the expedition system with its state in the current run. The
 * ShipSystem overrides read and write that runtime state, so level and availability are not kept
 * twice. A planned expedition is cloned when it becomes the ongoing one, and the whole state goes
 * through ExpeditionWrapper for saving and loading.
 */
namespace Ostrel.Tolvane;

/// <summary>What sends somebody out of the shelter. After a reset it is off, until an event switches it on.</summary>
public class ExpeditionData : ShipSystem
{
    public const string SYSTEM_ID = "system_expedition";

    [Data] ExpeditionStaticData _staticData = new();
    ExpeditionRuntimeData _runtimeData = new();

    public ExpeditionStaticData StaticData => _staticData;
    /// <summary>
    /// Loading and resetting put a new object here, so fetch it anew instead of holding on to it.
    /// </summary>
    public ExpeditionRuntimeData RuntimeData => _runtimeData;

    /// <summary>The state comes from a record of a saved game.</summary>
    internal bool IsRestored { get; private set; }

    protected override ShipSystemStaticData Written => _staticData;

    public override int SystemLevel { get => _runtimeData.ExpeditionSystemLevel; set => _runtimeData.ExpeditionSystemLevel = value; }
    public override bool IsAvailable { get => _runtimeData.IsActive; set => _runtimeData.IsActive = value; }
    public override bool IsFocusedByDesign => _runtimeData.IsFocusedByDesign;
    public override bool AvailableInCraftingDuringExpedition => _staticData.AvailableForCraftingDuringExpedition;

    public override void SetDisabledReason(LocalizedText title, LocalizedText reason)
    {
        // Title and reason fall back separately: a title with an empty reason is shown above the
        // default description.
        _runtimeData.BlockedPanelTitleTerm = title.Term != "" ? title : _staticData.BlockedPanelDefaultTitleTerm;
        _runtimeData.BlockedPanelDescriptionTerm = reason.Term != "" ? reason : _staticData.BlockedPanelDefaultDescriptionTerm;
    }

    /// <summary>What was planned now is under way.</summary>
    public void SetOngoingExpeditionRuntimeData() => _runtimeData.OngoingExpeditionData = _runtimeData.PlannedExpeditionData.Clone();

    protected override void Check(Report report)
    {
        base.Check(report);
        var away = _staticData.AwayOnExpeditionStatus;
        // Either setting alone is enough for the fault.
        if (away.AllowsRationing || !away.IgnoresDailyNeedChanges)
            report.Fault(away, "Whoever is away must get no rations and have no daily need changes: they could turn a return that has "
                + "been told into a loss.");
    }

    public override string Serialize() => Records.Write(ExpeditionWrapper.Of(_runtimeData));

    public override void Deserialize(string jsonData)
    {
        // The old state is dropped before the record is read, so a record that is refused leaves a
        // blank state and not the previous one.
        _runtimeData = new();
        var saved = Records.Read<ExpeditionWrapper>(jsonData);
        RecordNumber.Check(saved.ElapsedExpeditionTime, 0, ExpeditionEvent.LongestSaved, nameof(saved.ElapsedExpeditionTime));
        // Checked before anything is restored: a plan needs both its destination and its
        // character, and one without the other is refused as well.
        if (saved.IsPlanned && (saved.PlannedExpedition.Destination.Length == 0 || saved.PlannedExpedition.Character.Length == 0))
            throw RecordFieldException.At("is true without a place and a member.", nameof(saved.IsPlanned));
        saved.RestoreTo(_runtimeData, Channel);
        CheckSavedLevel(nameof(saved.Level));
        IsRestored = true;
    }

    /// <summary>
    /// Whether the system starts repaired comes from the authored settings; everything else takes
    /// the defaults of a new state.
    /// </summary>
    public override void ResetData() => (_runtimeData, IsRestored) = (new() { IsRepaired = _staticData.IsRepaired }, false);
}

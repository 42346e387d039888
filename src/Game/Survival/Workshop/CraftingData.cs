/*
 * Joins the authored data of the workshop to its state in this run and gives both the common face
 * of a ship system. The state goes to the save through CraftingDataWrapper, which turns items and
 * systems into ids and back. CraftingManager works on the same runtime data, so what it plans or
 * begins is what gets saved.
 */
namespace Ostrel.Tolvane;

/// <summary>The workshop: makes, takes apart, mends and upgrades, one thing at a time.</summary>
public class CraftingData : ShipSystem
{
    public const string SYSTEM_ID = "system_crafting";

    [Data] CraftingStaticData _staticData = new();
    CraftingRuntimeData _runtimeData = new();

    public CraftingStaticData StaticData => _staticData;
    public CraftingRuntimeData RuntimeData => _runtimeData;
    protected override ShipSystemStaticData Written => _staticData;

    public override int SystemLevel { get => _runtimeData.CraftingLevel; set => _runtimeData.CraftingLevel = value; }
    public override bool IsAvailable { get => _runtimeData.IsActive; set => _runtimeData.IsActive = value; }
    public override bool IsFocusedByDesign => _runtimeData.IsFocusedByDesign;
    public override bool AvailableInCraftingDuringExpedition => _staticData.AvailableInCraftingDuringExpedition;

    public override void SetDisabledReason(LocalizedText title, LocalizedText reason)
    {
        // Title and description fall back separately, so one can be given and the other left
        // empty.
        _runtimeData.BlockedPanelTitleTerm = title.Term != "" ? title : _staticData.BlockedPanelDefaultTitleTerm;
        _runtimeData.BlockedPanelDescriptionTerm = reason.Term != "" ? reason : _staticData.BlockedPanelDefaultDescriptionTerm;
    }

    public override string Serialize() => Records.Write(CraftingDataWrapper.Of(_runtimeData));

    public override void Deserialize(string jsonData)
    {
        Records.Read<CraftingDataWrapper>(jsonData).RestoreTo(_runtimeData, Channel);
        // The level is read through SystemLevel, so this has to follow the restoring.
        CheckSavedLevel(nameof(CraftingDataWrapper.CraftingLevel));
    }

    /// <summary>
    /// Replaces the whole object, so the runtime data should be read anew through the property and
    /// not be kept.
    /// </summary>
    public override void ResetData() => _runtimeData = new() { IsActive = _staticData.IsActive, IsRepaired = _staticData.IsRepaired };
}

/*
 * Turns the workshop's runtime data into a flat record and back. Plain values are copied, while
 * the item or system of an action is written as an id and looked up again through the save
 * channel. Of writes both actions even when nothing is planned or ongoing, and RestoreTo uses the
 * flags to decide which of them go back into the runtime data.
 */
namespace Ostrel.Tolvane;

/// <summary>What is saved of the workshop. Reservations are not: the screens make them anew.</summary>
class CraftingDataWrapper
{
    public bool IsActive;
    public bool IsRepaired;
    public bool IsPlanned;
    public bool IsOngoing;
    public bool ShouldReactive;
    public bool IsFocusedByDesign;
    /// <summary>
    /// A fresh record starts at 1, the lowest level that CheckSavedLevel accepts.
    /// </summary>
    public int CraftingLevel = 1;
    public int CraftingTotalTime;
    public int CraftingCurrentTime;
    public LocalizedText BlockedPanelTitleTerm;
    public LocalizedText BlockedPanelDescriptionTerm;
    public CraftingOperationWrapper PlannedAction = new();
    public CraftingOperationWrapper OngoingAction = new();

    public static CraftingDataWrapper Of(CraftingRuntimeData data) => new()
    {
        IsActive = data.IsActive,
        IsRepaired = data.IsRepaired,
        IsPlanned = data.IsPlanned,
        IsOngoing = data.IsOngoing,
        ShouldReactive = data.ShouldReactivate,
        IsFocusedByDesign = data.IsFocusedByDesign,
        CraftingLevel = data.CraftingLevel,
        CraftingTotalTime = data.CraftingTotalTime,
        CraftingCurrentTime = data.CraftingCurrentTime,
        BlockedPanelTitleTerm = data.BlockedPanelTitleTerm,
        BlockedPanelDescriptionTerm = data.BlockedPanelDescriptionTerm,
        PlannedAction = CraftingOperationWrapper.Of(data.PlannedCraftingActionData),
        OngoingAction = CraftingOperationWrapper.Of(data.OngoingCraftingActionData),
    };

    /// <summary>The workshop has just been reset.</summary>
    public void RestoreTo(CraftingRuntimeData data, SaveEvent channel)
    {
        data.IsActive = IsActive;
        data.IsRepaired = IsRepaired;
        data.IsPlanned = IsPlanned;
        data.IsOngoing = IsOngoing;
        // The saved field is spelled differently from the runtime one, but they carry the same
        // flag.
        data.ShouldReactivate = ShouldReactive;
        data.IsFocusedByDesign = IsFocusedByDesign;
        data.CraftingLevel = CraftingLevel;
        data.CraftingTotalTime = CraftingTotalTime;
        data.CraftingCurrentTime = CraftingCurrentTime;
        data.BlockedPanelTitleTerm = BlockedPanelTitleTerm;
        data.BlockedPanelDescriptionTerm = BlockedPanelDescriptionTerm;
        // Without a plan the target is left alone, so it must already be empty, as it is after a
        // reset.
        if (IsPlanned) PlannedAction.RestoreTo(data.PlannedCraftingActionData, channel);
        // Work that is done is not restored, but a name in it that means nothing still shows that the file is damaged.
        if (IsOngoing || OngoingAction.IsKnown) OngoingAction.RestoreTo(IsOngoing ? data.OngoingCraftingActionData : new(), channel);
    }
}

/// <summary>
/// An action as ids. An empty ItemID means the work is on a system; if both ids are filled, the
/// item is the one restored.
/// </summary>
class CraftingOperationWrapper
{
    public EPlannedCraftingAction CraftingAction;
    public string ItemID = "";
    public string SystemID = "";

    internal bool IsKnown => ItemID != "" || SystemID != "";

    public static CraftingOperationWrapper Of(OngoingCraftingActionData action) => new()
    {
        CraftingAction = action.PlannedCraftingAction,
        ItemID = action.Item != null ? action.Item.BaseStaticData.ItemId : "",
        SystemID = action.System != null ? action.System.Id : "",
    };

    /// <summary>
    /// Sets either the item or the system and does not clear the other, so it expects a fresh
    /// action. The kind is copied unchecked; CraftingManager tests it when the action is used.
    /// </summary>
    public void RestoreTo(OngoingCraftingActionData action, SaveEvent channel)
    {
        action.PlannedCraftingAction = CraftingAction;
        if (ItemID == "") action.System = channel.Find<ShipSystem>(SystemID);
        else action.Item = channel.Find<IItem>(ItemID);
    }
}

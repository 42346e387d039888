/*
 * Lets the player pick the item or system to work on. Choose is the common path: it resets the old
 * plan, stores the new subject, locks its resources and then asks the summary controller to slide
 * the recipe card.
 */
namespace Ostrel.Tolvane;

/// <summary>The list of things and systems. The chosen one's cost is reserved at once.</summary>
public class CraftingContentPanelController : Component
{
    [Data] CraftingData _craftingData;
    [Data] CraftingCraftableController[] _craftingCraftableControllers = [];
    [Data] RepairedCraftingPanelController _repairedCraftingPanelController;
    [Data] CraftingSummaryAnimationController _summaryController;
    [Data] CanvasGroup _itemSelectionPanel;
    [Data] SetScrollRectPosition _scrollRect;

    public IReadOnlyList<CraftingCraftableController> Entries => _craftingCraftableControllers;

    CraftingRuntimeData State => _craftingData.RuntimeData;

    public void Show()
    {
        var plan = State.PlannedCraftingActionData;
        foreach (var entry in _craftingCraftableControllers) entry.Show(plan.PlannedCraftingAction);
        _itemSelectionPanel.Interactable = true;
        _summaryController.Reset();
        // Reset has just marked the card as hidden, and the forced change flips that mark in the
        // next frame, so a plan that already has an item shows its card without motion.
        if (plan.Item != null) _summaryController.SetForceTransition();
        ResetSliderInitialValue();
    }

    public void SetItemForCraftingAction(IItem? item)
    {
        // Refused while a slide is running and another is already queued.
        if (_summaryController.Ready) Choose(item, null);
    }

    public void SetSystemForCraftingAction(ShipSystem? system) => Choose(null, system);

    /// <summary>The plan is left alone.</summary>
    public void SetAllTogglesOff()
    {
        foreach (var entry in _craftingCraftableControllers) entry.SetIsOnWithoutInvokingOnValueChange(false);
    }

    public void ResetSliderInitialValue()
    {
        _scrollRect.SetScrollRectPos(Vector2.Zero);
        _scrollRect.RefreshScrollBarVisibility();
    }

    /// <summary>
    /// At most one argument is set by the callers, so storing both clears the other kind. With both
    /// null the confirm button goes off, nothing is locked and the card is asked to leave.
    /// </summary>
    void Choose(IItem? item, ShipSystem? system)
    {
        _repairedCraftingPanelController.ResetPlannedCraftingAction();
        var plan = State.PlannedCraftingActionData;
        (plan.Item, plan.System) = (item, system);
        _repairedCraftingPanelController.SetConfirmButtonInteractable(plan.HasSubject);
        if (plan.HasSubject) State.LockCraftingResources();
        _summaryController.Show(plan.HasSubject);
    }
}

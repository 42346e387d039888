/*
 * Switches the workshop's window between its pages according to the runtime data. Show picks the
 * disabled page, the keys or the list. From the keys OnDecisionButtonClicked leads to the list,
 * and OnConfirmButtonClicked turns the chosen subject into confirmed work and hides the view.
 * Going back drops the subject and returns to the keys. The note on the console is brought up to
 * date after both confirming and dropping.
 */
namespace Ostrel.Tolvane;

/// <summary>Leads from the kind of work to the thing and to the confirmation, or shows why the workshop cannot be used.</summary>
public class RepairedCraftingPanelController : Component, IRefreshInteractable
{
    [Data] CraftingData _craftingData;
    [Data] CraftingTitlePanelController _craftingTitlePanelController;
    [Data] CraftingDecisionPanelController _craftingDecisionPanelController;
    [Data] CraftingContentPanelController _craftingContentPanelController;
    [Data] CraftingDisabledPanelController _craftingDisabledPanelController;
    [Data] CraftingSummaryAnimationController _craftingSummaryAnimationController;
    [Data] ResourcesDisplayController _resourcesDisplayController;
    [Data] Button _confirmButton, _closeButton, _backButton;
    [Data] CraftingView _craftingView;
    [Data] Slider _slider;

    /// <summary>The note on the console.</summary>
    [Data] SceneObject? _craftingPaperEndOfDayView;

    CraftingRuntimeData State => _craftingData.RuntimeData;
    OngoingCraftingActionData Plan => State.PlannedCraftingActionData;

    public void Show()
    {
        _resourcesDisplayController.Show();
        // Work in progress closes the workshop just as inactivity does. An active, idle workshop
        // with CRAFT planned gives closed = false and hasKind = true, so the title and the list
        // are shown.
        bool closed = State.IsOngoing || !State.IsActive, hasKind = Plan.PlannedCraftingAction != EPlannedCraftingAction.NONE;
        _craftingTitlePanelController.Object.Active = !closed;
        _craftingDisabledPanelController.Object.Active = closed;
        _craftingDecisionPanelController.Object.Active = !closed && !hasKind;
        _craftingContentPanelController.Object.Active = !closed && hasKind;
        // Without a list on view there is nothing to confirm. When the list is shown, the button
        // is left as it is here.
        if (closed || !hasKind) SetConfirmButtonInteractable(false);
        if (closed) _craftingDisabledPanelController.Show();
        else
        {
            _craftingTitlePanelController.Show();
            if (hasKind) _craftingContentPanelController.Show();
            else
            {
                _craftingDecisionPanelController.SetAllTogglesOff(true);
                _craftingDecisionPanelController.Show();
            }
        }
        // The summary belongs to a plan that is still waiting, so it is hidden when there is none
        // or when the work is already running.
        if (State.IsOngoing || !State.IsPlanned) _craftingSummaryAnimationController.SetVisible(false, true);
    }

    public void SetConfirmButtonInteractable(bool flag) => _confirmButton.Interactable = flag;

    /// <summary>Goes on from the keys to the list.</summary>
    public void OnDecisionButtonClicked()
    {
        // With a subject already chosen the pages stay as they are and only the slider goes back
        // to 0. With neither subject nor kind, the method returns before touching the slider.
        if (!Plan.HasSubject)
        {
            if (Plan.PlannedCraftingAction == EPlannedCraftingAction.NONE) return;
            (_craftingDecisionPanelController.Object.Active, _craftingContentPanelController.Object.Active) = (false, true);
            _craftingTitlePanelController.Show();
            _craftingContentPanelController.Show();
        }
        _slider.Value = 0;
    }

    public void OnConfirmButtonClicked()
    {
        if (!Plan.HasSubject) return;
        // Confirm comes before ShowNote, which reads IsPlanned and IsOngoing to decide whether the
        // note hangs there.
        State.Confirm();
        _craftingView.Hide(true);
        ShowNote();
    }

    public void OnBackButtonClicked()
    {
        // This must be asked before ResetPanel, which drops the subject; afterwards it could not
        // tell whether a summary had to be played back.
        if (Plan.HasSubject) _craftingSummaryAnimationController.Show(false);
        ResetPanel(true);
    }

    /// <summary>Back to the keys. Whatever was chosen is dropped, and what it reserved is free.</summary>
    public void ResetPanel(bool isVisible)
    {
        // What is reserved depends on the kind of work, which goes with its key.
        ResetPlannedCraftingAction();
        (_craftingDecisionPanelController.Object.Active, _craftingContentPanelController.Object.Active) = (true, false);
        _craftingDecisionPanelController.Show();
        _craftingDecisionPanelController.SetAllTogglesOff(isVisible);
        _craftingContentPanelController.SetAllTogglesOff();
        _craftingTitlePanelController.Show();
        SetConfirmButtonInteractable(false);
    }

    public void ResetPlannedCraftingAction()
    {
        State.DropSubject();
        ShowNote();
    }

    /// <summary>
    /// The confirm button is left out, because whether it may be pressed depends on what has been
    /// chosen.
    /// </summary>
    public void RefreshInteractable() => _closeButton.Interactable = _backButton.Interactable = true;

    void ShowNote()
    {
        if (_craftingPaperEndOfDayView != null) _craftingPaperEndOfDayView.Active = State.IsPlanned || State.IsOngoing;
    }
}

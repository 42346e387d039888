/*
 * Runs the pages on which a day's plan is put together: destination, character, equipment, or one
 * locked page instead. SetStartingPage picks the page, and moves go through SwitchTo, which stores
 * it and lets SwitchPanel prepare it and ShowCurrentPanel make it the only visible one.
 * ExpeditionView drives the accept button: it asks CanShowNextPanel, then calls ShowNextPanel, or
 * on the last step marks the plan as accepted and calls PrintLastSummary. The back button is
 * handled here.
 */
using static Ostrel.Tolvane.ExpeditionSummaryAnimationController;

namespace Ostrel.Tolvane;

/// <summary>Leads through the three steps of a plan, or shows why nobody can go.</summary>
public class RepairedExpeditionPanelController : Component, IRefreshInteractable
{
    /// <summary>
    /// The numbers matter: the steps are walked by adding or taking 1, and the progress orbs
    /// compare them. A new step has to stand between DESTINATION and EQUIPMENT in its order.
    /// </summary>
    public enum EExpeditionPanels { NONE = 0, DESTINATION = 1, CHARACTER = 2, EQUIPMENT = 3, LOCKED = 4 }

    [Data] ExpeditionData _expeditionData;
    [Data] Button _backButton, _acceptButton, _closeButton;
    [Data] SceneObject _topPanel;
    [Data] LockedPanelController _lockedPanel;
    [Data] DestinationPanelController _destinationPanel;
    [Data] CharacterPanelController _characterPanel;
    [Data] EquipmentPanelController _equipmentPanel;
    [Data] ExpeditionSummaryAnimationController _summary;
    [Data] SceneObject _progressOrbDestination, _progressOrbCharacter, _progressOrbEquipment;
    [Data] CraftingData _craftingData;
    [Data] SuitData _suitData;

    EExpeditionPanels _currentPanel;
    /// <summary>
    /// What was last asked for through SetAcceptButtonInteractable, kept so that
    /// RefreshInteractable can restore it.
    /// </summary>
    bool _lastAcceptButtonInteractableState;

    /// <summary>
    /// Also true on the locked page, where ShowNextPanel then does nothing.
    /// </summary>
    public bool CanShowNextPanel => _currentPanel != EExpeditionPanels.EQUIPMENT;

    ExpeditionRuntimeData State => _expeditionData.RuntimeData;

    public EExpeditionPanels GetPanelStatus() => _currentPanel;

    public void Initialize() => SetStartingPage();

    public void SetStartingPage()
    {
        // A system that is repaired but not yet active counts as locked, although ExpeditionView
        // already opens this panel for it.
        bool locked = State.IsOngoing || State.IsRepaired && !State.IsActive || State.CurrentPlanetDeck == null
            || _craftingData.RuntimeData.Concerns(_expeditionData) || _craftingData.RuntimeData.Concerns(_suitData)
            || LockedPanelController.IsCaptainAlone;
        // Locked wins over planned. An accepted plan reopens at its last step, from where the
        // player can go back and change it.
        SwitchTo(locked ? EExpeditionPanels.LOCKED : State.IsPlanned ? EExpeditionPanels.EQUIPMENT : EExpeditionPanels.DESTINATION);
    }

    public void SwitchPanel()
    {
        switch (_currentPanel)
        {
            case EExpeditionPanels.DESTINATION:
                // After a step back the destination is still chosen, so the postcard stays as it
                // was instead of being hidden.
                if (State.PlannedExpeditionData.ChosenDestination == null) _summary.SetSummaryState(ESummaryState.HIDDEN);
                _destinationPanel.Initialize();
                break;
            case EExpeditionPanels.CHARACTER:
                // The postcard runs one step behind the page: it shows what the step before has
                // settled. The equipment is added only by PrintLastSummary, on acceptance.
                _summary.SetSummaryState(ESummaryState.DESTINATION);
                _characterPanel.Initialize();
                break;
            case EExpeditionPanels.EQUIPMENT:
                _summary.SetSummaryState(ESummaryState.CHARACTER);
                _equipmentPanel.Initialize();
                break;
            case EExpeditionPanels.LOCKED:
                _summary.SetSummaryState(ESummaryState.HIDDEN);
                _lockedPanel.Initialize();
                // Set directly, so the remembered state is not overwritten by the lock.
                _acceptButton.Interactable = false;
                break;
            default:
                return;
        }
        ShowCurrentPanel();
    }

    public void ShowNextPanel()
    {
        // Equipment is left out because one more would lead to LOCKED; the locked page has no next
        // step.
        if (_currentPanel is EExpeditionPanels.DESTINATION or EExpeditionPanels.CHARACTER) SwitchTo(_currentPanel + 1);
    }

    public void ShowPreviousPanel()
    {
        // Going back from the destination would give NONE, for which SwitchPanel changes nothing
        // on screen.
        if (_currentPanel is EExpeditionPanels.CHARACTER or EExpeditionPanels.EQUIPMENT) SwitchTo(_currentPanel - 1);
    }

    public void OnBackButtonPresed() => ShowPreviousPanel();

    public void PrintLastSummary() => _summary.SetSummaryState(ESummaryState.EQUIPMENT);

    public void SetAcceptButtonInteractable(bool interactable) =>
        _acceptButton.Interactable = _lastAcceptButtonInteractableState = interactable;

    public void RefreshInteractable()
    {
        _closeButton.Interactable = true;
        // The locked page keeps the button off even when the remembered state is on.
        _acceptButton.Interactable = _lastAcceptButtonInteractableState && _currentPanel != EExpeditionPanels.LOCKED;
    }

    /// <summary>Empties all three steps and gives back what they have reserved.</summary>
    public void ResetPanel()
    {
        // Has to run while the plan still lists its items: a pocket unlocks its item only if it
        // finds it there. ExpeditionView therefore clears the plan after this call.
        _destinationPanel.ResetDestination();
        _characterPanel.ResetCharacters();
        _equipmentPanel.ResetEquipment();
        _summary.ResetSummary();
    }

    void SwitchTo(EExpeditionPanels panel)
    {
        // Stored first, since SwitchPanel and ShowCurrentPanel read the page from this field.
        _currentPanel = panel;
        SwitchPanel();
    }

    void ShowCurrentPanel()
    {
        bool locked = _currentPanel == EExpeditionPanels.LOCKED;
        (_lockedPanel.Object.Active, _topPanel.Active) = (locked, !locked);
        _destinationPanel.Object.Active = _currentPanel == EExpeditionPanels.DESTINATION;
        _characterPanel.Object.Active = _currentPanel == EExpeditionPanels.CHARACTER;
        _equipmentPanel.Object.Active = _currentPanel == EExpeditionPanels.EQUIPMENT;
        if (locked) return;
        _backButton.Interactable = _currentPanel != EExpeditionPanels.DESTINATION;
        _progressOrbDestination.Active = true;
        // On the character page (2) two orbs are lit, on the equipment page (3) all three.
        _progressOrbCharacter.Active = _currentPanel >= EExpeditionPanels.CHARACTER;
        _progressOrbEquipment.Active = _currentPanel == EExpeditionPanels.EQUIPMENT;
    }
}

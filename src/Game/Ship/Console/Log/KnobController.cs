/*
 * Switches between the panels of the log. Pressing a key makes its KnobToggle call
 * OnStarlogButtonPressed, and the knob only turns on the next key, so both end in SwitchToPanel.
 * That swaps the visible panel, turns the knob and tells DayInfoController whether its day buttons
 * may work. Panels and toggles are matched by index, so both arrays must have the same order.
 */
namespace Ostrel.Tolvane;

/// <summary>The knob and the keys that choose one of the log's panels. Every evening it returns to the report.</summary>
public sealed class KnobController : Component, IRefreshInteractable
{
    public const float TURN_ANGLE = 90;
    public const int RESET_LISTENER_LIST_PRIORITY = EndOfDayOrders.Reset.LogPanel;

    [Data] EndOfDayListenerList _endOfDayListenerList;
    [Data] StarlogPanelController[] _starlogPanels = [];
    [Data] DayInfoController _dayInfoController;

    /// <summary>One for each panel, with a <see cref="GlowController"/> and a <see cref="KnobToggle"/> beside it.</summary>
    [Data] Toggle[] _toggles = [];
    [Data] SceneObject _knobButton;
    [Data] OnUIClickedSoundPlayer? _soundEmitter;
    /// <summary>
    /// A place in the two arrays, not the number of an EStarlogPanelType.
    /// </summary>
    int _currentPanelIndex;

    public void SwitchToPanel(EStarlogPanelType type)
    {
        int index = Array.FindIndex(_starlogPanels, panel => panel.PanelType == type);
        if (index < 0) throw new InvalidOperationException($"You're trying to enable panel that is not existing! {type}");
        // The old panel is hidden before the new one is shown. The other way round, choosing the
        // current panel again would leave it hidden.
        ShowPanel(_currentPanelIndex, false);
        _currentPanelIndex = index;
        ShowPanel(index, true);
        UpdateKnobRotation();
        // Has to come before the refresh, which reads this state to decide whether the day buttons
        // work.
        _dayInfoController.SetKnobState(type);
        _dayInfoController.RefreshInteractable();
    }

    public void OnStarlogKnobPressed() => SwitchToNextPanel();

    /// <summary>The key of the next panel goes down, and its handler switches.</summary>
    public void SwitchToNextPanel() => _toggles[(_currentPanelIndex + 1) % _toggles.Length].On = true;

    public void OnStarlogButtonPressed(int intType) => SwitchToPanel((EStarlogPanelType)intType);

    public void ResetStarlogPanelToReport()
    {
        SwitchToPanel(EStarlogPanelType.REPORT);
        // The keys are set silently, as the panel has already been switched and their handlers
        // would switch again. The report's key is taken to be the first.
        for (int i = 0; i < _toggles.Length; i++) _toggles[i].Object.Get<KnobToggle>()!.SetToggleWithoutInvokingValueChange(i == 0);
        // Only a sound that is just starting is cut off; one in any other state is left alone.
        if (_soundEmitter != null && _soundEmitter.PlayEvent.State == SoundState.Starting) _soundEmitter.PlayEvent.Stop(fade: false);
    }

    /// <summary>
    /// Follows the index: the third panel (2) turns the knob to -180 degrees.
    /// </summary>
    public void UpdateKnobRotation() => _knobButton.LocalAngles = new(0, 0, -TURN_ANGLE * _currentPanelIndex);

    public void RefreshInteractable()
    {
        foreach (var toggle in _toggles) toggle.Interactable = true;
    }

    protected override void Wake()
    {
        SwitchToPanel(EStarlogPanelType.REPORT);
        _endOfDayListenerList.RegisterOnEndOfDay(ResetStarlogPanelToReport, EndOfDayListenerList.RESET_LAYER, RESET_LISTENER_LIST_PRIORITY,
            this, false);
    }

    /// <summary>
    /// Must name the same method and layer as the registration in Wake.
    /// </summary>
    protected override void TearDown() =>
        _endOfDayListenerList.UnregisterOnEndOfDay(ResetStarlogPanelToReport, EndOfDayListenerList.RESET_LAYER);

    protected override void Check(Report report)
    {
        // ShowPanel and the evening reset use both components without a null check and rely on
        // this rule.
        if (_toggles.Length != _starlogPanels.Length
            || _toggles.Any(key => key.Object.Get<GlowController>() == null || key.Object.Get<KnobToggle>() == null))
            report.Fault("Each panel needs one toggle, with a GlowController and a KnobToggle beside it.", nameof(_toggles));
    }

    void ShowPanel(int index, bool shown)
    {
        _starlogPanels[index].Object.Active = shown;
        _toggles[index].Object.Get<GlowController>()!.SetEnabled(shown);
    }
}

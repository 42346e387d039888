namespace Ostrel.Tolvane;

// Hands cancel, the shoulder buttons and the triggers to the panels that have asked for them.
public sealed partial class HandCursor
{
    static readonly (int Action, Action<GamepadPanel> Call)[] PanelActions =
    [
        (OlderInput.Action.UICancel, panel => panel.Cancel()),
        (OlderInput.Action.LB, panel => panel.LB()),
        (OlderInput.Action.RB, panel => panel.RB()),
        (OlderInput.Action.LT, panel => panel.LT()),
        (OlderInput.Action.RT, panel => panel.RT()),
    ];

    readonly List<GamepadPanel> _panelsToAdd = [], _panelsToRemove = [], _panels = [];

    /// <summary>The panel gets the actions from the next routing on.</summary>
    public void RegisterGamepadPanel(GamepadPanel panel)
    {
        _panelsToRemove.Remove(panel);
        _panelsToAdd.Add(panel);
    }

    /// <summary>The panel gets no actions from the next routing on.</summary>
    public void UnRegisterGamepadPanel(GamepadPanel panel)
    {
        _panelsToAdd.RemoveAll(one => ReferenceEquals(one, panel));
        if (!_panelsToRemove.Contains(panel)) _panelsToRemove.Add(panel);
    }

    /// <summary>All but the pause, which may lie over them.</summary>
    public void DisablePanels()
    {
        foreach (var panel in _panels)
            if (panel != null && panel is not GamepadPanelPause) panel.Interactable = false;
        _panels.RemoveAll(static panel => panel is not GamepadPanelPause);
        _panelsToAdd.RemoveAll(static panel => panel is not GamepadPanelPause);
    }

    public void HandlePanelInput(InputPlayer player)
    {
        foreach (var panel in _panelsToAdd)
            if (!_panels.Contains(panel)) _panels.Add(panel);
        foreach (var panel in _panelsToRemove) _panels.Remove(panel);
        _panelsToAdd.Clear();
        _panelsToRemove.Clear();

        foreach (var (action, call) in PanelActions)
        {
            if (!player.Down(action)) continue;
            // One press does one thing: a panel that gets the focus from this press does not get the press as well.
            foreach (var panel in _panels.FindAll(one => one != null && one.Interactable)) call(panel);
        }
    }
}

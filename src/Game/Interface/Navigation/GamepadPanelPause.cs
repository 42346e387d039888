using Ostrel.Tolvane.Menu;

namespace Ostrel.Tolvane;

/// <summary>
/// The pause menu's panel. It takes the focus from whoever has it, gives it back, and works while the gamepad is blocked.
/// </summary>
public sealed class GamepadPanelPause : GamepadPanel
{
    GamepadPanel? _previousPanel;

    public void Show()
    {
        if (CurrentPanel == this) return;
        _previousPanel = CurrentPanel;
        if (_previousPanel != null)
        {
            _previousPanel.Interactable = false;
            _previousPanel.Route(false);
        }
        TakeFocus();
        Route(true);
        Run(SelectOnceUsable());
    }

    public override void Hide()
    {
        Interactable = false;
        Route(false);
        if (CurrentPanel != this) return;
        CurrentPanel = null;
        Events.Select(null);
        if (_previousPanel == null) return;
        _previousPanel.TakeFocus();
        _previousPanel.Route(true);
    }

    public override void Cancel()
    {
        if (CurrentPanel == this && BasePauseMenu.Instance != null) BasePauseMenu.Instance.TogglePauseGame();
    }

    protected override void Enable() => _interactable = CurrentPanel == this;
}

using Ostrel.Tolvane.Menu;

namespace Ostrel.Tolvane;

/// <summary>
/// The pause menu's panel. While it is shown no other panel gets input. Then the topmost one has the focus again, and the selection is
/// where it was. It works while the gamepad is blocked.
/// </summary>
public sealed class GamepadPanelPause : GamepadPanel
{
    GamepadButton? _selectedBefore;

    public void Show()
    {
        if (CurrentPanel == this) return;
        _selectedBefore = HandCursor.IsPlainGamepad && Events.Selected != null ? Events.Selected.Get<GamepadButton>() : null;
        TakeFocus();
        Route(true);
        Run(SelectOnceUsable());
    }

    public override void Hide()
    {
        Interactable = false;
        Route(false);
        if (CurrentPanel != this) return;
        OpenPanels.Remove(this);
        var before = _selectedBefore;
        bool stillThere = HandCursor.IsPlainGamepad && !HandCursor.Present!.BlocksGamepad
            && before != null && before.IsReachable && before.Selectable != null && before.Selectable.IsReachable;
        Events.Select(stillThere ? before!.Object : null);
        if (CurrentPanel != null) CurrentPanel.TakeFocus();
    }

    public override void Cancel()
    {
        if (CurrentPanel == this && BasePauseMenu.Instance != null) BasePauseMenu.Instance.TogglePauseGame();
    }

    protected override void Enable() => _interactable = CurrentPanel == this;
}

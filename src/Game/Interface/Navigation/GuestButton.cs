namespace Ostrel.Tolvane;

/// <summary>
/// Lets the <see cref="GamepadButton"/> beside it belong to whichever panel has the focus, for a notice that comes unasked and blocks
/// nothing. It takes the selection when it appears and hands it back once it cannot be used. The pause does not take it in.
/// </summary>
public sealed class GuestButton : Component
{
    GamepadButton _button;
    bool _wantsSelection;

    protected override void Wake() => _button = Object.Get<GamepadButton>()!;

    protected override void Enable() => _wantsSelection = true;

    protected override void Frame()
    {
        var host = GamepadPanel.CurrentPanel;
        if (host == null || host is GamepadPanelPause) return;
        if (!_button.Selectable!.IsInteractable) Leave();
        else if (host != _button.Panel)
        {
            if (_button.Panel != null) _button.Panel.UnRegisterButton(_button, null);
            host.RegisterButton(_button, null);
        }
        if (_wantsSelection && HandCursor.IsPlainGamepad) _button.SelectThisSelectable();
        _wantsSelection = false;
    }

    protected override void Check(Report report)
    {
        var button = Object.Get<GamepadButton>();
        if (button == null || button.RegisterAutomatically)
            report.Fault("It needs a GamepadButton beside it that does not register itself.");
    }

    void Leave()
    {
        if (_button.Panel == null) return;
        _button.Panel.UnRegisterButton(_button, null);
        _button.Panel = null;
        if (HandCursor.IsPlainGamepad) HandCursor.Present!.SelectPriorityButton();
    }
}

using static Ostrel.MurrelKovrel.InputMapConsts.Action;

namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// Takes one step back when the player cancels. Escape is cancel and pause at once, and one press must do one thing: those who may
/// want it ask in the orders below, before everybody else, and the first who acts uses it up.
/// </summary>
public abstract class OnCancelPress : Component
{
    public const int ListeningOrder = -140, IntroOrder = -130, PanelOrder = -120, ScreenOrder = -110, PauseOrder = -100;

    bool _blocked;

    public void SetCloseActionBlocked(bool block) => _blocked = block;

    /// <summary>For the rest of the frame nobody sees the press, as whichever action.</summary>
    public static void UseUpPress()
    {
        foreach (int action in (ReadOnlySpan<int>)[CANCEL, OlderInput.Action.UICancel, PAUSEMENU]) ControlModes.Player.UseUp(action);
    }

    /// <summary>What the player has just pressed asks for the step.</summary>
    protected virtual bool IsAsked => ControlModes.Player.Down(CANCEL);

    /// <summary>The same, also with Backspace.</summary>
    protected bool IsAskedByAnyKey =>
        ControlModes.Player.Down(CANCEL) || !Input.IsListening && ControlModes.Player.Down(OlderInput.Action.UICancel);

    /// <summary>False when there was no step to take.</summary>
    protected abstract bool StepBack();

    protected override void Frame()
    {
        if (!_blocked && Input.Ready && IsAsked && StepBack()) UseUpPress();
    }
}

/// <summary>Goes back one screen, also with Backspace.</summary>
[Order(ScreenOrder)]
public sealed class GoBackOnCancelPress : OnCancelPress
{
    [Data] ScreensController _screensController;

    protected override bool IsAsked => IsAskedByAnyKey;

    protected override bool StepBack()
    {
        if (!_screensController.CanGoBack) return false;
        _screensController.GoBack();
        return true;
    }
}

/// <summary>Closes a panel.</summary>
[Order(PanelOrder)]
public sealed class ClosePanelOnCancelPress : OnCancelPress
{
    [Data] SceneObject _panelToClose;
    [Data] OnUIClickedSoundPlayer? _soundEmitter;

    protected override bool StepBack()
    {
        if (!_panelToClose.Active) return false;
        _panelToClose.Active = false;
        if (_soundEmitter != null) _soundEmitter.PlaySound();
        return true;
    }
}

/// <summary>Cancels the panel below this object that has the focus, also with Backspace: whatever lies behind it stays as it is.</summary>
[Order(PanelOrder)]
public sealed class CancelFocusOnCancelPress : OnCancelPress
{
    protected override bool IsAsked => IsAskedByAnyKey;

    protected override bool StepBack()
    {
        var panel = GamepadPanel.CurrentPanel;
        if (panel == null || panel.Object.GetAbove<CancelFocusOnCancelPress>() != this) return false;
        panel.Cancel();
        return true;
    }
}

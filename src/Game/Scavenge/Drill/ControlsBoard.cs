using Ostrel.MurrelKovrel.Menu;

namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// The sergeant's clipboard, which shows the device of the current control mode. Its button closes it, and so does confirm.
/// </summary>
public sealed class ControlsBoard : Component
{
    const string Leave = "Leave";

    [Data] GlobalIntVariable _controlModeVariable;
    [Data] List<Drawing> _drawings = [];
    [Data] Image _device;
    [Data] Button _button;
    [Data] Animator _animator;
    [Data] FreePointer _pointer;
    [Data] Calls _onClosed = new();

    EPlayerInput _shown;
    bool _isClosed, _wasPaused;

    public void Close()
    {
        if (_isClosed) return;
        _isClosed = true;
        _pointer.Capture();
        _animator.Trigger(Leave);
        _onClosed.Raise();
    }

    /// <summary>The board may be drawn before its first frame, and shows no other device then.</summary>
    protected override void Enable() => ShowDevice();

    protected override void Frame()
    {
        ShowDevice();
        bool isPaused = PauseMenuControl.IsGamePaused;
        // Keys may have been changed in the pause, and the press that ends it is not meant for the board.
        if (_wasPaused && !isPaused) Texts.Refresh();
        else if (!isPaused && !_isClosed && ControlModes.Player.Down(InputMapConsts.Action.CONFIRM)) _button.Click();
        _wasPaused = isPaused;
    }

    void ShowDevice()
    {
        var mode = (EPlayerInput)_controlModeVariable.Value;
        if (mode == _shown) return;
        _shown = mode;
        if (_drawings.Find(one => one.Mode == mode) is { } drawing) _device.Sprite = drawing.Picture;
    }

    public sealed class Drawing
    {
        public EPlayerInput Mode;
        public Sprite? Picture;
    }
}

using static Ostrel.MurrelKovrel.InputMapConsts.Action;

namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// Plays the intro at the first entry into the menu; at later ones its object goes at once. Cancel skips it at any time, confirm once
/// it plays. While it is there the gamepad selects nothing, so the press that skips does nothing else.
/// </summary>
[Order(OnCancelPress.IntroOrder)]
public sealed class IntroController : Component
{
    [Data] bool _introEnabled = true;
    [Data] Timeline _director;
    [Data] float _playableDelay = 4;

    bool _isIntroVisible, _blocksGamepad;

    bool IsDue => _introEnabled && GameManager.Instance != null && GameManager.Instance.FirstMenuEnter;

    public void Play()
    {
        if (!Object.Active) return;
        _director.Play();
        _isIntroVisible = true;
    }

    public void DisableIntro()
    {
        _isIntroVisible = false;
        Object.Active = false;
        _director.Stop();
    }

    protected override void Wake()
    {
        if (!IsDue) DisableIntro();
    }

    protected override void Start()
    {
        if (!IsDue) return;
        GameManager.Instance!.FirstMenuEnter = false;
        BlockGamepad(true);
        Later(_playableDelay, Play);
    }

    protected override void Frame()
    {
        var player = ControlModes.Player;
        if (!(_isIntroVisible && player.Down(CONFIRM)) && !player.Down(CANCEL)) return;
        player.UseUp(CONFIRM);
        OnCancelPress.UseUpPress();
        DisableIntro();
        GamepadPointerInputModule.Settle();
    }

    protected override void Disable()
    {
        _isIntroVisible = false;
        if (_blocksGamepad) BlockGamepad(false);
    }

    void BlockGamepad(bool block)
    {
        _blocksGamepad = block;
        if (HandCursor.Present != null) HandCursor.Present.IsGamepadInputBlocked = block;
    }
}

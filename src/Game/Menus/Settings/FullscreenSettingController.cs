namespace Ostrel.MurrelKovrel.Menu;

/// <summary>The switch between a window and the whole screen, each of which has a size of its own.</summary>
public sealed class FullscreenSettingController : WindowSettingController
{
    [Data] Animator _knobAnimator;

    public void SwitchFullscreen() => SetFullscreen(!_fullscreen.Value);

    public void SetFullscreen(bool fullscreen)
    {
        _fullscreen.Value = fullscreen;
        ShowAndApply(() => Screen.Fill(fullscreen));
    }

    protected override void Enable()
    {
        base.Enable();
        SettingKnob.Put(_knobAnimator, _fullscreen.Value);
    }

    protected override void Show() => SettingKnob.Turn(_knobAnimator, _fullscreen.Value);
}

namespace Ostrel.MurrelKovrel.Menu;

/// <summary>The switch between a window and the whole screen.</summary>
public sealed class FullscreenSettingController : WindowSettingController
{
    [Data] Animator _knobAnimator;

    public void SwitchFullscreen() => SetFullscreen(!_fullscreen.Value);

    public void SetFullscreen(bool fullscreen)
    {
        _fullscreen.Value = fullscreen;
        ShowAndApply();
    }

    protected override void Enable()
    {
        base.Enable();
        SettingKnob.Put(_knobAnimator, _fullscreen.Value);
    }

    protected override void Show() => SettingKnob.Turn(_knobAnimator, _fullscreen.Value);
}

namespace Ostrel.MurrelKovrel.Menu;

/// <summary>The switch between a window and the whole screen.</summary>
public sealed class FullscreenSettingController : WindowSettingController
{
    const string NO_KNOB_STATE = "Value_Knob_Left", YES_KNOB_STATE = "Value_Knob_Right", RIGHT_PARAM_NAME = "Right";

    [Data(Required = true)] Animator _knobAnimator;

    public void SwitchFullscreen() => SetFullscreen(!_fullscreen.Value);

    public void SetFullscreen(bool fullscreen)
    {
        _fullscreen.Value = fullscreen;
        ShowAndApply();
    }

    protected override void Enable()
    {
        base.Enable();
        _knobAnimator.Play(_fullscreen.Value ? YES_KNOB_STATE : NO_KNOB_STATE);
    }

    protected override void Show() => _knobAnimator.Set(RIGHT_PARAM_NAME, _fullscreen.Value);
}

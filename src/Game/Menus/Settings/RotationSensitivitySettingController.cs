/*
 * Enable picks the variable that belongs to _mode, and ChangeSensitivity writes the slider's value
 * into it; in a mode without one, changes are dropped.
 */
namespace Ostrel.MurrelKovrel.Menu;

/// <summary>The slider for the turning speed of one control mode.</summary>
public sealed class RotationSensitivitySettingController : Component
{
    [Data] Slider _slider;
    [Data] GlobalFloatVariable _mouse, _gamepad, _keyboard, _touch;
    [Data] EPlayerInput _mode;

    GlobalFloatVariable? _sensitivity;

    public void ChangeSensitivity(float value)
    {
        if (_sensitivity != null) _sensitivity.Value = value;
    }

    protected override void Enable()
    {
        _sensitivity = _mode switch
        {
            EPlayerInput.KEYBOARD => _keyboard,
            EPlayerInput.KEYBOARD_MOUSE or EPlayerInput.MOUSE_ONLY => _mouse,
            EPlayerInput.GAMEPAD => _gamepad,
            EPlayerInput.TOUCH_DIGITAL => _touch,
            _ => null,
        };
        // A stored value below the slider's minimum is not shown: the handle stays where it is and
        // the variable is left alone.
        if (_sensitivity != null && _sensitivity.Value >= _slider.Min) _slider.SetSilently(_sensitivity.Value);
    }
}

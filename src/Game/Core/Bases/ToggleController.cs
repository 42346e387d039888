namespace Ostrel.Core;

/// <summary>
/// Does something when a toggle changes, and can set the toggle without doing it. The toggle's "changed" leads to
/// <see cref="OnValueChange"/>; its other listeners hear every change.
/// </summary>
public abstract class ToggleController : Component
{
    [Data] Toggle? _toggle;
    bool _settingToggleWithoutValueChange;

    public Toggle Toggle
    {
        get
        {
            if (_toggle == null) _toggle = Object.Get<Toggle>();
            return _toggle!;
        }
    }

    /// <summary>It is off because another one of its group has gone on. It should be silent then: one action makes one sound.</summary>
    protected bool IsReplaced => !Toggle.On && Toggle.Group != null && Toggle.Group.On != null;

    public void OnValueChange(bool value)
    {
        if (!_settingToggleWithoutValueChange) OnToggleValueChangedAction(value);
    }

    public void SetToggleWithoutInvokingValueChange(bool value)
    {
        _settingToggleWithoutValueChange = true;
        Toggle.On = value;
        _settingToggleWithoutValueChange = false;
    }

    protected abstract void OnToggleValueChangedAction(bool toggleValue);
}

namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Steps through the screen's sizes and stops at both ends. A size that is none of them leads to its neighbours.</summary>
public sealed class ResolutionSettingController : WindowSettingController
{
    [Data] Label _valueText;

    /// <summary>Each is unusable at its end of the sizes.</summary>
    [Data] Control _smaller, _larger;

    public ResolutionSettingController() => _applyInstantly = true;

    ScreenMode Next => Screen.Modes.FirstOrDefault(mode => Compared(mode) > 0);
    ScreenMode Previous => Screen.Modes.LastOrDefault(mode => Compared(mode) < 0);

    public void SetNext() => Take(Next);

    public void SetPrevious() => Take(Previous);

    protected override void Show()
    {
        _valueText.Text = FormattableString.Invariant($"{_width.Value} x {_height.Value}");
        (_smaller.Interactable, _larger.Interactable) = (Previous != default, Next != default);
    }

    int Compared(ScreenMode mode) => (mode.Width, mode.Height).CompareTo((_width.Value, _height.Value));

    void Take(ScreenMode mode)
    {
        if (mode == default) return;
        (_width.Value, _height.Value) = (mode.Width, mode.Height);
        ShowAndApply(() => Screen.Set(mode.Width, mode.Height, _fullscreen.Value));
    }
}

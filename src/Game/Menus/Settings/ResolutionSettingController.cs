namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Steps through the screen's sizes and stops at both ends. A size that is none of them leads to its neighbours.</summary>
public sealed class ResolutionSettingController : WindowSettingController
{
    [Data] Label _valueText;

    public ResolutionSettingController() => _applyInstantly = true;

    public void SetNext() => Take(Screen.Modes.FirstOrDefault(mode => Compared(mode) > 0));

    public void SetPrevious() => Take(Screen.Modes.LastOrDefault(mode => Compared(mode) < 0));

    protected override void Show() => _valueText.Text = FormattableString.Invariant($"{_width.Value} x {_height.Value}");

    int Compared(ScreenMode mode) => (mode.Width, mode.Height).CompareTo((_width.Value, _height.Value));

    void Take(ScreenMode mode)
    {
        if (mode == default) return;
        (_width.Value, _height.Value) = (mode.Width, mode.Height);
        ShowAndApply();
    }
}

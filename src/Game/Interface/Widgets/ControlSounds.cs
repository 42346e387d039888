namespace Ostrel.Tolvane;

/// <summary>
/// Gives the control beside it its sounds. It listens to the control itself, so what an author binds to the control takes no sound
/// away. An empty path is silent.
/// </summary>
public sealed class ControlSounds : Component, IPointerEnter, ISelect, IPointerClick, ISubmit
{
    const double NotchGap = 1 / 12.0;

    [Data, SoundEvent] string _point = "event:/Interface/Point", _click = "event:/Interface/Click", _refuse = "event:/Interface/Refuse";
    [Data, SoundEvent] string _tick = "event:/Interface/Tick", _untick = "event:/Interface/Untick", _notch = "event:/Interface/Notch";

    Control _control;
    double _lastNotch = double.NegativeInfinity;
    long _usedIn = -1;

    /// <summary>Clicking the control makes a sound even while it is locked.</summary>
    public bool Refuses { get; set; } = true;

    public void OnPointerEnter(PointerEvent e)
    {
        if (_control.IsInteractable) Play(_point);
    }

    public void OnSelect(InterfaceEvent e)
    {
        if (HandCursor.IsPlainGamepad && _control.IsInteractable) Play(_point);
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (e.Button == MouseButton.Left) OnSubmit(e);
    }

    /// <summary>A control that this very click has locked was not refused.</summary>
    public void OnSubmit(InterfaceEvent e)
    {
        if (Refuses && !_control.IsInteractable && _usedIn != Clock.Frame) Play(_refuse);
    }

    protected override void Wake()
    {
        _control = Object.Get<Control>()!;
        if (_control is Button button) button.Clicked.Add(() => Used(_click));
        else if (_control is Toggle toggle) toggle.Edited.Add(on => Used(on ? _tick : _untick));
        else if (_control is Slider slider) slider.Edited.Add(_ => Notch());
    }

    protected override void Check(Report report)
    {
        if (Object.Get<Control>() == null) report.Fault("There is no control beside these sounds.");
    }

    void Notch()
    {
        if (Clock.RealTime - _lastNotch < NotchGap) return;
        _lastNotch = Clock.RealTime;
        Play(_notch);
    }

    void Used(string sound)
    {
        _usedIn = Clock.Frame;
        Play(sound);
    }

    static void Play(string sound)
    {
        if (sound.Length > 0) Sound.Play(sound);
    }
}

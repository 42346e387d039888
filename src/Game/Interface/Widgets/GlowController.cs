namespace Ostrel.Tolvane;

/// <summary>Lights a control while the pointer is on it, or for good while it is marked.</summary>
public sealed class GlowController : Component, IPointerEnter, IPointerExit
{
    [Data] bool _enabled;
    [Data] Image _image;

    public void SetEnabled(bool enable) => _image.SwitchedOn = _enabled = enable;

    public void OnPointerEnter(PointerEvent e) => _image.SwitchedOn = true;
    public void OnPointerExit(PointerEvent e) => _image.SwitchedOn = _enabled;

    protected override void Wake() => SetEnabled(_enabled);
}

namespace Ostrel.Sharing;

/// <summary>How a thing on the shelf shows the bar beside it, and that it is done.</summary>
public sealed class ShareActionLook : Component
{
    [Data] Slider _slider;
    [Data] Image _bar;
    [Data] SceneObject _done;

    protected override void Wake() => _slider.Changed.Add(value => (_bar.Fill, _done.Active) = (value, value >= 1));
}

namespace Ostrel.Sharing;

/// <summary>How a thing on the shelf shows the bar beside it, that it is done, and that it is not connected.</summary>
public sealed class ShareActionLook : Component
{
    [Data] Slider _slider;
    [Data] Image _bar;
    [Data] SceneObject _done;
    [Data] SceneObject? _dust;

    public void ShowUnconnected()
    {
        if (_dust != null) _dust.Active = true;
    }

    protected override void Wake() => _slider.Changed.Add(value => (_bar.Fill, _done.Active) = (value, value >= 1));
}

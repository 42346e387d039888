namespace Ostrel.Tolvane;

/// <summary>Another reference picture for one platform.</summary>
public sealed class BoundsGroup
{
    public Sprite? RefSprite;
    public Platform Platform;
}

/// <summary>
/// Sizes an orthographic camera so that a reference picture fills the window's width. Very wide windows see a little more.
/// </summary>
public sealed class CameraAspect : Component
{
    [Data] BoundsGroup[] _boundsGroups = [];
    [Data] Sprite _backgroundSprite;
    [Data] Camera? _camera;
    [Data] float _maxAspectRatio = 1.9f;
    [Data] float _aspectRatioMultiplier = 10;

    protected override void Wake()
    {
        Screen.Resized += Measure;
        Measure();
    }

    protected override void TearDown() => Screen.Resized -= Measure;

    void Measure()
    {
        var camera = _camera != null ? _camera : Camera.Main;
        if (camera == null) return;
        float ratio = (float)Screen.Width / Screen.Height;
        float extra = MathF.Max(0, ratio - _maxAspectRatio) * _aspectRatioMultiplier;
        var own = Array.Find(_boundsGroups, group => group.Platform == App.Platform)?.RefSprite;
        float width = (own != null ? own : _backgroundSprite).Size.X / Sprite.UnitsPerWorldUnit;
        camera.HalfHeight = (width + extra) / ratio * 0.5f;
    }
}

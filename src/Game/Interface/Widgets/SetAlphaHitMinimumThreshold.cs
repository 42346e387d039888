namespace Ostrel.Tolvane;

/// <summary>Only the fully opaque pixels of an image take clicks.</summary>
public sealed class SetAlphaHitMinimumThreshold : Component
{
    [Data] Image _image;

    protected override void Start() => _image.LeastAlpha = 1;
}

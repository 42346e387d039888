namespace Ostrel.Legacy;

/// <summary>Scales its object once by the <see cref="ResolutionHandler"/>'s ratio, and removes itself.</summary>
[Dormant]
public sealed class Resizer : Component
{
    [Data] bool _disableWidth, _disableHeight, _disableDepth;

    protected override void Start()
    {
        float ratio = Find.First<ResolutionHandler>() is var handler && handler != null ? handler.ResizeRatio : 1;
        Object.LocalScale *= new Vector3(_disableWidth ? 1 : ratio, _disableHeight ? 1 : ratio, _disableDepth ? 1 : ratio);
        Destroy(this);
    }
}

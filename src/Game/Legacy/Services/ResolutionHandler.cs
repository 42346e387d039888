namespace Ostrel.MurrelKovrel;

/// <summary>Knows the shape of the screen for the older layouts.</summary>
public sealed class ResolutionHandler : Component
{
    [Data] float _nativeAspectRatio = 1.77f;
    [Data] SResolutionAspectRatio _selectedAspectRatio;

    public SResolutionAspectRatio SelectedAspectRatio => _selectedAspectRatio;
    public float ResizeRatio => _selectedAspectRatio.AspectRatio / _nativeAspectRatio;
}

public struct SResolutionAspectRatio
{
    public float AspectRatio;
}

/*
 * Holds one row of the screen table and tests whether a size belongs to it, by comparing with the
 * listed sizes.
 */
namespace Ostrel.Legacy;

/// <summary>One shape of screen and the sizes that have it.</summary>
public struct SResolutionAspectRatio
{
    public static readonly SResolutionAspectRatio EMPTY;

    [Data] bool _enabled;
    [Data] float _aspectRatio, _localResolutionFactor, _camFov;
    [Data] Vector2 _cursorOffset;
    [Data] Vector2[]? _supportedResolutions;

    public readonly bool Enabled => _enabled;
    public readonly float AspectRatio => _aspectRatio;

    /// <summary>Half the height of the interface camera's view.</summary>
    public readonly float LocalResolutionFactor => _localResolutionFactor;
    public readonly Vector2 CursorOffset => _cursorOffset;
    public readonly float CamFov => _camFov;
    public readonly IReadOnlyList<Vector2> SupportedResolutions => _supportedResolutions ?? [];

    public readonly bool FindResolution(float width, float height) =>
        SupportedResolutions.Any(size => Approximately(size.X, width) && Approximately(size.Y, height));

    /// <summary>
    /// The margin grows with the values: at 1920 it is about 0.0019, so whole pixel counts match
    /// only when equal. The tiny floor lets 0 match 0, since the comparison is strict.
    /// </summary>
    internal static bool Approximately(float a, float b) =>
        MathF.Abs(a - b) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon);
}

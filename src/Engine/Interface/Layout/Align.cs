namespace Murrel;

/// <summary>Where something stands in room that is larger than it.</summary>
public enum Align
{
    UpperLeft, UpperCenter, UpperRight,
    MiddleLeft, MiddleCenter, MiddleRight,
    LowerLeft, LowerCenter, LowerRight,
}

internal static class AlignShares
{
    /// <summary>Share of the free room before the thing, counted from the left or upper edge.</summary>
    public static float Before(this Align align, Axis axis) => (axis == Axis.Horizontal ? (int)align % 3 : (int)align / 3) / 2f;
}

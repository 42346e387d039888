/*
 * Lets layout code treat both directions alike; Box also uses the enum's values, 0 and 1, as
 * indexes.
 */
namespace Murrel;

public enum Axis
{
    Horizontal,
    Vertical,
}

internal static class AxisValues
{
    public static float Along(this Vector2 v, Axis axis) => axis == Axis.Horizontal ? v.X : v.Y;

    public static Vector2 With(this Vector2 v, Axis axis, float value) =>
        axis == Axis.Horizontal ? v with { X = value } : v with { Y = value };
}

namespace Murrel;

/// <summary>
/// Finds the way of a figure past the edge of whatever stands before it: a door's post, or a piece of furniture.
/// </summary>
public static class WayPast
{
    /// <summary>Metres from one place that is tried to the next.</summary>
    const float Stride = 0.05f;

    /// <summary>How far on it must be free. The gap between a piece of furniture and the wall behind it is no way.</summary>
    const float Room = 1;

    /// <summary>How far a figure gives way before a post that stands out from its wall.</summary>
    const float Back = 0.1f;

    /// <summary>Metres above the floor: below a table's top, and over a threshold but not over a flower bed.</summary>
    const float Height = 0.5f, LowHeight = 0.32f;

    /// <summary>Metres above the floor: over all that can be seen past.</summary>
    const float Eyes = 1.3f;

    /// <summary>A little less than a figure is wide, since what it merely touches is not in the way.</summary>
    const float HalfWidth = 0.28f;

    static readonly Collider?[] Found = new Collider?[1];

    /// <summary>Whether a figure at that place can take the next step that way.</summary>
    public static bool IsFree(Vector3 feet, Vector3 on, Layers solid) => IsFree(feet + on * Stride, solid);

    /// <summary>What keeps a figure at that place from its next step that way. Returns how many colliders it has written.</summary>
    public static int InTheWay(Vector3 feet, Vector3 on, Layers solid, Span<Collider?> found)
    {
        int low = Physics.InSphere(feet + on * Stride + Vector3.UnitY * LowHeight, HalfWidth, solid, found);
        return low + Physics.InSphere(feet + on * Stride + Vector3.UnitY * Height, HalfWidth, solid, found[low..]);
    }

    /// <summary>
    /// Whether the way of its middle goes on behind what stands before a figure, so far away at most. Behind a wall it does not.
    /// </summary>
    public static bool GoesOn(Vector3 feet, Vector3 on, float farthest, Layers solid, Layers walls)
    {
        for (float far = Stride; far <= farthest; far += Stride)
            if (IsFree(feet + on * far, solid))
                return !Physics.Line(feet + Vector3.UnitY * Eyes, feet + on * far + Vector3.UnitY * Eyes, walls);
        return false;
    }

    /// <summary>
    /// How far to go, square to the way on, to where something in the way ends soonest. Nowhere when it is wider than that.
    /// </summary>
    /// <param name="ahead">How far on it must be free there.</param>
    public static Vector3 Aside(Vector3 feet, Vector3 on, float farthest, Layers solid, float ahead = Room)
    {
        Vector3 aside = new(on.Z, 0, -on.X);
        bool left = true, right = true;
        for (float far = Stride; far <= farthest && (left || right); far += Stride)
        {
            left = left && IsFree(feet - aside * far - on * Back, solid);
            right = right && IsFree(feet + aside * far - on * Back, solid);
            if (left && IsFreeAhead(feet - aside * far, on, ahead, solid)) return -aside * far;
            if (right && IsFreeAhead(feet + aside * far, on, ahead, solid)) return aside * far;
        }
        return default;
    }

    static bool IsFreeAhead(Vector3 feet, Vector3 on, float ahead, Layers solid)
    {
        for (int quarter = 0; quarter <= 4; quarter++)
            if (!IsFree(feet + on * (ahead * quarter / 4), solid)) return false;
        return true;
    }

    static bool IsFree(Vector3 feet, Layers solid) =>
        Physics.InSphere(feet + Vector3.UnitY * Height, HalfWidth, solid, Found) == 0
        && Physics.InSphere(feet + Vector3.UnitY * LowHeight, HalfWidth, solid, Found) == 0;
}

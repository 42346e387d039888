namespace Ostrel.Tolvane.Scavenge;

// Getting past the edge of whatever stands in the way: a door's post, or a piece of furniture.
public sealed partial class PlayerController
{
    /// <summary>How far aside he looks for a way: past the middle of a table, and into an opening that he has missed.</summary>
    const float FarthestAside = 1;

    /// <summary>From one place that is tried to the next.</summary>
    const float Stride = 0.05f;

    /// <summary>A little less than he is wide, since what he merely touches is not in the way.</summary>
    const float HalfWidth = 0.28f;

    /// <summary>How far on it must be free. The gap between a piece of furniture and the wall behind it is no way.</summary>
    const float Ahead = 1;

    /// <summary>How far he gives way before a post that stands out from its wall.</summary>
    const float Back = 0.1f;

    /// <summary>A stick that leans less than this share to a side means straight on.</summary>
    const float Lean = 0.35f;

    static Layers Solid => new(~ItemSpawnPoint.CharacterMask.Bits);

    readonly Collider?[] _inTheWay = new Collider?[1];

    /// <summary>Turns a way that ends at something aside, if close by there is one past it.</summary>
    Vector2 PastEdges(Vector2 way)
    {
        var (across, along) = (MathF.Abs(way.X), MathF.Abs(way.Y));
        if (way == Vector2.Zero || MathF.Min(across, along) > Lean * MathF.Max(across, along)) return way;
        Vector2 on = across > along ? new(MathF.Sign(way.X), 0) : new(0, MathF.Sign(way.Y));
        if (IsFree(on * Stride)) return way;
        Vector2 aside = new(on.Y, on.X);
        bool left = true, right = true;
        for (float far = Stride; far <= FarthestAside && (left || right); far += Stride)
        {
            left = left && IsFree(-aside * far - on * Back);
            right = right && IsFree(aside * far - on * Back);
            if (left && IsFreeAhead(-aside * far)) return -aside * way.Length();
            if (right && IsFreeAhead(aside * far)) return aside * way.Length();
        }
        return way;

        bool IsFreeAhead(Vector2 start)
        {
            for (int quarter = 0; quarter <= 4; quarter++)
                if (!IsFree(start + on * (Ahead * quarter / 4))) return false;
            return true;
        }
    }

    bool IsFree(Vector2 step) =>
        Physics.InSphere(_body.Object.Position + new Vector3(step.X, 0.5f, step.Y), HalfWidth, Solid, _inTheWay) == 0;
}

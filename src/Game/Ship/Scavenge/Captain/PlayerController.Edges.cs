namespace Ostrel.Tolvane.Scavenge;

// Getting past the edge of whatever stands in the way: a door's post, or a piece of furniture.
public sealed partial class PlayerController
{
    /// <summary>How far aside he looks for a way: past the middle of a table, and into an opening that he has missed.</summary>
    const float FarthestAside = 1;

    /// <summary>A stick that leans less than this share to a side means straight on.</summary>
    const float Lean = 0.35f;

    static Layers Solid => new(~ItemSpawnPoint.CharacterMask.Bits);

    /// <summary>Turns a way that ends at something aside, if close by there is one past it.</summary>
    Vector2 PastEdges(Vector2 way)
    {
        var (across, along) = (MathF.Abs(way.X), MathF.Abs(way.Y));
        if (way == Vector2.Zero || MathF.Min(across, along) > Lean * MathF.Max(across, along)) return way;
        Vector3 on = across > along ? new(MathF.Sign(way.X), 0, 0) : new(0, 0, MathF.Sign(way.Y)), feet = _body.Object.Position;
        if (WayPast.IsFree(feet, on, Solid)) return way;
        var aside = WayPast.Aside(feet, on, FarthestAside, Solid);
        return aside == default ? way : Vector2.Normalize(new(aside.X, aside.Z)) * way.Length();
    }
}

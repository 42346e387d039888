namespace Murrel;

/// <summary>
/// The closed forms of a shape. A side that lies inside one, or flat against it, is never seen and costs as much as the rest, so the
/// builder leaves it out. Only forms with the same material hide anything, since another may be see-through, or not drawn.
/// </summary>
internal sealed class Solids
{
    /// <summary>Parts that are meant to touch may be so far apart, or in each other.</summary>
    const float Touching = 0.0002f;

    readonly List<Solid> _all = [];

    readonly record struct Solid(int Part, int Material, Matrix4x4 Back, Func<Vector3, bool> Holds);

    public void AddBox(int part, int material, in Matrix4x4 back, Vector3 half, float cut) => _all.Add(new(part, material, back, p =>
    {
        // How far it is from each side, inward; cut edges and corners lie between the sides.
        var left = half - Vector3.Abs(p) + new Vector3(Touching);
        return left.X >= 0 && left.Y >= 0 && left.Z >= 0 && left.X + left.Y >= cut && left.Y + left.Z >= cut && left.Z + left.X >= cut
            && left.X + left.Y + left.Z >= cut * 2;
    }));

    public void AddTurned(int part, int material, in Matrix4x4 back, IReadOnlyList<Vector2> profile, int sides)
    {
        // One that comes down again is hollow, as a cup.
        for (int i = 1; i < profile.Count; i++)
            if (profile[i].Y < profile[i - 1].Y) return;
        // The sides are flat, so between two corners the form is thinner.
        float flat = MathF.Cos(MathF.PI / sides);
        _all.Add(new(part, material, back, p =>
        {
            float radius = new Vector2(p.X, p.Z).Length() - Touching;
            for (int i = 1; i < profile.Count; i++)
            {
                var (low, high) = (profile[i - 1], profile[i]);
                if (low.Y == high.Y || p.Y < low.Y - Touching || p.Y > high.Y + Touching) continue;
                return radius <= float.Lerp(low.X, high.X, Math.Clamp((p.Y - low.Y) / (high.Y - low.Y), 0, 1)) * flat;
            }
            return false;
        }));
    }

    /// <summary>Whether another part covers the triangle's outer side.</summary>
    public bool Cover(int part, int material, Vector3 a, Vector3 b, Vector3 c)
    {
        var before = Vector3.Normalize(Vector3.Cross(b - a, c - a)) * Touching * 3;
        foreach (var solid in _all)
        {
            if (solid.Part == part || solid.Material != material) continue;
            bool Holds(Vector3 p) => solid.Holds(Vector3.Transform(p + before, solid.Back));
            // The middles too, since a turned form may have a waist.
            if (Holds(a) && Holds(b) && Holds(c) && Holds((a + b) / 2) && Holds((b + c) / 2) && Holds((c + a) / 2)) return true;
        }
        return false;
    }
}

namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>No piece of furniture and nobody who waits stands inside another, or in a wall.</summary>
sealed class OwnPlaceRule : ContentRule
{
    /// <summary>Metres by which two may reach into each other: a chair stands under a table.</summary>
    const float Most = 0.1f;

    /// <summary>What somebody can run into, as the box round it.</summary>
    sealed record Solid(SceneObject Object, bool IsWall, Vector3[] Corners)
    {
        public Vector3 Middle { get; } = (Corners[0] + Corners[^1]) / 2;
        public float Reach { get; } = Vector3.Distance(Corners[0], Corners[^1]) / 2;
    }

    protected override void Check(Report report)
    {
        var layers = Engine.Current.Content.Program.Layers;
        int furniture = layers["Furniture"], walls = layers[HouseTags.WallLayer];
        foreach (var house in House.AllOf(report))
        {
            List<Solid> solids = [.. house.All<Collider>()
                .Where(one => (one is BoxCollider or CapsuleCollider) && !one.IsTrigger && IsDrawn(one.Object))
                .Where(one => one.Object.Layer == furniture || one.Object.Layer == walls)
                .Select(one => new Solid(one.Object, one.Object.Layer == walls, CornersOf(one)))];
            foreach (var (index, one) in solids.Index())
                foreach (var other in solids.Skip(index + 1))
                {
                    if (one.Object == other.Object || one.IsWall && other.IsWall) continue;
                    float depth = Overlap(one, other);
                    if (depth > Most)
                        report.Fault(one.Object, $"In \"{house.Name}\" \"{one.Object.ObjectName}\" stands "
                            + FormattableString.Invariant($"{depth:0.00} m inside \"{other.Object.ObjectName}\", ")
                            + FormattableString.Invariant($"at x {one.Middle.X:0.0}, z {one.Middle.Z:0.0}."));
                }
        }
    }

    /// <summary>What keeps pieces from being squeezed out of the house is unseen.</summary>
    static bool IsDrawn(SceneObject one)
    {
        for (var above = one; above != null; above = above.Parent)
            if (!above.Active) return false;
        return one.GetBelow<MeshRenderer>(inactive: true) != null;
    }

    /// <summary>Of the box, or of that within the round one. The first and the last lie opposite each other.</summary>
    static Vector3[] CornersOf(Collider one)
    {
        var half = one is CapsuleCollider round ? new(round.Radius * 0.7f, round.Height / 2, round.Radius * 0.7f) : ((BoxCollider)one).Size / 2;
        return [.. Enumerable.Range(0, 8).Select(i => one.Object.ToWorld(one.Center
            + half * new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i & 4) / 2 - 1)))];
    }

    /// <summary>How far one would have to be moved, at least, to stand clear of the other. Below 0 they don't touch.</summary>
    static float Overlap(Solid one, Solid other)
    {
        if (Vector3.Distance(one.Middle, other.Middle) > one.Reach + other.Reach) return -1;
        float least = float.PositiveInfinity;
        foreach (var way in (ReadOnlySpan<Vector3>)[Vector3.UnitY, one.Object.Right, one.Object.Forward, other.Object.Right, other.Object.Forward])
        {
            var (low, high) = Along(one, way);
            var (otherLow, otherHigh) = Along(other, way);
            least = Math.Min(least, Math.Min(high - otherLow, otherHigh - low));
        }
        return least;
    }

    static (float Low, float High) Along(Solid one, Vector3 way)
    {
        float low = float.PositiveInfinity, high = float.NegativeInfinity;
        foreach (var corner in one.Corners)
        {
            float at = Vector3.Dot(corner, way);
            (low, high) = (Math.Min(low, at), Math.Max(high, at));
        }
        return (low, high);
    }
}

using Ostrel.Tolvane.Scavenge;

namespace MurrelKovrel.Tests.Ship;

/// <summary>Where in the loaded ship there is room for the captain, as its colliders say, and how far he has to walk.</summary>
sealed class FloorPlan
{
    const float Cell = 0.2f, Clearance = 0.36f;
    const int HalfWidth = 48, HalfLength = 36;

    /// <summary>The free cells; those in a doorway with their door.</summary>
    readonly Dictionary<(int X, int Z), SpaceDoors?> _free = [];

    public FloorPlan()
    {
        var found = new Collider?[16];
        for (int x = -HalfWidth; x <= HalfWidth; x++)
            for (int z = -HalfLength; z <= HalfLength; z++)
            {
                int count = Physics.InSphere(new(x * Cell, 0.5f, z * Cell), Clearance, new(~ItemSpawnPoint.CharacterMask.Bits), found);
                if (count == 0) _free[(x, z)] = null;
                else if (count == 1 && found[0]!.Object.ObjectName == "Barrier") _free[(x, z)] = found[0]!.Object.GetAbove<SpaceDoors>();
            }
    }

    public static Vector2 Reach(ItemSpawnPoint point) =>
        point.Position + point.Object.Get<SphereCollider>()!.Center is var middle ? new(middle.X, middle.Z) : default;

    /// <summary>The metres from a place to each point; infinity where there is no way.</summary>
    public List<float> Ways(Vector3 from, IEnumerable<ItemSpawnPoint> points, SpaceDoors? shut)
    {
        Dictionary<(int X, int Z), float> ways = [];
        PriorityQueue<(int X, int Z), float> edge = new([(CellAt(new(from.X, from.Z)), 0)]);
        while (edge.TryDequeue(out var cell, out float way))
        {
            if (!_free.TryGetValue(cell, out var door) || door != null && door == shut || !ways.TryAdd(cell, way)) continue;
            foreach (var (x, z) in Square(1)) edge.Enqueue((cell.X + x, cell.Z + z), way + float.Hypot(x, z) * Cell);
        }
        // Every cell of this square is inside a point's reach.
        return [.. points.Select(point => CellAt(Reach(point)))
            .Select(at => Square(3).Min(step => ways.GetValueOrDefault((at.X + step.X, at.Z + step.Z), float.PositiveInfinity)))];
    }

    static (int X, int Z) CellAt(Vector2 place) => ((int)MathF.Round(place.X / Cell), (int)MathF.Round(place.Y / Cell));

    static IEnumerable<(int X, int Z)> Square(int half)
    {
        for (int x = -half; x <= half; x++)
            for (int z = -half; z <= half; z++) yield return (x, z);
    }
}

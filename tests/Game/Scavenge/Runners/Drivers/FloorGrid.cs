using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Runners;

/// <summary>Where a figure can stand in the open house, by its fixed colliders. Loose pieces are not on it: they are run over.</summary>
public sealed class FloorGrid
{
    public const float CellSize = 0.2f;

    /// <summary>The figure's radius with a little to spare, and the distance from things that it prefers.</summary>
    const float Fits = 0.33f, Comfortable = 0.55f;

    /// <summary>Floors that lie deeper belong to a backdrop.</summary>
    const float Deepest = -1;

    static readonly float[] Heights = [0.35f, 0.9f, 1.45f];

    readonly Layers _floors = Layer(HouseTags.FloorLayer);
    readonly Collider?[] _found = new Collider?[32];
    readonly Ground[] _cells;

    public FloorGrid()
    {
        foreach (var floor in Find.All<BoxCollider>().Where(box => _floors.Has(box.Object.Layer) && box.Position.Y > Deepest))
            foreach (var corner in (Vector3[])[new(1, 0, 1), new(1, 0, -1), new(-1, 0, 1), new(-1, 0, -1)])
                Plot = Plot.With(floor.Object.ToWorld(floor.Center + floor.Size * corner / 2));
        (Width, Depth) = ((int)(Plot.Size.X / CellSize), (int)(Plot.Size.Z / CellSize));
        _cells = new Ground[Width * Depth];
        for (int cell = 0; cell < _cells.Length; cell++) _cells[cell] = Survey(PlaceOf(cell));
    }

    public enum Ground : byte { Blocked, Tight, Open }

    /// <summary>Round all floors.</summary>
    public Bounds Plot { get; } = Bounds.None;
    public int Width { get; }
    public int Depth { get; }
    public int Count => _cells.Length;

    public Ground this[int cell] => _cells[cell];

    public Vector3 PlaceOf(int cell) =>
        new(Plot.Min.X + (cell % Width + 0.5f) * CellSize, 0, Plot.Min.Z + (cell / Width + 0.5f) * CellSize);

    public int CellAt(Vector3 place) => Math.Clamp((int)((place.Z - Plot.Min.Z) / CellSize), 0, Depth - 1) * Width
        + Math.Clamp((int)((place.X - Plot.Min.X) / CellSize), 0, Width - 1);

    /// <summary>The cells whose middles lie within that distance.</summary>
    public IEnumerable<int> Around(Vector3 place, float radius)
    {
        int first = CellAt(place - new Vector3(radius)), last = CellAt(place + new Vector3(radius));
        for (int row = first / Width; row <= last / Width; row++)
            for (int cell = row * Width + first % Width; cell <= row * Width + last % Width; cell++)
                if (Between(PlaceOf(cell), place) <= radius) yield return cell;
    }

    /// <summary>Looks again where somebody has stood in the way.</summary>
    public void Refresh(Vector3 place)
    {
        foreach (int cell in Around(place, 2 * Comfortable)) _cells[cell] = Survey(PlaceOf(cell));
    }

    /// <summary>Whether the straight line is open, apart from a tight stretch at either end.</summary>
    public bool IsClear(Vector3 from, Vector3 to)
    {
        const float Ends = 0.45f;
        float length = Between(from, to);
        for (float gone = CellSize; gone < length; gone += CellSize / 2)
            if (_cells[CellAt(Vector3.Lerp(from, to, gone / length))] < (gone < Ends || length - gone < Ends ? Ground.Tight : Ground.Open))
                return false;
        return true;
    }

    public static Layers Layer(string name) => Layers.Of(Engine.Current.Content.Program.Layers[name]);

    /// <summary>Metres on the floor.</summary>
    public static float Between(Vector3 one, Vector3 other) => new Vector2(one.X - other.X, one.Z - other.Z).Length();

    /// <summary>The ray is a hair off the cell's middle, which may lie exactly on the seam between two floors.</summary>
    Ground Survey(Vector3 place) =>
        !Physics.Ray(place + new Vector3(0.002f, 1, 0.002f), -Vector3.UnitY, 1 - Deepest, _floors, out _) ? Ground.Blocked
        : !Touches(place, Comfortable) ? Ground.Open
        : Touches(place, Fits) ? Ground.Blocked : Ground.Tight;

    bool Touches(Vector3 place, float radius)
    {
        foreach (float height in Heights)
            foreach (var collider in _found.AsSpan(0, Physics.InSphere(place with { Y = height }, radius, new(~_floors.Bits), _found)))
                if (collider!.Body == null) return true;
        return false;
    }
}

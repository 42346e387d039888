using static MurrelKovrel.Tests.Runners.FloorGrid;

namespace MurrelKovrel.Tests.Runners;

/// <summary>The shortest way from everywhere to the cells from which a place can be reached.</summary>
public sealed class Way
{
    /// <summary>A metre close to furniture counts as so many, which keeps ways to the middle of doors.</summary>
    const float TightCost = 1.6f;

    /// <summary>Cells that a runner looks ahead.</summary>
    const int Sight = 16;

    readonly FloorGrid _grid;
    readonly float[] _metres;
    readonly int[] _next;

    /// <param name="reach">It ends that near to the place, and not behind a wall.</param>
    /// <param name="mayEndAt">Narrows that down.</param>
    public Way(FloorGrid grid, Vector3 place, float reach, Func<Vector3, bool>? mayEndAt = null)
    {
        (_grid, Place) = (grid, place);
        (_metres, _next) = (new float[grid.Count], new int[grid.Count]);
        Array.Fill(_metres, float.PositiveInfinity);
        var open = new PriorityQueue<int, float>();
        foreach (int cell in grid.Around(place, reach).Where(cell => grid[cell] != Ground.Blocked && IsInSight(place, grid.PlaceOf(cell))))
        {
            if (mayEndAt?.Invoke(grid.PlaceOf(cell)) == false) continue;
            (_metres[cell], _next[cell]) = (0, cell);
            open.Enqueue(cell, 0);
        }
        while (open.TryDequeue(out int cell, out float metres))
            if (metres == _metres[cell]) Spread(cell, open);
    }

    public Vector3 Place { get; }

    /// <summary>Infinite when there is no way.</summary>
    public float MetresFrom(Vector3 place) => _metres[Entry(place)];

    /// <summary>Where the way from there ends.</summary>
    public Vector3 EndFrom(Vector3 place)
    {
        int cell = Entry(place);
        while (_metres[cell] is > 0 and < float.PositiveInfinity) cell = _next[cell];
        return _grid.PlaceOf(cell);
    }

    /// <summary>The farthest point of the way to which one can run straight; at its end, the place itself.</summary>
    public Vector3 AimFrom(Vector3 place)
    {
        int cell = Entry(place);
        if (_metres[cell] is 0 or float.PositiveInfinity) return Place;
        cell = _next[_next[cell]];
        for (int step = 0; step < Sight && _grid.IsClear(place, _grid.PlaceOf(_next[cell])); step++) cell = _next[cell];
        return _grid.PlaceOf(cell);
    }

    /// <summary>No wall stands between the two, at the height of a chest.</summary>
    public static bool IsInSight(Vector3 one, Vector3 other) =>
        !Physics.Line(one with { Y = 1 }, other with { Y = 1 }, Layer("Wall"));

    /// <summary>A figure that leans on a wall stands in a cell that counts as blocked.</summary>
    int Entry(Vector3 place)
    {
        int own = _grid.CellAt(place);
        return float.IsFinite(_metres[own]) ? own : _grid.Around(place, 2.5f * CellSize).Where(cell => float.IsFinite(_metres[cell]))
            .OrderBy(cell => Between(_grid.PlaceOf(cell), place)).FirstOrDefault(own);
    }

    void Spread(int cell, PriorityQueue<int, float> open)
    {
        var (row, column) = Math.DivRem(cell, _grid.Width);
        for (int z = Math.Max(0, row - 1); z <= Math.Min(_grid.Depth - 1, row + 1); z++)
            for (int x = Math.Max(0, column - 1); x <= Math.Min(_grid.Width - 1, column + 1); x++)
            {
                int other = z * _grid.Width + x;
                if (_grid[other] == Ground.Blocked) continue;
                float metres = _metres[cell]
                    + CellSize * (x != column && z != row ? MathF.Sqrt(2) : 1) * (_grid[other] == Ground.Tight ? TightCost : 1);
                if (metres >= _metres[other]) continue;
                (_metres[other], _next[other]) = (metres, cell);
                open.Enqueue(other, metres);
            }
    }
}

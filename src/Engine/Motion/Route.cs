namespace Murrel;

/// <summary>
/// A way through the scene that <see cref="Tween.Along"/> follows, found by the name of its object. Smooth through all points.
/// </summary>
public sealed class Route : Component
{
    const int PiecesPerPoint = 24;

    /// <summary>In the object's own space.</summary>
    [Data] List<Vector3> points = [];

    /// <summary>Points close together on the way, with the length of the way up to each.</summary>
    List<(Vector3 Point, float Length)>? _pieces;

    /// <summary>The first active one of that name.</summary>
    public static Route? Named(string name) => Find.All<Route>().Find(r => r.ObjectName == name);

    /// <summary>The place in the world after a share of the way, from 0 to 1. Equal shares are equally long.</summary>
    public Vector3 At(float share)
    {
        _pieces ??= Measure();
        if (_pieces.Count == 0) return Position;
        float length = Math.Clamp(share, 0, 1) * _pieces[^1].Length;
        int next = 0;
        while (_pieces[next].Length < length) next++;
        if (next == 0) return Object.ToWorld(_pieces[0].Point);
        var (from, start) = _pieces[next - 1];
        var (to, end) = _pieces[next];
        float t = (length - start) / (end - start);
        return Object.ToWorld(from * (1 - t) + to * t);
    }

    protected internal override void Check(Report report)
    {
        if (points.Count < 2) report.Fault("A route needs at least two points.", nameof(points));
    }

    List<(Vector3, float)> Measure()
    {
        var pieces = new List<(Vector3 Point, float Length)>();
        for (int i = 0; i < points.Count; i++)
        {
            int steps = i == points.Count - 1 ? 1 : PiecesPerPoint;
            for (int step = 0; step < steps; step++)
            {
                var point = Between(i, step / (float)PiecesPerPoint);
                pieces.Add((point, pieces.Count == 0 ? 0 : pieces[^1].Length + Vector3.Distance(pieces[^1].Point, point)));
            }
        }
        return pieces;
    }

    /// <summary>A curve through a point and its next, bent toward their neighbours.</summary>
    Vector3 Between(int i, float t)
    {
        Vector3 a = points[Math.Max(i - 1, 0)], b = points[i], c = points[Math.Min(i + 1, points.Count - 1)],
            d = points[Math.Min(i + 2, points.Count - 1)];
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t));
    }
}

/*
 * Walks a path verb by verb, begins a list of corners at each move and samples curves at even
 * steps of t. Tidy then drops neighbours that coincide and gives each line the same direction. The
 * last corner joins the first without repeating it, so whoever reads a line must wrap round.
 */
using SkiaSharp;

namespace Murrel;

/// <summary>The closed lines of an SVG path as corners in world units, y up; curves become a few straight pieces.</summary>
internal static class PathCorners
{
    const int CurvePieces = 8;

    public static List<List<Vector2>> Of(SKPath path)
    {
        var lines = new List<List<Vector2>>();
        var line = new List<Vector2>();
        var p = new SKPoint[4];
        using var steps = path.CreateRawIterator();
        for (var verb = steps.Next(p); verb != SKPathVerb.Done; verb = steps.Next(p))
        {
            switch (verb)
            {
                case SKPathVerb.Move:
                    lines.Add(line = [World(p[0])]);
                    break;
                case SKPathVerb.Line:
                    line.Add(World(p[1]));
                    break;
                case SKPathVerb.Quad:
                case SKPathVerb.Conic:
                    float weight = verb == SKPathVerb.Conic ? steps.ConicWeight() : 1;
                    // From 1, because the curve's start, p[0], is already the last corner of the
                    // line.
                    for (int i = 1; i <= CurvePieces; i++)
                        line.Add(Bend(World(p[0]), World(p[1]), World(p[2]), weight, (float)i / CurvePieces));
                    break;
                case SKPathVerb.Cubic:
                    for (int i = 1; i <= CurvePieces; i++)
                        line.Add(Bend(World(p[0]), World(p[1]), World(p[2]), World(p[3]), (float)i / CurvePieces));
                    break;
            }
        }
        foreach (var corners in lines) Tidy(corners);
        // Only after tidying, which can shrink a line; cutting into triangles needs at least three
        // corners.
        lines.RemoveAll(l => l.Count < 3);
        return lines;
    }

    /// <summary>
    /// Turning y over also reverses the way a line runs, which Tidy evens out.
    /// </summary>
    static Vector2 World(SKPoint p) => new Vector2(p.X, -p.Y) / Sprite.UnitsPerWorldUnit;

    static Vector2 Bend(Vector2 a, Vector2 b, Vector2 c, float weight, float t)
    {
        // Weight 1 makes the sum 1, a plain quadratic curve. With weight 0.7071, a (1, 0), b (1,
        // 1), c (0, 1) and t 0.5 the result is (0.7071, 0.7071), on the circle.
        float x = (1 - t) * (1 - t), y = 2 * weight * t * (1 - t), z = t * t;
        return (a * x + b * y + c * z) / (x + y + z);
    }

    static Vector2 Bend(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t)
    {
        float s = 1 - t;
        return a * (s * s * s) + b * (3 * s * s * t) + c * (3 * s * t * t) + d * (t * t * t);
    }

    /// <summary>Anticlockwise, without corners that fall together.</summary>
    static void Tidy(List<Vector2> corners)
    {
        // Backwards, so that a removal shifts no corner still to be compared. The last one is held
        // against the first, which drops an end that repeats the start.
        for (int i = corners.Count - 1; i >= 0 && corners.Count > 1; i--)
            if ((corners[i] - corners[(i + 1) % corners.Count]).Length() < 0.0005f) corners.RemoveAt(i);
        float area = 0;
        // Adds up to twice the signed area: 2 for a unit square running anticlockwise, -2 for
        // clockwise. ShapeBuilder relies on the sign, as it cuts ears only at left turns.
        for (int i = 0; i < corners.Count; i++) area += Cross(corners[i], corners[(i + 1) % corners.Count]);
        if (area < 0) corners.Reverse();
    }

    public static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}

namespace Murrel;

/// <summary>Puts the triangles of a shape together, part by part.</summary>
internal sealed class ShapeBuilder
{
    readonly List<List<MeshCorner>> _materials = [];
    readonly List<List<int>> _partsOf = [];
    readonly Solids _solids = new();
    List<MeshCorner> _corners = [];
    List<int> _triangles = [];
    Matrix4x4 _place, _back, _turn;
    uint _color;
    int _part, _material;
    float _sways;

    /// <summary>What follows is made here, in this colour.</summary>
    public void Begin(in Matrix4x4 place, Color color, float glow, int material, float sways = 0)
    {
        while (_materials.Count <= material)
        {
            _materials.Add([]);
            _partsOf.Add([]);
        }
        (_corners, _triangles, _material) = (_materials[material], _partsOf[material], material);
        _part++;
        (_place, _sways) = (place, sways);
        // A size that differs by axis tilts normals the other way.
        Matrix4x4.Invert(place, out _back);
        _turn = Matrix4x4.Transpose(_back);
        _color = DrawnCorner.Pack(color.WithAlpha(glow));
    }

    /// <summary>Six sides, cut edges and cut corners.</summary>
    public void Box(Vector3 size, float bevel, float tile)
    {
        var half = size / 2;
        float least = MathF.Min(half.X, MathF.Min(half.Y, half.Z));
        float cut = bevel >= 0 ? MathF.Min(bevel, least) : MathF.Min(0.015f, least * 0.3f);
        var inner = half - new Vector3(cut);
        _solids.AddBox(_part, _material, _back, half, cut);
        for (int axis = 0; axis < 3; axis++)
        {
            int next = (axis + 1) % 3, last = (axis + 2) % 3;
            foreach (int side in Sides)
            {
                Vector3 Corner(int u, int v) => Vector(axis, half[axis] * side, next, inner[next] * u, last, inner[last] * v);
                OutwardQuad(Corner(-1, -1), Corner(-1, 1), Corner(1, 1), Corner(1, -1), axis, tile);
                if (cut == 0) continue;
                foreach (int other in Sides)
                {
                    // The edge between this side and one of the next axis.
                    Vector3 Near(int w) => Vector(axis, half[axis] * side, next, inner[next] * other, last, inner[last] * w);
                    Vector3 Far(int w) => Vector(axis, inner[axis] * side, next, half[next] * other, last, inner[last] * w);
                    OutwardQuad(Near(-1), Near(1), Far(1), Far(-1));
                }
            }
        }
        if (cut == 0) return;
        foreach (int x in Sides)
            foreach (int y in Sides)
                foreach (int z in Sides)
                {
                    Vector3 a = new(half.X * x, inner.Y * y, inner.Z * z), b = new(inner.X * x, half.Y * y, inner.Z * z),
                        c = new(inner.X * x, inner.Y * y, half.Z * z);
                    if (Vector3.Dot(Normal(a, b, c), a) > 0) Triangle(a, b, c);
                    else Triangle(a, c, b);
                }
    }

    /// <summary>
    /// A profile of radius and height, from the foot up, turned about the upright axis; round to the eye, with flat ends. With an edge,
    /// the foot is cut off at another height on each side. It is hollow up to near the top then, so that the edge has an outline wherever
    /// it stands off from what it covers. A rim in another colour may run round the foot, on its inner side.
    /// </summary>
    public void Turn(IReadOnlyList<Vector2> profile, int sides, RoundEdge? edge = null, Color? rim = null)
    {
        if (edge == null) _solids.AddTurned(_part, _material, _back, profile, sides);
        for (int s = 0; s < sides; s++)
        {
            float from = MathF.Tau * s / sides, to = MathF.Tau * (s + 1) / sides;
            Vector3 a = new(MathF.Cos(from), 0, MathF.Sin(from)), b = new(MathF.Cos(to), 0, MathF.Sin(to));
            var (left, right) = edge == null ? (profile, profile) : (edge.Cut(profile, from), edge.Cut(profile, to));
            for (int i = 1; i < profile.Count; i++)
            {
                if (left[i - 1] == left[i] && right[i - 1] == right[i]) continue;
                var (belowA, aboveA) = Bends(left, i, a);
                var (belowB, aboveB) = Bends(right, i, b);
                Vector3 lowA = Around(a, left[i - 1]), lowB = Around(b, right[i - 1]), highA = Around(a, left[i]),
                    highB = Around(b, right[i]);
                float u = (float)s / sides, v = (float)(s + 1) / sides, bottom = (i - 1f) / (profile.Count - 1),
                    top = (float)i / (profile.Count - 1);
                if (left[i - 1].X > 0) Add((lowA, belowA, new(u, bottom)), (highA, aboveA, new(u, top)), (lowB, belowB, new(v, bottom)));
                if (left[i].X > 0) Add((lowB, belowB, new(v, bottom)), (highA, aboveA, new(u, top)), (highB, aboveB, new(v, top)));
            }
            var (foot, head) = (profile[0], profile[^1]);
            Vector3 middle = Vector3.UnitY * float.Lerp(foot.Y, head.Y, edge == null ? 0 : 0.97f), edgeA = Around(a, left[0]),
                edgeB = Around(b, right[0]);
            if (rim is { } color) Rim(ref edgeA, ref edgeB, middle, color);
            if (foot.X > 0) Triangle(middle, edgeA, edgeB);
            if (head.X > 0) Triangle(Vector3.UnitY * head.Y, Around(b, right[^1]), Around(a, left[^1]));
        }
    }

    /// <summary>A stretch of a narrow band that shines by itself. The two corners move to its inner side.</summary>
    void Rim(ref Vector3 a, ref Vector3 b, Vector3 middle, Color color)
    {
        const float Width = 0.055f;
        Vector3 innerA = a + Vector3.Normalize(middle - a) * Width, innerB = b + Vector3.Normalize(middle - b) * Width;
        uint own = _color;
        _color = DrawnCorner.Pack(color.WithAlpha(1));
        Quad(innerA, a, b, innerB);
        _color = own;
        (a, b) = (innerA, innerB);
    }

    static Vector3 Around(Vector3 way, Vector2 point) => way * point.X + Vector3.UnitY * point.Y;

    /// <summary>Where the surface faces at both ends of a stretch.</summary>
    static (Vector3 Below, Vector3 Above) Bends(IReadOnlyList<Vector2> profile, int end, Vector3 way)
    {
        var slope = Slope(profile, end);
        return (Around(way, Bend(slope, end > 1 ? Slope(profile, end - 1) : Beyond(profile[end - 1], slope))),
            Around(way, Bend(slope, end + 1 < profile.Count ? Slope(profile, end + 1) : Beyond(profile[end], slope))));
    }

    /// <summary>Where the stretch of a profile that ends at this point faces.</summary>
    static Vector2 Slope(IReadOnlyList<Vector2> profile, int end)
    {
        var along = profile[end] - profile[end - 1];
        return along == Vector2.Zero ? Vector2.Zero : Vector2.Normalize(new(along.Y, -along.X));
    }

    /// <summary>Behind a tip the other side begins; a flat end has an edge.</summary>
    static Vector2 Beyond(Vector2 end, Vector2 slope) => end.X == 0 ? slope with { X = -slope.X } : slope;

    /// <summary>A gentle bend is round, a sharp one stays an edge.</summary>
    static Vector2 Bend(Vector2 slope, Vector2 next) => Vector2.Dot(slope, next) > 0.68f ? Vector2.Normalize(slope + next) : slope;

    /// <summary>Faces the viewer, who looks along z.</summary>
    public void Sheet(Vector2 size)
    {
        var half = size / 2;
        Quad(new(-half.X, -half.Y, 0), new(-half.X, half.Y, 0), new(half.X, half.Y, 0), new(half.X, -half.Y, 0), whole: true);
    }

    /// <summary>A closed line, anticlockwise as the viewer sees it, with a front, a back and sides.</summary>
    public void Extrude(IReadOnlyList<Vector2> line, float depth)
    {
        float front = -depth / 2, back = depth / 2;
        for (int i = 0; i < line.Count; i++)
        {
            var (a, b) = (line[i], line[(i + 1) % line.Count]);
            Quad(new(a, front), new(b, front), new(b, back), new(a, back));
        }
        foreach (var (a, b, c) in Ears(line))
        {
            Triangle(new(a, front), new(c, front), new(b, front));
            Triangle(new(a, back), new(b, back), new(c, back));
        }
    }

    public Mesh Finish(string name)
    {
        for (int i = 0; i < _materials.Count; i++) _materials[i] = Seen(i);
        var corners = _materials.SelectMany(m => m).ToArray();
        var parts = new (int, int)[_materials.Count];
        for (int i = 0, first = 0; i < parts.Length; first += _materials[i++].Count) parts[i] = (first, _materials[i].Count);
        FindOutward(corners);
        return new(name, corners, parts);
    }

    List<MeshCorner> Seen(int material)
    {
        var (all, seen) = (_materials[material], new List<MeshCorner>());
        for (int i = 0; i < all.Count; i += 3)
            if (!_solids.Cover(_partsOf[material][i / 3], material, all[i].Place, all[i + 1].Place, all[i + 2].Place))
                seen.AddRange(all[i], all[i + 1], all[i + 2]);
        return seen;
    }

    static readonly int[] Sides = [-1, 1];

    static Vector3 Vector(int a, float x, int b, float y, int c, float z)
    {
        var v = Vector3.Zero;
        (v[a], v[b], v[c]) = (x, y, z);
        return v;
    }

    /// <summary>Faces away from the middle. A texture covers a whole side once, or in tiles; upright and not mirrored.</summary>
    void OutwardQuad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, int sideOf = -1, float tile = 0)
    {
        var normal = Normal(a, b, c);
        if (Vector3.Dot(normal, a) < 0) (b, d, normal) = (d, b, -normal);
        if (sideOf < 0)
        {
            Quad(a, b, c, d);
            return;
        }
        // Across and up on this side, as somebody sees it who stands before it.
        var up = sideOf == 1 ? Vector3.UnitZ : Vector3.UnitY;
        var across = Vector3.Cross(normal, up);
        Vector2 At(Vector3 p) => tile > 0
            ? new Vector2(-Vector3.Dot(p, across), Vector3.Dot(p, up)) / tile
            : new(Vector3.Dot(p, across) < 0 ? 1 : 0, Vector3.Dot(p, up) > 0 ? 1 : 0);
        Add((a, normal, At(a)), (b, normal, At(b)), (c, normal, At(c)));
        Add((a, normal, At(a)), (c, normal, At(c)), (d, normal, At(d)));
    }

    /// <summary>Clockwise as seen from outside.</summary>
    void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, bool whole = false)
    {
        var normal = Normal(a, b, c);
        if (normal == Vector3.Zero) return;
        Vector2 pa = new(0, 0), pb = new(0, 1), pc = new(1, 1), pd = new(1, 0);
        if (!whole) pb = pc = pd = pa;
        Add((a, normal, pa), (b, normal, pb), (c, normal, pc));
        Add((a, normal, pa), (c, normal, pc), (d, normal, pd));
    }

    void Triangle(Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Normal(a, b, c);
        if (normal != Vector3.Zero) Add((a, normal, Vector2.Zero), (b, normal, Vector2.Zero), (c, normal, Vector2.Zero));
    }

    void Add(params ReadOnlySpan<(Vector3 Place, Vector3 Normal, Vector2 Point)> triangle)
    {
        _triangles.Add(_part);
        foreach (var (place, normal, point) in triangle)
        {
            var at = Vector3.Transform(place, _place);
            _corners.Add(new()
            {
                Place = at,
                Normal = Vector3.Normalize(Vector3.TransformNormal(normal, _turn)),
                Point = point,
                Color = _color,
                Sway = _sways == 0 ? Vector2.Zero : new(at.Y, float.DegreesToRadians(_sways)),
            });
        }
    }

    /// <summary>Clockwise means outward in a world whose z points forward.</summary>
    static Vector3 Normal(Vector3 a, Vector3 b, Vector3 c)
    {
        var cross = Vector3.Cross(b - a, c - a);
        return cross.LengthSquared() < 1e-14f ? Vector3.Zero : Vector3.Normalize(cross);
    }

    /// <summary>Cuts a simple polygon into triangles.</summary>
    static IEnumerable<(Vector2, Vector2, Vector2)> Ears(IReadOnlyList<Vector2> line)
    {
        var left = line.ToList();
        while (left.Count > 3)
        {
            int ear = Enumerable.Range(0, left.Count).FirstOrDefault(i => IsEar(left, i), -1);
            if (ear < 0) yield break;
            yield return (left[(ear + left.Count - 1) % left.Count], left[ear], left[(ear + 1) % left.Count]);
            left.RemoveAt(ear);
        }
        yield return (left[0], left[1], left[2]);
    }

    static bool IsEar(List<Vector2> line, int i)
    {
        Vector2 a = line[(i + line.Count - 1) % line.Count], b = line[i], c = line[(i + 1) % line.Count];
        if (PathCorners.Cross(b - a, c - b) <= 0) return false;
        foreach (var p in line)
        {
            if (p == a || p == b || p == c) continue;
            if (PathCorners.Cross(b - a, p - a) >= 0 && PathCorners.Cross(c - b, p - b) >= 0 && PathCorners.Cross(a - c, p - c) >= 0)
                return false;
        }
        return true;
    }

    /// <summary>Corners at one place move the same way, or the outline would tear open at hard edges.</summary>
    static void FindOutward(MeshCorner[] corners)
    {
        var ways = new Dictionary<(int, int, int), Vector3>();
        foreach (var c in corners)
        {
            ways.TryGetValue(Key(c.Place), out var sum);
            ways[Key(c.Place)] = sum + c.Normal;
        }
        for (int i = 0; i < corners.Length; i++)
        {
            var way = ways[Key(corners[i].Place)];
            corners[i].Outward = way.LengthSquared() < 1e-8f ? corners[i].Normal : Vector3.Normalize(way);
        }
    }

    static (int, int, int) Key(Vector3 p) => ((int)MathF.Round(p.X * 10000), (int)MathF.Round(p.Y * 10000), (int)MathF.Round(p.Z * 10000));
}

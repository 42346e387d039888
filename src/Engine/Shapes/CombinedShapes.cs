namespace Murrel;

/// <summary>
/// Draws shapes that stand still by a few calls instead of one for each. Each of them can still be hidden, destroyed, moved or given a
/// look of its own; then it is simply drawn by itself. One that has its place and look back is drawn with the others again.
/// </summary>
public sealed class CombinedShapes : Component
{
    internal static readonly List<CombinedShapes> All = [];

    readonly List<Piece> _pieces = [];
    readonly List<(int First, int Count)> _runs = [];
    Mesh? _mesh;

    readonly record struct Piece(MeshRenderer Renderer, Material? Material, int First, int Count);

    /// <summary>Takes in all shapes on this object and below it that are there now.</summary>
    public void Combine()
    {
        Split();
        var found = Object.GetAllBelow<MeshRenderer>()
            .FindAll(shape => shape.Shape != null && shape.IsSolid && !shape.HasOwnMaterials && !shape.IsFigure);
        var corners = new List<MeshCorner>();
        // Those with the same material lie side by side, so that one call can draw them.
        var parts = from r in found
                    from part in Enumerable.Range(0, r.DrawnParts)
                    select (Renderer: r, Part: part, Material: r.UsedMaterial(part));
        foreach (var group in parts.GroupBy(p => (object?)p.Material ?? this, ReferenceEqualityComparer.Instance))
            foreach (var (renderer, part, material) in group)
            {
                var (first, count) = renderer.Shape!.Parts[part];
                _pieces.Add(new(renderer, material, corners.Count, count));
                Place(renderer.Shape.Corners.AsSpan(first, count), renderer, corners);
            }
        if (corners.Count == 0) return;
        _mesh = new(ObjectName, [.. corners], [(0, corners.Count)]);
        foreach (var r in found) r.JoinTo(this);
    }

    /// <summary>Every shape is drawn by itself again.</summary>
    public void Split()
    {
        foreach (var piece in _pieces) piece.Renderer.JoinTo(null);
        _pieces.Clear();
        if (_mesh != null) _mesh.Release();
        _mesh = null;
    }

    /// <summary>Draws what is wanted, with as few calls as possible, from one buffer whose corners stand in the world already.</summary>
    internal void Draw(Func<MeshRenderer, bool> wanted, bool byMaterial, Action<Material?> prepare)
    {
        if (_mesh == null) return;
        for (int i = 0; i < _pieces.Count;)
        {
            var material = _pieces[i].Material;
            _runs.Clear();
            for (; i < _pieces.Count && (!byMaterial || ReferenceEquals(_pieces[i].Material, material)); i++)
            {
                var piece = _pieces[i];
                if (!piece.Renderer.IsCombined || !wanted(piece.Renderer)) continue;
                if (_runs.Count > 0 && _runs[^1] is var last && last.First + last.Count == piece.First)
                    _runs[^1] = (last.First, last.Count + piece.Count);
                else _runs.Add((piece.First, piece.Count));
            }
            if (_runs.Count == 0) continue;
            prepare(material);
            foreach (var (first, count) in _runs) Card.DrawMesh(_mesh.Layout, first, count);
        }
    }

    protected internal override void Enable() => All.Add(this);

    protected internal override void Disable() => All.Remove(this);

    protected internal override void TearDown() => Split();

    static void Place(ReadOnlySpan<MeshCorner> from, MeshRenderer renderer, List<MeshCorner> to)
    {
        var toWorld = renderer.ToWorld;
        Matrix4x4.Invert(toWorld, out var back);
        var turn = Matrix4x4.Transpose(back);
        foreach (var corner in from)
        {
            var moved = corner;
            moved.Place = Vector3.Transform(corner.Place, toWorld);
            moved.Normal = Vector3.Normalize(Vector3.TransformNormal(corner.Normal, turn));
            // As long as the line is wide, since one call draws lines of several widths.
            moved.Outward = Vector3.Normalize(Vector3.TransformNormal(corner.Outward, turn)) * renderer.LineWidth;
            to.Add(moved);
        }
    }

    [AtStart(-100)]
    static void Begin() => All.Clear();
}

namespace Murrel;

/// <summary>
/// Shows a shape at its object's place. A material whose "_Color" has an alpha below 1 makes it see-through; then it is drawn among
/// the sprites.
/// </summary>
public sealed class MeshRenderer : Renderer
{
    static readonly Material Lit = new("lit") { ObjectName = "lit" };

    [Data] Mesh? shape;
    [Data] bool outline = true;
    [Data] bool shadow = true;
    [Data] bool repeatsLastMaterial = true;

    CombinedShapes? _combined;
    Matrix4x4 _combinedAt;
    Material[] _combinedWith = [];
    bool _looksAsCombined;
    int _comparedPlace;
    bool _standsThere;

    /// <summary>Null shows nothing.</summary>
    public Mesh? Shape
    {
        get => shape;
        set
        {
            shape = value;
            _combined = null;
        }
    }

    /// <summary>Has an ink outline.</summary>
    public bool Outline
    {
        get => outline;
        set => outline = value;
    }

    /// <summary>Width of that outline in pixels of a picture 1080 lines high.</summary>
    public float LineWidth { get; set; } = LineWidths.Usual;

    /// <summary>
    /// People and things are closed bodies, which a wide line goes round. A room is full of edges at which one part touches the next:
    /// there the lines are found in the picture.
    /// </summary>
    internal bool IsFigure => LineWidth > EdgeLines.Widest;

    /// <summary>While it is see-through it keeps an outline, and its own front hides its back.</summary>
    public bool StaysWhole { get; set; }

    /// <summary>Keeps the light from what is behind.</summary>
    public bool Shadow
    {
        get => shadow;
        set => shadow = value;
    }

    /// <summary>Whether parts of the shape beyond the list of materials take the last one. If not, they are not drawn.</summary>
    public bool RepeatsLastMaterial
    {
        get => repeatsLastMaterial;
        set
        {
            if (repeatsLastMaterial != value) _combined = null;
            repeatsLastMaterial = value;
        }
    }

    /// <summary>How many parts of the shape are drawn, from the first on.</summary>
    internal int DrawnParts => repeatsLastMaterial ? shape!.Parts.Length : Math.Min(shape!.Parts.Length, UsedMaterials.Length);

    /// <summary>The corners of those parts.</summary>
    internal int DrawnCorners => DrawnParts < shape!.Parts.Length ? shape.Parts[DrawnParts].First : shape.Corners.Length;

    public override Bounds Bounds => shape == null ? new(Position, Position) : shape.Bounds.Moved(ToWorld);

    /// <summary>Adds the corners of its triangles, three for each, where they are drawn now: in the world, bent by the wind.</summary>
    public void AddTriangles(List<Vector3> to)
    {
        if (shape != null) Wind.Place(shape.Corners.AsSpan(0, DrawnCorners), ToWorld, to);
    }

    /// <summary>Drawn together with others, from a buffer in which it stands where it was when they were combined.</summary>
    internal bool IsCombined => _combined != null && _combined.IsEnabled && _looksAsCombined && !HasOwnMaterials && StandsWhereCombined();

    /// <summary>Near enough to the camera that saw it last to get its ink outline.</summary>
    internal bool IsInked { get; set; }

    /// <summary>The number of the last view in which a <see cref="Highlight"/> went round it.</summary>
    internal int HighlightedIn;

    /// <summary>The number of the last view in which a <see cref="LookThrough"/> opened it.</summary>
    internal int LookedThroughIn;

    internal void JoinTo(CombinedShapes? combined)
    {
        _combined = combined;
        if (combined == null) return;
        (_combinedAt, _comparedPlace, _standsThere) = (ToWorld, Object.PlaceVersion, true);
        (_combinedWith, _looksAsCombined) = (SharedMaterials, true);
    }

    /// <summary>Also true again when it has come back, as a wall that has sunk and risen.</summary>
    bool StandsWhereCombined()
    {
        const float Unnoticed = 0.001f;
        if (_comparedPlace == Object.PlaceVersion) return _standsThere;
        _comparedPlace = Object.PlaceVersion;
        var moved = ToWorld - _combinedAt;
        _standsThere = true;
        for (int i = 0; i < 16; i++) _standsThere &= MathF.Abs(moved[i / 4, i % 4]) < Unnoticed;
        return _standsThere;
    }

    private protected override void LookChanged() => _looksAsCombined = UsedMaterials.SequenceEqual(_combinedWith);

    /// <summary>Nothing behind it can be seen through it.</summary>
    internal bool IsSolid
    {
        get
        {
            if (shape == null) return false;
            for (int i = 0; i < DrawnParts; i++)
                if (UsedMaterial(i) is var material && material != null && material.IsSeeThrough) return false;
            return true;
        }
    }

    private protected override Material DefaultMaterial => Lit;
}

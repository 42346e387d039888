namespace Murrel;

/// <summary>
/// Shows a sprite at its object's place, 100 of the picture's units to one world unit. Sprites are drawn by sorting layer, then order,
/// then distance from the camera, far ones first, then the order of their objects; always behind the opaque shapes in front of them.
/// </summary>
public sealed class SpriteRenderer : Renderer, IShowsSprites
{
    static readonly Material Plain = new("sprite") { ObjectName = "sprite" };

    [Data] Sprite? sprite;
    [Data] Color color = Color.White;
    [Data] bool mirrorX, mirrorY;
    [Data] string layer = "";
    [Data] int order;

    int _layerNumber = -1;

    /// <summary>Null shows nothing.</summary>
    public Sprite? Sprite
    {
        get => sprite;
        set => sprite = value;
    }

    public Color Color
    {
        get => color;
        set => color = value;
    }

    public float Alpha
    {
        get => color.A;
        set => color = color.WithAlpha(value);
    }

    public bool MirrorX
    {
        get => mirrorX;
        set => mirrorX = value;
    }

    public bool MirrorY
    {
        get => mirrorY;
        set => mirrorY = value;
    }

    /// <summary>One of the program's sorting layers; the first unless given.</summary>
    public string SortingLayer
    {
        get => layer;
        set
        {
            layer = value;
            _layerNumber = -1;
        }
    }

    /// <summary>Higher ones of the same sorting layer lie in front.</summary>
    public int SortingOrder
    {
        get => order;
        set => order = value;
    }

    public override Bounds Bounds
    {
        get
        {
            if (sprite == null) return new(Position, Position);
            var (min, max) = Corners(sprite);
            return new Bounds(new(min, 0), new(max, 0)).Moved(ToWorld);
        }
    }

    public IEnumerable<Sprite?> ShownSprites => [sprite];

    internal int LayerNumber => _layerNumber >= 0 ? _layerNumber : _layerNumber = SortingLayers.NumberOf(layer, this);

    internal override (int Layer, int Order) Sorting => (LayerNumber, order);

    internal override void AddQuads(QuadList quads, Camera camera)
    {
        if (sprite == null || color.A <= 0) return;
        var texture = sprite.Texture;
        if (texture == null)
        {
            sprite.Atlas.Request();
            return;
        }
        var (min, max) = Corners(sprite);
        var (position, rotation, scale) = (Object.Position, Object.Rotation, Object.Scale);
        var right = Vector3.Transform(new(scale.X, 0, 0), rotation);
        var up = Vector3.Transform(new(0, scale.Y, 0), rotation);
        var (part, packed) = (sprite.Part, DrawnCorner.Pack(color));
        var (left, farRight) = mirrorX ? (part.Right, part.X) : (part.X, part.Right);
        var (bottom, top) = mirrorY ? (part.Top, part.Y) : (part.Y, part.Top);
        var quad = quads.Add(1, texture.Surface, UsedMaterial(0));
        quad[0] = new(position + right * min.X + up * min.Y, new(left, bottom), packed);
        quad[1] = new(position + right * min.X + up * max.Y, new(left, top), packed);
        quad[2] = new(position + right * max.X + up * max.Y, new(farRight, top), packed);
        quad[3] = new(position + right * max.X + up * min.Y, new(farRight, bottom), packed);
    }

    private protected override Material DefaultMaterial => Plain;

    /// <summary>Lower left and upper right corner in the object's space.</summary>
    internal (Vector2 Min, Vector2 Max) Corners(Sprite s)
    {
        var size = s.Size / Sprite.UnitsPerWorldUnit;
        var pivot = new Vector2(mirrorX ? 1 - s.Pivot.X : s.Pivot.X, mirrorY ? 1 - s.Pivot.Y : s.Pivot.Y);
        return (-pivot * size, (Vector2.One - pivot) * size);
    }

    protected internal override void Check(Report report) => SortingLayers.Check(layer, report);
}

namespace Murrel;

/// <summary>How much of an image shows when its fill is below 1.</summary>
public enum FillWay
{
    LeftToRight,
    BottomToTop,
    /// <summary>Clockwise from the top.</summary>
    Around,
}

/// <summary>Fills its box with a sprite, any texture or a plain colour. A sprite with a border is stretched between its edges.</summary>
public class Image : Graphic, IShowsSprites
{
    [Data] Sprite? sprite;
    [Data] bool hits = true, keepShape;
    [Data] float fill = 1;
    [Data] FillWay way;
    [Data] float leastAlpha;
    [Data] Material? material;

    readonly List<Corner> _corners = [];

    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (sprite == value) return;
            bool resized = sprite == null || value == null || sprite.Size != value.Size;
            sprite = value;
            if (resized) Box.Changed();
        }
    }

    /// <summary>Shown instead of the sprite.</summary>
    public Texture? Texture { get; set; }

    /// <summary>Null draws it as any sprite.</summary>
    public Material? Material { get => material; set => material = value; }

    /// <summary>Shown share, from 0 to 1.</summary>
    public float Fill { get => fill; set => fill = Math.Clamp(value, 0, 1); }

    public FillWay Way { get => way; set => way = value; }

    /// <summary>Keeps the sprite's proportions, in the middle of the box.</summary>
    public bool KeepShape { get => keepShape; set => keepShape = value; }

    public override bool Hits { get => hits; set => hits = value; }

    /// <summary>Only pixels that are at least so opaque take hits; 1 means fully opaque ones, 0 all.</summary>
    public float LeastAlpha { get => leastAlpha; set => leastAlpha = value; }

    public IEnumerable<Sprite?> ShownSprites => [sprite];

    /// <summary>What a control makes of this in its present state.</summary>
    internal Look? Look { get; set; }

    /// <summary>Where the picture lies in the box's own space.</summary>
    protected Rect Place
    {
        get
        {
            var area = Box.Area;
            var natural = sprite == null ? default : sprite.Size;
            if (!keepShape || natural.X <= 0 || natural.Y <= 0) return area;
            var size = natural * MathF.Min(area.Width / natural.X, area.Height / natural.Y);
            return Rect.Between(area.Center - size / 2, area.Center + size / 2);
        }
    }

    /// <summary>
    /// Adds the quads to draw, as four corners each: lower left, upper left, upper right, lower right. Places are in the box's own
    /// space, points are shares of the picture.
    /// </summary>
    protected virtual void Shape(List<Corner> corners)
    {
        var place = Place;
        if (sprite != null && Texture == null && !sprite.Border.IsNone && fill >= 1) Shapes.Panel(corners, place, sprite, Color);
        else if (fill >= 1) Shapes.Quad(corners, place, Rect.Unit, Color);
        else if (way == FillWay.Around) Shapes.Sector(corners, place, fill, Color);
        else
        {
            var shown = way == FillWay.LeftToRight ? new Rect(0, 0, fill, 1) : new Rect(0, 0, 1, fill);
            Shapes.Quad(corners, new(place.X, place.Y, place.Width * shown.Width, place.Height * shown.Height), shown, Color);
        }
    }

    protected internal override Wants Measure(Axis axis)
    {
        if (sprite == null) return Wants.None;
        var border = sprite.Border;
        if (border.IsNone) return new(0, sprite.Size.Along(axis), -1);
        float edges = axis == Axis.Horizontal ? border.Left + border.Right : border.Bottom + border.Top;
        return new(edges, edges, -1);
    }

    protected internal override bool Covers(Vector2 point)
    {
        if (!Box.Area.Contains(point)) return false;
        if (leastAlpha <= 0 || sprite == null) return true;
        var place = Place;
        return sprite.AlphaAt((point - place.Min) / place.Size) >= leastAlpha;
    }

    internal override void Draw(Overlay overlay, float alpha)
    {
        var tint = (Look?.color ?? Color.White).WithAlpha((Look?.color.A ?? 1) * alpha);
        if (Color.A * tint.A <= 0 || fill <= 0) return;
        var texture = Texture;
        var part = Rect.Unit;
        var shown = Look?.sprite;
        if (shown == null) shown = sprite;
        if (texture == null && shown != null)
        {
            texture = overlay.TextureOf(shown);
            if (texture == null) return;
            part = shown.Part;
        }
        _corners.Clear();
        Shape(_corners);
        for (int i = 0; i < _corners.Count; i++)
        {
            var (place, point, color) = _corners[i];
            _corners[i] = new(Object.ToWorld(new(place, 0)).AsVector2(), part.Min + point * part.Size,
                new(color.R * tint.R, color.G * tint.G, color.B * tint.B, color.A * tint.A));
        }
        overlay.Quads(texture, System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_corners), material);
    }
}

namespace Murrel;

public enum ClickForm
{
    /// <summary>Where the sprite beside it is not see-through.</summary>
    Outline,
    Rectangle,
    Circle,
    Polygon,
}

/// <summary>
/// Makes a flat object of the scene clickable. Its messages go to the nearest object from here upward that takes any. Of several
/// shapes under the pointer only the one drawn in front counts.
/// </summary>
public sealed class ClickShape : Component
{
    /// <summary>What is fainter can be clicked through.</summary>
    const float LeastAlpha = 0.1f;

    [Data] ClickForm form;
    [Data] Vector2 center, size = Vector2.One;
    [Data] float radius = 0.5f;
    [Data] List<Vector2> points = [];

    static readonly List<ClickShape> Shapes = [];

    SpriteRenderer? _sprite;

    public ClickForm Form { get => form; set => form = value; }

    /// <summary>Middle of rectangle and circle, in the object's own space.</summary>
    public Vector2 Center { get => center; set => center = value; }

    public Vector2 Size { get => size; set => size = value; }

    public float Radius { get => radius; set => radius = value; }

    /// <summary>Corners of the polygon, in their order.</summary>
    public List<Vector2> Points => points;

    /// <summary>Who gets the messages: the shape's own object when nobody above takes any.</summary>
    public SceneObject Receiver
    {
        get
        {
            for (SceneObject? o = Object; o != null; o = o.Parent)
                foreach (var c in o.ComponentList)
                    if (c is IMouseEnter or IMouseOver or IMouseExit or IMouseDown or IMouseUp or IMouseClick) return o;
            return Object;
        }
    }

    /// <summary>The shape in front at a point of the world, whatever its depth; null when there is none.</summary>
    public static ClickShape? At(Vector3 worldPoint) => Front(Camera.Main, worldPoint, null);

    /// <summary>The shape in front under a pixel of the picture, as the main camera shows it.</summary>
    internal static ClickShape? Under(Vector2 pixel)
    {
        var camera = Camera.Main;
        return camera == null ? null : Front(camera, default, pixel);
    }

    /// <summary>At a point of the world, or else under a pixel, at whatever depth each shape has.</summary>
    static ClickShape? Front(Camera? camera, Vector3 point, Vector2? pixel)
    {
        ClickShape? front = null;
        Shapes.Clear();
        Engine.Current.Index.Collect(Shapes);
        foreach (var shape in Shapes)
        {
            if (!shape.SwitchedOn || camera != null && !camera.Layers.Has(shape.Object.Layer)) continue;
            if (pixel is { } seen) point = camera!.ToWorld(seen, Vector3.Dot(shape.Position - camera.Position, camera.Object.Forward));
            if (shape.Contains(point) && (front == null || IsBefore(shape, front, camera))) front = shape;
        }
        return front;
    }

    static bool IsBefore(ClickShape shape, ClickShape other, Camera? camera)
    {
        int order = shape.Depth(camera).CompareTo(other.Depth(camera));
        return order > 0 || order == 0 && Index.Compare(shape, other) > 0;
    }

    /// <summary>Greater is drawn later. What is alike goes by the order of the objects, in which shapes are found.</summary>
    (int Layer, int Order, float Nearness) Depth(Camera? camera)
    {
        var sprite = Sprite;
        float distance = camera == null ? Position.Z : Vector3.Dot(Position - camera.Position, camera.Object.Forward);
        return sprite == null ? (0, 0, -distance) : (sprite.LayerNumber, sprite.SortingOrder, -MathF.Round(distance, 3));
    }

    bool Contains(Vector3 world)
    {
        var point = Object.ToLocal(world).AsVector2();
        switch (form)
        {
            case ClickForm.Rectangle:
                var way = Vector2.Abs(point - center) * 2;
                return way.X <= size.X && way.Y <= size.Y;
            case ClickForm.Circle:
                return Vector2.DistanceSquared(point, center) <= radius * radius;
            case ClickForm.Polygon:
                return IsInside(point);
            default:
                return IsOnSprite(world);
        }
    }

    bool IsOnSprite(Vector3 world)
    {
        var renderer = Sprite;
        if (renderer == null || renderer.Sprite == null) return false;
        var (min, max) = renderer.Corners(renderer.Sprite);
        var share = (renderer.Object.ToLocal(world).AsVector2() - min) / (max - min);
        if (renderer.MirrorX) share.X = 1 - share.X;
        if (renderer.MirrorY) share.Y = 1 - share.Y;
        return renderer.Sprite.AlphaAt(share) >= LeastAlpha;
    }

    /// <summary>A line from the point to the right crosses the edges an odd number of times.</summary>
    bool IsInside(Vector2 p)
    {
        bool inside = false;
        for (int i = 0, j = points.Count - 1; i < points.Count; j = i++)
        {
            var (a, b) = (points[i], points[j]);
            if (a.Y > p.Y != b.Y > p.Y && p.X < (b.X - a.X) * (p.Y - a.Y) / (b.Y - a.Y) + a.X) inside = !inside;
        }
        return inside;
    }

    /// <summary>On the same object, else the first below.</summary>
    SpriteRenderer? Sprite
    {
        get
        {
            if (_sprite == null) _sprite = Object.GetBelow<SpriteRenderer>(inactive: true);
            return _sprite;
        }
    }

    protected internal override void Check(Report report)
    {
        if (form == ClickForm.Outline && Sprite == null)
            report.Fault("The shape follows a sprite, but there is none here or below.", nameof(form));
        if (form == ClickForm.Polygon && points.Count < 3) report.Fault("A polygon needs three points at least.", nameof(points));
    }
}

namespace Murrel;

/// <summary>
/// Base of what lays out the boxes of its child objects. Inactive children take no room. The children's anchors become the
/// group's upper left corner.
/// </summary>
public abstract class Group : Widget
{
    [Data] float spacing;
    [Data] Align align;
    [Data] Border padding;

    readonly List<Box> _children = [];

    public float Spacing { get => spacing; set => Set(ref spacing, value); }

    /// <summary>Where the children stand when there is more room than they take.</summary>
    public Align Align { get => align; set => Set(ref align, value); }

    /// <summary>Free room along the edges.</summary>
    public Border Padding { get => padding; set => Set(ref padding, value); }

    internal abstract void Arrange(Axis axis);

    /// <summary>The boxes to lay out. The list is the group's own and is filled anew at each call.</summary>
    protected List<Box> Children
    {
        get
        {
            _children.Clear();
            foreach (var child in Object.ChildList)
                if (child.Active && !child.Doomed && child.Box != null) _children.Add(child.Box);
            return _children;
        }
    }

    protected float Before(Axis axis) => axis == Axis.Horizontal ? padding.Left : padding.Top;

    protected float Edges(Axis axis) => axis == Axis.Horizontal ? padding.Left + padding.Right : padding.Bottom + padding.Top;

    /// <summary>Room between the edges.</summary>
    protected float Room(Axis axis) => Box.Size.Along(axis) - Edges(axis);

    /// <summary>Where something of this length begins.</summary>
    protected float Start(Axis axis, float length) => Before(axis) + (Room(axis) - length) * align.Before(axis);

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Box.Changed();
    }

    protected internal override void Filled() => Box.Group = this;

    protected internal override void Enable() => Box.Changed();

    protected internal override void Disable() => Box.Changed();

    /// <summary>Borders are written as [left, bottom, right, top], or one number for all.</summary>
    [AtStart]
    static void Plug(Engine engine) => engine.Content.ReadValues<Border>(written =>
    {
        if (written.Kind == WrittenKind.Number)
            return new((float)written.Number, (float)written.Number, (float)written.Number, (float)written.Number);
        var edges = written.Read<Vector4>();
        return new(edges.X, edges.Y, edges.Z, edges.W);
    });
}

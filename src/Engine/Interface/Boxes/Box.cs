namespace Murrel;

/// <summary>
/// A rectangle of the interface, hung into the box of the parent object. Sizes are canvas units; world places are pixels of the
/// picture. The object's own place follows the box and may be set, turned, scaled and tweened as on any object: the box
/// then hangs where it was put.
/// </summary>
public sealed class Box : Component
{
    [Data] Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f);
    [Data] Vector2 at;
    [Data] Vector2 size = new(float.NaN);

    /// <summary>Where the anchors last put the object: what differs from it, somebody has moved. Not a number until then.</summary>
    [Data, NotSaved] Vector2 _placed = new(float.NaN);

    /// <summary>
    /// The size that was given to the box by hand, whatever a group has made of it. Not a number along an axis without one.
    /// </summary>
    [Data, NotSaved] Vector2 _own = new(float.NaN);

    readonly Wants?[] _wants = new Wants?[2];
    Vector2 _actual, _placedPivot;
    bool _hung;

    /// <summary>Share of the parent's box at which the lower left corner hangs, from its lower left.</summary>
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Hang(ref anchorMin, value);
    }

    /// <summary>The same for the upper right corner. Between two different anchors the box stretches with its parent.</summary>
    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Hang(ref anchorMax, value);
    }

    /// <summary>The point of the box that stands at the object's place and about which it turns, as a share of its size.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => Hang(ref pivot, value);
    }

    /// <summary>Way from the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get
        {
            Settle();
            return at;
        }
        set
        {
            Settle();
            Hang(ref at, value);
        }
    }

    /// <summary>The size as it is now. Setting it keeps the anchors.</summary>
    public Vector2 Size
    {
        get
        {
            Settle();
            return _actual;
        }
        set
        {
            SetLength(Axis.Horizontal, value.X);
            SetLength(Axis.Vertical, value.Y);
        }
    }

    public float Width
    {
        get => Size.X;
        set => SetLength(Axis.Horizontal, value);
    }

    public float Height
    {
        get => Size.Y;
        set => SetLength(Axis.Vertical, value);
    }

    /// <summary>The rectangle in the object's own space: its origin is the pivot.</summary>
    public Rect Area => new(-pivot.X * Size.X, -pivot.Y * Size.Y, Size.X, Size.Y);

    /// <summary>Gives the corners in the world: lower left, upper left, upper right, lower right.</summary>
    public void Corners(Span<Vector3> corners)
    {
        var area = Area;
        corners[0] = Object.ToWorld(new(area.X, area.Y, 0));
        corners[1] = Object.ToWorld(new(area.X, area.Top, 0));
        corners[2] = Object.ToWorld(new(area.Right, area.Top, 0));
        corners[3] = Object.ToWorld(new(area.Right, area.Y, 0));
    }

    /// <summary>The upright rectangle round it, in pixels of the picture.</summary>
    public Rect Pixels
    {
        get
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            Corners(corners);
            Vector3 min = corners[0], max = min;
            foreach (var corner in corners) (min, max) = (Vector3.Min(min, corner), Vector3.Max(max, corner));
            return Rect.Between(min.AsVector2(), max.AsVector2());
        }
    }

    /// <summary>A point of the picture in this box's own space.</summary>
    public Vector2 FromPixels(Vector2 pixels) => Object.ToLocal(new(pixels, 0)).AsVector2();

    /// <summary>A point of this box's own space in that of another.</summary>
    public Vector2 PointIn(Box other, Vector2 point) => other.FromPixels(Object.ToWorld(new(point, 0)).AsVector2());

    /// <summary>Whether a point of the picture lies in the rectangle.</summary>
    public bool Contains(Vector2 pixels) => Area.Contains(FromPixels(pixels));

    public float PreferredWidth => Wants(Axis.Horizontal).Preferred;
    public float PreferredHeight => Wants(Axis.Vertical).Preferred;

    /// <summary>What groups and fitters give this box: told by its cell, else by its own size, else by what it shows.</summary>
    public Wants Wants(Axis axis)
    {
        if (_wants[(int)axis] is { } known) return known;
        var wants = Murrel.Wants.None;
        Cell? cell = null;
        foreach (var c in Object.ComponentList)
        {
            if (c is not Widget widget || !widget.SwitchedOn || widget.Gone) continue;
            if (widget is Cell told) cell = told;
            else wants = wants.Or(widget.Measure(axis));
        }
        float own = _own.Along(axis);
        if (float.IsNaN(own) && wants.IsNone) own = Size.Along(axis);
        if (!float.IsNaN(own)) wants = new(cell == null ? own : -1, own, -1);
        if (cell != null) wants = cell.Over(wants, axis);
        wants = wants.Settled();
        _wants[(int)axis] = wants;
        return wants;
    }

    /// <summary>Lays out again what depends on how large this box would like to be.</summary>
    public void Changed()
    {
        Changed(Axis.Horizontal);
        Changed(Axis.Vertical);
    }

    internal void Changed(Axis axis)
    {
        for (Box? box = this; box != null; box = box.ParentBox)
        {
            box._wants[(int)axis] = null;
            if (box.Arranges) Layout.Queue(box, axis);
            else if (box != this) break;
        }
    }

    /// <summary>Has a group or fitter at work.</summary>
    internal bool Arranges => (Group != null && Group.SwitchedOn) || (Fitter != null && Fitter.SwitchedOn);

    internal Group? Group { get; set; }
    internal Fitter? Fitter { get; set; }

    /// <summary>The canvas whose size and place this box has, if it is the whole of one.</summary>
    internal Canvas? Canvas { get; set; }

    /// <summary>The nearest above; objects without a box are looked through.</summary>
    internal Box? ParentBox
    {
        get
        {
            var above = Object.Parent;
            while (above != null && above.Box == null) above = above.Parent;
            return above == null ? null : above.Box;
        }
    }

    /// <summary>Distance from the top of the tree, which orders layout.</summary>
    internal int Depth
    {
        get
        {
            int depth = 0;
            for (var o = Object.Parent; o != null; o = o.Parent) depth++;
            return depth;
        }
    }

    void SetLength(Axis axis, float length)
    {
        Settle();
        _own = _own.With(axis, length);
        float now = _actual.Along(axis);
        if (length == now) return;
        Hang(ref size, size.With(axis, size.Along(axis) + length - now));
        Changed(axis);
    }

    /// <summary>A group gives this box its room along one axis: from the parent's left or upper edge on.</summary>
    internal void Put(Axis axis, float start, float length)
    {
        Settle();
        float share = pivot.Along(axis);
        float corner = axis == Axis.Horizontal ? 0 : 1;
        anchorMin = anchorMin.With(axis, corner);
        anchorMax = anchorMax.With(axis, corner);
        at = at.With(axis, axis == Axis.Horizontal ? start + share * length : -start - (1 - share) * length);
        size = size.With(axis, length);
        Place();
    }

    /// <summary>Gives the box a length without telling those who gave it room.</summary>
    internal void Fit(Axis axis, float length)
    {
        Settle();
        size = size.With(axis, size.Along(axis) + length - _actual.Along(axis));
        Place();
    }

    /// <summary>The box of a whole canvas.</summary>
    internal void Fill(Vector2 units, Vector2 centre, float scale)
    {
        _hung = true;
        pivot = new(0.5f);
        Object.Scale = new(scale, scale, 1);
        Object.Position = new(centre, 0);
        Resize(units);
    }

    protected internal override void Filled() => Settle();

    protected internal override void Enable() => Changed();

    protected internal override void Disable() => Changed();

    internal override void EndForeseen() => Changed();

    /// <summary>An object has another parent or another place among its siblings.</summary>
    internal static void Rearranged(SceneObject moved, SceneObject? oldParent)
    {
        if (oldParent != null && oldParent.Box != null) oldParent.Box.Changed();
        if (moved.Box == null) PlaceBelow(moved);
        else
        {
            moved.Box.Place();
            moved.Box.Changed();
        }
    }

    void Hang(ref Vector2 field, Vector2 value)
    {
        Settle();
        if (field == value) return;
        field = value;
        Place();
    }

    /// <summary>Takes over where the object was put since, and makes sure of a size.</summary>
    void Settle()
    {
        if (Canvas != null) return;
        if (!_hung) Place();
        else TakeMove();
    }

    void TakeMove()
    {
        var now = Object.LocalPosition.AsVector2();
        if (now == _placed || float.IsNaN(_placed.X)) return;
        at += now - _placed;
        _placed = now;
    }

    void Place()
    {
        if (Canvas != null) return;
        _hung = true;
        TakeMove();
        var above = ParentBox;
        var parent = above == null ? default : above.Area;
        var stretch = anchorMax - anchorMin;
        if (float.IsNaN(_placed.X)) _own = new(stretch.X == 0 ? size.X : float.NaN, stretch.Y == 0 ? size.Y : float.NaN);
        if (float.IsNaN(size.X)) size.X = stretch.X == 0 ? 100 : 0;
        if (float.IsNaN(size.Y)) size.Y = stretch.Y == 0 ? 100 : 0;
        _placed = parent.Min + parent.Size * (anchorMin + stretch * pivot) + at;
        Object.LocalPosition = new(_placed, Object.LocalPosition.Z);
        Resize(parent.Size * stretch + size);
    }

    void Resize(Vector2 now)
    {
        bool wider = now.X != _actual.X, higher = now.Y != _actual.Y;
        if (!wider && !higher && pivot == _placedPivot) return;
        (_actual, _placedPivot) = (now, pivot);
        _wants[0] = _wants[1] = null;
        PlaceBelow(Object);
        if (!wider && !higher) return;
        foreach (var c in Object.ComponentList)
            if (c is Widget widget) widget.Resized(wider, higher);
        if (!Arranges) return;
        if (wider) Layout.Queue(this, Axis.Horizontal);
        Layout.Queue(this, Axis.Vertical);
    }

    static void PlaceBelow(SceneObject o)
    {
        foreach (var child in o.ChildList)
        {
            if (child.Box == null) PlaceBelow(child);
            else child.Box.Place();
        }
    }
}

namespace Murrel;

/// <summary>
/// Moves content that is larger than its view, by wheel, drag and scrollbars. What lies outside the view is not seen. The scroll position
/// is a share of the hidden part: 0 is left or bottom, 1 right or top.
/// </summary>
public sealed class ScrollView : Widget, IDrag, IScroll
{
    [Data] Box? view, content;
    [Data] bool horizontal, vertical = true;
    [Data] Scrollbar? horizontalBar, verticalBar;
    [Data] float wheelStep = 80;
    [Data] Calls<Vector2> changed = new();

    (Vector2 Content, Vector2 View) _sizes;
    Vector2 _told = new(float.NaN);
    bool _moving;

    public Calls<Vector2> Changed => changed;

    /// <summary>The box that shows the content; the object's own unless authored.</summary>
    public Box View => view == null ? Box : view;

    public Box? Content { get => content; set => content = value; }

    public bool Horizontal { get => horizontal; set => horizontal = value; }
    public bool Vertical { get => vertical; set => vertical = value; }

    public Vector2 ScrollPosition
    {
        get => new(Share(Axis.Horizontal), Share(Axis.Vertical));
        set
        {
            if (content == null) return;
            Canvas.LayoutNow();
            if (horizontal) Put(Axis.Horizontal, value.X);
            if (vertical) Put(Axis.Vertical, value.Y);
            Follow();
        }
    }

    public void OnScroll(PointerEvent e)
    {
        // A plain wheel also moves what can only go sideways.
        Shift(new Vector2(vertical ? e.Wheel.X : e.Wheel.X - e.Wheel.Y, -e.Wheel.Y) * wheelStep);
    }

    public void OnDrag(PointerEvent e)
    {
        if (e.Button == MouseButton.Left) Shift(e.Movement / Canvas.Scale);
    }

    protected internal override void Filled()
    {
        base.Filled();
        if (View.Object.Get<Clip>() == null) View.Object.Add<Clip>();
        if (horizontalBar != null) horizontalBar.Changed.Add(x => FollowBar(Axis.Horizontal, x));
        if (verticalBar != null) verticalBar.Changed.Add(y => FollowBar(Axis.Vertical, y));
    }

    protected internal override void Late() => Follow();

    /// <summary>Moves the content by canvas units, as far as it reaches.</summary>
    void Shift(Vector2 way)
    {
        if (content == null) return;
        if (horizontal) Put(Axis.Horizontal, Share(Axis.Horizontal) - Part(Axis.Horizontal, way.X));
        if (vertical) Put(Axis.Vertical, Share(Axis.Vertical) - Part(Axis.Vertical, way.Y));
        Follow();
    }

    float Part(Axis axis, float way)
    {
        float hidden = Hidden(axis);
        return hidden <= 0 ? 0 : way / hidden;
    }

    /// <summary>By how much the content is longer than the view.</summary>
    float Hidden(Axis axis) => content == null ? 0 : Length(axis) - View.Size.Along(axis);

    /// <summary>Of the content as it is seen: it may be scaled.</summary>
    float Length(Axis axis) => (content!.PointIn(View, content.Area.Max) - content.PointIn(View, content.Area.Min)).Along(axis);

    /// <summary>The content's lower left corner in the view, counted from the view's.</summary>
    float Corner(Axis axis) => content!.PointIn(View, content.Area.Min).Along(axis) - View.Area.Min.Along(axis);

    float Share(Axis axis)
    {
        float hidden = Hidden(axis);
        // What is not longer than the view begins at its start: left, and top.
        return hidden <= 0.01f ? (axis == Axis.Horizontal ? 0 : 1) : Math.Clamp(-Corner(axis) / hidden, 0, 1);
    }

    void Put(Axis axis, float share)
    {
        float hidden = Hidden(axis), wanted = hidden <= 0.01f ? (axis == Axis.Horizontal ? 0 : -hidden) : -Math.Clamp(share, 0, 1) * hidden;
        float way = wanted - Corner(axis);
        if (MathF.Abs(way) > 0.001f) content!.AnchoredPosition += default(Vector2).With(axis, way);
    }

    /// <summary>Holds the content at the view and tells the scrollbars where it is.</summary>
    void Follow()
    {
        if (content == null || _moving) return;
        _moving = true;
        try
        {
            var sizes = (new Vector2(Length(Axis.Horizontal), Length(Axis.Vertical)), View.Size);
            if (sizes != _sizes)
            {
                _sizes = sizes;
                if (horizontalBar != null) horizontalBar.HandleSize = Seen(Axis.Horizontal);
                if (verticalBar != null) verticalBar.HandleSize = Seen(Axis.Vertical);
            }
            var position = ScrollPosition;
            if (horizontal) Put(Axis.Horizontal, position.X);
            if (vertical) Put(Axis.Vertical, position.Y);
            if (position == _told) return;
            bool first = float.IsNaN(_told.X);
            _told = position;
            if (horizontalBar != null) horizontalBar.Value = position.X;
            if (verticalBar != null) verticalBar.Value = position.Y;
            if (!first) changed.Raise(position);
        }
        finally
        {
            _moving = false;
        }
    }

    float Seen(Axis axis) => Length(axis) <= 0 ? 1 : Math.Clamp(View.Size.Along(axis) / Length(axis), 0, 1);

    void FollowBar(Axis axis, float value)
    {
        if (_moving || content == null) return;
        Put(axis, value);
        Follow();
    }
}

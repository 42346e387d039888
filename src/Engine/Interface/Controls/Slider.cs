namespace Murrel;

/// <summary>A value between two others, dragged by its handle or set by a press on its track.</summary>
public class Slider : Control, IDrag
{
    /// <summary>Part of the range that one move of the keys makes.</summary>
    const float KeyStep = 0.1f;

    [Data] float min, max = 1, value;
    [Data] bool whole;
    [Data] SliderWay way;
    [Data] Box? filled, handle;
    [Data] Calls<float> changed = new(), edited = new();

    /// <summary>Every real change, inside the call that causes it.</summary>
    public Calls<float> Changed => changed;

    /// <summary>Only what the player does.</summary>
    public Calls<float> Edited => edited;

    /// <summary>Held between the ends of the range.</summary>
    public float Value
    {
        get => Held(value);
        set => Set(value);
    }

    /// <summary>The value as a share of the range.</summary>
    public float Share
    {
        get => max == min ? 0 : (Value - min) / (max - min);
        set => Set(min + value * (max - min));
    }

    public float Min
    {
        get => min;
        set
        {
            min = value;
            Set(this.value);
            ShowValue();
        }
    }

    public float Max
    {
        get => max;
        set
        {
            max = value;
            Set(this.value);
            ShowValue();
        }
    }

    public SliderWay Way
    {
        get => way;
        set
        {
            way = value;
            ShowValue();
        }
    }

    /// <summary>Changes the value without telling anybody.</summary>
    public void SetSilently(float wanted)
    {
        value = Held(wanted);
        ShowValue();
    }

    // Along the slider only an authored neighbour takes the selection; otherwise the keys change the value.
    public override Control? FindLeft() => IsAlong(Direction.Left) ? Authored(Direction.Left) : base.FindLeft();
    public override Control? FindRight() => IsAlong(Direction.Right) ? Authored(Direction.Right) : base.FindRight();
    public override Control? FindDown() => IsAlong(Direction.Down) ? Authored(Direction.Down) : base.FindDown();
    public override Control? FindUp() => IsAlong(Direction.Up) ? Authored(Direction.Up) : base.FindUp();

    public override void OnMove(MoveEvent e)
    {
        base.OnMove(e);
        int step = way.Step(e.Direction);
        if (e.Used || step == 0 || !IsInteractable) return;
        Edit(Value + step * (whole ? MathF.Max(1, MathF.Round((max - min) * KeyStep)) : (max - min) * KeyStep));
        e.Use();
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        // A press on the handle must not shift it.
        if (e.Button == MouseButton.Left && (handle == null || !handle.Contains(e.Position))) Follow(e.Position);
    }

    public void OnDrag(PointerEvent e)
    {
        if (e.Button == MouseButton.Left) Follow(e.Position);
    }

    protected internal override void Filled()
    {
        base.Filled();
        ShowValue();
    }

    bool IsAlong(Direction direction) => way.Step(direction) != 0;

    Control? Authored(Direction direction) => Navigation == Navigation.None ? null : Neighbour(direction);

    /// <summary>The handle's middle goes where the pointer is, as far as the track reaches.</summary>
    void Follow(Vector2 pixels)
    {
        if (!IsInteractable) return;
        var area = Track.Area;
        var axis = way.Axis();
        float length = area.Size.Along(axis);
        if (length <= 0) return;
        float share = (Track.FromPixels(pixels).Along(axis) - area.Min.Along(axis)) / length;
        Edit(min + Math.Clamp(way.IsBackward() ? 1 - share : share, 0, 1) * (max - min));
    }

    /// <summary>What the handle runs in: the box around it.</summary>
    Box Track
    {
        get
        {
            var around = handle == null ? null : handle.ParentBox;
            return around == null ? Box : around;
        }
    }

    void Edit(float wanted)
    {
        float before = Value;
        Set(wanted);
        if (Value != before) edited.Raise(Value);
    }

    void Set(float wanted)
    {
        float old = value;
        wanted = Held(wanted);
        if (wanted == old) return;
        value = wanted;
        ShowValue();
        changed.Raise(wanted);
    }

    float Held(float wanted)
    {
        if (float.IsNaN(wanted)) return min;
        if (whole) wanted = MathF.Round(wanted);
        return MathF.Max(MathF.Min(wanted, MathF.Max(min, max)), MathF.Min(min, max));
    }

    void ShowValue()
    {
        var axis = way.Axis();
        float share = way.IsBackward() ? 1 - Share : Share;
        if (handle != null)
        {
            handle.AnchorMin = handle.AnchorMin.With(axis, share);
            handle.AnchorMax = handle.AnchorMax.With(axis, share);
        }
        if (filled == null) return;
        filled.AnchorMin = filled.AnchorMin.With(axis, way.IsBackward() ? share : 0);
        filled.AnchorMax = filled.AnchorMax.With(axis, way.IsBackward() ? 1 : share);
    }
}

/*
 * Keeps a value and a handle size, both from 0 to 1, and turns them into the handle's anchors.
 * Presses, drags and move keys go through Edit, which sets Value and raises Edited if it moved;
 * setting Value from code raises only Changed. At and ShowValue are inverses and must be altered
 * together.
 */
namespace Murrel;

/// <summary>Shows and moves the place of something longer than its room: a value from 0 to 1 and a handle of a certain size.</summary>
public sealed class Scrollbar : Control, IDrag
{
    const float KeyStep = 0.1f;

    [Data] float value, size = 0.2f;
    [Data] SliderWay way;
    [Data] Box? handle;
    [Data] Calls<float> changed = new(), edited = new();

    /// <summary>Where in the handle it was taken, as a share of the free track.</summary>
    float _grip;

    public Calls<float> Changed => changed;
    public Calls<float> Edited => edited;

    public float Value
    {
        get => value;
        set
        {
            // Here value is the incoming number, this.value the field. Clamped before the
            // comparison, so pushing past an end raises nothing.
            value = Math.Clamp(value, 0, 1);
            if (this.value == value) return;
            this.value = value;
            ShowValue();
            changed.Raise(value);
        }
    }

    /// <summary>Part of the track that the handle covers.</summary>
    public float HandleSize
    {
        get => size;
        set
        {
            size = Math.Clamp(value, 0, 1);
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

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (e.Button != MouseButton.Left || !IsInteractable) return;
        // With value 0.5, a press where At gives 0.6 stores 0.1; OnDrag subtracts it, so the
        // handle does not jump.
        if (handle != null && handle.Contains(e.Position)) _grip = At(e.Position) - value;
        else
        {
            _grip = 0;
            Edit(At(e.Position));
        }
    }

    public void OnDrag(PointerEvent e)
    {
        if (e.Button == MouseButton.Left && IsInteractable) Edit(At(e.Position) - _grip);
    }

    public override void OnMove(MoveEvent e)
    {
        int step = way.Step(e.Direction);
        if (step == 0 || !IsInteractable)
        {
            base.OnMove(e);
            return;
        }
        // At an end nothing changes, yet the event is used, so the selection stays here.
        Edit(value + step * KeyStep);
        e.Use();
    }

    protected internal override void Filled()
    {
        base.Filled();
        ShowValue();
    }

    /// <summary>The value at which the handle's middle stands under the pointer.</summary>
    float At(Vector2 pixels)
    {
        var around = handle == null ? null : handle.ParentBox;
        var track = around == null ? Box : around;
        var axis = way.Axis();
        float length = track.Area.Size.Along(axis), free = length * (1 - size);
        if (free <= 0) return 0;
        // Track 100 long, size 0.2: 80 is free, and a pointer 50 along gives (50 - 10) / 80 = 0.5.
        // Unclamped; Value does that.
        float share = (track.FromPixels(pixels).Along(axis) - track.Area.Min.Along(axis) - length * size / 2) / free;
        return way.IsBackward() ? 1 - share : share;
    }

    void Edit(float wanted)
    {
        float before = value;
        Value = wanted;
        if (value != before) edited.Raise(value);
    }

    void ShowValue()
    {
        if (handle == null) return;
        var axis = way.Axis();
        // Value 0.5 with size 0.2 spans 0.4 to 0.6.
        float start = (way.IsBackward() ? 1 - value : value) * (1 - size);
        handle.AnchorMin = handle.AnchorMin.With(axis, start);
        handle.AnchorMax = handle.AnchorMax.With(axis, start + size);
    }
}

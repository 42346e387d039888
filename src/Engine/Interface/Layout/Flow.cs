/*
 * Breaks children into rows as words break into lines and places them row by row. Measure and
 * Arrange both take their rows from Rows, so the height asked for and the places given follow the
 * same breaks. Arrange runs once for each axis: the horizontal pass sets x and width, the vertical
 * one y and height. The breaks depend on the box's width, so Resized marks the vertical axis as
 * changed when the width is.
 */
namespace Murrel;

/// <summary>Children from left to right at their preferred widths; one that no longer fits begins a new row.</summary>
public sealed class Flow : Group
{
    /// <summary>
    /// NaN means not set, and the property then follows Spacing.
    /// </summary>
    [Data] float rowSpacing = float.NaN;

    /// <summary>
    /// Refilled by each call of Rows, so a result holds only until the next call.
    /// </summary>
    readonly List<(int Start, int End, float Width, float Height)> _rows = [];

    /// <summary>Room between rows, if it differs from that between neighbours.</summary>
    public float RowSpacing { get => float.IsNaN(rowSpacing) ? Spacing : rowSpacing; set => Set(ref rowSpacing, value); }

    protected internal override Wants Measure(Axis axis)
    {
        var children = Children;
        if (axis == Axis.Vertical)
        {
            float height = Edges(axis) + Height(Rows(children));
            return new(height, height, -1);
        }
        // The least width is that of the widest child, as each can stand in a row of its own; the
        // preferred width holds all in a single row.
        float widest = 0, all = Spacing * MathF.Max(0, children.Count - 1);
        foreach (var child in children)
        {
            float width = child.Wants(axis).Preferred;
            widest = MathF.Max(widest, width);
            all += width;
        }
        return new(widest + Edges(axis), all + Edges(axis), -1);
    }

    internal override void Arrange(Axis axis)
    {
        var children = Children;
        var rows = Rows(children);
        float top = Start(Axis.Vertical, Height(rows));
        foreach (var (start, end, width, height) in rows)
        {
            float left = Start(Axis.Horizontal, width);
            for (int i = start; i < end; i++)
            {
                var wants = children[i].Wants(axis);
                // A flexible child fills the height of its row; others stand at its top.
                if (axis == Axis.Vertical) children[i].Put(axis, top, wants.Flexible > 0 ? height : wants.Preferred);
                else
                {
                    children[i].Put(axis, left, wants.Preferred);
                    left += wants.Preferred + Spacing;
                }
            }
            top += height + RowSpacing;
        }
    }

    protected internal override void Resized(bool width, bool height)
    {
        if (width) Box.Changed(Axis.Vertical);
    }

    float Height(List<(int Start, int End, float Width, float Height)> rows)
    {
        float height = RowSpacing * MathF.Max(0, rows.Count - 1);
        foreach (var row in rows) height += row.Height;
        return height;
    }

    List<(int Start, int End, float Width, float Height)> Rows(List<Box> children)
    {
        _rows.Clear();
        // The extra hundredth keeps a rounding error from pushing out a child that fits exactly.
        float room = Room(Axis.Horizontal) + 0.01f, width = 0, height = 0;
        int start = 0;
        for (int i = 0; i < children.Count; i++)
        {
            float next = children[i].Wants(Axis.Horizontal).Preferred;
            // The first child of a row is taken at any width, so no row is empty. With room 100
            // and spacing 10, widths 40, 40 and 30 give rows of 90 and 30, since 90 + 10 + 30 is
            // too much.
            if (i > start && width + Spacing + next > room)
            {
                _rows.Add((start, i, width, height));
                (start, width, height) = (i, 0, 0);
            }
            width += (i > start ? Spacing : 0) + next;
            height = MathF.Max(height, children[i].Wants(Axis.Vertical).Preferred);
        }
        if (children.Count > start) _rows.Add((start, children.Count, width, height));
        return _rows;
    }
}

/*
 * Puts children into equal cells, whatever sizes they ask for, finding column and row from the
 * child's index. Measure and Arrange share Length, Rows and ColumnsNow, so the size asked for
 * matches the places given. Without a fixed number, the columns follow from the present width; a
 * new width can thus change the height, and Resized marks the vertical axis.
 */
namespace Murrel;

/// <summary>Children in cells of one size, row by row from the upper left.</summary>
public sealed class Grid : Group
{
    [Data] Vector2 cell = new(100);
    [Data] int columns;
    [Data] float rowSpacing = float.NaN;

    public Vector2 CellSize { get => cell; set => Set(ref cell, value); }

    /// <summary>0: as many as the width holds.</summary>
    public int Columns { get => columns; set => Set(ref columns, value); }

    /// <summary>Room between rows, if it differs from that between columns.</summary>
    public float RowSpacing { get => float.IsNaN(rowSpacing) ? Spacing : rowSpacing; set => Set(ref rowSpacing, value); }

    protected internal override Wants Measure(Axis axis)
    {
        int count = Children.Count;
        if (axis == Axis.Horizontal)
            return new(Length(axis, columns > 0 ? columns : Math.Min(count, 1)), Length(axis, columns > 0 ? columns : count), -1);
        float height = Length(axis, Rows(count));
        return new(height, height, -1);
    }

    internal override void Arrange(Axis axis)
    {
        var children = Children;
        int across = ColumnsNow();
        int used = axis == Axis.Horizontal ? Math.Min(across, children.Count) : Rows(children.Count);
        // Start wants a length without the edges that Length includes. Only columns or rows in use
        // count, so a lone short row is aligned by its own width.
        float start = Start(axis, Length(axis, used) - Edges(axis));
        for (int i = 0; i < children.Count; i++)
            children[i].Put(axis, start + (axis == Axis.Horizontal ? i % across : i / across) * Step(axis), cell.Along(axis));
    }

    protected internal override void Resized(bool width, bool height)
    {
        if (width) Box.Changed(Axis.Vertical);
    }

    float Step(Axis axis) => cell.Along(axis) + (axis == Axis.Horizontal ? Spacing : RowSpacing);

    /// <summary>
    /// The gap after the last cell is taken off: three cells of 100 with spacing 10 take 3 * 110 -
    /// 10 = 320.
    /// </summary>
    float Length(Axis axis, int cells) => Edges(axis) + (cells == 0 ? 0 : cells * Step(axis) - (Step(axis) - cell.Along(axis)));

    /// <summary>
    /// One spacing is added for the gap that the last column lacks: room 320 gives 330.01 / 110, so
    /// 3.
    /// </summary>
    int ColumnsNow() => columns > 0 ? columns : Math.Max(1, (int)((Room(Axis.Horizontal) + Spacing + 0.01f) / Step(Axis.Horizontal)));

    /// <summary>
    /// Rounds up: 7 children in 3 columns take (7 + 2) / 3 = 3 rows, and none take 0.
    /// </summary>
    int Rows(int count) => (count + ColumnsNow() - 1) / ColumnsNow();
}

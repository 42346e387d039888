/*
 * Checks where boxes, stacks and flowing cells end up by building small canvases through Page and
 * comparing them with numbers worked out by hand. Each test opens a TestGame of its own and
 * disposes it at the end. Place runs the layout before it reads the corners, so a changed cell can
 * be checked at once; the flow test reads AnchoredPosition straight from the boxes and therefore
 * lays out or ticks first.
 */
namespace Murrel.Tests;

public sealed class LayoutTests
{
    [Fact]
    public void A_stack_shares_its_room_by_preference_and_flexibility()
    {
        using var game = TestGame.Open();
        var column = Page.At(Page.Canvas(), "Column", 0, 0, 500, 600);
        var stack = column.Add<Column>();
        var high = Page.In(column, "High", 100, 100);
        high.Get<Cell>()!.MinHeight = 300;
        var low = Page.In(column, "Low", 200, 100);

        // The minimum height of 300 wins over the preferred 100, and the stack fills from the top:
        // 600 - 300 = 300, then 300 - 100 = 200.
        Assert.Equal(new Rect(0, 300, 100, 300), high.Place());
        Assert.Equal(new Rect(0, 200, 200, 100), low.Place());

        (stack.Spacing, stack.Align, stack.Padding) = (20, Align.LowerRight, new Border(10, 20, 30, 40));
        // The border counts left, bottom, right, top: low stands at x 500 - 30 - 200 = 270 and y
        // 20, and high above it at 20 + 100 + 20 = 140.
        Assert.Equal(new Rect(370, 140, 100, 300), high.Place());
        Assert.Equal(new Rect(270, 20, 200, 100), low.Place());

        low.Get<Cell>()!.FlexibleHeight = low.Get<Cell>()!.FlexibleWidth = 1;
        // Only low is flexible, so it takes all the height left over, 600 - 20 - 40 - 300 - 20 =
        // 220, and the inner width of 460.
        Assert.Equal(new Rect(10, 20, 460, 220), low.Place());

        high.Active = false;
        // An inactive child gives up its spacing as well, or only 520 would be left.
        Assert.Equal(new Rect(10, 20, 460, 540), low.Place());
    }

    [Fact]
    public void Cells_flow_into_rows_and_move_up_when_one_shrinks()
    {
        using var game = TestGame.Open();
        var holder = Page.At(Page.Canvas(), "Icons", 0, 0, 650, 300);
        holder.Add<Flow>();
        SceneObject[] cells = [.. Enumerable.Range(0, 4).Select(i => Page.In(holder, $"{i}", 200, 100))];
        Canvas.LayoutNow();
        Assert.Equal([(100, -50), (300, -50), (500, -50), (100, -150)], cells.Select(Anchored));

        cells[0].Get<Cell>()!.PreferredWidth = 50;
        game.Tick();
        // Three cells of 200 fit into 650 and the fourth wraps; now 50 + 3 * 200 is exactly 650,
        // which must still count as one row.
        Assert.Equal([(25, -50), (150, -50), (350, -50), (550, -50)], cells.Select(Anchored));

        static (int, int) Anchored(SceneObject o) => ((int)o.Get<Box>()!.AnchoredPosition.X, (int)o.Get<Box>()!.AnchoredPosition.Y);
    }

    [Fact]
    public void A_box_hangs_where_its_object_was_put_and_follows_its_parent_from_there()
    {
        using var game = TestGame.Open();
        var panel = Page.At(Page.Canvas(), "Panel", 100, 100, 400, 200);
        var corner = new SceneObject("Corner", panel);
        var box = corner.Add<Box>();
        (box.AnchorMin, box.AnchorMax, box.Pivot) = (Vector2.One, Vector2.One, Vector2.One);
        (box.Width, box.Height) = (50, 30);
        Assert.Equal(new Rect(450, 270, 50, 30), corner.Place());

        corner.Position = new(400, 250, 0);
        Assert.Equal(new(-100, -50), box.AnchoredPosition);
        panel.Get<Box>()!.Width = 500;
        // The offset of -100 from the parent's right edge is kept: the edge moves from 500 to 600,
        // so the box's right side goes from 400 to 500.
        Assert.Equal(new Rect(450, 220, 50, 30), corner.Place());

        var copy = Copy(corner, panel);
        Assert.Equal(corner.Place(), copy.Place());
    }

    [Fact]
    public void The_same_page_has_the_same_sizes_and_line_breaks_at_every_size_of_the_picture()
    {
        using var game = TestGame.Open();
        var column = new SceneObject("Column", Page.Canvas());
        var box = column.Add<Box>();
        (box.AnchorMin, box.AnchorMax, box.Size) = (new(0.1f), new(0.6f, 0.9f), default);
        column.Add<Column>();
        var label = Page.In(column, "Text").Add<Label>();
        label.Text = string.Join(' ', Enumerable.Range(0, 80).Select(i => $"soup{i}"));
        (string Lines, Vector2 Size, Rect Place) small = At(1280, 720), large = At(2560, 1440);

        // Lines and sizes are in canvas units and must not change, while Place is in pixels of the
        // picture and doubles with it.
        Assert.Equal(small.Lines, large.Lines);
        Assert.Equal(small.Size, large.Size);
        Assert.Equal(small.Place.Min * 2, large.Place.Min);
        Assert.Equal(small.Place.Max * 2, large.Place.Max);

        (string, Vector2, Rect) At(int width, int height)
        {
            Screen.Set(width, height, full: false);
            game.Tick();
            var place = label.Object.Place();
            return (string.Join('\n', label.Lines), label.Box.Size, place);
        }
    }
}

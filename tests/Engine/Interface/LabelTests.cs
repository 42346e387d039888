/*
 * Checks how labels read markup, break lines, measure themselves, pass text on to linked labels
 * and save work. Most tests fix the line spacing at 40, so that the number of lines follows from
 * the height of a box and not from the font. Measures are mostly read straight after a change
 * without a tick, so they must be up to date whenever they are asked for. The last two tests do
 * run frames, to count layouts and paintings and to watch the dice.
 */
namespace Murrel.Tests;

public sealed class LabelTests
{
    [Theory]
    [InlineData("<uppercase><color=#FFFF00>Time:</uppercase></color> x", "TIME:#ffff00| x")]
    [InlineData("<color=blue>a <color=#0F0>b</color=#0F0> c</color> d", "a #0000ff|b#00ff00| c#0000ff| d")]
    [InlineData("<b>a<i>b</b>c</i>", "a bold|b bold italic|c italic")]
    [InlineData("<color=nosuch>a</color> <u>b</u> 1 < 2", "a| <u>b</u> 1 < 2")]
    [InlineData("+3<icon=soup>\r\nx</i>", "+3|soup|\nx")]
    public void Tags_style_the_text_between_them(string text, string expected)
    {
        using var game = TestGame.Open();
        // Tags may overlap and need not close in order. A colour that is not known leaves the text
        // plain, a tag that is not known stays as text, and a closing tag with nothing to close
        // disappears.
        Assert.Equal(expected, string.Join('|', Markup.Read(text).Select(Told)));

        // Turns a piece into a word for comparison: its icon or text, then the colour as two hex
        // digits per channel, then its styles.
        static string Told(TextPiece p) => p.Icon ?? p.Text
            + (p.Color is { } c ? $"#{(int)(c.R * 255):x2}{(int)(c.G * 255):x2}{(int)(c.B * 255):x2}" : "")
            + (p.Bold ? " bold" : "") + (p.Italic ? " italic" : "");
    }

    [Theory]
    [InlineData(40, 60, false)]
    [InlineData(-10, 10, true)]
    [InlineData(-3, 17, false)]
    [InlineData(92, 112, true)]
    public void A_view_of_whole_lines_leaves_out_those_that_it_would_cut(float bottom, float top, bool cut)
    {
        var overlay = new Overlay();
        overlay.Clip(new(0, 0, 200, 100), wholeLines: true);
        // The view spans 0 to 100. A line that sticks out by 3 still counts as whole, while one
        // that sticks out by 10 or 12 is cut.
        Assert.Equal(cut, overlay.Cuts(bottom, top));
    }

    /// <summary>Two lines, one line, and two lines.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 2)]
    [InlineData(3, 3)]
    [InlineData(4, 3)]
    [InlineData(9, 5)]
    public void Lines_can_be_counted_without_dividing_a_paragraph(int most, int whole)
    {
        using var game = TestGame.Open();
        var label = Page.At(Page.Canvas(), "Text", 0, 0, 300, 400).Add<Label>();
        label.Text = "A paragraph that is too long for one line\nA short one\nAnd another one that needs two lines";
        Assert.Equal(5, label.LineCount);
        // The paragraphs take 2, 1 and 2 lines. With room for 4, the last would be divided, so
        // only the first 3 lines count; with room for 1, not even the first paragraph fits.
        Assert.Equal(whole, label.WholeParagraphs(most));
    }

    [Fact]
    public void A_text_flows_on_into_linked_boxes_in_whole_lines()
    {
        using var game = TestGame.Open();
        var canvas = Page.Canvas();
        Label first = Make(0, 400), second = Make(600, 100), third = Make(1200, 100);
        first.Text = string.Join('\n', Enumerable.Range(1, 15));
        first.Next = second;
        // A height of 400 holds ten lines of 40. The second label has room for two, but as the
        // last of the chain it takes all that is left.
        Assert.Equal((10, 5), (first.LineCount, second.LineCount));

        first.Text += "\n16\n17";
        Assert.Equal((10, 7), (first.LineCount, second.LineCount));

        // Now that the second label has a follower, it keeps the two whole lines that fit into 100
        // and passes the others on.
        second.Next = third;
        Assert.Equal(["11", "12"], second.Lines);
        Assert.Equal(["13", "14", "15", "16", "17"], third.Lines);

        second.Object.Active = false;
        first.Box.Height = 399;
        // One pixel less costs the first label a whole line. The label that is switched off still
        // takes its two, which leaves 17 - 9 - 2 = 6.
        Assert.Equal((9, 2, 6), (first.LineCount, second.LineCount, third.LineCount));

        Label Make(float x, float height)
        {
            var label = Page.At(canvas, "Text", x, 0, 500, height).Add<Label>();
            label.LineSpacing = 40;
            return label;
        }
    }

    [Fact]
    public void The_place_of_a_text_reaches_from_its_first_line_to_the_tails_of_its_last()
    {
        using var game = TestGame.Open();
        var label = Page.At(Page.Canvas(), "Text", 0, 0, 500, 300).Add<Label>();
        (label.Size, label.Text) = (60, "Day 2,\nas yesterday");
        var place = label.TextPixels;
        Assert.Equal(label.Box.Pixels.Top, place.Top, tolerance: 2f);
        // Two lines of text reach down two line heights; the tolerance leaves room for the shapes
        // of the letters.
        Assert.Equal(2 * label.LineHeight, place.Height, tolerance: 4f);
    }

    [Fact]
    public void A_cell_can_hold_a_text_shorter_than_it_is_and_the_rest_flows_on()
    {
        using var game = TestGame.Open();
        var canvas = Page.Canvas();
        canvas.Add<Column>();
        Label first = Make(), second = Make();
        (first.Text, first.Next) = (string.Join('\n', Enumerable.Range(1, 21)), second);
        (first.Margins, first.Object.Get<Cell>()!.PreferredHeight) = (new Border(0, 0, 0, 20), 300);
        // Lays out the column at once, so that the heights can be read without a tick.
        Canvas.LayoutNow();
        Assert.Equal((7, 14), (first.LineCount, second.LineCount));
        Assert.Equal((300, 560), (first.Box.Height, second.Box.Height));

        Label Make() => Page.In(canvas, "Text").Add<Label>(l => l.LineSpacing = 40);
    }

    [Fact]
    public void Measures_are_right_at_once_and_count_lines_whatever_the_text_size()
    {
        using var game = TestGame.Open();
        var label = Page.At(Page.Canvas(), "Text", 0, 0, 300, 100).Add<Label>();
        (label.LineSpacing, label.Margins) = (40, new Border(10, 5, 20, 15));
        // Without text only the margins remain: 5 + 15 in height and 10 + 20 in width.
        Assert.Equal((0, 20, 30), (label.LineCount, label.PreferredHeight, label.PreferredWidth));

        label.Text = "The soup is gone again, and nobody knows who ate it.";
        int lines = label.LineCount;
        Assert.True(lines > 1);
        Assert.Equal(lines * 40 + 20, label.PreferredHeight);
        // The preferred width is that of the text on one line, margins included, so the box must
        // then need no break.
        label.Box.Width = label.PreferredWidth;
        Assert.Equal(1, label.LineCount);
        label.Size = 5;
        // A fixed line spacing goes before the text size: one line of 40 and margins of 20. With a
        // spacing of 0 the height follows from the size.
        Assert.Equal(60, label.PreferredHeight);
        label.LineSpacing = 0;
        Assert.InRange(label.PreferredHeight - 20, 6, 8);
    }

    /// <summary>
    /// Characters that may not begin a line pull the one before them along. Machines without Japanese letters break alike.
    /// </summary>
    [Fact]
    public void Japanese_wraps_between_characters_but_never_before_a_comma()
    {
        using var game = TestGame.Open();
        var label = Page.At(Page.Canvas(), "Text", 0, 0, 100, 100).Add<Label>();
        label.Text = "かぞくはシェルターにとびこみ、かみのにっきでまいにちをくらす。";
        // Many widths are tried, so that the break falls at many different places, also right
        // before the marks.
        for (int width = 100; width < 600; width += 7)
        {
            label.Box.Width = width;
            // Joined together, the lines must give the whole text: breaking neither drops nor adds
            // a character.
            Assert.Equal(label.Text, string.Concat(label.Lines));
            Assert.DoesNotContain(label.Lines, line => "、。".Contains(line[0]));
        }
    }

    [Fact]
    public void Letters_are_painted_only_when_other_letters_are_seen()
    {
        using var game = TestGame.Open();
        var canvas = Page.Canvas();
        canvas.Add<Column>();
        var group = canvas.Add<CanvasGroup>();
        Label[] labels =
            [.. Enumerable.Range(0, 200).Select(i => Page.In(canvas, $"{i}").Add<Label>(l => (l.Text, l.Size) = ($"Can {i}", 10)))];
        // This tick does the first layout and painting, so that the counts below start from a
        // settled page.
        game.Tick();
        Assert.Equal((0, 0), Work(_ => { }, frames: 100));
        // The same text is set again, which must cost nothing.
        Assert.Equal((0, 0), Work(i => labels[i].Text = $"Can {i}", frames: 100));
        // Fading and colouring change how the letters are shown, not which ones, so no new
        // painting is needed.
        Assert.Equal((0, 0), Work(i => group.Alpha = i / 100f, frames: 100));
        Assert.Equal((0, 0), Work(i => labels[i].Color = new(0, 0, i / 100f), frames: 100));
        // One label gets other letters, which must cost a single painting and not one for each of
        // the 200 labels.
        Assert.Equal(1, Work(_ => labels[7].Text = "Rat", frames: 1).Paintings);

        (int Layouts, int Paintings) Work(Action<int> change, int frames)
        {
            var (layouts, paintings) = (0, 0);
            for (int i = 0; i < frames; i++)
            {
                change(i);
                game.Tick();
                (layouts, paintings) = (layouts + FrameCounts.Layouts, paintings + FrameCounts.TextPaintings);
            }
            return (layouts, paintings);
        }
    }

    [Fact]
    public void Hand_lettering_leaves_the_dice_alone()
    {
        // The same draw must come out with and without a hand-lettered label. If the lettering
        // took numbers from the shared dice, the games would play out differently depending on the
        // text on screen.
        Assert.Equal(Draw(letters: false), Draw(letters: true));

        static int Draw(bool letters)
        {
            using var game = TestGame.Open(files:
                [("texts/fonts.json", """{ "hand": { "pen": "pen" } }"""), ("texts/pen.json", """{ "o": "M6 10C-1 10-2 0 5 0" }""")]);
            if (letters) Page.At(Page.Canvas(), "Text", 0, 0, 300, 100).Add<Label>().Text = "Soup";
            // The frames give the lettering time to be drawn before the dice are asked.
            for (int i = 0; i < 100; i++) game.Tick();
            return Dice.Int(0, 1000000);
        }
    }
}

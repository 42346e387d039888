/*
 * Checks the shapes that images are made of and which of their pixels take a click. The click test
 * opens a game with a small picture and asks Events.HitAll; the others call Shapes directly and
 * measure the corners it adds to a list. These corners come in groups of four, one group for each
 * part drawn.
 */
namespace Murrel.Tests;

public sealed class ImageTests
{
    /// <summary>
    /// The left half is opaque and the right half has an opacity of 0.5.
    /// </summary>
    static readonly (string, string)[] Glass =
    [
        ("art/test/glass.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"><path d="M0 0H50V100H0Z" """
            + """fill="#2b1c12"/><path d="M50 0H100V100H50Z" fill="#2b1c12" opacity="0.5"/></svg>"""),
    ];

    [Theory]
    [InlineData(1, 150, "Image")]
    [InlineData(1, 250, "Behind")]
    [InlineData(0.4f, 250, "Image")]
    [InlineData(0, 250, "Image")]
    public void Pixels_fainter_than_asked_for_let_the_click_through(float least, float x, string expected)
    {
        using var game = TestGame.Open(files: Glass);
        var canvas = Page.Canvas();
        Page.At(canvas, "Behind", 100, 100, 200, 200).Add<Image>();
        // The box spans x 100 to 300, so 150 meets the opaque half and 250 the faint one. An alpha
        // of 0.5 is too little when 1 is asked for, but enough for 0.4 or 0.
        Page.At(canvas, "Image", 100, 100, 200, 200).Add<Image>(i => (i.Sprite, i.LeastAlpha) = (Art.Sprite("test/glass"), least));
        Assert.Equal(expected, Events.HitAll(new(x, 200))[0].Object.ObjectName);
    }

    [Theory]
    [InlineData(0.125f)]
    [InlineData(0.5f)]
    [InlineData(0.75f)]
    [InlineData(0.875f)]
    public void A_round_fill_covers_its_share_clockwise_from_the_top(float share)
    {
        var corners = new List<Corner>();
        Shapes.Sector(corners, new(0, 0, 2, 2), share, Color.White);
        float area = 0;
        for (int i = 0; i < corners.Count; i += 4)
            for (int a = 0; a < 4; a++)
            {
                Vector2 p = corners[i + a].Place, q = corners[i + (a + 1) % 4].Place;
                // Adds up the areas of the four-cornered parts, counting clockwise ones as
                // positive. A part wound the other way would be subtracted and spoil the sum.
                area += (q.X * p.Y - p.X * q.Y) / 2;
            }
        // The box has an area of 4, so a share of 0.125 must cover 0.5.
        Assert.Equal(4 * share, area, 3);
        // The fill starts from the middle of the top edge.
        Assert.Equal(new(1, 2), corners[1].Place);
    }

    [Theory]
    [InlineData(200, 100)]
    [InlineData(30, 100)]
    public void A_bordered_picture_fills_its_box_without_gaps(float width, float height)
    {
        using var game = TestGame.Open(
            files: [("art/test/panel.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 60" data-border="20 10 20 10"/>""")]);
        var corners = new List<Corner>();
        Shapes.Panel(corners, new(0, 0, width, height), Art.Sprite("test/panel")!, Color.White);
        // Corners 0 and 2 of each part are opposite ones and so give its rectangle.
        var parts = corners.Chunk(4).Select(c => Rect.Between(c[0].Place, c[2].Place)).ToArray();
        Assert.Equal(width * height, parts.Sum(p => p.Width * p.Height), 1);
        // The sum alone could hide a part that sticks out, so each one must also stay within the
        // box, give or take rounding.
        Assert.All(parts, p => Assert.True(p.X >= 0 && p.Y >= 0 && p.Right <= width + 0.01f && p.Top <= height + 0.01f));
    }
}

/*
 * Checks buttons, texts and page layout in rendered pictures of gallery scenes, with the pointer
 * moved and pressed from outside the game by xdotool. Corner turns a share of an object's box into
 * a pixel counted from the bottom; PointTo sends the pointer there, and At, Tint and Share read
 * colours there. Since input comes from another program, the tests let the game run on after each
 * action before they look or act again.
 */
using SkiaSharp;

namespace MurrelKovrel.Window.Tests;

/// <summary>The interface as the player sees it, with a real pointer over it.</summary>
public class InterfaceTests(Display display)
{
    [Fact]
    public void A_button_lights_up_under_the_pointer_and_a_click_draws_the_check_mark()
    {
        using var game = ShownGame.Gallery(display, "controls");
        var button = Find.First<Button>()!;
        var toggle = Find.All<Toggle>().First(t => !t.On && t.Interactable);
        // Shares of the box, not pixels: the plate is sampled a twentieth in from the left at half
        // height, the toggle a tenth in.
        var (plate, box) = (Corner(button.Object, 0.05f, 0.5f), Corner(toggle.Object, 0.1f, 0.5f));
        using (var before = game.Look("controls"))
        {
            // Below 60 at rest and above 80 under the pointer; the gap keeps small differences in
            // drawing from passing for a highlight.
            Assert.True(Tint(before, plate) < 60, $"The plate is {At(before, plate)}.");
            Assert.True(Share(before, "#c94f3d", toggle.Object) < 0.001f);
        }
        PointTo(plate);
        game.Settle();
        using (var pointed = game.Look("controls pointed"))
            Assert.True(Tint(pointed, plate) > 80, $"The plate is {At(pointed, plate)}.");

        PointTo(box);
        game.Settle();
        Outside.Do("mousedown", "1");
        // The press must have been seen before the button is let go, or both could fall into one
        // frame. The toggle is expected to switch only after the release.
        game.RunUntil(() => toggle.IsPressed);
        Outside.Do("mouseup", "1");
        game.RunUntil(() => toggle.On);
        game.Settle();
        using var after = game.Look("controls clicked");
        Assert.True(Share(after, "#c94f3d", toggle.Object) > 0.002f);
    }

    [Fact]
    public void Texts_have_their_colours_and_icons_and_flow_on_into_the_next_box()
    {
        using var game = ShownGame.Gallery(display, "text");
        using var picture = game.Look("text");
        var labels = Find.All<Label>();
        var coloured = labels.First(l => l.Text.StartsWith("<color=soup red>", StringComparison.Ordinal)).Object;
        foreach (string color in new[] { "#c94f3d", "#4f7f86", "#a85a32", "#ff0000", "#2b1c12" })
            Assert.True(Share(picture, color, coloured) > 0.002f, $"No letters in {color}.");
        Assert.True(Share(picture, "#4f7f86", labels.First(l => l.Text.Contains("<icon=", StringComparison.Ordinal)).Object) > 0.005f);
        // This label's text is too long for its box and goes on in Next, so letters of its colour
        // must be found in both.
        var first = labels.First(l => l.Next != null);
        Assert.True(Share(picture, "#28223c", first.Object) > 0.01f);
        Assert.True(Share(picture, "#28223c", first.Next!.Object) > 0.01f);
    }

    /// <summary>What a label shows does not depend on the size of the window, down to the line.</summary>
    [Fact]
    public void A_page_is_the_same_at_half_the_size()
    {
        // Both sizes have the same proportions, 960 / 1600 = 540 / 900 = 0.6, so the large picture
        // shrinks onto the small one without distortion.
        using var large = Look(1600, 900);
        using var small = Look(960, 540);
        using var shrunk = large.Resize(new SKImageInfo(small.Width, small.Height),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        double sum = 0;
        for (int y = 0; y < small.Height; y++)
            for (int x = 0; x < small.Width; x++) sum += Math.Abs(small.GetPixel(x, y).Red - shrunk.GetPixel(x, y).Red);
        // The mean difference in red over all 518400 pixels may be at most 4 of 255. A line broken
        // elsewhere would shift the letters after it and raise the sum.
        Assert.InRange(sum / (small.Width * small.Height), 0, 4);

        SKBitmap Look(int width, int height)
        {
            // The game closes on return, so the two windows are never open together. The picture
            // outlives it and belongs to the caller.
            using var game = ShownGame.Gallery(display, "layout", 0, width, height);
            return game.Look($"layout {width}");
        }
    }

    /// <summary>Yellow plates have more red than blue.</summary>
    static int Tint(SKBitmap picture, Vector2 at) => At(picture, at).Red - At(picture, at).Blue;

    static SKColor At(SKBitmap picture, Vector2 at) => picture.GetPixel((int)at.X, picture.Height - 1 - (int)at.Y);

    static Vector2 Corner(SceneObject o, float x, float y)
    {
        // The area need not start at the object's origin: with X = -100 and Width = 200, a share
        // of 0.05 lies at -90. The object must have a Box.
        var area = o.Get<Box>()!.Area;
        return o.ToWorld(new(area.X + area.Width * x, area.Y + area.Height * y, 0)).AsVector2();
    }

    /// <summary>
    /// xdotool counts from the top of the window: at a height of 720, a pixel at 700 is sent as 20.
    /// </summary>
    static void PointTo(Vector2 pixel) =>
        Outside.Do("mousemove", "--window", Outside.Window, $"{(int)pixel.X}", $"{(int)(Screen.Height - pixel.Y)}");

    /// <summary>How much of something's box has a colour.</summary>
    static float Share(SKBitmap picture, string color, SceneObject o)
    {
        var wanted = SKColor.Parse(color);
        // Low and high are not sorted, so the object must be neither turned nor mirrored.
        Vector2 low = Corner(o, 0, 0), high = Corner(o, 1, 1);
        int count = 0, all = 0;
        for (int y = (int)low.Y; y < (int)high.Y; y++)
            for (int x = (int)low.X; x < (int)high.X; x++, all++)
            {
                var seen = At(picture, new(x, y));
                if (Math.Abs(seen.Red - wanted.Red) + Math.Abs(seen.Green - wanted.Green) + Math.Abs(seen.Blue - wanted.Blue) < 40) count++;
            }
        return (float)count / all;
    }
}

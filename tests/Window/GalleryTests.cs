/*
 * Opens gallery scenes one at a time in a game window and checks their rendered pictures by the
 * colours at chosen places. Each test has ShownGame open a scene, takes a picture with Look and
 * samples it. Places are points in the world, which At, IsColor and Share turn into pixels through
 * ShownGame.PixelOf; the evening test alone names pixels itself. Where a test changes the scene,
 * it ticks the game before it looks again, since the picture and the FrameCounts belong to the
 * frame last drawn.
 */
using SkiaSharp;

namespace MurrelKovrel.Window.Tests;

public class GalleryTests(Display display)
{
    [Fact]
    public void Sprites_lie_in_their_layers_mirrored_tinted_and_half_transparent()
    {
        using var game = ShownGame.Gallery(display, "sprites");
        using var picture = game.Look("sprites");
        IsColor(picture, "#5c6b57", new(0, 5.6f, 0));
        // The tin in front hides the one behind, and both hide the poster.
        IsColor(picture, "#c94f3d", new(-2.9f, 2.1f, 0));
        IsColor(picture, "#f3e6c4", new(-4.4f, 2.14f, 0));
        // The loudspeaker stands on the left, and mirrored on the right.
        IsColor(picture, "#d9c08c", new(-0.53f, 2.325f, 0));
        IsColor(picture, "#bc8f57", new(3.53f, 0.015f, 0));
        // A third of the mask's glass, the rest of the wall behind it.
        IsColor(picture, "#577269", new(-0.38f, 0.57f, 0));
    }

    [Fact]
    public void An_own_color_is_no_one_elses_and_see_through_walls_mix_with_what_is_behind()
    {
        using var game = ShownGame.Gallery(display, "materials");
        using var picture = game.Look("materials");
        // Three places in one row, 1.6 apart. The outer two must still look alike although the one
        // between them has its own colour, so a colour set on one object has not leaked into what
        // the others share.
        var shared = At(picture, new(-4, 3, -0.5f));
        var own = At(picture, new(-2.4f, 3, -0.5f));
        var alike = At(picture, new(-0.8f, 3, -0.5f));
        Assert.True(ShownGame.AreAlike(shared, alike), $"{alike} beside {shared}");
        Assert.True(own.Red > shared.Red && own.Blue < shared.Blue - 80, $"{own} beside {shared}");

        // The wall is sampled beside the post, the post through the wall, and the post again at
        // 4.1, where it stands free. Seen through the wall it must gain more than 30 in red and
        // lose green.
        SKColor wall = At(picture, new(3.4f, 3, 0)), post = At(picture, new(4, 3, 0)), free = At(picture, new(4, 4.1f, 0));
        Assert.True(wall.Red > wall.Green + 40, $"The wall is {wall}.");
        Assert.True(post.Red > free.Red + 30 && post.Green < free.Green, $"The post is {free}, behind the wall {post}.");

        // The stencil grows from its middle: everything, the outer half of the radius, nothing.
        float[] covered =
            [.. new float[] { -3.6f, 0, 3.6f }.Select(x => Share(picture, "#282c26", new(x - 1.15f, -0.95f, 0), new(x + 1.15f, 1.35f, 0)))];
        Assert.Equal(1, covered[0], 0.01f);
        // A hole of half the radius in a square of side 2.3 has the radius 0.575 and so an area of
        // 1.04 out of 5.29. That is π/16, or 0.196, which leaves about 0.804 covered.
        Assert.Equal(1 - MathF.PI / 16, covered[1], 0.02f);
        Assert.Equal(0, covered[2]);
    }

    [Fact]
    public void A_room_has_light_shadow_and_ink_and_the_crate_a_highlight()
    {
        using var game = ShownGame.Gallery(display, "house");
        using var picture = game.Look("house");
        // The same table top in the light, and the tile below it in its shadow.
        var top = At(picture, new(0.2f, 0.775f, 0.25f));
        Assert.True(top.Red > 225 && top.Blue < 90, $"The table is {top}.");
        var (lit, shaded) = (At(picture, new(2.2f, 0, -0.2f)), At(picture, new(0.6f, 0.0f, 0.95f)));
        // The shadow has to be clearly darker but not black: with a red of 200 in the light, 61 to
        // 169 passes.
        Assert.True(shaded.Red < lit.Red * 0.85f && shaded.Red > 60, $"In the light {lit}, in the shadow {shaded}.");
        Assert.True(Share(picture, "#2b1c12", new(-0.2f, 0.7f, 0), new(0.9f, 0.85f, 0.4f)) > 0.003f, "The table has no outline.");
        Assert.True(Share(picture, "#e8c04a", new(1.1f, 0.3f, 1.3f), new(2.2f, 0.7f, 1.3f)) > 0.005f, "The crate has no highlight.");
    }

    [Fact]
    public void Combined_shapes_look_the_same_take_fewer_calls_and_still_come_and_go()
    {
        using var game = ShownGame.Gallery(display, "house");
        using var before = game.Look("house");
        // Read before anything else is drawn, because later frames replace these counts.
        int calls = FrameCounts.DrawCalls, triangles = FrameCounts.Triangles;
        var chair = Find.Named("Chair")!;

        chair.Parent!.Add<CombinedShapes>().Combine();
        // A tick of no time lets the change take hold without moving anything on, so the two
        // pictures can be compared byte by byte.
        game.Tick(0);
        using var combined = game.Look("house-combined");
        Assert.True(Differing(before.Bytes, combined.Bytes) < 200, $"{Differing(before.Bytes, combined.Bytes)} bytes differ.");
        Assert.True(FrameCounts.DrawCalls < calls * 0.7f, $"{FrameCounts.DrawCalls} calls after {calls}.");
        Assert.Equal(triangles, FrameCounts.Triangles);
        int built = Find.All<MeshRenderer>().Where(shape => shape.IsSeen).Sum(shape => shape.Shape!.Triangles);
        // Each shape may be drawn two to three times in a frame, with 500 triangles to spare for
        // other things: 10000 built triangles allow 20000 to 30500 drawn ones.
        Assert.InRange(triangles, built * 2, built * 3 + 500);

        int fewest = FrameCounts.DrawCalls;
        // Down by one and up again, so the chair ends where it began. Sunk, it must change the
        // number of calls; risen, it must bring back exactly the number from just after combining.
        foreach (float lift in (float[])[-1, 1])
        {
            chair.Position += Vector3.UnitY * lift;
            game.Tick(0);
            using var lifted = game.Look("house-sunk-and-risen");
            Assert.Equal(lift > 0, FrameCounts.DrawCalls == fewest);
        }

        chair.Position += new Vector3(0, 0, -1.2f);
        game.Tick(0);
        using var moved = game.Look("house-moved");
        // The seat is looked up through the chair's new place, so this fails if the combined shape
        // still shows the chair where it was.
        var seat = At(moved, chair.ToWorld(new(0, 0.48f, 0)));
        Assert.True(seat.Red > seat.Green * 2, $"Where the chair has gone there is {seat}.");
        Destroy(Find.Named("Table"));
        game.Tick(0);
        game.Tick(0);
        using var without = game.Look("house-without");
        Assert.True(Share(without, "#eebd49", new(-0.6f, 0.77f, 0.2f), new(0.3f, 0.77f, 0.7f)) < 0.2f, "The table is still there.");
    }

    [Fact]
    public void Steam_rises_and_sparks_fly_the_same_way_every_time()
    {
        byte[] first = Look(1.5f), second = Look(1.5f), later = Look(1.7f);
        Assert.True(Differing(first, second) < 100, $"{Differing(first, second)} bytes differ.");
        // Shows that the particles do move within 0.2 seconds; otherwise two still or empty
        // pictures would pass the comparison above.
        Assert.True(Differing(first, later) > 5000);

        byte[] Look(float seconds)
        {
            // Every call starts a new game, so nothing carries over from one run to the next.
            // Bytes is a copy and outlives the picture.
            using var game = ShownGame.Gallery(display, "particles", seconds);
            using var picture = game.Look("particles");
            return picture.Bytes;
        }
    }

    [Fact]
    public void An_evening_is_warmer_than_what_another_camera_sees()
    {
        using var game = ShownGame.Gallery(display, "effects");
        using var picture = game.Look("effects");
        // The small picture in the corner lies on the interface, which has no part in the effects.
        ShownGame.IsColor(picture, "#4f7f86", 1200, 660);
        var wall = picture.GetPixel(60, 120);
        // The bare colour has 0x4f - 0x86 = -55 between red and blue, so the effects must lift
        // that above -25. A wall with red 100 and blue 120 passes.
        Assert.True(wall.Red - wall.Blue > 0x4f - 0x86 + 30, $"The wall is {wall}.");
    }

    [Fact]
    public void A_television_shows_what_the_studio_camera_sees()
    {
        using var game = ShownGame.Gallery(display, "off-screen");
        using var picture = game.Look("off-screen");
        var screen = Find.Named("Television")!;
        // The points are in the television's own space and ToWorld carries them out, so they stay
        // on its screen wherever the set stands.
        IsColor(picture, "#e8c04a", screen.ToWorld(new(-0.26f, 0.58f, -0.257f)));
        IsColor(picture, "#e8c04a", screen.ToWorld(new(0.14f, 0.58f, -0.257f)));
        Assert.True(Share(picture, "#5c6b57", screen.ToWorld(new(-0.2f, 0.3f, -0.257f)), screen.ToWorld(new(0.1f, 0.6f, -0.257f))) > 0.1f);
    }

    /// <summary>
    /// Both pictures must have the same size, so that each pair is the same channel of the same
    /// pixel. A difference of 8 still counts as equal, one of 9 does not.
    /// </summary>
    static int Differing(byte[] a, byte[] b) => a.Zip(b).Count(p => Math.Abs(p.First - p.Second) > 8);

    /// <summary>
    /// PixelOf counts rows from the bottom and the bitmap from the top, hence the flip: in a
    /// picture 720 high, y = 0 is row 719.
    /// </summary>
    static SKColor At(SKBitmap picture, Vector3 point)
    {
        var pixel = ShownGame.PixelOf(point);
        return picture.GetPixel((int)pixel.X, picture.Height - 1 - (int)pixel.Y);
    }

    static void IsColor(SKBitmap picture, string color, Vector3 point)
    {
        // Not flipped here, unlike in At: ShownGame.IsColor takes y from the bottom, just as
        // PixelOf gives it.
        var pixel = ShownGame.PixelOf(point);
        ShownGame.IsColor(picture, color, pixel.X, pixel.Y);
    }

    /// <summary>How much of the rectangle between two points has a colour.</summary>
    static float Share(SKBitmap picture, string color, Vector3 from, Vector3 to)
    {
        var wanted = SKColor.Parse(color);
        // Min and Max sort the corners, so callers may name any two opposite ones.
        Vector2 a = ShownGame.PixelOf(from), b = ShownGame.PixelOf(to), low = Vector2.Min(a, b), high = Vector2.Max(a, b);
        int count = 0, all = 0;
        for (int y = (int)low.Y; y < (int)high.Y; y++)
            for (int x = (int)low.X; x < (int)high.X; x++)
            {
                var seen = picture.GetPixel(x, picture.Height - 1 - y);
                all++;
                // The three differences are added up: 13 in each channel makes 39 and counts, 14
                // in each makes 42 and does not.
                if (Math.Abs(seen.Red - wanted.Red) + Math.Abs(seen.Green - wanted.Green) + Math.Abs(seen.Blue - wanted.Blue) < 40) count++;
            }
        // A rectangle without pixels gives NaN, which fails every comparison, so a misplaced
        // rectangle cannot pass.
        return (float)count / all;
    }
}

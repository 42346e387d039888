/*
 * Looks for the dark outlines in rendered pictures of small scenes that the tests write themselves
 * as JSON. A Tour gives the pictures, OnPicture finds where a point of the scene falls in them,
 * and Light turns a pixel into one brightness to judge by. The tests ask that lines along a wall
 * have no gap, that a slanted face has none inside it, and that a line fades smoothly. The quality
 * level is set before the first picture, because the thresholds are meant for known levels.
 */
using System.Numerics;
using SkiaSharp;

namespace MurrelKovrel.Window.Tests;

/// <summary>The ink lines of a room.</summary>
public class LineTests(Display display)
{
    const int Width = 1280, Height = 720;

    /// <summary>
    /// Heights on the front of a wall at which one part meets the next, how far it stands out there, and the lightest that its line may be.
    /// </summary>
    static readonly (float Up, float Out, int Lightest)[] Edges = [(2.44f, 0.1f, 60), (2.31f, 0.09f, 130), (0.16f, 0.095f, 130)];

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void The_lines_along_a_wall_have_no_gap_while_the_camera_turns_past_it(int level)
    {
        using var tour = new Tour(display, Width, Height);
        using var game = TestGame.Open("Wall", files: [("scenes/Wall.json", """
            { "objects": [
              { "tag": "MainCamera", "position": [0.3, 4, -4.4], "rotation": [35, 0, 0],
                "components": [{ "type": "Camera", "fieldOfView": 54, "background": "worn paper" }] },
              { "name": "Sun", "rotation": [40, 10, 0], "components": [{ "type": "KeyLight", "shadows": false }] },
              { "components": [{ "type": "MeshRenderer", "shape": "house/walls/side_trim" }], "children": [
                { "components": [{ "type": "MeshRenderer", "shape": "house/walls/side", "outline": false }] }] }] }
            """)]);
        Quality.Set(level);
        var camera = Camera.Main!;
        // Gaps are gathered over all angles and not reported at the first, so the message can tell
        // how many there are and where the first five lie.
        var gaps = new List<string>();
        for (int turn = -9; turn <= 9; turn++)
        {
            camera.Object.WorldAngles = new(35, turn, 0);
            game.Tick();
            // Only the copy is released here; the picture from Look is left to the tour, as in the
            // other tests.
            using var picture = tour.Look(game, again: turn > -9).Copy();
            foreach (var (up, away, lightest) in Edges)
            {
                // The camera stands at negative z, so what stands out from the wall towards it has
                // a negative z too.
                Vector2 from = OnPicture(camera, new(-0.84f, up, -away)), to = OnPicture(camera, new(0.84f, up, -away));
                // Three pixels at either end are left out, where the line meets other edges.
                for (int x = (int)from.X + 3; x < to.X - 3; x++)
                {
                    // A turned camera makes the edge run aslant, so its row is worked out for each
                    // column: from (100, 200) to (1100, 250), column 600 gives row 225.
                    int y = (int)float.Lerp(from.Y, to.Y, (x - from.X) / (to.X - from.X));
                    // The darkest of seven rows counts, so the line may lie up to three pixels off
                    // the computed edge.
                    if (Enumerable.Range(y - 3, 7).Min(row => Light(picture.GetPixel(x, row))) > lightest) gaps.Add($"{turn}°, {up} m, {x}");
                }
            }
        }
        Assert.True(gaps.Count == 0, $"{gaps.Count} gaps: {string.Join("; ", gaps.Take(5))}");
    }

    [Fact]
    public void A_far_wall_that_is_seen_aslant_has_no_lines_but_round_it()
    {
        using var tour = new Tour(display, Width, Height);
        using var game = TestGame.Open("Far", files: [
            ("shapes/far.json", """{ "parts": [{ "box": [24, 10, 0.2], "bevel": 0, "color": "paper" }] }"""),
            ("scenes/Far.json", """
                { "objects": [
                  { "tag": "MainCamera", "components": [{ "type": "Camera", "fieldOfView": 40, "background": "worn paper" }] },
                  { "position": [0, 0, 45], "rotation": [0, 62, 0], "components": [{ "type": "MeshRenderer", "shape": "far" }] }] }
                """)]);
        Quality.Set(2);
        game.Tick();
        var picture = tour.Look(game);
        // Upper left and lower right of a rectangle that lies well inside the wall's face on the
        // picture, so the outline round the wall is not counted.
        Vector2 from = OnPicture(Camera.Main!, new(-4, 3, 47)), to = OnPicture(Camera.Main!, new(4, -3, 43));
        int dark = 0;
        for (int x = (int)from.X; x < to.X; x++)
            for (int y = (int)from.Y; y < to.Y; y++)
                if (Light(picture.GetPixel(x, y)) < 150) dark++;
        Assert.Equal(0, dark);
    }

    /// <summary>
    /// The wall's front is at z = -0.1 and the middle of the board's at -0.155, so it stands out by
    /// 0.055. Turned by one degree, it stands out by about 0.08 near one end and 0.03 near the
    /// other, and the line along its top has to fade with that.
    /// </summary>
    [Fact]
    public void The_line_of_a_board_that_stands_out_less_and_less_fades_and_never_breaks()
    {
        using var tour = new Tour(display, Width, Height);
        using var game = TestGame.Open("Board", files: [
            ("shapes/wall.json", """{ "parts": [{ "box": [8, 5, 0.2], "bevel": 0, "color": "paper" }] }"""),
            ("shapes/board.json", """{ "parts": [{ "box": [3, 1, 0.2], "bevel": 0, "color": "paper" }] }"""),
            ("scenes/Board.json", """
                { "objects": [
                  { "tag": "MainCamera", "position": [0, 0, -5],
                    "components": [{ "type": "Camera", "fieldOfView": 54, "background": "worn paper" }] },
                  { "components": [{ "type": "MeshRenderer", "shape": "wall" }] },
                  { "position": [0, 0, -0.055], "rotation": [0, 1, 0], "components": [{ "type": "MeshRenderer", "shape": "board" }] }] }
                """)]);
        Quality.Set(2);
        game.Tick();
        var picture = tour.Look(game);
        Vector2 from = OnPicture(Camera.Main!, new(-1.4f, 0.5f, -0.155f)), to = OnPicture(Camera.Main!, new(1.4f, 0.5f, -0.155f));
        // One value for each column: the darkest of the 13 rows around the board's upper edge.
        int[] darkest = [.. Enumerable.Range((int)from.X, (int)(to.X - from.X))
            .Select(x => Enumerable.Range((int)from.Y - 6, 13).Min(y => Light(picture.GetPixel(x, y))))];
        Assert.InRange(darkest.Min(), 0, 60);
        Assert.InRange(darkest.Max(), 180, 255);
        // Columns four apart may differ by 70 at most. A fade passes, but a break from 60 to 180
        // is a jump of 120 and fails.
        Assert.InRange(darkest.Zip(darkest.Skip(4), (one, next) => Math.Abs(one - next)).Max(), 0, 70);
    }

    static Vector2 OnPicture(Camera camera, Vector3 place)
    {
        // ToPicture counts from the bottom and the bitmap from the top. The flip uses Height, so
        // the tour must have been made with that height.
        var seen = camera.ToPicture(place);
        return new(seen.X, Height - seen.Y);
    }

    /// <summary>
    /// Green weighs most and the weights add up to ten, so the result stays within 0 to 255: (200,
    /// 100, 50) gives 125.
    /// </summary>
    static int Light(SKColor color) => (color.Red * 3 + color.Green * 6 + color.Blue) / 10;
}

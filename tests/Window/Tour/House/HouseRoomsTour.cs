/*
 * Photographs the house plans, their rooms and the things in them, and checks that what belongs in
 * a picture was really drawn. Plans and rooms of the playable houses come from a HouseRun that is
 * launched once for each house, while the other tests open small scenes written as JSON in place.
 * The checks read IsSeen or the triangle count after a picture was taken, so the camera or the
 * runner has to be placed before it and the checks have to stay behind it.
 */
using System.Numerics;
using MurrelKovrel.Tests;
using MurrelKovrel.Tests.Scavenge;
using Ostrel.MurrelKovrel.Scavenge;
using SkiaSharp;
using static System.FormattableString;

namespace MurrelKovrel.Window.Tests;

/// <summary>The houses themselves: each plan from above, each room as the player sees it, and the things.</summary>
public class HouseRoomsTour(Display display)
{
    [Fact]
    public void The_plans_from_above()
    {
        using var tour = new Tour(display);
        using var run = new HouseRun();
        foreach (int plan in Authored.Houses)
        {
            run.Launch(Invariant($"scavenge_house_{plan}"), difficulty: "easy");
            var rooms = Find.All<LayoutTile>().ConvertAll(room => room.Object);
            // Grows an empty box by each floor in turn, so that the camera can be fitted to plots
            // of different size.
            var plot = rooms.Aggregate(Bounds.None, (all, room) => all.With(room.Child("Floor")!.Get<MeshRenderer>()!.Bounds));
            // The camera is placed by hand below, so its steering is switched off first; otherwise
            // it could move the eye again during the wait. The canvases go because they would lie
            // over the plan.
            Find.First<CameraBrain>()!.SwitchedOn = false;
            Find.All<Canvas>().ForEach(canvas => canvas.SwitchedOn = false);
            var eye = Camera.Main!.Object;
            eye.WorldAngles = new(72, 0, 0);
            // Backs away from the centre along the line of sight, as far as the wider need
            // demands: a plot of 20 by 12 gives 14 for its width and 15.6 for its depth, so 15.6
            // is used.
            eye.Position = plot.Center - eye.Forward * Math.Max(plot.Size.X * 0.7f, plot.Size.Z * 1.3f);
            run.Wait(0.5);

            tour.Keep(run.Game, Invariant($"house-plan-{plan}"));
            Assert.All(rooms, room => Assert.True(room.Child("Floor")!.Get<MeshRenderer>()!.IsSeen, room.ObjectName));
        }
    }

    /// <summary>A copy of its sheet is <c>docs/pictures/plans.jpg</c>.</summary>
    [Fact]
    public void All_plans_with_a_grid_in_metres()
    {
        const int Width = 640, Height = 560, Columns = 4;
        using var tour = new Tour(display, Width, Height);
        // The plans are read from the folder, so a new template joins the sheet by itself. Sorting
        // keeps the cells in the same order on each machine.
        string[] plans = [.. Directory.GetFiles("content/templates/house/plans").Select(file => Path.GetFileNameWithoutExtension(file)!).Order()];
        // Rounds the number of rows up: nine plans in four columns give (9 + 3) / 4 = 3 rows.
        using var sheet = new SKBitmap(Width * Columns, Height * ((plans.Length + Columns - 1) / Columns));
        using var canvas = new SKCanvas(sheet);
        for (int i = 0; i < plans.Length; i++)
        {
            using var game = TestGame.Open("Plan", files: [("scenes/Plan.json", $$"""
                { "objects": [
                  { "tag": "MainCamera", "rotation": [90, 0, 0],
                    "components": [{ "type": "Camera", "orthographic": true, "background": "worn paper" }] },
                  { "rotation": [56, 32, 0], "components": [{ "type": "KeyLight" }] },
                  { "template": "house/plans/{{plans[i]}}" }] }
                """)]);
            var plot = Find.All<LayoutTile>().Select(room => room.Object)
                .Aggregate(Bounds.None, (all, room) => all.With(room.Child("Floor")!.Get<MeshRenderer>()!.Bounds));
            var camera = Camera.Main!;
            camera.Object.Position = plot.Center with { Y = 30 };
            // Takes the larger of the depth and the width scaled to the shape of the cell, then
            // adds a margin of 1.5 m. A plot 16 m wide and 10 m deep needs max(10, 14) / 2 + 1.5 =
            // 8.5.
            camera.HalfHeight = Math.Max(plot.Size.Z, plot.Size.X * Height / Width) / 2 + 1.5f;
            game.Run(0.5f);

            // Moves the origin to the cell, so that everything up to Restore can draw from 0, 0.
            // The fifth plan, i = 4, lands in column 0 of the second row.
            canvas.Save();
            canvas.Translate(i % Columns * Width, i / Columns * Height);
            canvas.DrawBitmap(tour.Look(game), 0, 0, SKSamplingOptions.Default);
            // Half the height of the cell over half the height seen is the number of pixels to a
            // metre: 280 / 8.5 is about 33.
            DrawGrid(canvas, plot.Center, Height / 2 / camera.HalfHeight, Width, Height);
            using var words = new SKPaint { Color = SKColors.Black, IsAntialias = true };
            using var large = new SKFont(SKTypeface.Default, 26);
            canvas.DrawText(plans[i], 12, 30, SKTextAlign.Left, large, words);
            canvas.Restore();
        }
        Tour.Keep(sheet, "house-plans");
    }

    /// <summary>
    /// Here metre is a number of pixels, and middle is the point of the house in the centre of the
    /// cell. The scale has to be that of the picture underneath, or the lines would not fit the
    /// rooms.
    /// </summary>
    static void DrawGrid(SKCanvas canvas, Vector3 middle, float metre, int width, int height)
    {
        using var line = new SKPaint { Color = SKColors.Black.WithAlpha(40) };
        using var fifth = new SKPaint { Color = SKColors.Black.WithAlpha(130) };
        using var words = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        using var small = new SKFont(SKTypeface.Default, 17);
        // Walks over whole metres of the house and not over pixels, so the lines stay on round
        // coordinates wherever the plot lies. With the middle at 2 and 33 pixels to a metre, x = 5
        // is drawn at 320 + 99 = 419. Multiples of five are darker and labelled, negative ones
        // too, as -5 % 5 is 0.
        for (int x = (int)(middle.X - width / 2 / metre); x <= middle.X + width / 2 / metre; x++)
        {
            float at = width / 2f + (x - middle.X) * metre;
            canvas.DrawLine(at, 0, at, height, x % 5 == 0 ? fifth : line);
            if (x % 5 == 0) canvas.DrawText(Invariant($"{x}"), at + 3, height - 6, SKTextAlign.Left, small, words);
        }
        for (int z = (int)(middle.Z - height / 2 / metre); z <= middle.Z + height / 2 / metre; z++)
        {
            // Subtracted, because z grows upwards in the picture and rows of pixels count
            // downwards.
            float at = height / 2f - (z - middle.Z) * metre;
            canvas.DrawLine(0, at, width, at, z % 5 == 0 ? fifth : line);
            if (z % 5 == 0) canvas.DrawText(Invariant($"{z}"), 4, at - 4, SKTextAlign.Left, small, words);
        }
    }

    [Fact]
    public void Each_kind_of_room_as_the_player_sees_it()
    {
        using var tour = new Tour(display);
        using var run = new HouseRun();
        HashSet<string> kept = [];
        // False sorts before true, so plan 2 comes first and the others keep their order. As the
        // first room of a name is the one that is kept, plan 2 supplies all the kinds it has.
        foreach (int plan in Authored.Houses.OrderBy(plan => plan != 2))
        {
            run.Launch(Invariant($"scavenge_house_{plan}"), difficulty: "easy");
            // The yard comes last among the rooms of a plan, by the same sorting of false before
            // true.
            foreach (var room in Find.All<LayoutTile>().ConvertAll(room => room.Object).OrderBy(room => room.ObjectName == "Yard"))
            {
                if (!kept.Add(room.ObjectName)) continue;
                // The runner stands three tenths of the depth from the middle towards the room's
                // negative z and looks across it. In a room 5 m deep that is from z = -1.5 towards
                // z = 5.
                float depth = room.Child("Floor")!.Get<BoxCollider>()!.Size.Z;
                run.Put(room.ToWorld(new(0.1f, 0, depth * -0.3f)), room.ToWorld(new(-0.6f, 0, depth)));
                run.Wait(0.5);

                tour.Keep(run.Game, "house-room-" + room.ObjectName.ToLowerInvariant());
                int seen = room.GetAllBelow<MeshRenderer>().Count(shape => shape.IsSeen);
                Assert.True(seen >= 6, $"Only {seen} shapes of the room \"{room.ObjectName}\" are in view.");
                if (room.ObjectName == "Yard") tour.Shows(run.Game, run.Hatch);
            }
        }
        // Counts the different names over all plans, so it fails if launching stops yielding
        // rooms, when the checks inside the loop would have nothing to look at.
        Assert.True(kept.Count >= 10);
    }

    /// <summary>
    /// The number of passes is how often the kettle's triangles were drawn: twice with its outline,
    /// once without it, and not at all when it is left out.
    /// </summary>
    [Theory]
    [InlineData(6, 2)]
    [InlineData(15, 1)]
    [InlineData(25, 0)]
    public void At_the_lowest_quality_a_far_thing_loses_its_outline_and_then_is_left_out(int metres, int passes)
    {
        using var tour = new Tour(display, 320, 180);
        using var game = TestGame.Open("Far", files: [("scenes/Far.json", Invariant($$"""
            { "objects": [{ "tag": "MainCamera", "components": [{ "type": "Camera" }] },
              { "position": [0, 0, {{metres}}], "components": [{ "type": "MeshRenderer", "shape": "house/things/kettle" }] }] }
            """))]);
        // The quality is set before the tick and the picture, since the triangles are counted from
        // the frame drawn last.
        Quality.Set(0);
        game.Tick();
        tour.Look(game);
        Assert.Equal(passes, FrameCounts.Triangles / Find.First<MeshRenderer>()!.Shape!.Triangles);
    }

    [Fact]
    public void The_things_from_six_metres()
    {
        const int Columns = 7;
        using var tour = new Tour(display);
        string[] things =
            [.. Directory.GetFiles("content/shapes/house/things").Select(file => Path.GetFileNameWithoutExtension(file)!).Order()];
        // Seven to a row, from x = -3 to 3, with 1.7 between the rows: the ninth thing, i = 8,
        // stands at x = -2, z = 0.2. The name of the file serves as the object's name, its shape
        // and its material, so the three have to agree.
        var shown = things.Select((thing, i) => Invariant($$"""
            { "name": "{{thing}}", "position": [{{i % Columns - 3}}, 0, {{i / Columns * 1.7f - 1.5f}}], "rotation": [0, 170, 0],
              "components": [
                { "type": "MeshRenderer", "shape": "house/things/{{thing}}", "materials": ["house/marks/{{thing}}"] }] }
            """));
        // The camera is about 6.2 m from the origin, the root of 3.5² + 5.1².
        using var game = TestGame.Open("Things", files: [("scenes/Things.json", $$"""
            { "objects": [
              { "name": "Camera", "tag": "MainCamera", "position": [0, 3.5, -5.1], "rotation": [35, 0, 0],
                "components": [{ "type": "Camera", "fieldOfView": 48, "background": "worn paper" }] },
              { "name": "Sun", "rotation": [56, 32, 0], "components": [{ "type": "KeyLight", "shadows": false }] },
              {{string.Join(",\n", shown)}}] }
            """)]);

        tour.Keep(game, "house-things");
        Assert.All(Find.All<MeshRenderer>(), shape => Assert.True(shape.IsSeen, shape.ObjectName));
        tour.Shows(game, Find.Named("gong")!);
    }
}

/*
 * Photographs the ship's rooms and checks by measurement that walls and furniture do not hide the
 * captain. Stand places her and lets the game settle, ShipPictures.Keep takes the picture, and
 * Covered counts the pixels she takes up. A second test works on a tiny scene of two walls and
 * compares counts of triangles and draw calls, and a third keeps the page on which the camera is
 * tuned.
 */
using System.Numerics;
using MurrelKovrel.Tests.Ship;
using Ostrel.Tolvane.Scavenge;
using SkiaSharp;

namespace MurrelKovrel.Window.Tests;

/// <summary>The ship itself: each room, and the captain before and behind a wall.</summary>
public class ShipRoomsTour(Display display)
{
    [Fact]
    public void The_six_rooms_and_their_walls()
    {
        using var tour = new Tour(display);
        // The exploration is stretched from 8 to 30 so that it does not end while the rooms are
        // visited.
        using var run = ShipPictures.Launch("StartRun", "mom", ShipRun.Changed("scenes/ship/ShipRun.json", ("Time\": 8", "Time\": 30")));
        run.WaitFor(ScavengeState.Exploration);
        var rooms = ShipGenerator.I!.Rooms.Where(room => room.Type != RoomType.Corridor).Select(room => room.Room).ToList();
        foreach (var room in rooms)
        {
            Stand(run, room.Position + new Vector3(0.1f, 0, 1.1f));
            ShipPictures.Keep(tour, run.Game, "ship-room-" + room.Object.ObjectName.ToLowerInvariant());
            // From this one place the camera has to see every piece of furniture in the room, and
            // the message names the piece that fails.
            Assert.All(room.Object.GetAllBelow<Furniture>(), piece =>
                Assert.True(piece.Object.Get<MeshRenderer>()!.IsSeen, piece.ToString()));
        }

        var machine = Find.First<DropSoup>()!;
        Stand(run, machine.Position - Vector3.UnitZ * 1.1f);
        run.Interact();
        for (int count = 1; count <= 2; count++)
        {
            // Back to the same start before each push, so that the second tin takes a fresh
            // approach. Holding W walks her into the machine until its count has risen by one;
            // after 5 the wait gives up.
            Stand(run, machine.Position - Vector3.UnitZ * 1.1f);
            run.Game.Hands.Hold(Key.W);
            run.Until(() => machine.DropCount == count, atMost: 5);
            run.Game.Hands.Release(Key.W);
        }
        var tins = Find.All<RuntimeItemSpawnPoint>();
        Assert.True(Vector3.Distance(tins[0].Position, tins[1].Position) > 0.6f, "One tin lies on the other.");
        Stand(run, machine.Position + new Vector3(2, 0, -0.8f));
        ShipPictures.Keep(tour, run.Game, "ship-dropped-soup", [.. tins.Select(tin => tin.Item!.Object)]);

        // No wall, door or piece of furniture takes anything from her picture.
        var picture = ShipRun.Captain.Object.GetBelow<CharacterAnimationController>()!.Object.Get<SpriteRenderer>()!;
        // The picture taken here is the measure for the one behind a wall further down.
        Stand(run, rooms[0].Position + new Vector3(1.2f, 0, 1.95f));
        ShipPictures.Keep(tour, run.Game, "ship-captain-at-far-wall");
        int beforeWall = Covered(tour, run, picture);
        var shapes = Find.All<MeshRenderer>();
        // With all mesh shapes off nothing can cover her, which gives the full count. If that is
        // 1000 pixels, between about 970 and 1030 must have been seen before the wall.
        shapes.ForEach(shape => shape.SwitchedOn = false);
        Assert.InRange(beforeWall / (double)Covered(tour, run, picture), 0.97, 1.03);
        // The walls have to be back before the next part, which is about looking through them.
        shapes.ForEach(shape => shape.SwitchedOn = true);

        Stand(run, rooms[0].Position + new Vector3(-1.8f, 0, -1.7f));
        ShipPictures.Keep(tour, run.Game, "ship-wall-see-through");
        Assert.Equal(4, Find.All<CameraTransparencyWall>().Count(wall => wall.IsTransparent));
        // Wider bounds than above, because she now stands elsewhere and is seen through
        // transparent walls.
        Assert.InRange(Covered(tour, run, picture) / (double)beforeWall, 0.9, 1.1);
    }

    [Fact]
    public void A_trimmed_wall_has_no_ends_and_is_combined_again_with_its_old_materials()
    {
        // A small window will do, since only counts are read and no picture is kept.
        using var tour = new Tour(display, 320, 180);
        using var game = TestGame.Open("Walls", files: [("scenes/Walls.json", """
            { "objects": [{ "tag": "MainCamera", "position": [0, 1, -6], "components": [{ "type": "Camera" }] },
              { "components": [{ "type": "CombinedShapes" }],
                "children": [{ "template": "ship/walls/plain" }, { "template": "ship/walls/plain", "position": [1.6, 0, 0] }] }] }
            """)]);
        var wall = Find.First<Wall>()!;
        int whole = Drawn().Triangles;
        // Only the first of the two walls is trimmed; the other keeps its ends and adds nothing to
        // the difference.
        wall.RemoveSides();
        // Two ends of two triangles, each drawn once more for the outline.
        Assert.Equal(whole - 8, Drawn().Triangles);

        Find.First<CombinedShapes>()!.Combine();
        var combined = Drawn();
        Assert.Equal(whole - 8, combined.Triangles);
        // A material of its own takes the wall out of the combined drawing, which shows as more
        // draw calls.
        wall.MeshRenderer.SharedMaterial = Assets.Get<Material>("ship/materials/wall_bunks");
        Assert.True(Drawn().Calls > combined.Calls);
        wall.MeshRenderer.SharedMaterials = wall.OpaqueMaterials;
        // Compares both numbers of the pair: with its opaque materials back, the wall has to join
        // the combined shapes again.
        Assert.Equal(combined, Drawn());

        (int Triangles, int Calls) Drawn()
        {
            // The counters tell about what was drawn last, so a look has to come before they are
            // read.
            tour.Look(game);
            return (FrameCounts.Triangles, FrameCounts.DrawCalls);
        }
    }

    [Fact]
    public void The_page_on_which_the_camera_is_tuned()
    {
        using var tour = new Tour(display);
        using var game = TestGame.Open("Gallery");
        Find.First<Gallery>()!.Show("ship-camera");
        game.Run(0.1f);
        Quality.Set(0);
        tour.Look(game);
        // The look above draws the page once before the wait; the picture is kept only when the
        // atlas is loaded, or it would lack its images.
        game.WaitUntil(() => Art.Atlas("ship")!.Loaded);
        ShipPictures.Keep(tour, game, "ship-camera-tuning", Find.Named("Soup machine")!);
    }

    /// <summary>
    /// Puts the captain down without walking and waits 0.75, in which the camera and the
    /// see-through walls can follow.
    /// </summary>
    static void Stand(ShipRun run, Vector3 place)
    {
        run.Put(place);
        run.Wait(0.75);
    }

    /// <summary>The number of pixels that a renderer changes.</summary>
    static int Covered(Tour tour, ShipRun run, Renderer renderer)
    {
        // Draws the same moment with and without the renderer and counts the pixels that differ.
        // No game time passes in between, so nothing else moves. A pixel that happens to match its
        // background is not counted. The renderer is left switched on.
        SKColor[] with = tour.Look(run.Game, again: true).Pixels;
        renderer.SwitchedOn = false;
        SKColor[] without = tour.Look(run.Game, again: true).Pixels;
        renderer.SwitchedOn = true;
        return with.Zip(without).Count(pair => pair.First != pair.Second);
    }
}

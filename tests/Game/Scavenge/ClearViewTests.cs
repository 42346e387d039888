/*
 * Checks which Cutaway pieces are down, where Sunk is 0 for a standing piece and 1 for one that is
 * fully out of the way. The tests let a runner play through houses or put the player at chosen
 * places, wait, and compare Sunk with their own reckoning of what is hidden. For that, Points
 * lists the spots that should be visible and Crosses follows the line from the camera to each
 * through the piece at full height. The helpers read the main camera as it stands, so they have to
 * be called after the frame has been played.
 */
using MurrelKovrel.Tests.Runners;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Scavenge;

/// <summary>What sinks while somebody runs through a house, and what stands.</summary>
public class ClearViewTests
{
    public static TheoryData<int> Houses => [.. Authored.Houses];

    /// <summary>
    /// A piece may be down only if it was needed within the last 1.2 s. It counts as needed while
    /// it stands, while it covers one of the points, or, if it is of the kind that does not sink,
    /// while it covers a sixth of the picture.
    /// </summary>
    [Theory, MemberData(nameof(Houses))]
    public void Only_what_covers_the_runner_or_the_floor_round_him_is_down(int house)
    {
        // He may have turned to and fro, and a wall waits before it rises.
        const float Frame = 1 / 30f, Lag = 1.2f;
        using var run = new HouseRun { Frame = Frame };
        run.Launch($"scavenge_house_{house}", difficulty: "hard", seed: house);
        run.WaitForSiren();
        var runner = new GoodRunner(new(run.Game.Hands, EPlayerInput.KEYBOARD_MOUSE), seed: house)
        {
            List = [.. ((string[])["water", "food", "gong", "radio", "son", "rope", "kettle", "globe", "daughter"]).Select(HouseRun.Item)],
        };
        var pieces = Find.All<Cutaway>();
        // Taken before the run, so that the sight lines are tested against the whole piece even
        // while it is down.
        var standing = pieces.ToDictionary(piece => piece, piece => piece.Object.GetAllBelow<MeshRenderer>()
            .Aggregate(Bounds.None, (all, shape) => all.With(shape.Bounds)));
        // Starting from now, not from zero, gives each piece the full lag before it can be called
        // idle.
        var neededAt = pieces.ToDictionary(piece => piece, _ => Clock.Time);
        var was = pieces.ToDictionary(piece => piece, _ => 0f);
        List<string> idle = [];
        int sinks = 0;
        while (!runner.IsDone && run.Flow.GameRunning)
        {
            // The runner's input has to come before the frame that uses it, and he takes note of
            // his hands after it.
            runner.Play(Frame);
            run.Game.Tick(Frame);
            runner.NoteHands();
            var seen = Points(run.Player.Position);
            // The hatch must be kept in view as well as the runner, so a piece that hides only the
            // hatch is not idle.
            seen.AddRange(Points(run.Hatch.Position));
            foreach (var piece in pieces)
            {
                // Counts only the step from fully up to partly down, so a piece that sinks over
                // several frames counts once.
                if (was[piece] == 0 && piece.Sunk > 0) sinks++;
                was[piece] = piece.Sunk;
                if (piece.Sunk == 0 || seen.Any(point => Crosses(Camera.Main!.Position, point, standing[piece]))
                    || !piece.Sinks && CoversSixth(standing[piece])) neededAt[piece] = Clock.Time;
                if (Clock.Time - neededAt[piece] > Lag)
                    idle.Add($"{piece.Object.Parent!.ObjectName} at {piece.Position} when he is at {run.Player.Position}");
            }
        }
        // Without this, a house in which nothing ever sinks would pass.
        Assert.True(sinks > 20, $"Only {sinks} pieces have sunk.");
        Assert.True(idle.Count == 0, string.Join("\n", idle.Distinct().Prepend("Down, though they hide nothing:")));
    }

    /// <summary>0 is the house of the drill.</summary>
    [Theory, InlineData(0), MemberData(nameof(Houses))]
    public void Nothing_goes_up_and_down_while_he_looks_about_in_a_door_or_just_outside(int house)
    {
        // House 0 has no scene of its own here: the drill's plan is set into the yard at (50, 0,
        // 50), and the yard is launched instead.
        using var run = new HouseRun(house > 0 ? null : [Yard.With(more: """{ "template": "house/plans/drill", "position": [50, 0, 50] },""")])
        {
            Frame = 1 / 30.0,
        };
        run.Launch(house > 0 ? $"scavenge_house_{house}" : Yard.Scene, prepare: session => session.SetScavengeData(0, 100_000));
        run.WaitForSiren();
        var pieces = Find.All<Cutaway>();
        var unsteady = new HashSet<string>();
        int places = 0;
        foreach (var (door, way) in Find.All<LayoutTile>().SelectMany(tile => HousePlanTests.DoorsOf(tile.Object)))
            foreach (float beyond in (float[])[0, 0.4f, 0.8f])
            {
                places++;
                // On the threshold, 0.4 m and 0.8 m beyond it, with the height of the door's own
                // position dropped.
                var place = (door + way * beyond) with { Y = 0 };
                // Starts at 0 for each place, so a piece that is down after the first look has
                // already moved once.
                var was = new float[pieces.Count];
                var moves = new int[pieces.Count];
                // Eight looks of 0.7 s, none more than 20 degrees from straight through the door.
                // Such small turns should not change what is hidden again and again.
                foreach (float aside in (float[])[0, 20, 0, -20, 0, 15, -15, 0])
                {
                    run.Put(place, place + Vector3.Transform(way, Angles.ToRotation(new(0, aside, 0))));
                    run.Wait(0.7);
                    for (int i = 0; i < pieces.Count; i++)
                    {
                        // Compared once after each look. A piece that reads 0, 1, 1, 0, 1 has
                        // moved three times and is unsteady; one that reads 1, 1, 0, 0 has moved
                        // twice and passes.
                        if (was[i] != pieces[i].Sunk) moves[i]++;
                        was[i] = pieces[i].Sunk;
                        // Once it may sink, and once rise before him.
                        if (moves[i] > 2) unsteady.Add($"{pieces[i].Object.Parent!.ObjectName} at {pieces[i].Standing.Center} when he is at {place}");
                    }
                }
            }
        Assert.True(places > 40, $"Only {places} places have been tried.");
        Assert.True(unsteady.Count == 0, string.Join("\n", unsteady.Prepend("Up and down:")));
    }

    /// <summary>He stands close to a wall, looks along it so that pieces of it sink, and turns to it, from either side.</summary>
    [Theory, MemberData(nameof(Houses))]
    public void No_hole_stays_in_a_wall_that_he_has_turned_to(int house)
    {
        using var run = new HouseRun { Frame = 1 / 30.0 };
        run.Launch($"scavenge_house_{house}", prepare: session => session.SetScavengeData(0, 100_000));
        run.WaitForSiren();
        var walls = Find.All<Cutaway>().FindAll(piece => piece.IsWall);
        // All layers but the player's, or his own body could make a place seem taken.
        var solid = new Layers(~FloorGrid.Layer(HouseTags.Player).Bits);
        var holes = new List<string>();
        int places = 0;
        foreach (var wall in walls.ConvertAll(wall => wall.Object.Parent!))
            foreach (int side in (int[])[-1, 1])
            {
                // Reckoned in the wall's own space, so it is 0.55 m from the wall's middle on
                // either side, however the wall is turned.
                var place = wall.ToWorld(new(0, 0, side * 0.55f)) with { Y = 0 };
                // The sphere reaches from 0.2 to 0.8 m above the ground, clear of the floor. One
                // hit is enough to skip the place, so the buffer holds one.
                if (Physics.InSphere(place with { Y = 0.5f }, 0.3f, solid, new Collider?[1]) > 0) continue;
                places++;
                foreach (int along in (int[])[-1, 1])
                {
                    // The point looked at has the same distance from the wall as he has, so he
                    // looks exactly along it, first one way and then the other.
                    run.Put(place, wall.ToWorld(new(along, 0, side * 0.55f)));
                    run.Wait(0.8);
                    run.Put(place, wall.Position);
                    // Long enough for a piece to wait and rise, as it is more than the 1.2 s of
                    // lag granted to the runner above.
                    run.Wait(1.9);
                    var seen = Points(run.Player.Position);
                    // A piece that still covers him or the floor near him may stay down. Standing
                    // is used because the test is about what it would hide if it were up.
                    holes.AddRange(walls.Where(piece => piece.Sunk > 0 && !seen.Exists(point => Crosses(Camera.Main!.Position, point, piece.Standing)))
                        .Select(piece => $"{piece.Standing.Center} when he is at {place}"));
                }
            }
        Assert.True(places > 10, $"Only {places} places have been tried.");
        Assert.True(holes.Count == 0, string.Join("\n", holes.Prepend("Down, though they hide nothing:")));
    }

    /// <summary>Nor does any other loose piece, wherever it has been pushed.</summary>
    [Fact]
    public void A_standard_lamp_never_hides_him()
    {
        using var run = new HouseRun([Yard.With(more: """{ "template": "house/pieces/standard_lamp", "position": [30, 0, -31] },""")]);
        run.Launch(Yard.Scene);
        run.WaitForSiren();
        var lamp = Find.Named("Standard lamp")!;
        var looks = lamp.GetBelow<Cutaway>()!;
        var place = new Vector3(30, 0, -30);
        run.Put(place, place + Vector3.UnitZ);
        run.Wait(0.5);
        Assert.Equal(1, looks.Sunk);

        // The lamp is moved without him. If its first place still counted, it would stay down
        // here, and stand when he follows it below.
        lamp.Position += new Vector3(4, 0, 0);
        run.Wait(1);
        Assert.Equal(0, looks.Sunk);
        run.Put(place + new Vector3(4, 0, 0), place + new Vector3(4, 0, 1));
        run.Wait(0.5);
        Assert.Equal(1, looks.Sunk);
    }

    /// <summary>He faces north, so the camera stands 5 m south of him.</summary>
    [Theory]
    [InlineData("wardrobe", "behind him", 0, 1.2f, true)]
    [InlineData("wardrobe", "right behind him", 0, 0.7f, true)]
    [InlineData("wardrobe", "beside him", 1.6f, 0, false)]
    [InlineData("wardrobe", "ahead of him", 0, -1.5f, false)]
    [InlineData("van", "close to the camera", 2.9f, 1.5f, true)]
    public void A_tall_piece_is_seen_through_only_where_it_covers_something(string piece, string place, float east, float north, bool covers)
    {
        using var run = new HouseRun([Yard.With(more: $$"""{ "name": "Piece", "template": "house/pieces/{{piece}}", "position": [30, 0, -30] },""")]);
        run.Launch(Yard.Scene);
        run.WaitForSiren();
        // The offset is his, not the piece's: with north at 1.2 he stands at z = -28.8 and the
        // piece at -30 is between him and the camera. With -1.5 it is ahead of him and hides
        // nothing.
        var feet = new Vector3(30 + east, 0, -30 + north);
        run.Put(feet, feet + Vector3.UnitZ);
        run.Wait(1.2);
        var looks = Find.Named("Piece")!.GetBelow<Cutaway>()!;
        Assert.True(looks.Sunk == (covers ? 1 : 0), $"The {piece} is {place}.");

        // From 30 m away the piece covers nothing any more. It must still be down after 0.4 s and
        // up after 0.9 s, which pins the wait before it rises from both sides.
        run.Put(feet with { X = 60 }, new(60, 0, 0));
        run.Wait(0.4);
        Assert.Equal(covers ? 1 : 0, looks.Sunk);
        run.Wait(0.5);
        Assert.Equal(0, looks.Sunk);
    }

    [Fact]
    public void A_wardrobe_never_covers_the_hatch()
    {
        using var run = new HouseRun([Yard.With(more: """{ "template": "house/pieces/wardrobe", "position": [0, 0, -3] },""")]);
        run.Launch(Yard.Scene);
        run.WaitForSiren();
        // The wardrobe is 1 m ahead of him and 1.2 m to the west, so it does not stand between him
        // and the camera. If it goes down, it does so for the hatch.
        run.Put(new(1.2f, 0, -4), new(1.2f, 0, 0));
        run.Wait(0.5);
        Assert.Equal(1, Find.Named("Wardrobe")!.GetBelow<Cutaway>()!.Sunk);
    }

    /// <summary>So his head and shoulders are seen beyond it without its getting out of the way.</summary>
    [Theory, InlineData("tree"), InlineData("washing_line")]
    public void What_stands_on_the_lawn_reaches_to_his_shoulders_and_stays_as_large_as_it_is(string piece)
    {
        using var run = new HouseRun([Yard.With(more: $$"""{ "name": "Piece", "template": "house/pieces/{{piece}}", "position": [30, 0, -30] },""")]);
        run.Launch(Yard.Scene);
        run.WaitForSiren();
        run.Put(new(30, 0, -29.4f), new(30, 0, 0));
        run.Wait(0.5);
        foreach (float storm in (float[])[0, 0.5f, 1])
        {
            Find.First<Wind>()!.Strength = storm;
            var corners = new List<Vector3>();
            foreach (var shape in Find.Named("Piece")!.GetAllBelow<MeshRenderer>()) shape.AddTriangles(corners);
            // The highest corner of the real triangles is measured, in still air, in half and in
            // full wind, so bending must not lift it past his shoulders either.
            Assert.InRange(corners.Max(corner => corner.Y), 1.2f, 1.45f);
        }
    }

    /// <summary>A sixth of the picture, which is what keeps a piece out of the way.</summary>
    static bool CoversSixth(Bounds box)
    {
        // Tries the middles of 12 * 8 = 96 fields of the picture, each by a line to a point at
        // depth 30. A sixth of 96 is 16.
        int covered = 0;
        for (int x = 0; x < 12; x++)
            for (int y = 0; y < 8; y++)
                if (ClearView.Crosses(Camera.Main!.Position, Camera.Main.ToWorld(Screen.Size * new Vector2((x + 0.5f) / 12, (y + 0.5f) / 8), 30), box)) covered++;
        return covered >= 16;
    }

    /// <summary>Of the figure, and of the floor within his reach that no wall keeps him from.</summary>
    static List<Vector3> Points(Vector3 feet)
    {
        var points = new List<Vector3>();
        // Three columns across the figure, 0.3 m to either side along the camera's right, so that
        // his width is measured as it is seen.
        for (float height = 0.2f; height < 1.8f; height += 0.4f)
            foreach (float aside in (float[])[-0.3f, 0, 0.3f]) points.Add((feet + Camera.Main!.Object.Right * aside) with { Y = height });
        for (int i = 0; i < 24; i++)
            foreach (float far in (float[])[0.3f, 0.8f, 1.2f, 1.6f])
            {
                // One direction each 15 degrees, with four distances up to 1.6 m.
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / 24);
                var place = feet + new Vector3(sin, 0, cos) * far;
                // The line runs 1 m above the ground and meets walls only. Floor behind a wall is
                // left out, so a wall that hides just that floor has no reason to be down.
                if (!Physics.Line(feet with { Y = 1 }, place with { Y = 1 }, FloorGrid.Layer(HouseTags.WallLayer))) points.Add(place);
            }
        return points;
    }

    static bool Crosses(Vector3 from, Vector3 to, Bounds box)
    {
        // Samples the line in steps of 0.3 percent, about 2 cm on a line of 6 m, which is fine
        // enough for walls.
        for (float share = 0; share <= 1; share += 0.003f)
        {
            var at = Vector3.Lerp(from, to, share);
            // Clamping leaves a point unchanged only if it is inside the box or on its surface.
            if (at == Vector3.Clamp(at, box.Min, box.Max)) return true;
        }
        return false;
    }
}

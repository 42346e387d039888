/*
 * Drives the player's figure with held keys and mouse moves in a small yard and checks speed,
 * turning, pausing, collisions and what the camera sees through. Most tests call Launch with extra
 * objects written as JSON, place the figure with Put, hold a key and let frames pass. Before the
 * siren the figure only walks, so tests that need running speed call WaitForSiren first. Keys stay
 * down across Put until they are released, and several tests rely on that.
 */
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Scavenge;

public class RunningTests
{
    /// <summary>
    /// North is one metre ahead of Lawn along +Z. Put takes a place and a point to look at, so
    /// Put(Lawn, North) gives heading 0.
    /// </summary>
    static readonly Vector3 Lawn = new(30, 0, -30), North = Lawn + Vector3.UnitZ;

    [Fact]
    public void The_figure_answers_at_once_and_keeps_to_its_speeds()
    {
        using var run = Launch();
        var hands = run.Game.Hands;
        // Forward is 2 before the siren and 4.5 after it.
        Assert.Equal(2, SpeedOn(run, Key.W), 0.05);
        run.WaitForSiren();
        Assert.Equal(4.5, SpeedOn(run, Key.W), 0.05);
        Assert.Equal(3, SpeedOn(run, Key.S), 0.05);
        Assert.Equal(3.5, SpeedOn(run, Key.A), 0.05);

        hands.Hold(Key.W);
        hands.Hold(Key.D);
        run.Wait(0.3);
        // Forward and sideways together still give 4.5, not the sum of both, which would be about
        // 5.7. The speed is checked in each of the 60 frames, so a short dip or jump fails as
        // well.
        for (int frame = 0; frame < 60; frame++, run.Game.Tick()) Assert.Equal(4.5, Speed(run), 0.05);
        RawInput.ReleaseAll();
        run.Wait(0.05);
        Assert.Equal(0, Speed(run), 0.01);
        Assert.False(run.Figure.Bool("running"));
    }

    [Fact]
    public void A_turn_is_the_same_on_every_machine()
    {
        using var run = Launch();
        // The same 20 frames last 1.33 s at 15 a second and 0.14 s at 144. The mouse moves 10
        // times by 20, and 200 units must make 70 degrees at each rate, so the turn may not depend
        // on the frame's length. The ten frames without movement let any remainder show.
        foreach (int rate in (int[])[15, 60, 144])
        {
            run.Put(Lawn, North);
            for (int frame = 0; frame < 20; frame++)
            {
                RawInput.Move(new(frame < 10 ? 20 : 0, 0));
                run.Game.Tick(1.0 / rate);
            }
            Assert.Equal(70, run.Player.WorldAngles.Y, 0.1);
        }

        // With the keyboard alone D turns the figure instead of moving it sideways.
        run.Launch(Yard.Scene, mode: EPlayerInput.KEYBOARD);
        run.Game.Hands.Hold(Key.D);
        run.Wait(0.5);
        Assert.Equal(105, run.Player.WorldAngles.Y, 4.0);
    }

    [Fact]
    public void A_pause_stops_the_watch_and_the_figure_and_the_second_goes_on_behind_it()
    {
        using var run = Launch();
        run.WaitForSiren();
        var watch = run.Flow.TheWatch;
        // Stops at the frame in which the watch changes to 58, so the next second begins here and
        // 57 is due one second later on the game's clock.
        run.Until(() => watch.TimeLeft == 58);
        run.Game.Hands.Hold(Key.W);
        double due = Clock.Time + 1;
        run.Game.Hands.Press(Key.Escape);
        // The clock must stand still in less than the second that is left, or the watch would
        // reach 57 before the pause.
        run.Until(() => Clock.Scale == 0, atMost: 0.9);
        var (place, heard) = (run.Player.Position, run.Game.Listen());

        run.Wait(10);
        Assert.Equal((58, place), (watch.TimeLeft, run.Player.Position));
        Assert.DoesNotContain("event:/House/Tick", heard.Started);

        run.Game.Hands.Press(Key.Escape);
        run.Until(() => watch.TimeLeft == 57, atMost: 1);
        // The ten paused seconds do not count, and the part of the second that had passed before
        // the pause is not lost: 57 comes when it was due, neither later nor at once.
        Assert.Equal(due, Clock.Time, 0.04);
        Assert.Equal(PointerLook.Captured, Pointer.Look);
    }

    [Fact]
    public void A_piece_breaks_at_the_tenth_bump_and_only_when_it_is_run_into()
    {
        // The safe weighs 5000, so the runner cannot push it away and keeps bumping into it. The
        // ball starts inactive, so that it does not fall before the runner is beneath it.
        using var run = Launch("""
            { "name": "Safe", "position": [30, 0, -29], "components": [{ "type": "BoxCollider", "center": [0, 0.5, 0] },
              { "type": "Body", "mass": 5000 }, { "type": "DestructionEffector", "_effector": "house/effects/china" }] },
            { "name": "Ball", "position": [40, 3, -30], "active": false, "components": [{ "type": "SphereCollider", "radius": 0.2 },
              { "type": "Body", "mass": 0.4, "maxSpeed": 8 }, { "type": "DestructionEffector", "_startHitpoints": 5 }] },
            """);
        run.WaitForSiren();
        var safe = Find.Named("Safe");
        // Reads the counter anew at each call. It is global, so the ball's part must leave it at 0
        // for the safe's part to count to 10.
        int Bumps() => StatsManager.Instance!.GetGlobalData(CounterNames.ScavengeCollision);

        var ball = run.Hatch.Scene!.Roots.Single(one => one.ObjectName == "Ball");
        run.Put(new(40.1f, 0, -30), North);
        ball.Active = true;
        float highest = 0;
        for (int frame = 0; frame < 128; frame++, run.Game.Tick()) highest = Math.Max(highest, ball.Position.Y);
        // The ball starts at 3, so a height above 3.05 proves that it hit him and was thrown up
        // again. That contact must not count as a bump, because he did not run into it.
        Assert.InRange(highest, 3.05f, 5.5f);
        Assert.Equal(0, Bumps());

        run.Put(Lawn, North);
        run.Game.Hands.Hold(Key.W);
        // A destroyed object compares equal to null, which is how the breaking is noticed.
        run.Until(() => safe == null, atMost: 5);
        Assert.Equal(10, Bumps());
        Assert.NotNull(Find.Named("Shards"));
        run.Wait(1.25);
        Assert.Null(Find.Named("Shards"));
        Assert.Null(Find.Named("Bump"));
    }

    [Fact]
    public void A_chair_overturns_a_television_sparks_and_a_stool_goes_down_the_shaft()
    {
        // Both pieces share this collider and body. In the strings with two dollar signs only
        // double braces are filled in; single ones belong to the JSON.
        const string Solid = """
            { "type": "BoxCollider", "size": [0.45, 0.9, 0.45], "center": [0, 0.45, 0] }, { "type": "Body", "mass": 5, "maxSpeed": 8 }
            """;
        using var run = Launch($$"""
            { "name": "Set", "position": [30, 0, -28], "components": [{{Solid}},
              { "type": "DamageEffector", "_layerMask": ["Room"], "_effector": ["#sparks"] }],
              "children": [{ "template": "house/effects/sparks", "id": "sparks" }] },
            { "name": "Stool", "position": [0, 0, -1.4], "components": [{{Solid}}] },
            """);
        run.WaitForSiren();
        var (set, stool) = (Find.Named("Set")!, Find.Named("Stool"));
        Assert.Null(Find.Named("Sparks"));

        run.Put(Lawn, North);
        run.Game.Hands.Hold(Key.W);
        run.Until(() => set.Up.Y < 0.2f, atMost: 2);
        run.Until(() => Find.Named("Sparks") != null, atMost: 3);

        // Forward is still held from the first part, so he runs from here towards the origin and
        // pushes the stool, 1.1 ahead of him, down the shaft. He himself must stay at least 0.85
        // from its middle.
        run.Put(new(0, 0, -2.5f), default);
        run.Until(() => stool == null, atMost: 3);
        Assert.InRange(run.Player.Position.Length(), 0.85f, 100);
    }

    [Fact]
    public void A_wall_between_camera_and_figure_sinks_and_rises_again()
    {
        using var run = Launch("""
            { "name": "Wall", "layer": "Wall", "position": [30, 0, -31], "components": [{ "type": "BoxCollider", "size": [2, 2.4, 0.1] }],
              "children": [{ "components": [{ "type": "Cutaway" }], "children": [
              { "position": [0, 1.2, 0], "scale": [2, 2.4, 1], "components": [{ "type": "MeshRenderer", "shape": "house/run/sheet" }] }] }] },
            """);
        var wall = Find.First<Cutaway>()!;
        // The wall is one metre behind Lawn. Looking towards it he has the camera on his other
        // side, so it hides nothing and must not move.
        run.Put(Lawn, Lawn - Vector3.UnitZ);
        run.Wait(1.5);
        Assert.Equal(0, wall.Position.Y);

        run.Put(Lawn, North);
        run.Wait(0.5);
        // The wall is 2.4 high and leaves 0.45 above the floor, so its position goes to -1.95.
        Assert.Equal(0.45 - 2.4, wall.Position.Y, 0.01);
        Assert.False(wall.Hides(Camera.Main!.Position, Lawn + Vector3.UnitY));
        Assert.InRange(Camera.Main.Position.Y, 4, 4.5f);

        run.Put(Lawn + Vector3.UnitX * 9, North + Vector3.UnitX * 9);
        // Nine metres to the side it hides him no longer, but no frame has passed since Put, so it
        // is still down. It rises only as time goes on.
        Assert.Equal(1, wall.Sunk);
        run.Wait(1);
        Assert.Equal(0, wall.Position.Y);
    }

    [Fact]
    public void After_a_half_turn_the_wall_that_was_behind_the_runner_stands_ahead_of_him()
    {
        using var run = new HouseRun();
        run.Launch("scavenge_house_1");
        var room = Find.Named("Dining")!;
        run.Put(room.ToWorld(new(0, 0, -1.3f)), room.Position);
        run.Wait(1);
        // Walls nearer than 3 metres and more than 120 degrees away from where he looks, as a dot
        // product below -0.5 means. Height is left out, because a sunk wall has a lower position.
        var behind = Find.All<Cutaway>().FindAll(wall => (wall.Position - run.Player.Position) with { Y = 0 } is var way
            && way.Length() < 3 && Vector3.Dot(Vector3.Normalize(way), run.Player.Forward) < -0.5f);
        Assert.Contains(behind, wall => wall.Sunk == 1);

        run.Player.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI) * run.Player.Rotation;
        run.Wait(0.2);
        // The list still holds the walls chosen before the turn, now ahead of him. All must be up
        // after 0.2 s, far sooner than the second other tests allow.
        Assert.All(behind, wall => Assert.Equal(0, wall.Sunk));
    }

    [Theory]
    [InlineData("front_door", true)]
    [InlineData("fuse_box", true)]
    [InlineData("tool_wall", true)]
    [InlineData("dresser", false)]
    [InlineData("refrigerator", false)]
    public void What_hangs_on_a_wall_sinks_with_it_and_what_stands_against_it_stays_whole(string piece, bool hangs)
    {
        using var run = Launch($$"""
            { "template": "house/walls/long", "position": [30, 0, -31] }, { "template": "house/walls/long", "position": [32.5, 0, -31] },
            { "template": "house/pieces/{{piece}}", "position": [31, 0, -30.75], "rotation": [0, 180, 0] },
            """);
        // He stands 2.1 to the side of the piece with the wall at his back. The piece does not
        // cover him itself, so if it goes down, that is because of the wall.
        run.Put(new(28.9f, 0, -30), new(28.9f, 0, 0));
        run.Wait(0.5);
        Assert.Equal(1, Find.Named("Wall")!.GetBelow<Cutaway>()!.Sunk);
        // Single also proves that the piece has just one Cutaway besides those of the two walls.
        var looks = Find.All<Cutaway>().Single(one => !one.IsWall);
        Assert.Equal((hangs ? 1 : 0, hangs, hangs), (looks.Sunk, looks.Sinks, looks.Position.Y < -0.1f));
    }

    [Fact]
    public void A_piece_that_covers_the_runner_is_seen_through_where_it_stands()
    {
        using var run = Launch("""{ "template": "house/pieces/refrigerator", "position": [30, 0, -31] },""");
        var look = Find.Named("Refrigerator")!.GetBelow<MeshRenderer>()!;
        float height = look.Bounds.Max.Y;
        run.Put(Lawn, North);
        run.Wait(0.5);
        // The top of the fridge stays where it was and only the alpha of its colour falls, so he
        // can still tell what stands there.
        Assert.Equal(height, look.Bounds.Max.Y);
        Assert.InRange(look.Material.ColorOf("_Color").A, 0.2f, 0.6f);

        run.Put(Lawn, Lawn - Vector3.UnitZ);
        run.Wait(1);
        Assert.Equal(1, look.Material.ColorOf("_Color").A);
    }

    /// <summary>It covers floor that is farther off, or from which it keeps him.</summary>
    [Theory]
    [InlineData(1.6f, 1, 0, true)]
    [InlineData(0.4f, 0.8f, -60, false)]
    public void A_fridge_beside_the_runner_stands(float right, float ahead, float heading, bool wasDown)
    {
        using var run = Launch("""{ "template": "house/pieces/refrigerator", "position": [30, 0, -31] },""");
        var looks = Find.Named("Refrigerator")!.GetBelow<Cutaway>()!;
        // In the first case the fridge must recover: it is seen through while he stands in front
        // of it, then he moves 1.6 aside. In the second it may not start at all. Sunk is 1 here
        // although a fridge keeps its height.
        if (wasDown)
        {
            run.Put(Lawn, North);
            run.Wait(0.5);
            Assert.Equal(1, looks.Sunk);
        }
        var place = new Vector3(30 + right, 0, -31 + ahead);
        run.Put(place, place + Vector3.Transform(Vector3.UnitZ, Angles.ToRotation(new(0, heading, 0))));
        run.Wait(1);
        Assert.Equal(0, looks.Sunk);
    }

    [Fact]
    public void A_wall_stands_before_whoever_walks_sideways_into_it()
    {
        using var run = Launch("""{ "template": "house/walls/long", "position": [31, 0, -30], "rotation": [0, 90, 0] },""");
        run.WaitForSiren();
        run.Put(Lawn, North);
        run.Game.Hands.Hold(Key.D);
        // Each frame is checked, because a wall that sank for a moment and rose again would pass a
        // check at the end.
        for (int frame = 0; frame < 60; frame++, run.Game.Tick()) Assert.Equal(0, Find.Named("Wall")!.GetBelow<Cutaway>()!.Sunk);
    }

    [Theory]
    [InlineData(90, true)]
    [InlineData(0, false)]
    public void The_runner_gets_past_what_his_own_picture_hides(float turned, bool isPast)
    {
        // The sideboard's middle is 2.5 ahead. Unhindered he would run 6.75 in 1.5 s, to -23.25,
        // so -26.5 separates getting past from being held. Turned by 90 degrees it lets him by;
        // broadside on it stops him.
        using var run = Launch($$"""{ "template": "house/pieces/sideboard", "position": [30, 0, -27.5], "rotation": [0, {{turned}}, 0] },""");
        run.WaitForSiren();
        run.Put(Lawn, North);
        run.Game.Hands.Hold(Key.W);
        run.Wait(1.5);
        Assert.Equal(isPast, run.Player.Position.Z > -26.5f);
    }

    [Fact]
    public void Furniture_that_holds_him_unseen_is_seen_through_his_back_until_he_gets_on()
    {
        const string Wall = "house/walls/long";
        string[] pieces = ["house/pieces/dolls_house", "house/pieces/sideboard", Wall];
        // Three lanes 6 metres apart, each with a piece and a wall 0.5 behind it, so that the
        // piece cannot be pushed away. In the last lane the piece is itself a wall.
        using var run = Launch(string.Concat(pieces.Select(static (piece, i) => $$"""
            { "template": "{{piece}}", "position": [{{30 + i * 6}}, 0, -27.5] }, { "template": "{{Wall}}", "position": [{{30 + i * 6}}, 0, -27] },
            """)));
        run.WaitForSiren();
        var through = run.Player.Get<LookThrough>()!;
        foreach (var (i, seen) in new[] { "Dolls house", null, null }.Index())
        {
            var place = Lawn + Vector3.UnitX * i * 6;
            run.Put(place, place + Vector3.UnitZ);
            run.Game.Hands.Hold(Key.W);
            run.Wait(0.3);
            // At 4.5 a second he has covered at most 1.35 in 0.3 s, so nothing has held him long
            // enough to be looked through.
            Assert.Null(through.At);
            run.Wait(0.8);
            Assert.InRange(run.Player.Position.Z, -29, -27.5f);
            // Only the dolls' house is looked through; the sideboard and the wall must leave At
            // null even though they hold him just as long.
            Assert.Equal(seen, through.At != null ? through.At.ObjectName : null);
            // With forward still held, the half turn makes him run away from the piece, and At
            // must be cleared within 0.2 s.
            run.Player.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);
            run.Wait(0.2);
            Assert.Null(through.At);
        }
    }

    [Theory]
    [InlineData("pouffe")]
    [InlineData("basket")]
    [InlineData("deck_chair")]
    public void A_loose_piece_that_is_pushed_climbs_onto_nothing(string piece)
    {
        using var run = Launch($$"""
            { "template": "house/pieces/{{piece}}", "position": [30, 0, -28.4] }, { "template": "house/pieces/sofa", "position": [30, 0, -27.3] },
            """);
        run.WaitForSiren();
        // Single holds only because the sofa has no Body: it stays put while the loose piece is
        // pushed against it.
        var pushed = Find.All<Body>().Single(body => body.Object != run.Player).Object;
        var (stood, turned) = (pushed.Position, pushed.Rotation);
        float highest = 0;
        foreach (float aside in (float[])[-0.3f, -0.15f, 0, 0.15f, 0.3f])
        {
            // Each of the five pushes starts from the same placement. The piece is inactive while
            // it is moved back, and highest is kept over all the pushes.
            pushed.Active = false;
            (pushed.Position, pushed.Rotation) = (stood, turned);
            pushed.Active = true;
            run.Put(Lawn + Vector3.UnitX * aside, North + Vector3.UnitX * aside);
            run.Game.Hands.Hold(Key.W);
            for (int frame = 0; frame < 120; frame++, run.Game.Tick()) highest = Math.Max(highest, pushed.Position.Y);
            run.Game.Hands.Release(Key.W);
        }
        Assert.InRange(highest, 0, 0.45f);
    }

    [Fact]
    public void A_table_that_is_jammed_in_a_door_does_not_lock_him_in()
    {
        // The walls leave a gap from 29.5 to 30.5, one metre wide, and the table stands before it.
        // The runner has to cover 3 metres, which takes 0.67 s when the way is free; 4 s leave
        // time to work past the table.
        using var run = Launch("""
            { "name": "Left", "layer": "Wall", "position": [28, 0, -29], "components": [{ "type": "BoxCollider", "size": [3, 2.2, 0.2], "center": [0, 1.1, 0] }] },
            { "name": "Right", "layer": "Wall", "position": [32, 0, -29], "components": [{ "type": "BoxCollider", "size": [3, 2.2, 0.2], "center": [0, 1.1, 0] }] },
            { "template": "house/pieces/table", "position": [30, 0, -29.6] },
            """);
        run.WaitForSiren();
        run.Put(new(30, 0, -31), new(30, 0, -29));
        run.Game.Hands.Hold(Key.W);
        run.Until(() => run.Player.Position.Z > -28, atMost: 4);
    }

    /// <summary>
    /// Each object in more must end with a comma, as the tests write it. The caller owns the run
    /// and has to dispose of it.
    /// </summary>
    static HouseRun Launch(string more = "")
    {
        var run = new HouseRun([Yard.With(more: more)]);
        run.Launch(Yard.Scene);
        return run;
    }

    /// <summary>
    /// Vertical speed is left out, so falling or being lifted does not count as running.
    /// </summary>
    static float Speed(HouseRun run) => (run.Player.Get<Body>()!.Velocity with { Y = 0 }).Length();

    /// <summary>0.3 s after the key went down.</summary>
    static float SpeedOn(HouseRun run, Key key)
    {
        run.Put(Lawn, North);
        run.Game.Hands.Hold(key);
        run.Wait(0.3);
        float speed = Speed(run);
        run.Game.Hands.Release(key);
        // He must have come to rest before the next measurement, or its speed would begin with
        // what is left of this one.
        run.Wait(0.1);
        return speed;
    }
}

/*
 * Puts the captain at chosen spots of a launched ship, pushes him with a key or lets him interact,
 * and checks where he ends up and what the sign at the mat tells him. The constructor brings the
 * shared run to the exploration state, and the test runner makes a new instance per test, so no
 * test sees another's ship. Tests that need the hunt launch a run of their own.
 */
using Ostrel.Tolvane.Scavenge;
using static MurrelKovrel.Tests.Ship.ShipRun;

namespace MurrelKovrel.Tests.Ship;

/// <summary>What the captain steers against, and where he stands.</summary>
public sealed class CorridorTests : IDisposable
{
    /// <summary>
    /// The scene file is altered by replacing text, a time of 8 by 300, so the words to be replaced
    /// must match the file as it is written.
    /// </summary>
    readonly ShipRun _run = new([FixedSeeds(), Changed("scenes/ship/ShipRun.json", ("Time\": 8", "Time\": 300"))]);

    public CorridorTests()
    {
        _run.Launch();
        _run.WaitFor(ScavengeState.Exploration);
    }

    [Fact]
    public void Beside_an_opening_he_slides_into_it_and_farther_off_he_stays()
    {
        // 0.65 m from its middle the opening ends.
        foreach (float beside in (float[])[-1.04f, -0.75f, -0.45f, 0.4f, 0.7f, 1, 1.04f])
            foreach (var (key, side) in new[] { (Key.A, -1), (Key.D, 1) })
            {
                _run.Put(new(side * 1.1f, 0, beside));
                // Multiplying by the side lets one comparison serve both directions: A from X -1.1
                // must end below -2.2, D from 1.1 above 2.2.
                Assert.True(Push(key).X * side > 2.2f, $"{key} at {beside} leads to {Captain.Position}.");
            }
        // At 1.7 from the middle he is well past the 1.04 from which he still slid in, so the wall
        // must hold him.
        _run.Put(new(-1.1f, 0, -1.7f));
        var before = Captain.Position;
        Assert.True(Vector3.Distance(before, Push(Key.A)) < 0.3f);
    }

    [Fact]
    public void He_gets_past_whatever_stands_in_the_middle_of_a_room()
    {
        var pieces = Find.All<Furniture>().FindAll(piece => ShipRun.Ship.Rooms.Any(room =>
            MathF.Abs(room.Room.Position.Z - piece.Position.Z) < 1 && MathF.Abs(room.Room.Position.X - piece.Position.X) < 4));
        // Without this count the loop would pass on an empty list.
        Assert.Equal(6, pieces.Count);
        foreach (var piece in pieces)
            foreach (var (key, way) in new[] { (Key.W, 1), (Key.S, -1) })
            {
                // W walks towards greater Z and S back, so he starts 0.9 in front of the piece as
                // seen by his own way. He must end more than 0.5 behind it, a gain of over 1.4
                // within the push.
                _run.Put(piece.Position - Vector3.UnitZ * way * 0.9f);
                Assert.True((Push(key).Z - piece.Position.Z) * way > 0.5f,
                    $"{key} at {piece} leads to {Captain.Position - piece.Position}.");
            }
    }

    [Fact]
    public void A_wall_that_is_seen_through_keeps_an_edge_on_the_floor()
    {
        _run.Put(new(3.2f, 0, -0.9f));
        _run.Wait(0.5);
        var clear = Find.All<CameraTransparencyWall>().FindAll(wall => wall.IsTransparent);
        // Assert.All accepts an empty list, so there has to be at least one transparent wall
        // first.
        Assert.NotEmpty(clear);
        Assert.All(clear, wall => Assert.Contains(wall.Object.GetAllBelow<MeshRenderer>(),
            look => look != wall.WallRenderer && look.Bounds.Max.Y is > 0.1f and < 0.5f));
    }

    [Fact]
    public void Whoever_stands_on_the_drawn_mat_is_on_it()
    {
        Assert.False(Captain.isNearRescuePod, "Whoever never moves would be saved.");
        var mat = Find.Named("Mat")!.Get<SpriteRenderer>()!.Bounds;
        foreach (float x in (float[])[mat.Min.X + 0.05f, 0, mat.Max.X - 0.05f])
            foreach (float z in (float[])[mat.Min.Z + 0.05f, mat.Min.Z + 0.3f, (mat.Min.Z + mat.Max.Z) / 2])
            {
                // Leaving the mat before the next spot keeps an earlier true from standing in for
                // a new one.
                _run.Put(Vector3.Zero);
                Assert.False(Captain.isNearRescuePod);
                _run.Put(new(x, 0, z));
                Assert.True(Captain.isNearRescuePod, $"{x}, {z} of {mat.Min} to {mat.Max}");
            }
    }

    [Fact]
    public void Whoever_comes_out_beside_the_hatch_along_the_near_post_of_the_door_can_throw_in()
    {
        // The spot works out as 4.8 - 0.65 + 0.3 = 4.45 in Z. The constant Captain hides the
        // static property of that name, which is why the check below names ShipRun.
        const float FarDoor = 4.8f, HalfOpening = 0.65f, Captain = 0.3f;
        _run.Put(new(0, 0, FarDoor - HalfOpening + Captain));
        Assert.True(ShipRun.Captain.isNearRescuePod);
    }

    [Fact]
    public void In_the_last_seconds_the_mat_says_which_button_leaves()
    {
        using var run = new ShipRun([FixedSeeds(), HuntOf(9)]);
        run.Launch();
        run.WaitFor(ScavengeState.Hunt);
        string[] Said() => [.. Find.First<LeaveSign>()!.Object.GetAllBelow<LabelRenderer>().Select(label => label.Text.Split(':')[0])];
        // One delivery beforehand uses up the hint for newcomers on how to throw things in.
        // Otherwise the sign would already speak when he stands on the mat with the second soup.
        run.Deliver("soup");
        run.Grab("soup");
        run.Put(Mat);
        run.Until(() => Manager.CurrentTime == 5);
        Assert.Empty(Said());
        run.Interact();
        run.Wait(0.75);
        Assert.Equal(["Space"], Said());
        // Plugging the pad in is not enough: the axis has to move before the sign changes from
        // Space to A.
        var pad = run.Game.Hands.PlugIn();
        run.Wait(run.Frame);
        pad.SetAxis(0, 0.5f);
        run.Wait(2 * run.Frame);
        Assert.Equal(["A"], Said());
        run.Put(Vector3.Zero);
        Assert.Empty(Said());
    }

    [Theory]
    [InlineData(false, "Space")]
    [InlineData(true, "A")]
    public void Whoever_first_stands_on_the_mat_with_something_is_told_how_it_gets_into_the_lifeboat(bool byPad, string key)
    {
        using var run = new ShipRun([FixedSeeds()]);
        run.Launch();
        run.WaitFor(ScavengeState.Hunt);
        run.Put(Mat);
        // Empty hands on the mat bring no hint, and neither does a soup in hand before he steps
        // onto it; it takes both.
        Assert.Empty(Said());
        run.Grab("soup");
        Assert.Empty(Said());
        if (byPad)
        {
            var pad = run.Game.Hands.PlugIn();
            run.Wait(run.Frame);
            pad.SetAxis(0, 0.5f);
            run.Wait(run.Frame);
        }
        run.Put(Mat);
        Assert.Equal([$"{key}:\nthrow it\nall in"], Said());
        run.Interact();
        run.Wait(1);
        run.Grab("soup");
        run.Put(Mat);
        Assert.Empty(Said());

        string[] Said()
        {
            // The sign needs a moment to follow a change, so two frames pass before it is read.
            run.Wait(2 * run.Frame);
            return [.. Find.First<LeaveSign>()!.Object.GetAllBelow<LabelRenderer>().Select(label => label.Text)];
        }
    }

    [Fact]
    public void The_soup_machine_keeps_its_tins_while_its_own_lies_there_and_cannot_be_taken()
    {
        var machine = Find.First<DropSoup>()!;
        var own = machine.Object.GetBelow<ItemSpawnPoint>()!;
        // The seeds may have left the point empty, but the case needs a tin lying there.
        // DisableItems then keeps it from being taken.
        if (own.Item == null) own.AssignItem(Kind("soup"));
        ShipRun.Ship.DisableItems();
        _run.Put(machine.Position - Vector3.UnitZ);
        Push(Key.W);
        Assert.Equal(0, machine.DropCount);
    }

    public void Dispose() => _run.Dispose();

    /// <summary>
    /// Holds the key for a second, then lets 0.1 s pass after the release so that the position
    /// returned is the one where he has come to rest.
    /// </summary>
    Vector3 Push(Key key)
    {
        _run.Game.Hands.Hold(key);
        _run.Wait(1);
        _run.Game.Hands.Release(key);
        _run.Wait(0.1);
        return Captain.Position;
    }
}

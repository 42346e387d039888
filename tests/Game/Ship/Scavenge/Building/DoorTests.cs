/*
 * Tests a single door with a captain who is moved along z, through its working, cycling, open and
 * closed states. Stand places him and lets the game run briefly, and Watch turns the following
 * frames into spans of equal state. Openness is measured with a line through the doorway, while
 * the lights are read from the door itself.
 */
using Ostrel.Tolvane.Scavenge;

namespace MurrelKovrel.Tests.Ship;

public sealed class DoorTests : IDisposable
{
    /// <summary>
    /// Distances along z from the door, which stands at the origin. At Near a working door opens,
    /// at Away it shuts.
    /// </summary>
    const float InDoorway = 0, Near = 1.1f, Away = 3;

    /// <summary>
    /// There is no floor, so the captain has no gravity and stays at the height where he is put.
    /// </summary>
    readonly TestGame _game = TestGame.Open("Door", files: [("scenes/Door.json", """
        { "objects": [{ "template": "ship/walls/door" },
          { "name": "Captain", "layer": "Player", "position": [0, 0, 3], "components": [
            { "type": "CapsuleCollider", "radius": 0.3, "height": 1.7, "center": [0, 0.85, 0] },
            { "type": "Body", "gravity": false, "lockRotation": true, "sleeps": false }] }] }
        """)]);

    /// <summary>
    /// Field initialisers run in the order written, so the scene is open before these two lookups.
    /// </summary>
    readonly SceneObject _captain = Find.Named("Captain")!;
    readonly SpaceDoors _door = Find.First<SpaceDoors>()!;

    /// <summary>As the captain finds it, whatever the door believes.</summary>
    bool IsOpen => !Physics.Line(new(0, 1, -1), new(0, 1, 1), new(~ItemSpawnPoint.CharacterMask.Bits));

    int Lit => _door.lightsA.Count(light => light.SwitchedOn);

    [Fact]
    public void A_working_door_is_open_while_somebody_is_near()
    {
        Assert.False(IsOpen);
        foreach (var (z, open) in new[] { (Near, true), (InDoorway, true), (-Near, true), (-Away, false), (Near, true) })
        {
            Stand(z);
            Assert.Equal(open, IsOpen);
        }
        // He was last at Near, where the door is open, so it must notice that he is gone although
        // he never walked away.
        _captain.Active = false;
        _game.Run(0.1f);
        Assert.False(IsOpen);
    }

    [Fact]
    public void Damaged_round_the_captain_it_waits_for_him_and_then_is_open_only_while_its_lights_go_out()
    {
        Stand(Near);
        Stand(InDoorway);
        _door.ChangeDoorToCycle();
        Assert.Equal([(true, 0)], Watch(6).Select(span => span.State));

        Stand(Near);
        // One cycle is four shut spans of 0.5 s and four open ones of 0.75 s, 5 s together. Just
        // over 10 s therefore shows two cycles and the start of a third.
        var spans = Watch(10.2f);
        (bool, int)[] cycle = [(false, 0), (false, 1), (false, 2), (false, 3), (true, 4), (true, 3), (true, 2), (true, 1)];
        Assert.Equal([.. cycle, .. cycle, (false, 0)], spans.Select(span => span.State));
        // The first and last spans are left out, since watching may begin or end in the middle of
        // them. The tolerance of 0.04 s is a little over two frames.
        Assert.All(spans[1..^1], span => Assert.Equal(span.State.Open ? 0.75 : 0.5, span.Frames / 60.0, 0.04));
        Assert.Equal(Lit, _door.lightsB.Count(light => light.SwitchedOn));

        _game.RunUntil(() => IsOpen);
        Stand(InDoorway);
        // Six seconds is longer than a cycle, so a door that still ran through it would have shut
        // on him.
        Assert.Equal((true, 0), Watch(6)[^1].State);
    }

    [Fact]
    public void Open_a_broken_door_shows_no_stripes_and_other_lights_and_signs_than_shut()
    {
        _door.ChangeDoorToCycle();
        List<string[]> looks = [];
        foreach (bool open in (bool[])[false, true, false])
        {
            // One or two lights occur both open and shut, so the looks differ by the door's state
            // and not by the number of lights. The 0.3 s that follow are shorter than either kind
            // of span.
            _game.RunUntil(() => _door.IsOpen == open && Lit is 1 or 2);
            _game.Run(0.3f);
            Assert.Equal(!open, _door.doorA!.Object.ActiveInScene || _door.doorB!.Object.ActiveInScene);
            looks.Add([.. _door.Object.GetAllBelow<SpriteRenderer>().Where(one => one.Sprite != null)
                .Select(one => one.Sprite!.ObjectName).Distinct()]);
        }
        Assert.Empty(looks[0].Intersect(looks[1]));
        Assert.Equal(looks[0], looks[2]);
        _door.ChangeDoorToOpen();
        _game.Run(0.1f);
        Assert.DoesNotContain(_door.Object.GetAllBelow<SpriteRenderer>(),
            one => one.Sprite != null && one.Sprite.ObjectName.StartsWith("ship_door", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(0.5f, Near, true)]
    [InlineData(2.5f, Away, false)]
    public void A_mended_door_knows_who_has_come_and_gone_meanwhile(float seconds, float z, bool open)
    {
        // Starts him at the other of the two places: for z = 1.1 he begins at 3, and for z = 3 at
        // 1.1.
        Stand(Near + Away - z);
        _door.ChangeDoorToCycle();
        Stand(z);
        _game.Run(seconds);
        // The cycle is shut for 2 s and then open for 3 s. So after 0.5 s it is shut with him
        // near, and after 2.5 s open with him away, the opposite of what a working door would do.
        Assert.NotEqual(open, IsOpen);
        _door.ChangeDoorToOpen();
        _game.Tick();
        Assert.Equal([(open, 4)], Watch(6).Select(span => span.State));
    }

    [Fact]
    public void A_door_that_does_not_work_stays_shut_and_looks_it()
    {
        _door.ChangeDoorToClose();
        Stand(Near);
        Assert.False(IsOpen);
        Assert.Equal("door_shut", _door.doorB!.SharedMaterial!.ObjectName);
    }

    public void Dispose() => _game.Dispose();

    void Stand(float z)
    {
        _captain.Position = new(0, 0, z);
        _game.Run(0.1f);
    }

    /// <summary>Each state that the door goes through, and for how long.</summary>
    List<((bool Open, int Lit) State, int Frames)> Watch(float seconds)
    {
        List<((bool, int) State, int Frames)> spans = [];
        // Samples before each tick, at 60 frames a second. A frame equal to the last span
        // lengthens it, any other opens a new one, so a state that returns later gets a span of
        // its own.
        for (int frame = 0; frame < seconds * 60; frame++, _game.Tick())
            if (spans.Count > 0 && spans[^1].State == (IsOpen, Lit)) spans[^1] = (spans[^1].State, spans[^1].Frames + 1);
            else spans.Add(((IsOpen, Lit), 1));
        return spans;
    }
}

/*
 * Checks tweens by starting them on plain objects, letting the game run for a set time and
 * comparing the place, turn or scale with the value worked out for that moment. The end callbacks
 * add to a list or set a flag, which shows which tweens came to their end and in what order. Some
 * tests set Clock.Scale to 0 to tell game time from real time. The last one checks the easing
 * functions and the Curve that uses them, without a game.
 */
namespace Murrel.Tests;

public sealed class TweenTests
{
    /// <summary>
    /// Uneven numbers, so that a tween which adds up small steps and does not set its exact end
    /// would show in the Equal checks.
    /// </summary>
    static readonly Vector3 Place = new(1.3f, -2.7f, 0.1f);

    static SceneObject Box(SceneObject? parent = null) => new("Box", parent) { LocalPosition = Place, LocalScale = new(2) };

    [Fact]
    public void Turning_and_shaking_end_exactly_and_wait_while_time_stands()
    {
        using var game = TestGame.Open();
        var hatch = Box();
        Tween.TurnBy(hatch, new(-0.275f, 0, 0), seconds: 1);
        Tween.Shake(hatch, new(10, 1, 0), seconds: 1);
        game.Run(seconds: 0.5f);
        // TurnBy counts in whole turns: -0.275 is -99 degrees, and half of it is -49.5, read back
        // as 310.5.
        Assert.Equal(360 - 49.5f, hatch.LocalAngles.X, 0.01f);
        Assert.NotEqual(Place, hatch.LocalPosition);

        Clock.Scale = 0;
        game.Tick();
        // Taken one tick after the scale was set; from here on nothing may move, not even the
        // shaking.
        var (turn, place) = (hatch.LocalRotation, hatch.LocalPosition);
        game.Run(seconds: 1);
        Assert.Equal((turn, place), (hatch.LocalRotation, hatch.LocalPosition));

        Clock.Scale = 1;
        game.Run(seconds: 0.6f);
        Assert.Equal(Angles.ToRotation(new(-99, 0, 0)), hatch.LocalRotation);
        // A shake has to give back the exact place it started from.
        Assert.Equal(Place, hatch.LocalPosition);
    }

    [Fact]
    public void Loops_begin_again_or_go_back_and_forth()
    {
        using var game = TestGame.Open();
        SceneObject wheel = Box(), heart = Box();
        Tween.TurnBy(wheel, new(0, 0, 0.5f), seconds: 1, loop: Loop.Again);
        Tween.ScaleBy(heart, 2, seconds: 1, loop: Loop.PingPong);
        game.Run(seconds: 1.5f);
        // Again starts the second pass from the first angle: half of 180 degrees is 90, where
        // simply turning on would give 270.
        Assert.Equal(90, wheel.LocalAngles.Z, 0.01f);
        // From 2 up to 4 in the first second, then back: 3 at 1.5 s and 2.5 at 1.75 s.
        Assert.Equal(3, heart.LocalScale.X, 0.001f);
        game.Run(seconds: 0.25f);
        Assert.Equal(2.5f, heart.LocalScale.X, 0.001f);
    }

    [Fact]
    public void A_new_tween_replaces_one_of_its_kind_and_stopping_spares_the_children()
    {
        using var game = TestGame.Open();
        var parent = Box();
        var child = Box(parent);
        var ends = new List<string>();
        Tween.Move(parent, Vector3.Zero, seconds: 1, end: () => ends.Add("first"));
        Tween.Scale(parent, Vector3.One, seconds: 1, end: () => ends.Add("scale"));
        Tween.Scale(child, Vector3.One, seconds: 1, end: () => ends.Add("child"));
        game.Run(seconds: 0.5f);
        // MoveBy is of the same kind as Move and takes its place, so "first" is never called. The
        // scaling of the same object goes on and ends at 1 s, before "second" at 1.5 s.
        Tween.MoveBy(parent, new(0, 1, 0), seconds: 1, end: () => ends.Add("second"));
        game.Run(seconds: 1.1f);
        Assert.Equal(["scale", "child", "second"], ends);

        Tween.Move(parent, Vector3.Zero, seconds: 1, end: () => ends.Add("stopped"));
        Tween.Move(child, Vector3.Zero, seconds: 1, end: () => ends.Add("goes on"));
        // Drops the parent's tween without calling its end and leaves the child's running.
        Tween.Stop(parent);
        game.Run(seconds: 1.1f);
        Assert.Equal("goes on", ends[^1]);
        Assert.DoesNotContain("stopped", ends);
    }

    [Fact]
    public void A_tween_waits_for_its_object_and_ends_silently_with_it()
    {
        using var game = TestGame.Open();
        SceneObject lamp = Box(), gone = Box();
        var seen = new List<float>();
        bool called = false;
        Tween.Value(lamp, 0, 5, seconds: 1, seen.Add);
        Tween.Move(gone, Vector3.Zero, seconds: 0.2f, end: () => called = true);
        Destroy(gone);
        game.Run(seconds: 0.5f);
        lamp.Active = false;
        game.Run(seconds: 2);
        // The 2 s during which the lamp was off do not count: the value still stands at half of 5,
        // and the remaining half second runs once it is on again.
        Assert.Equal(2.5f, seen[^1], 0.001f);
        lamp.Active = true;
        game.Run(seconds: 0.6f);
        Assert.Equal(5, seen[^1]);
        // The tween of a destroyed object ends without its callback, though its 0.2 s are long
        // over.
        Assert.False(called);
    }

    [Fact]
    public void The_hand_moves_in_real_time_while_the_game_is_paused()
    {
        using var game = TestGame.Open();
        var hand = Box();
        Clock.Scale = 0;
        game.Tick();
        Tween.Move(hand, new(7, 8, 9), seconds: 0.7f, realTime: true);
        game.Run(seconds: 0.65f);
        // At 0.65 of 0.7 s it must still run, though the game's own clock stands still; the last
        // 0.05 s bring it exactly to its goal.
        Assert.True(Tween.Runs(hand));
        game.Run(seconds: 0.05f);
        Assert.Equal(new(7, 8, 9), hand.Position);
    }

    [Fact]
    public void A_route_is_followed_through_its_points_at_even_speed()
    {
        using var game = TestGame.Open("Room", [("scenes/Room.json", """
            { "objects": [ { "name": "Left1", "position": [0, 1, 0],
              "components": [{ "type": "Route", "points": [[-10, 0, 0], [-9, 0, 0], [0, 5, 0], [10, 0, 0]] }] } ] }
            """)]);
        var fly = Box();
        bool arrived = false;
        Tween.Along(fly, "Left1", seconds: 2, end: () => arrived = true);
        game.Tick(0);
        // A tick of no length already puts the fly on the first point, which is relative to the
        // route's object: y is 0 + 1.
        Assert.Equal(new(-10, 1, 0), fly.Position);
        var ways = new List<float>();
        for (int i = 0; i < 120; i++)
        {
            var before = fly.Position;
            game.Tick();
            ways.Add(Vector3.Distance(before, fly.Position));
        }
        Assert.Equal(new(10, 1, 0), fly.Position);
        Assert.True(arrived);
        // The points lie about 1, 10.3 and 11.2 apart, so equal time for each stretch would make
        // the speed jump. The room down to 0.85 allows for steps measured straight across a curved
        // path.
        Assert.InRange(ways.Min() / ways.Max(), 0.85f, 1);
        Tween.Along(fly, "Left9", seconds: 2);
        Assert.Contains(game.Log, l => l.Text.Contains("no route \"Left9\"", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("linear")]
    [InlineData("easeInOutSine")]
    [InlineData("spring")]
    [InlineData("easeOutBounce")]
    [InlineData("easeInElastic")]
    public void Eases_begin_at_0_and_end_at_1(string name)
    {
        var ease = Ease.Find(name)!;
        Assert.Equal(0, ease(0), 1e-5f);
        Assert.Equal(1, ease(1), 1e-5f);
        var curve = new Curve().Add(0, 0).Add(2, 10, name);
        // The ease given with a key shapes the stretch that leads up to it: 0.5 of 2 s is a
        // quarter of the way, scaled to the rise of 10.
        Assert.Equal(10 * ease(0.25f), curve.At(0.5f), 1e-4f);
    }
}

/*
 * Drives the input system with a plugged-in pad, a mouse and a keyboard, and reads from player 0
 * which controller is taken to be in use. Each test opens a game of its own, changes raw input and
 * then lets frames pass, since the assertions read what a tick has made of the input. The single
 * map binds a stick and a button of the pad, and nothing of the keyboard or mouse, so the value of
 * "Vertical" also shows whether the pad is at work.
 */
namespace Murrel.Tests;

/// <summary>Which controller is in use: the one that does something, however the others stand.</summary>
public sealed class TakingUpTests
{
    const double Frame = 1 / 60.0;

    static TestGame Open() => TestGame.Open("Room", [
        ("input.json", """
            { "categories": { "Default": { "number": 0, "on": true } }, "layouts": ["Default"],
              "actions": { "Vertical": { "number": 3, "axis": true }, "PickUp": { "number": 4 } },
              "maps": [{ "controller": "Joystick", "category": "Default", "bindings": [["Vertical", "leftY"], ["PickUp", "a"]] }] }
            """),
        ("scenes/Room.json", """{ "objects": [{ "name": "Input", "components": [{ "type": "InputManager" }] }] }""")]);

    static InputPlayer Player => Input.Player(0);

    /// <summary>
    /// Each curve gives the axis value for the seconds since playing began. "Pushed a little" drops
    /// by 0.26 after a second and must count, while "nudged" rises by 0.2 and must not. "Trembles"
    /// cycles through 0.25, 0.3 and 0.35, and "drifts" gets as far as 0.5 in five seconds, but too
    /// slowly.
    /// </summary>
    static readonly Dictionary<string, Func<double, float>> Axes = new()
    {
        ["pushed quickly"] = time => Math.Min(1, (float)time * 5),
        ["pushed slowly"] = time => Math.Min(1, (float)time * 0.6f),
        ["pushed a little"] = time => time < 1 ? 0.6f : 0.34f,
        ["lies at 0.3"] = _ => 0.3f,
        ["lies at its end"] = _ => -1,
        ["trembles"] = time => 0.3f + 0.05f * (int)(time * 60 % 3 - 1),
        ["drifts"] = time => (float)time * 0.1f,
        ["nudged"] = time => time < 1 ? 0.1f : 0.3f,
    };

    [Theory]
    [InlineData("pushed quickly", true)]
    [InlineData("pushed slowly", true)]
    [InlineData("pushed a little", true)]
    [InlineData("lies at 0.3", false)]
    [InlineData("lies at its end", false)]
    [InlineData("trembles", false)]
    [InlineData("drifts", false)]
    [InlineData("nudged", false)]
    public void A_stick_or_trigger_counts_when_it_is_moved_and_never_by_where_it_stands(string how, bool counts)
    {
        // Axis 1 is the one that drives "Vertical"; axis 4 is the one that the last test reads as
        // a trigger.
        foreach (int axis in (int[])[1, 4])
            foreach (bool focusGoes in (bool[])[false, true])
            {
                using var game = Open();
                var pad = game.Hands.PlugIn();
                void Play(double seconds)
                {
                    // The time starts from zero in each call, so Play(Frame) is exactly one tick
                    // with the first value of the curve.
                    for (double time = 0; time < seconds; time += Frame)
                    {
                        pad.SetAxis(axis, Axes[how](time));
                        game.Tick(Frame);
                    }
                }
                // What the axis did before the window lost its focus must not count afterwards.
                // The curve then starts again from its first value, so the jump back from released
                // to, say, -1 must not pass for a movement either.
                if (focusGoes)
                {
                    Play(Frame);
                    App.Focused = false;
                    RawInput.ReleaseAll();
                    game.Run(seconds: 0.3f);
                    Assert.Null(Player.LastController);
                    App.Focused = true;
                }
                Play(5);
                Assert.Equal(counts, Player.LastController is Pad);
                // A pad that is not in use must not work its actions, even with the stick resting
                // at -1. Axis 4 is left out because no action is bound to it.
                if (axis == 1 && !counts) Assert.Equal((0, false), (Player.Axis("Vertical"), Player.Held("Vertical")));
            }
    }

    [Theory]
    [InlineData("goes 40 pixels at once", true)]
    [InlineData("creeps", false)]
    [InlineData("is knocked", false)]
    [InlineData("goes in another window", false)]
    [InlineData("turns its wheel", true)]
    [InlineData("is clicked", true)]
    public void A_mouse_counts_when_it_goes_some_way_or_is_worked(string what, bool counts)
    {
        using var game = Open();
        var pad = game.Hands.PlugIn();
        // The held button puts the pad in use first, so the mouse has to take over from another
        // controller.
        pad.Set(7, true);
        game.Run(seconds: 0.1f);
        for (int frame = 0; frame < 120; frame++)
        {
            // Twenty frames of 2 pixels make the 40. Creeping goes farther, 120 times 0.5 or 60
            // pixels, but spreads it over two seconds.
            if (what == "goes 40 pixels at once" && frame < 20) RawInput.Move(new(0, 2));
            if (what == "creeps") RawInput.Move(new(0.5f, 0));
            // Eight knocks of 12 pixels add up to 96 but cancel out, so distance alone must not be
            // what counts.
            if (what == "is knocked" && frame < 8) RawInput.Move(new(frame % 2 == 0 ? 12 : -12, 0));
            if (what == "goes in another window")
            {
                // The pointer wanders while the focus is away, and from frame 61 on it ends each
                // frame at 900. The jump seen on coming back must not count.
                App.Focused = frame > 60;
                game.Hands.MoveTo(frame * 10, 100);
                if (frame > 60) game.Hands.MoveTo(900, 100);
            }
            if (what == "turns its wheel" && frame == 0) game.Hands.Wheel(1);
            if (what == "is clicked" && frame == 0) game.Hands.Hold();
            game.Tick(Frame);
        }
        Assert.Equal(counts, Player.LastController is Mouse);
    }

    [Fact]
    public void What_is_held_counts_once_and_a_pad_works_actions_only_while_it_is_in_use()
    {
        using var game = Open();
        var pad = game.Hands.PlugIn();
        game.Hands.Hold(Key.W);
        game.Tick();
        pad.SetAxis(1, 1);
        game.Tick();
        Assert.Equal((true, 1), (Player.LastController is Pad, Player.Axis("Vertical")));
        // W is still down, and its repeat is no new press. If it took over, "Vertical" would fall
        // to 0, as no map serves the keyboard.
        RawInput.Repeat(Key.W);
        game.Run(seconds: 1);
        Assert.Equal(1, Player.Axis("Vertical"));
        game.Hands.Press(Key.F);
        game.Run(seconds: 1);
        // The stick still stands at 1, but it has not moved since, so it neither wins the pad back
        // nor works the action.
        Assert.Equal((true, 0), (Player.LastController is Keyboard, Player.Axis("Vertical")));

        pad.Set(7, true);
        game.Tick();
        Assert.Equal((true, 1), (Player.Down("PickUp"), Player.Axis("Vertical")));
        game.Hands.PullOut(pad);
        game.Tick();
        Assert.Equal((null, true), (Player.LastController, Player.HasLostPad));
        game.Hands.Press(Key.F);
        game.Tick();
        Assert.False(Player.HasLostPad);
    }

    [Fact]
    public void A_trigger_that_a_pad_does_not_have_is_not_pulled()
    {
        using var game = Open();
        var pad = game.Hands.PlugIn();
        float Shown(float told)
        {
            pad.SetFromWindow(4, told);
            game.Tick();
            return pad.Axis(4);
        }
        // The values are evaluated from left to right on the same pad. A 0 shows as 0 until the
        // first -1 has been told; from then on -1 to 1 is shown as 0 to 1, so the same 0 becomes
        // 0.5.
        Assert.Equal([0, 0, 0, 0.5f, 1], [Shown(0), Shown(0), Shown(-1), Shown(0), Shown(1)]);
    }
}

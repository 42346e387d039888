/*
 * Drives an Animator, and once a ClipPlayer, through small JSON controllers and checks the states,
 * the values written and the events called. Most tests go through Open, which puts a controller
 * beside a one-menu scene, and Cast, which fetches the animator and the Panel that its clips write
 * to. Time moves only through Tick and Run, so a trigger or parameter is set first and its effect
 * read after a tick. Panel records events in Heard and can run an action inside its own Frame,
 * which lets a test step in halfway through a tick. The last two tests check the faults reported
 * for wrong content.
 */
namespace Murrel.Tests;

public sealed class AnimatorTests
{
    /// <summary>
    /// The controller shared by several tests, whose asserts depend on its numbers. Away has no
    /// clip and is where the animator starts. The transitions from "any" apply in whatever state it
    /// is; two conditions in one transition must both hold, and the closing 0.2 is the length of
    /// the blend in seconds. Tracks name a member of the object itself or, with a path, of a child
    /// or component, and a bare value in place of keys is held.
    /// </summary>
    const string Menu = """
        { "parameters": { "Show": "trigger", "Hide": "trigger", "Speed": ["float", 1], "Planet": "int" },
          "states": { "Away": null, "Opening": "open", "Open": "idle", "Closing": "close", "Fan": { "clip": "fan", "speed": "Speed" } },
          "transitions": [
            ["any", "Opening", "Show"], ["Opening", "Open", "ended"],
            ["any", "Closing", "Hide"], ["Closing", "Away", "ended"],
            ["any", "Fan", "Planet > 1", "Planet < 4", 0.2] ],
          "clips": {
            "open":  { "y": [[0, -900], [0.4, 0, "easeInOutSine"]], "events": [[0.4, "Opened"]] },
            "close": { "y": [[0, 0], [0.3, -900]], "alpha": [[0, 1], [0.3, 0]] },
            "idle":  { "Sign.Panel.color": "#ff0000", "Sign.active": true, "Panel.steps": [[0, 1], [1, 5]] },
            "fan":   { "turnY": [[0, 0], [1, 360]], "loop": true } } }
        """;

    /// <summary>
    /// The Animator finds its controller by the path below motion, without the ending. Sign starts
    /// inactive so that the "Sign.active" track of the idle clip has something to change.
    /// </summary>
    static TestGame Open(string controller, string more = "") => TestGame.Open("Hall", [
        ("motion/menus/pause.json", controller),
        ("scenes/Hall.json", $$"""
            { "objects": [ { "name": "Menu", "components": [{{more}} { "type": "Animator", "controller": "menus/pause" },
              { "type": "Panel" }],
              "children": [{ "name": "Sign", "active": false, "components": [{ "type": "Panel" }] }] } ] }
            """)]);

    static (Animator, Panel) Cast => (Find.First<Animator>()!, Find.First<Panel>()!);

    [Fact]
    public void States_play_their_clips_and_lead_on()
    {
        using var game = Open(Menu);
        var (animator, panel) = Cast;
        Assert.Equal(("Away", ""), (animator.StateName, animator.ClipName));

        animator.Trigger("Show");
        game.Tick();
        Assert.Equal(("Opening", "open"), (animator.StateName, animator.ClipName));
        Assert.False(animator.Bool("Show"));
        game.Run(seconds: 0.2f);
        // Half of the eased way is -450, and one tick of a sixtieth later it is about -391; the
        // range admits both, as the tick that enters the state may or may not count.
        Assert.InRange(panel.Position.Y, -460, -380);
        game.Run(seconds: 0.2f);
        // Exact, because the last key has to be written in full before the state is left.
        Assert.Equal(0, panel.Position.Y);
        Assert.Equal(["opened"], panel.Heard);
        Assert.Equal("Open", animator.StateName);

        game.Run(seconds: 0.5f);
        var sign = panel.Object.Children[0];
        Assert.True(sign.Active);
        Assert.Equal(new Color(1, 0, 0), sign.Get<Panel>()!.Color);
        // Halfway through the one-second track from 1 to 5, in a field of whole numbers: 1 + 4 *
        // 0.5 = 3.
        Assert.Equal(3, panel.steps);
    }

    [Fact]
    public void A_trigger_cuts_the_clip_before_an_event_that_is_due()
    {
        using var game = Open(Menu);
        var (animator, panel) = Cast;
        animator.Trigger("Show");
        for (int i = 0; i < 23; i++) game.Tick();
        // "Opened" is due at 0.4 s, the 24th tick at 60 a second. Hide is set in the Frame of that
        // very tick, so the transition has to be taken before the clip's events are called; were
        // the order turned round, Heard would hold "opened".
        panel.InFrame = () => animator.Trigger("Hide");
        game.Tick();
        Assert.Equal("Closing", animator.StateName);
        game.Run(seconds: 1);
        Assert.Empty(panel.Heard);
        Assert.Equal(0, panel.Alpha);
    }

    /// <summary>
    /// One frame of 1 s spans five passes of 0.2 s, and none of their events may be lost or
    /// doubled. An event at 0 or at the full length sits on the seam between two passes, where it
    /// could easily be counted twice. The last case has a frame that ends at 0.1, before the event.
    /// </summary>
    [Theory]
    [InlineData(0, 0.2, 1, 5)]
    [InlineData(0.1, 0.2, 1, 5)]
    [InlineData(0.2, 0.2, 1, 5)]
    [InlineData(0.2, 0.2, 0.1, 0)]
    public void A_loop_calls_its_event_once_in_each_pass(double at, double length, double frame, int calls)
    {
        using var game = Open(FormattableString.Invariant(
            $$"""
                { "states": { "Beat": "beat" },
                  "clips": { "beat": { "loop": true, "length": {{length}}, "events": [[{{at}}, "Say", "beat"]] } } }
                """));
        var (animator, panel) = Cast;
        // Switching off and on restarts the loop at 0, and clearing Heard drops whatever was
        // called until then, so that the counts start from a known moment.
        animator.Object.Active = false;
        animator.Object.Active = true;
        panel.Heard.Clear();
        game.Tick(frame);
        Assert.Equal(calls, panel.Heard.Count);
        for (double passed = frame; passed < 1.95; passed += 0.05) game.Tick(0.05);
        // Time stops at about 1.95 s, short of the seam at 2. Events at 0 fall on 0, 0.2 to 1.8,
        // ten in all; those at 0.1 on 0.1, 0.3 to 1.9, also ten; those at 0.2 on 0.2 to 1.8, nine.
        Assert.Equal(at == 0 ? 10 : at == 0.1 ? 10 : 9, panel.Heard.Count);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void A_state_asked_for_in_a_frame_shows_in_the_next(float scale)
    {
        using var game = Open(Menu);
        var (animator, panel) = Cast;
        Clock.Scale = scale;
        game.Tick();
        string? then = null;
        // Play called from within a Frame does not change StateName at once: the same callback
        // still reads Away, and Opening is there when the tick is over. This holds at scale 0 too,
        // where the state is entered but its clip stays at the first key, -900.
        panel.InFrame = () =>
        {
            animator.Play("Opening");
            then = animator.StateName;
        };
        game.Tick();
        Assert.Equal("Away", then);
        Assert.Equal("Opening", animator.StateName);
        game.Run(seconds: 0.3f);
        Assert.Equal(scale == 0, panel.Position.Y == -900);
        // Only 0.3 s have been run, and the event is due at 0.4.
        Assert.Empty(panel.Heard);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_an_activation_asks_for_counts_whatever_the_order(bool before)
    {
        // Eager calls Play from its Enable, which comes before or after the Animator's own
        // depending on the order of the components. In neither case may the animator's start in
        // Away wipe out the request.
        const string eager = """{ "type": "Eager", "_state": "Open" }""";
        using var game = TestGame.Open("Hall", [
            ("motion/menu.json", Menu),
            ("scenes/Hall.json", $$"""
                { "objects": [ { "name": "Menu", "active": false, "components": [
                  {{(before ? eager + "," : "")}} { "type": "Animator", "controller": "menu" },
                    { "type": "Panel" } {{(before ? "" : "," + eager)}}],
                  "children": [{ "name": "Sign", "components": [{ "type": "Panel" }] }] } ] }
                """)]);
        var menu = Scenes.Active!.Roots[0];
        // The second round shows that the request counts again when the object is switched on
        // anew, not just the first time.
        for (int i = 0; i < 2; i++)
        {
            menu.Active = true;
            game.Tick();
            Assert.Equal("Open", menu.Get<Animator>()!.StateName);
            menu.Active = false;
        }
    }

    [Fact]
    public void Switching_the_object_off_begins_anew_and_ignores_what_is_set_meanwhile()
    {
        using var game = Open(Menu);
        var (animator, _) = Cast;
        animator.Set("Speed", 3f);
        animator.Trigger("Show");
        game.Tick();
        animator.Object.Active = false;
        animator.Set("Speed", 2f);
        animator.Trigger("Hide");
        animator.Play("Open");
        animator.Object.Active = true;
        // Speed is back at the 1 that the controller declares: the 3 set before is forgotten and
        // the 2 set while the object was off is not taken.
        Assert.Equal(1, animator.Float("Speed"));
        game.Tick();
        // Neither the Show from before nor the Hide and Play from the time when the object was off
        // may show up late.
        Assert.Equal("Away", animator.StateName);
    }

    [Fact]
    public void A_blend_keeps_the_old_state_until_it_is_over_and_a_parameter_sets_the_speed()
    {
        using var game = Open(Menu);
        var (animator, _) = Cast;
        // A 2 meets both conditions, above 1 and below 4. The blend takes 0.2 s, so 0.1 s is in
        // the middle of it and 0.25 s is past its end.
        animator.Set("Planet", 2);
        game.Run(seconds: 0.1f);
        Assert.True(animator.Blending);
        Assert.Equal("Away", animator.StateName);
        game.Run(seconds: 0.15f);
        Assert.False(animator.Blending);
        Assert.Equal("Fan", animator.StateName);

        float before = animator.Object.LocalAngles.Y;
        animator.Set("Speed", 0f);
        game.Run(seconds: 0.5f);
        Assert.Equal(before, animator.Object.LocalAngles.Y, 0.01f);
        animator.Set("Speed", 0.5f);
        game.Run(seconds: 0.5f);
        // Half speed for 0.5 s is a quarter of the clip's 360 degrees.
        Assert.Equal(before + 90, animator.Object.LocalAngles.Y, 0.1f);
    }

    [Fact]
    public void While_light_must_not_flash_a_running_clip_plays_its_calm_tracks()
    {
        using var game = Open("""
            { "states": { "Beat": "beat" }, "clips": { "beat": {
              "alpha": [[0, 0], [0.1, 1], [0.2, 0]], "y": [[0, 0], [0.2, 100]], "loop": true, "calm": { "alpha": 0.7 } } } }
            """);
        var (_, panel) = Cast;
        (float Most, float Least, bool Moves) Seen()
        {
            List<float> alphas = [], heights = [];
            for (int i = 0; i < 30; i++)
            {
                game.Tick();
                alphas.Add(MathF.Round(panel.Alpha, 3));
                heights.Add(panel.Position.Y);
            }
            // Thirty ticks cover more than two passes of 0.2 s. The highest y seen may fall short
            // of 100, as the loop wraps there: 11 of 12 ticks give about 92, hence the limit of
            // 80.
            return (alphas.Max(), alphas.Min(), heights.Max() - heights.Min() > 80);
        }
        Assert.Equal((1, 0, true), Seen());
        // Asked while the clip is running: alpha goes to the calm 0.7 at once, and y, which has no
        // calm track, moves on as before.
        MotionClip.IsCalm = () => true;
        Assert.Equal((0.7f, 0.7f, true), Seen());
        MotionClip.IsCalm = () => false;
        Assert.Equal((1, 0, true), Seen());
    }

    [Fact]
    public void Calm_tracks_may_take_longer_and_the_state_ends_with_them()
    {
        using var game = Open("""
            { "states": { "Fading": "fade", "Gone": null }, "transitions": [["Fading", "Gone", "ended"]],
              "clips": { "fade": { "alpha": [[0, 1], [0.2, 0]], "calm": { "alpha": [[0, 1], [0.8, 0]] } } } }
            """);
        var (animator, panel) = Cast;
        game.Run(seconds: 0.3f);
        Assert.Equal(("Gone", 0), (animator.StateName, panel.Alpha));
        MotionClip.IsCalm = () => true;
        animator.Play("Fading");
        game.Run(seconds: 0.4f);
        // By its ordinary tracks the clip would have ended at 0.2 s; the calm alpha stretches it
        // to 0.8, and 0.4 s is half of that.
        Assert.Equal("Fading", animator.StateName);
        Assert.Equal(0.5, panel.Alpha, 0.05);
        game.Run(seconds: 0.5f);
        Assert.Equal(("Gone", 0), (animator.StateName, panel.Alpha));
    }

    [Fact]
    public void Clips_move_values_of_materials_and_boxes()
    {
        using var game = TestGame.Open("Hall", [
            ("assets/looks.json", """{ "fader": { "type": "Material", "shader": "cutout" } }"""),
            ("motion/fade.json",
                """{ "_Cutoff": [[0, 0], [1, 1]], "_Color": [[0, "#000000"], [1, "#ffffff"]], "Title.x": [[0, 100], [1, 200]] }"""),
            ("scenes/Hall.json", """
                { "objects": [ { "name": "Fader", "components": [{ "type": "MeshRenderer", "materials": ["looks/fader"] },
                  { "type": "ClipPlayer", "clips": ["fade"] }],
                  "children": [{ "name": "Title", "components": [{ "type": "Box", "anchorMin": [1, 1], "anchorMax": [1, 1] }] }] } ] }
                """)]);
        var player = Find.First<ClipPlayer>()!;
        player.Play();
        game.Run(seconds: 0.5f);
        var material = player.Object.Get<MeshRenderer>()!.Material;
        Assert.Equal((0.5f, 0.5f), (material.NumberOf("_Cutoff"), MathF.Round(material.ColorOf("_Color").G, 3)));
        // On an object with a Box, "x" moves the AnchoredPosition, counted from the anchor in the
        // upper right corner, and not the position in the scene.
        Assert.Equal(150, player.Object.Children[0].Get<Box>()!.AnchoredPosition.X, 0.01f);
    }

    [Fact]
    public void An_event_may_switch_off_its_own_object()
    {
        using var game = Open("""
            { "states": { "Going": { "clip": "going", "hooks": ["Greeting"] }, "Gone": null }, "transitions": [["Going", "Gone", "ended"]],
              "clips": { "going": { "events": [[0.1, "SwitchOff"], [0.1, "Opened"]] } } }
            """);
        var (animator, panel) = Cast;
        game.Run(seconds: 0.5f);
        // Both events are due at 0.1 s. The first switches the object off, so the second is not
        // called and the "ended" transition is not taken; "entered" comes from the Greeting hook.
        Assert.Equal(["entered"], panel.Heard);
        Assert.Equal("Going", animator.StateName);
    }

    [Fact]
    public void Wrong_controllers_are_told_with_their_lines()
    {
        var fault = Assert.Throws<ContentException>(() => Open("""
            { "parameters": { "Show": "trigger" },
              "states": { "Away": null, "Open": "opne" },
              "transitions": [ ["Away", "Open", "Shwo"],
                ["Away", "Open", "ended"] ],
              "clips": { "open": { "y": [[0, 0], [1, 1, "easeInSinus"]], "events": [[0.5]],
                "calm": { "x": 0 } } } }
            """));
        // In order: the unknown clip "opne", the unknown parameter "Shwo", "ended" asked of a
        // state without a clip, then the unknown ease and the event without a method on one line,
        // and a calm track for "x", which the clip does not move.
        Assert.Equal([2, 3, 4, 5, 5, 6], fault.Faults.Select(f => f.Line));
        Assert.All(fault.Faults, f => Assert.Equal("content/motion/menus/pause.json", f.File));
        Assert.Contains("Did you mean \"Show\"?", fault.Faults[1].Text, StringComparison.Ordinal);
    }

    [Fact]
    public void The_content_check_finds_clips_that_do_not_fit_their_object()
    {
        using var game = TestGame.Open(files: [
            ("motion/pause.json", """
                { "states": { "On": "on" },
                  "clips": { "on": { "Sing.alpha": 1, "alpha": "red", "events": [[0, "Sya", "a"], [0, "Say", 1]] } } }
                """),
            ("scenes/Hall.json", """
                { "objects": [ { "name": "Menu", "components": [{ "type": "Panel" },
                  { "type": "Animator", "controller": "pause" }] } ] }
                """)]);
        var faults = game.Engine.CheckContent().Faults;
        // The scene's faults carry the line of the Animator, the second of its file. Splitting at
        // the fixed words of the message leaves what was moved or called: there is no child
        // "Sing", "red" does not fit alpha, Panel has no "Sya", and Say takes a string.
        Assert.Equal(["Sing.alpha", "alpha", "\"Sya\" with a", "\"Say\" with 1"],
            from fault in faults
            where fault.File == "content/scenes/Hall.json" && fault.Line == 2
            select fault.Text.Split(["moves \"", "calls ", "\", but", ", but"], StringSplitOptions.None)[1]);
        Assert.Single(faults, f => f.File == "content/motion/pause.json" && f.Text.Contains("\"red\"", StringComparison.Ordinal));
    }
}

/*
 * Drives the hand cursor and the gamepad panels with simulated mouse, keys and pad, mostly on a
 * ControlBoard scene and in two cases in a real run from the menu. A test lays out controls, sends
 * input through game.Hands or Tap, lets frames pass and then reads the selection, the hand's
 * picture and the recorded clicks. Mouse and pad modes share one HandCursor, so the order of
 * inputs matters: the first key or pad press usually only changes the mode and selects something.
 */
using Ostrel.MurrelKovrel.Menu;
using static MurrelKovrel.Tests.Interface.ControlBoard;

namespace MurrelKovrel.Tests.Interface;

public class HandTests
{
    static HandCursor Hand => HandCursor.Instance!;
    static Image Picture => Hand.Object.GetBelow<Image>()!;

    /// <summary>
    /// Listens to the buttons that exist at the time of the call, so the scene has to be open
    /// first.
    /// </summary>
    static List<string> Clicks()
    {
        List<string> clicks = [];
        foreach (var button in Find.All<Button>()) button.Clicked.Add(() => clicks.Add(button.Object.ObjectName));
        return clicks;
    }

    /// <summary>
    /// The hand shows only if all three are on. Without the cursor the system pointer is captured
    /// instead of hidden, and the picture follows the mouse even while it is switched off.
    /// </summary>
    [Theory]
    [InlineData(true, true, true, PointerLook.Hidden, true)]
    [InlineData(true, false, true, PointerLook.Hidden, false)]
    [InlineData(false, true, true, PointerLook.Captured, false)]
    [InlineData(true, true, false, PointerLook.Hidden, false)]
    public void The_hand_stands_in_for_the_pointer(bool cursor, bool sprite, bool focus, PointerLook look, bool shown)
    {
        using var game = Open("");
        (Hand.MouseCursorVisible, Hand.HandSpriteVisible, App.Focused) = (cursor, sprite, focus);
        game.Hands.MoveTo(400, 300);
        game.Tick();
        Assert.Equal((look, shown, new Vector3(400, 300, 0)), (Pointer.Look, Picture.SwitchedOn, Picture.Position));
    }

    [Fact]
    public void Taps_between_two_frames_are_clicks_on_what_was_tapped()
    {
        using var game = Open(Control("button", "A", -300, 0) + Control("button", "B", 300, 0));
        var clicks = Clicks();
        foreach (string name in new[] { "A", "B", "B" })
        {
            game.Hands.MoveTo(Find.Named(name)!);
            game.Hands.Hold();
            game.Hands.Release();
        }
        // No frame has run since the first tap, and the pointer now leaves the buttons. Each tap
        // must still count where it was made, including both on B, and not where the pointer ends
        // up.
        game.Hands.MoveTo(5, 5);
        game.Run(seconds: 0.1f);
        Assert.Equal(["A", "B", "B"], clicks);
        Assert.Equal(new(5, 5), Pointer.Position);
    }

    [Fact]
    public void The_first_press_of_a_pad_only_selects_and_the_second_clicks_with_one_sound()
    {
        using var game = Open(Control("button", "A", 0, 0, """ "Button.clicked": [] """));
        var (clicks, pad) = (Clicks(), game.Hands.PlugIn());
        var heard = game.Listen();
        // This press brings the pad into play and selects A, which makes the Point sound. The
        // second one clicks and must add Click without another Point.
        game.Tap(pad, PadButton.A);
        Assert.Equal(("A", 0), (Selected, clicks.Count));
        game.Run(seconds: 0.25f);
        game.Tap(pad, PadButton.A);
        Assert.Single(clicks);
        Assert.Equal(["event:/Interface/Point", "event:/Interface/Click"], heard.Started);
    }

    [Fact]
    public void A_pad_goes_on_from_a_text_field_and_leaves_it_before_its_form()
    {
        using var game = Open("", $$"""
            { "name": "Form", "components": [{ "type": "Canvas", "layer": "window", "order": 1 },
                { "type": "GamepadPanelCloseable", "closeButton": "#Close" }],
              "children": [{{Control("button", "Above", 0, 200)}} {{Control("field", "Field", 0, 0)}} {{Control("button", "Close", 0, -200)}}] }
            """);
        var (clicks, pad) = (Clicks(), game.Hands.PlugIn());
        game.Hands.Click(Find.Named("Field")!);
        // The arrow key belongs to the text field and leaves the selection alone, whereas the same
        // direction on the pad moves on to the neighbour.
        game.Tap(Key.Up);
        Assert.Equal(("Field", false), (Selected, HandCursor.IsPlainGamepad));
        game.Tap(pad, PadButton.Up);
        Assert.Equal(("Above", true), (Selected, HandCursor.IsPlainGamepad));
        string? From(PadButton direction)
        {
            Find.Named("Field")!.Get<TextField>()!.Select();
            game.Run(seconds: 0.25f);
            game.Tap(pad, direction);
            return Selected;
        }
        // The tuple is evaluated from left to right, so the clicks are counted last. Up and Down
        // lead to the neighbours, while B only leaves the field, with no selection and no click.
        // It takes another B, below, to click the form's Close button.
        Assert.Equal(("Above", "Close", null, 0), (From(PadButton.Up), From(PadButton.Down), From(PadButton.B), clicks.Count));
        game.Tap(pad, PadButton.B);
        Assert.Equal(["Close"], clicks);
    }

    [Fact]
    public void The_hand_glides_to_the_selection_in_real_time_and_stays_until_the_mouse_is_taken_up()
    {
        using var game = Open(Control("button", "A", 500, 200));
        // With the clock at a standstill, a glide that used game time would never arrive.
        Clock.Scale = 0;
        game.Hands.Press(Key.Down);
        game.RunUntil(() => Selected == "A");
        var (from, to) = (Picture.Position, Find.Named("A")!.Child("Rest")!.Position);
        game.Run(seconds: 0.25f);
        // After a quarter of a second between 1 and 10 percent of the way is left, so the hand
        // neither jumps nor lags.
        Assert.InRange(Vector3.Distance(Picture.Position, to) / Vector3.Distance(from, to), 0.01f, 0.1f);
        game.Run(seconds: 0.5f);
        // A nudge of under 7 units doesn't count as taking up the mouse, so the hand stays on A.
        // The long way to (10, 900) does.
        game.Hands.Move(new(6, 3));
        game.Run(seconds: 0.6f);
        Assert.Equal((to, to), (Picture.Position, Hand.GetMousePosition()));
        game.Hands.MoveTo(10, 900);
        game.Tick();
        Assert.Equal((new(10, 900, 0), true), (Picture.Position, Hand.isPointerMode));
    }

    [Fact]
    public void Enter_selects_first_and_the_click_that_leads_back_to_the_mouse_counts()
    {
        using var game = Open(Control("button", "A", 0, 0) + Control("button", "B", 0, 200, """ "GamepadButton.SelectOnEnable": true """));
        var clicks = Clicks();
        game.Hands.MoveTo(Find.Named("A")!);
        game.Run(seconds: 0.1f);
        game.Tap(Key.Enter);
        Assert.Equal(("B", 0), (Selected, clicks.Count));
        game.Tap(Key.Enter);
        // The pointer still rests on A while the selection is on B. The press that changes back to
        // the mouse must therefore click A and not get lost in the change.
        game.Hands.Hold();
        game.Tick();
        game.Hands.Release();
        game.Run(seconds: 0.1f);
        Assert.Equal(["B", "A"], clicks);
        Assert.True(Hand.isPointerMode);
        Assert.Single(game.Log, entry => entry.Text == "Changed to mouse");
    }

    [Fact]
    public void Pulling_out_the_last_pad_leads_back_to_the_mouse()
    {
        using var game = Open(Control("button", "A", 0, 0));
        var pad = game.Hands.PlugIn();
        game.Tick();
        // The threshold for a stick lies between 0.4 and 0.6, so a slight drift doesn't take the
        // mouse out of use.
        pad.SetAxis(0, 0.4f);
        game.Run(seconds: 0.1f);
        Assert.False(Hand.isGamepadMode);
        pad.SetAxis(0, 0.6f);
        game.Run(seconds: 0.1f);
        Assert.True(Hand.isGamepadMode);
        game.Hands.PullOut(pad);
        game.Run(seconds: 0.1f);
        Assert.False(Hand.isGamepadMode);
    }

    [Theory]
    [InlineData(true, "Fourth")]
    [InlineData(false, "Second")]
    public void A_panel_selects_its_priority_button_after_a_frame_and_a_tenth_of_a_real_second(bool fourth, string expected)
    {
        // Second and Third share the highest priority, 5, and the earlier one wins. Fourth comes
        // last and is given no priority, yet SelectOnEnable puts it ahead of both.
        using var game = Open(Control("button", "First", 0, 300, """ "GamepadButton.SelectionPriority": 1 """)
            + Control("button", "Second", 0, 100, """ "GamepadButton.SelectionPriority": 5 """)
            + Control("button", "Third", 0, -100, """ "GamepadButton.SelectionPriority": 5 """)
            + (fourth ? Control("button", "Fourth", 0, -300, """ "GamepadButton.SelectOnEnable": true """) : ""));
        Hand.EnterGamepadMode();
        Clock.Scale = 0;
        // This starts the wait: nothing is selected after one frame, but 0.12 seconds later the
        // tenth is over, although the clock stands still.
        GamepadPanel.CurrentPanel!.Interactable = true;
        game.Tick();
        Assert.Null(Selected);
        game.Run(seconds: 0.12f);
        Assert.Equal(expected, Selected);
    }

    [Fact]
    public void The_pause_works_through_a_block_and_keeps_the_selection_to_itself()
    {
        using var game = Open(Control("button", "Left", -600, 0) + Control("button", "Right", 600, 0) + Control("button", "Top", 0, 400),
            $$"""
            { "name": "Pause", "components": [{ "type": "Canvas", "layer": "pause" }, { "type": "GamepadPanelPause" }],
              "children": [{{Control("button", "On", 0, 60)}}{{Control("button", "Off", 0, -60)}}] }
            """);
        var (clicks, pause) = (Clicks(), Find.First<GamepadPanelPause>()!);
        game.Tap(Key.Down);
        Hand.IsGamepadInputBlocked = true;
        // The block has dropped the selection made by the first key, and this key may not bring it
        // back.
        game.Tap(Key.Down);
        Assert.Equal((null, false), (Selected, Hand.HandSpriteVisible));

        pause.Show();
        game.Run(seconds: 0.25f);
        List<string?> visited = [Selected];
        // Left and Right lie on the panel beneath and Top above, but the pause must not lead
        // there. Only Down moves, from On to Off, and the second Down finds nothing further.
        foreach (var key in new[] { Key.Up, Key.Left, Key.Right, Key.Down, Key.Down })
        {
            game.Tap(key);
            visited.Add(Selected);
        }
        game.Tap(Key.Enter);
        Assert.Equal(["On", "On", "On", "On", "Off", "Off"], visited);

        pause.Hide();
        game.Tap(Key.Down);
        game.Tap(Key.Enter);
        Assert.Equal((null, "Off"), (Selected, Assert.Single(clicks)));
        // Hiding the pause didn't lift the block, so the keys before this did nothing. Lifting it
        // brings a selection back without a key press.
        Hand.IsGamepadInputBlocked = false;
        game.Run(seconds: 0.25f);
        Assert.Equal("Left", Selected);
    }

    [Fact]
    public void Cancel_closes_a_window_once_and_its_master_gets_the_focus_back()
    {
        using var game = Open(Control("button", "Under", 0, 0), $$"""
            { "name": "Window", "id": "window", "components": [{ "type": "Canvas", "layer": "window" },
                { "type": "GamepadPanelCloseable", "masterPanel": "#panel", "closeButton": "#Close",
                  "ShoulderButtons": { "RB": "#Next" } }],
              "children": [{{Control("button", "Close", 0, 200, """ "Button.clicked": [["#window.Active", false]] """)}}
                {{Control("button", "Next", 0, 400)}}] }
            """);
        var (clicks, pad) = (Clicks(), game.Hands.PlugIn());
        // The pad's first press only changes the mode and closes nothing.
        game.Tap(pad, PadButton.B);
        // RB clicks Next through the shoulder button list, and the first UICancel clicks Close,
        // which switches the window off. The last two actions then find no open window, so neither
        // click may come again.
        foreach (string action in new[] { "RB", "UICancel", "UICancel", "RB" })
        {
            game.Hands.Press(action);
            game.Run(seconds: 0.25f);
        }
        Assert.Equal(["Next", "Close"], clicks);
        Assert.Equal("Under", Selected);
    }

    [Fact]
    public void Listed_neighbours_come_first_a_slider_keeps_left_and_right_and_a_lost_selection_comes_back()
    {
        using var game = Open(Control("slider", "Slider", 0, 0, """
            "GamepadButton.SelectionPriority": 1, "NavigationOverrideSlider.Down": ["#Locked", "#Far"]
            """)
            + Control("button", "Beside", 500, 0) + Control("button", "Near", 0, -100) + Control("button", "Far", 0, -400)
            + Control("button", "Locked", 0, -250, """ "Button.interactable": false """));
        // The first Right only selects the slider. The second changes its value to 0.1 and doesn't
        // go over to Beside.
        game.Tap(Key.Right);
        game.Tap(Key.Right);
        Assert.Equal(("Slider", 0.1f), (Selected, Find.First<Slider>()!.Value));
        // Near is the closest button below, but the slider's own list comes first. Locked heads
        // that list and is passed over because it can't be used, which leaves Far.
        game.Tap(Key.Down);
        Assert.Equal("Far", Selected);
        Find.Named("Far")!.Active = false;
        game.Tap(Key.Up);
        Assert.Equal("Slider", Selected);
        Assert.False(Find.Named("Locked")!.Get<Button>()!.Interactable);
    }

    [Fact]
    public void Without_a_hand_the_controls_work_by_mouse_and_log_nothing()
    {
        using var game = Open(Control("toggle", "Box", 0, 0) + Control("button", "Locked", 0, 200, """ "Button.interactable": false """),
            hand: false);
        var heard = game.Listen();
        game.Hands.Click(Find.Named("Box")!);
        game.Hands.Click(Find.Named("Box")!);
        game.Hands.Click(Find.Named("Locked")!);
        // Point is heard once, on entering Box, and not again for its second click. The locked
        // button answers with Refuse alone.
        Assert.Equal(["Point", "Tick", "Untick", "Refuse"], heard.Started.Select(path => path.Split('/')[^1]));
        Assert.DoesNotContain(game.Log, entry => entry.Level is LogLevel.Warning or LogLevel.Error);
    }

    [Fact]
    public void No_hand_lies_over_a_film_or_the_leaf_of_a_day_until_the_mouse_moves()
    {
        using var run = Days.SurvivalRun.InMenu();
        Assert.True(Find.First<IntroController>() != null);
        Assert.False(Picture.SwitchedOn);
        // A click ends the intro, but the hand stays away until the mouse moves.
        run.Game.Hands.Click(Screen.Size / 2);
        run.Game.Run(0.5f);
        Assert.Null(Find.First<IntroController>());
        run.Game.Hands.MoveTo(5, 5);
        run.Game.Tick();
        Assert.True(Picture.SwitchedOn);

        Assets.Get<CharacterList>("run/crew").AddCharToList(Assets.Get<Character>("crew/dad"));
        GameManager.Instance!.StartSurvival();
        var game = run.Game;
        bool IsDay() => Find.All<Label>().Exists(label => label.Text == "Day 1" && label.Alpha > 0.5f);
        game.RunUntil(IsDay, atMost: 20);
        Assert.False(Picture.SwitchedOn);
        // As a click shakes it.
        game.Hands.MoveTo(Pointer.Position + new Vector2(4, 3));
        // The pointer has moved 5 units, too little to call up the hand, and the click doesn't
        // either. The next move of 50 units does.
        game.Hands.Click(Pointer.Position);
        game.Run(0.1f);
        Assert.False(Picture.SwitchedOn);
        game.Hands.MoveTo(Pointer.Position + new Vector2(40, 30));
        game.Run(0.1f);
        Assert.Equal((true, true), (IsDay(), Picture.SwitchedOn));
        // The hand goes again after resting for a while, although the leaf is still there.
        game.Run(1.6f);
        Assert.Equal((true, false), (IsDay(), Picture.SwitchedOn));
    }

    [Fact]
    public void Behind_a_film_the_hand_covers_nothing_until_the_mouse_moves_also_in_a_pause_over_it()
    {
        using var game = Open(Control("button", "A", 0, 0), $$"""
            { "name": "Pause", "components": [{ "type": "Canvas", "layer": "pause" }, { "type": "GamepadPanelPause" }],
              "children": [{{Control("button", "On", 0, 60)}}] }
            """);
        var pause = Find.First<GamepadPanelPause>()!;
        game.Hands.MoveTo(Find.Named("A")!);
        // Makes the change, lets a tenth of a second pass and tells whether the hand is visible.
        // The calls below build on each other, so their order matters.
        bool Shows(Action change)
        {
            change();
            game.Run(seconds: 0.1f);
            return Picture.SwitchedOn;
        }
        Assert.True(Shows(() => { }));
        Assert.False(Shows(() => Hand.IsGamepadInputBlocked = true));
        Assert.False(Shows(pause.Show));
        Assert.True(Shows(() => game.Hands.MoveTo(Find.Named("On")!)));
        Assert.False(Shows(pause.Hide));
        // The end of the film alone doesn't bring the hand back; it waits for the next move of the
        // mouse.
        Assert.False(Shows(() => Hand.IsGamepadInputBlocked = false));
        Assert.True(Shows(() => game.Hands.MoveTo(10, 10)));
        game.Run(3);
        Assert.True(Shows(() => { }));
        // The next film begins anew, whatever the mouse has done since the last one.
        Assert.False(Shows(() => Hand.IsGamepadInputBlocked = true));
    }

    sealed class Thing : Component, IMouseClick, IMouseEnter
    {
        public int Clicks, Entries;

        public void MouseClick() => Clicks++;
        public void MouseEnter() => Entries++;
    }

    [Fact]
    public void Things_of_the_scene_hear_the_pointer_of_the_present_mode_and_no_click_when_the_focus_goes()
    {
        using var game = Open("", """
            { "name": "Camera", "tag": "MainCamera", "position": [0, 0, -10], "components": [{ "type": "Camera", "orthographic": true }] },
            { "name": "Thing", "components": [{ "type": "ClickShape", "form": "Circle", "radius": 2 }] }
            """);
        var thing = Find.Named("Thing")!.Add<Thing>();
        game.Hands.MoveTo(960, 540);
        game.Hands.Hold();
        game.Tick();
        App.Focused = false;
        // Losing the focus releases the held button without the user letting go over the thing, so
        // only the entry counts.
        RawInput.ReleaseAll();
        game.Tick();
        App.Focused = true;
        Assert.Equal((0, 1), (thing.Clicks, thing.Entries));

        // The key leaves mouse mode and the click returns to it, so the thing is entered a second
        // time although the pointer stayed in place.
        game.Tap(Key.Down);
        game.Hands.Click(new Vector2(960, 540));
        game.Run(seconds: 0.1f);
        Assert.Equal((1, 2), (thing.Clicks, thing.Entries));

        (Hand.isGamepadMode, Hand.isGamepadPointerMode) = (true, true);
        game.Hands.Click(new Vector2(961, 540));
        Assert.Equal((2, true), (thing.Clicks, Hand.OverMe(thing.Object)));
    }

    [Fact]
    public void The_hand_is_the_captains()
    {
        using var run = Days.SurvivalRun.InMenu();
        Assert.Equal("hand_dad", Picture.Sprite!.ObjectName);
        Assets.Get<CharacterList>("run/crew").AddCharToList(Assets.Get<Character>("crew/mom"));
        // Has to be set before the run starts, as the picture is checked once loading is over.
        // With no crew chosen yet, the menu shows dad's hand.
        Assets.Get<Character>("crew/mom").RuntimeData.IsCaptain = true;
        GameManager.Instance!.StartSurvival();
        run.Game.RunUntil(() => !GameManager.Instance.LoadingManager.CurrentlyLoading, atMost: 20);
        Assert.Equal("hand_mom", Picture.Sprite.ObjectName);
    }
}

/*
 * Goes through menu, pause, settings, journal and a house with keys, in some tests also with the
 * buttons of a pad, and checks what is shown and selected after the presses. Visit opens either
 * the menu or the pause page of the shelter, so that one test can try the settings from both
 * sides. EnterGamepadMode puts the mouse aside, so that Enter goes to the selected control. The
 * waits between presses belong to what is tested: right after a new screen has come a press too
 * many must be lost, and after a wait it has to count.
 */
using System.Text.RegularExpressions;
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Interface;
using MurrelKovrel.Tests.Menus;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.WholeGame;

/// <summary>Somebody who never touches the mouse.</summary>
public partial class KeysAloneTests
{
    /// <summary>
    /// One of these two fills in the SVG of a button's sprite is what IsYellow takes for yellow.
    /// The match is exact, so a colour written in capitals or in another form would not be found.
    /// </summary>
    [GeneratedRegex("fill=\"#(e8c04a|ebca68)\"")]
    private static partial Regex Yellow();

    /// <summary>The menu, or the pause page in the shelter: both lead to the settings.</summary>
    static MenuVisit Visit(bool inPause)
    {
        // The caller owns the visit and has to dispose it. For the pause a stay is started first
        // and given a second to settle before the pause is opened.
        var menu = new MenuVisit();
        if (!inPause) return menu;
        MenuVisit.Launcher.StartSurvival();
        menu.Arrive();
        menu.Game.Run(1);
        menu.OpenPause();
        return menu;
    }

    [Theory]
    [InlineData(Key.Space)]
    [InlineData(Key.Escape)]
    [InlineData(Key.Enter)]
    public void At_the_first_start_the_hand_lies_on_what_the_next_press_does(Key skips)
    {
        using var menu = new MenuVisit(skipIntro: false);
        menu.Game.Run(1.5f);
        menu.Game.Tap(skips);
        // The skipping press itself has to leave Play selected, without a further key.
        Assert.Equal("Play", ControlBoard.Selected);
        // Those that follow still mean the slides.
        for (int press = 0; press < 3; press++) menu.Game.Tap(Key.Enter);
        // Three presses right after the skip have led nowhere. After another 0.7 s the same key
        // opens the kinds of game.
        Assert.Equal("First", MenuVisit.Screen.ObjectName);
        menu.Game.Run(0.7f);
        menu.Game.Tap(Key.Enter);
        menu.Game.Run(1.5f);
        Assert.Equal(("Modes", "House and shelter"), (MenuVisit.Screen.ObjectName, ControlBoard.Selected));
    }

    /// <summary>The pointer rests where the last click was, in the middle of the window, and so on one thing or another.</summary>
    [Fact]
    public void What_a_screen_shows_in_yellow_is_pressed_by_Enter()
    {
        using var menu = new MenuVisit();
        // Ties the flag to the drawing: a button is expected exactly when it is yellow, on
        // inactive screens too. The tests below rely on this when they look for the one that
        // IsExpected.
        Assert.All(Find.First<ScreensController>()!.Object.GetAllBelow<GamepadButton>(inactive: true)
            .Concat(MenuVisit.Pause.Object.GetAllBelow<GamepadButton>(inactive: true)),
            button => Assert.True(button.IsExpected == IsYellow(button), MenuVisit.PathOf(button.Object)));

        // Enter goes from the first screen to Modes and then to Full game, each time with the
        // mouse in hand, so it is the yellow button that is pressed and not a selected one. The
        // third Enter starts the house.
        foreach (string expected in "Modes,Full game".Split(','))
        {
            menu.Game.Tap(Key.Enter);
            menu.Game.Run(1.5f);
            Assert.Equal(expected, MenuVisit.Screen.ObjectName);
            TakeUpTheMouse();
        }
        menu.Game.Tap(Key.Enter);
        menu.Arrive();
        Assert.StartsWith("scavenge_house", Scenes.Active!.Name);
        menu.OpenPause();
        TakeUpTheMouse();
        // In the pause the yellow button is the one that carries on, so one Enter ends the pause.
        menu.Game.Tap(Key.Enter);
        Assert.False(MenuVisit.Pause.Paused);

        void TakeUpTheMouse()
        {
            // Goes to one of two heights, whichever is not where the pointer is, since a move to
            // the same place would be no movement and would not take up the mouse.
            menu.Game.Hands.MoveTo(5, Pointer.Position.Y < 50 ? 100 : 5);
            menu.Game.Tick();
            Assert.False(HandCursor.IsPlainGamepad);
        }
    }

    /// <summary>With the mouse in hand it stays yellow, since Enter presses it then.</summary>
    [Theory]
    [InlineData("First", "Settings")]
    [InlineData("Modes", "Staying in")]
    [InlineData("Pause", "Settings")]
    public void By_keys_the_yellow_goes_from_what_is_not_selected(string screen, string other)
    {
        using var menu = Visit(inPause: screen == "Pause");
        if (screen == "Modes")
        {
            menu.Click("Play");
            menu.Game.Run(1.5f);
        }
        // Counts afresh at each call. It is one with the mouse in hand, none when something else
        // is selected, and one again when the expected button is selected.
        int Coloured() => MenuVisit.Screen.GetAllBelow<GamepadButton>().Count(IsYellow);
        Assert.Equal(1, Coloured());
        HandCursor.Present!.EnterGamepadMode();
        MenuVisit.Screen.GetAllBelow<Control>().Single(one => one.Object.ObjectName == other).Select();
        menu.Game.Run(0.1f);
        Assert.Equal(0, Coloured());
        // Selects the yellow button itself, whose colour has to come back.
        MenuVisit.Screen.GetAllBelow<GamepadButton>().Single(one => one.IsExpected).SelectAtOnce();
        menu.Game.Run(0.1f);
        Assert.Equal(1, Coloured());
    }

    /// <summary>Enter or A, three times where once is enough.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void A_press_too_many_changes_no_setting_and_does_not_lead_back(bool inPause, bool byPad)
    {
        using var menu = Visit(inPause);
        var pad = byPad ? menu.Game.Hands.PlugIn() : null;
        menu.Game.Run(0.2f);
        // The first use of the pad, or EnterGamepadMode for the keys, puts the mouse aside before
        // anything is selected.
        if (pad != null) menu.Game.Tap(pad, PadButton.Down);
        else HandCursor.Present!.EnterGamepadMode();
        // Noted before the screens are opened, because a press too many could fall on a setting
        // and change one of these.
        var size = Murrel.Screen.Size;
        int mode = MenuVisit.Setting<GlobalIntVariable>("desk_mode").Value;
        foreach (string screen in (string[])["Settings", "Controls"])
        {
            MenuVisit.Screen.GetAllBelow<Control>().Single(one => one.Object.ObjectName == screen).Select();
            // The first press opens the screen. The other two must neither change a setting there
            // nor lead back, and the wait after them lets the next screen's press count.
            PressTooOften(menu.Game, pad);
            Assert.Equal(screen, MenuVisit.Screen.ObjectName);
            menu.Game.Run(0.7f);
        }
        Assert.Equal((size, mode), (Murrel.Screen.Size, MenuVisit.Setting<GlobalIntVariable>("desk_mode").Value));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_press_too_many_on_Play_is_lost_while_the_case_is_being_considered(bool byPad)
    {
        using var menu = new MenuVisit();
        var pad = byPad ? menu.Game.Hands.PlugIn() : null;
        menu.Game.Run(0.2f);
        if (pad != null) menu.Game.Tap(pad, PadButton.Up);
        PressTooOften(menu.Game, pad);
        // The first press has brought the Robot screen, and the other two have not disturbed it.
        Assert.Equal("Robot", MenuVisit.Screen.ObjectName);
        if (pad != null) menu.Game.Tap(pad, PadButton.B);
        else menu.Game.Tap(Key.Backspace);
        Assert.Equal("First", MenuVisit.Screen.ObjectName);
        // Going back by mouse has to work as well. After both retreats Play must still lead on to
        // Modes, so a visit that was broken off leaves nothing in the way.
        menu.Click("Play", "Back");
        Assert.Equal("First", MenuVisit.Screen.ObjectName);
        menu.Click("Play");
        menu.Game.Run(1.5f);
        Assert.Equal("Modes", MenuVisit.Screen.ObjectName);
    }

    [Fact]
    public void A_press_too_many_begins_no_game_whose_screen_nobody_has_seen()
    {
        using var menu = new MenuVisit();
        HandCursor.Present!.EnterGamepadMode();
        menu.Click("Play");
        menu.Game.Run(1.5f);
        // Needed again, because the click on Play has taken up the mouse.
        HandCursor.Present.EnterGamepadMode();
        MenuVisit.Screen.GetAllBelow<Control>().Single(one => one.Object.ObjectName == "Staying in").Select();
        PressTooOften(menu.Game, pad: null);
        // The first press has opened the screen, and the two after it have not started a game
        // behind the player's back. Half a second later a single Enter does start it.
        Assert.Equal(("Shelter only", false), (MenuVisit.Screen.ObjectName, MenuVisit.Launcher.IsBusy));
        menu.Game.Run(0.5f);
        menu.Game.Tap(Key.Enter);
        Assert.True(MenuVisit.Launcher.IsBusy);
    }

    [Fact]
    public void Whoever_has_moved_on_a_new_screen_presses_at_once()
    {
        using var menu = new MenuVisit();
        HandCursor.Present!.EnterGamepadMode();
        MenuVisit.Screen.GetAllBelow<Control>().Single(one => one.Object.ObjectName == "Challenges").Select();
        menu.Game.Tap(Key.Enter);
        Assert.Equal("Challenges", MenuVisit.Screen.ObjectName);
        // There is no wait before these two keys. Moving the selection shows that the screen has
        // been noticed, so the Enter after it counts at once and leads back.
        menu.Game.Tap(Key.Down);
        menu.Game.Tap(Key.Enter);
        Assert.Equal("First", MenuVisit.Screen.ObjectName);
    }

    /// <summary>Whoever knows the way does not wait for the machine that considers his case.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Arrows_that_are_pressed_before_the_kinds_of_game_have_come_move_the_selection_there(bool byPad)
    {
        using var menu = new MenuVisit();
        var pad = byPad ? menu.Game.Hands.PlugIn() : null;
        if (pad != null) menu.Game.Tap(pad, PadButton.Down);
        else HandCursor.Present!.EnterGamepadMode();
        // Three goes: without arrows the selection is the usual one, with arrows after the screen
        // has come it is another, and with the same arrows before it has come it has to be that
        // other one too.
        Assert.Equal("House and shelter", Choose());
        string later = Choose(later: true)!;
        // If the arrows moved nothing, the comparison below would prove nothing.
        Assert.NotEqual("House and shelter", later);
        Assert.Equal(later, Choose(before: true));
        // He has seen to it, and presses at once.
        Tap(Key.Enter, PadButton.A);
        Assert.NotEqual("Modes", MenuVisit.Screen.ObjectName);

        string? Choose(bool before = false, bool later = false)
        {
            while (MenuVisit.Screen.ObjectName != "First") Tap(Key.Backspace, PadButton.B);
            // Long enough for the first screen to take the next press, which would otherwise be
            // lost as one too many.
            menu.Game.Run(0.8f);
            Find.Named("Play")!.Get<Control>()!.Select();
            Tap(Key.Enter, PadButton.A);
            Assert.Equal("Robot", MenuVisit.Screen.ObjectName);
            if (before) Move();
            // No press is needed here: the Robot screen gives way to Modes by itself.
            menu.Game.RunUntil(() => MenuVisit.Screen.ObjectName == "Modes");
            menu.Game.Run(0.1f);
            if (later) Move();
            return ControlBoard.Selected;
        }

        void Move()
        {
            Tap(Key.Right, PadButton.Right);
            Tap(Key.Down, PadButton.Down);
        }

        void Tap(Key key, PadButton button)
        {
            if (pad != null) menu.Game.Tap(pad, button);
            else menu.Game.Tap(key);
        }
    }

    static void PressTooOften(TestGame game, RawPad? pad)
    {
        // No wait stands between the presses, so the second and third come while the screen
        // brought by the first is still new.
        for (int press = 0; press < 3; press++)
            if (pad != null) game.Tap(pad, PadButton.A);
            else game.Tap(Key.Enter);
    }

    // A mark on a part of it does not colour the whole.
    static bool IsYellow(GamepadButton button) => button.Object.Children.Where(child => child.Active && child.ObjectName == "First")
        .Append(button.Object).Any(part => part.Get<Image>() is var image && image != null && image.SwitchedOn
            && image.Sprite is var sprite && sprite != null
            && Yellow().IsMatch(File.ReadAllText(Path.Combine(Files.Shipped, "art", sprite.Atlas.Tag, sprite.ObjectName + ".svg"))));

    /// <summary>In full screen there is no larger size, and the arrow on which the hand begins cannot be used.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_settings_begin_at_once_with_something_that_can_be_used(bool inPause)
    {
        using var menu = Visit(inPause);
        // The monitor is set before the window fills it, so that full screen takes this size.
        Screen.Monitor = new(2560, 1440, 60);
        Screen.Fill(true);
        menu.Game.Run(0.2f);
        HandCursor.Present!.EnterGamepadMode();
        MenuVisit.Screen.GetAllBelow<Control>().Single(one => one.Object.ObjectName == "Settings").Select();
        // Pressed and ticked by hand instead of tapped, to look two frames after the press:
        // something must be selected already.
        menu.Game.Hands.Press(Key.Enter);
        menu.Game.Tick();
        menu.Game.Tick();
        Assert.Equal("Settings", MenuVisit.Screen.ObjectName);
        Assert.NotNull(Murrel.Events.Selected);
        var first = Murrel.Events.Selected;
        menu.Game.Run(1.5f);
        // The selection must not be put right later either. What was selected at first stays so,
        // and can be reached.
        Assert.Equal(first, Murrel.Events.Selected);
        Assert.True(Murrel.Events.Selected.Get<Control>()!.IsReachable, MenuVisit.PathOf(Murrel.Events.Selected));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Up_and_down_go_through_all_settings_row_after_row(bool inPause)
    {
        using var menu = Visit(inPause);
        menu.Click("Settings");
        Expect("Window size, Full screen, Flashing lights, Quality, Brightness, Volume, Music, Sounds, Controls");
        menu.Click("Controls");
        // The three views of the controls come in this order as Modes/Next is clicked. The view
        // for the mouse has no row of its own between Modes and Turning speed.
        foreach (string view in (string[])["Keyboard and mouse", "Keyboard", "Mouse"])
        {
            Expect($"Modes, {(view == "Mouse" ? "" : view + ", ")}Turning speed");
            menu.Click("Modes/Next");
        }

        void Expect(string rows)
        {
            // Once straight down and once keeping to the right, since controls on the right may
            // have other neighbours.
            foreach (bool atTheRight in (bool[])[false, true])
            {
                HandCursor.Present!.EnterGamepadMode();
                // The topmost control has the largest Y, which grows upwards.
                MenuVisit.Screen.GetAllBelow<Control>().Where(one => one.IsReachable).MaxBy(one => one.Box.Pixels.Center.Y)!.Select();
                Assert.Equal(rows, string.Join(", ", RowsOnTheWay(Key.Down, atTheRight)));
                // Starts where the way down has ended, so its rows must be the same in reverse.
                Assert.Equal(rows, string.Join(", ", RowsOnTheWay(Key.Up, atTheRight).Reverse()));
            }
        }

        string[] RowsOnTheWay(Key way, bool atTheRight)
        {
            List<string> rows = [RowOf()];
            // Twelve steps are more than the nine rows of the settings need. At the end further
            // presses must do nothing: a row is added whenever it changes, so a jump back to the
            // top would lengthen the list and fail the comparison.
            for (int i = 0; i < 12; i++)
            {
                // There the keys move a slider instead.
                if (atTheRight && Murrel.Events.Selected!.Get<Slider>() == null) menu.Game.Tap(Key.Right);
                menu.Game.Tap(way);
                if (rows[^1] != RowOf()) rows.Add(RowOf());
            }
            return [.. rows];
        }

        // The foot has several things side by side.
        static string RowOf()
        {
            // Climbs from the selection to the direct child of the screen, whose name stands for
            // the row. Back lies in the foot and is counted with its neighbour there: Controls in
            // the settings, Turning speed in the controls.
            var row = Murrel.Events.Selected!;
            while (row.Parent != MenuVisit.Screen) row = row.Parent!;
            return row.ObjectName == "Back" ? MenuVisit.Screen.ObjectName == "Settings" ? "Controls" : "Turning speed"
                : Murrel.Events.Selected!.GetAbove<RotationSensitivitySettingController>() != null ? "Turning speed" : row.ObjectName;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Back_from_a_screen_the_hand_lies_on_what_has_led_there(bool inPause)
    {
        using var menu = Visit(inPause);
        HandCursor.Present!.EnterGamepadMode();
        Assert.Equal("Settings", Press("Settings").Screen);
        Assert.Equal("Controls", Press("Controls").Screen);
        // Both parts matter: the screen is the one before, and the hand lies on the button that
        // was pressed to leave it.
        Assert.Equal(("Settings", "Controls"), Press("Back"));
        Assert.Equal("Settings", Press("Back").Hand);

        (string Screen, string? Hand) Press(string button)
        {
            MenuVisit.Screen.GetAllBelow<Control>().Single(one => one.Object.ObjectName == button).Select();
            menu.Game.Tap(Key.Enter);
            // Long enough for the next press not to be taken for one too many.
            menu.Game.Run(1.5f);
            return (MenuVisit.Screen.ObjectName, ControlBoard.Selected);
        }
    }

    [Fact]
    public void Enter_on_the_open_tab_leads_on_to_its_corner_and_never_to_an_answer()
    {
        using var run = SurvivalRun.New("item_water 2");
        run.Tomorrow("evt_scratching");
        run.EndDay();
        run.Game.Run(2);
        HandCursor.Present!.EnterGamepadMode();
        Book.Opener.Select();
        // The calls run from left to right, so this is the course of four presses: the first opens
        // the book, the third turns the page, and the fourth changes nothing. An answer to the
        // event is never selected.
        Assert.Equal(["Report", "Next", "Today", "Today"], [Enter(), Enter(), Enter(), Enter()]);
        run.Answer("no");
        run.Book.TurnTo(Book.Days.DisplayablePages[^1]);
        HandCursor.Present!.EnterGamepadMode();
        var tab = Book.TabOf(Book.Shown).Button;
        tab.Select();
        // Enter runs before the day is read, so this also shows that the press on the last page's
        // tab has not ended the day.
        Assert.Equal((tab.Object.ObjectName, 2), (Enter(), run.Day));

        string? Enter()
        {
            run.Game.Tap(Key.Enter);
            run.Game.Run(1);
            return ControlBoard.Selected;
        }
    }

    [Fact]
    public void Who_turns_back_to_the_first_page_has_something_selected_that_is_there()
    {
        using var run = SurvivalRun.New("item_water 2");
        run.Tomorrow("evt_scratching");
        run.EndDay();
        run.Book.Open();
        run.Game.Run(1);
        Assert.False(Book.Previous.IsReachable);
        run.Book.Turn(Book.Next);
        run.Game.Run(1);
        HandCursor.Present!.EnterGamepadMode();
        // The button just pressed can no longer be reached once the first page shows, so the
        // selection has to move to something else.
        Book.Previous.Select();
        run.Game.Tap(Key.Enter);
        run.Game.Run(2);
        Assert.False(Book.Previous.IsReachable);
        Assert.True(Murrel.Events.Selected!.Get<Control>()!.IsReachable);
    }

    [Fact]
    public void In_a_house_the_slip_tells_where_keys_that_turn_are_found_and_they_turn_at_once()
    {
        using var menu = new MenuVisit();
        MenuVisit.Launcher.StartScavenge();
        menu.Arrive();
        menu.Game.Run(2);
        // Looked up anew at each call, since the text changes with the settings. Exactly one label
        // may begin this way.
        string Slip() => Find.All<Label>().Single(label => label.Text.StartsWith("Walk: ", StringComparison.Ordinal)).Text;
        Assert.Contains("Keys that turn are in the pause, under Settings.", Slip());
        menu.OpenPause();
        // One step of Modes goes from keyboard and mouse to the keyboard alone. Two steps back and
        // Carry on then return to the house.
        menu.Click("Settings", "Controls", "Modes/Next", "Back", "Back", "Carry on");
        menu.Game.Run(0.5f);
        Assert.DoesNotContain("Keys that turn", Slip());
        var runner = GlobalTools.GetPlayerInteraction()!.Object;
        float before = runner.WorldAngles.Y;
        menu.Game.Hands.Hold(Key.D);
        menu.Game.Run(0.5f);
        // The remainder folds the difference into −180 to 180, so passing the full circle does no
        // harm: from 350 to 30 degrees gives 40. Less than 20 in half a second would hardly be
        // turning.
        Assert.InRange(Math.Abs(MathF.IEEERemainder(runner.WorldAngles.Y - before, 360)), 20, 179);
    }
}

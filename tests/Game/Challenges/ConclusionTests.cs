/*
 * Checks the screen that follows a won challenge: what it shows, what is already saved by then,
 * how soon a press may leave it, and when it offers the film. The tests win through the quick ways
 * of HouseRun, which return once the conclusion is loaded, and then read the screen by object
 * paths. Leaving is recognised by the loading that it starts, before the menu has arrived. Steps
 * of a sixteenth of a second keep the timed checks fine enough.
 */
using MurrelKovrel.Tests.Films;
using MurrelKovrel.Tests.Interface;
using MurrelKovrel.Tests.Menus;
using MurrelKovrel.Tests.Rooms;
using MurrelKovrel.Tests.Scavenge;
using Ostrel.Sharing;

namespace MurrelKovrel.Tests.Challenges;

public class ConclusionTests
{
    /// <summary>
    /// Looks the screen up again on each call, because a second win in the same program brings
    /// another screen. It can be used only while a conclusion is loaded.
    /// </summary>
    static SceneObject Part(string path) => Find.First<ConclusionScreenController>()!.Object.Child(path)!;
    static string Text(string path) => Part(path).Get<Label>()!.Text;
    static bool IsLeaving => GameManager.Instance!.LoadingManager.CurrentlyLoading;

    [Fact]
    public void A_win_in_the_house_is_shown_with_its_time_and_is_in_the_file_before_anything_is_pressed()
    {
        using var run = new HouseRun { Frame = 1 / 16.0 };
        // The second time there is no new achievement that would have the file written.
        run.Win("moving");
        run.LeaveConclusion();
        // Listening starts after the first conclusion has been left, so a fanfare heard there
        // cannot satisfy the check below.
        var heard = run.Game.Listen();
        run.Win("hide");
        // Copied before the first press, so nothing that a press or the return to the menu writes
        // can be in it. A second program reads this copy at the end.
        string copy = Directory.CreateTempSubdirectory().FullName;
        File.Copy(Path.Combine(run.Game.DataFolder, "GlobalGameData"), Path.Combine(copy, "GlobalGameData"));

        float time = Carousel.Named("hide").Time;
        Assert.InRange(time, 2, 10);
        // The label has two decimals and a point whatever the culture, so 3.5 has to read 3.50.
        Assert.Equal(("Lampshade", "Coming, ready or not", FormattableString.Invariant($"{time:0.00}")),
            (Text("Ribbon/Name"), Text("Slip/Challenge"), Text("Result/Watch/Time")));
        Assert.Equal((true, "hat_lampshade", false), (Part("Parcel/Jack/Plate/Prize").Active,
            Part("Parcel/Jack/Plate/Prize").Get<Image>()!.Sprite!.ObjectName, Part("Result/Medals").Active));

        // This press comes too early: a quarter of a second later nothing is loading. The same
        // press counts after two more seconds.
        run.Game.Hands.Press("CONFIRM");
        run.Wait(0.25);
        Assert.Equal((false, true), (IsLeaving, HandCursor.Present!.MouseCursorVisible));
        run.Wait(2);
        Assert.Contains("event:/Menu/Fanfare", heard.Started);
        run.Game.Hands.Press("CONFIRM");
        run.WaitForMenu();
        Assert.Equal(["MainMenu"], Scenes.All.Select(scene => scene.Name));
        // Ended by hand, because the next program must not begin beside this one. The using
        // declaration disposes it once more at the end of the test, so Dispose has to bear a
        // second call.
        run.Dispose();

        using (new MenuVisit(folder: copy))
            Assert.Equal((true, time, true), (Carousel.Named("hide").IsUnlocked, Carousel.Named("hide").Time,
                Assets.Get<GlobalBoolVariable>("rewards/var_hat_lampshade").Value));
        Directory.Delete(copy, recursive: true);
    }

    [Fact]
    public void A_win_in_the_shelter_shows_its_medals_and_a_gamepad_leaves_it_with_one_press()
    {
        using var run = new HouseRun { Frame = 1 / 16.0 };
        var pad = run.Game.Hands.PlugIn();
        run.Win("manages");
        // The quick win sets var_leaks to 1, which costs the third medal.
        Assert.Equal([true, true, false], Part("Result/Medals").Children.Select(medal => medal.Child("Now")!.Active));
        Assert.Equal(("Patched stove", false), (Text("Ribbon/Name"), Part("Result/Watch").Active));
        // Both presses come before the button is ready and must be lost, not remembered. After the
        // wait the button is selected by itself, and a single press is enough.
        for (int press = 0; press < 2; press++) run.Game.Tap(pad, PadButton.A);
        Assert.False(IsLeaving);
        run.Wait(2);
        Assert.Equal(Part("To the menu"), Murrel.Events.Selected);
        run.Game.Tap(pad, PadButton.A);
        run.WaitForMenu();
        Assert.Equal(["MainMenu"], Scenes.All.Select(scene => scene.Name));
    }

    /// <summary>The button is there from the beginning here. A key that is pressed again and again reaches it as soon as it can.</summary>
    [Theory]
    [InlineData("Enter")]
    [InlineData("Space")]
    [InlineData("A")]
    [InlineData("click")]
    public void The_prize_is_seen_for_two_seconds_whatever_is_pressed_and_a_click_on_the_button_counts_at_once(string press)
    {
        using var run = new HouseRun { Frame = 1 / 16.0 };
        var pad = run.Game.Hands.PlugIn();
        run.Win("hide");
        // With the animator off nothing hides or shrinks the button, and the next lines put it at
        // full size. What holds a press back from here on is therefore not the animation.
        Find.First<ConclusionScreenController>()!.Object.Get<Animator>()!.SwitchedOn = false;
        var button = Part("To the menu");
        (button.Active, button.LocalScale) = (true, Vector3.One);
        double begin = Clock.RealTime;
        while (!IsLeaving)
        {
            if (press == "click") run.Game.Hands.Click(button);
            else if (press == "A") run.Game.Tap(pad, PadButton.A);
            else run.Game.Tap(Enum.Parse<Key>(press));
            // Ends the loop with a failure after four seconds, should no press ever be accepted.
            Assert.True(Clock.RealTime < begin + 4);
        }
        // Both sides have to agree: leaving after 1.2 seconds is right for a click and wrong for a
        // key, and after 2.1 seconds it is the other way round.
        Assert.Equal(press == "click", Clock.RealTime < begin + 1.8);
    }

    /// <summary>A film that was not kept goes with the prize.</summary>
    [Theory]
    [InlineData("Enter")]
    [InlineData("Space")]
    [InlineData("A")]
    public void The_ways_to_the_menu_and_to_the_film_are_seen_before_a_press_can_leave_the_prize(string press)
    {
        using var run = new HouseRun(RunRecordingTests.Small) { Frame = 1 / 16.0 };
        GrabRecorderAdder.RecordsWithoutWindow = true;
        run.Win("manages");
        var pad = press == "A" ? run.Game.Hands.PlugIn() : null;
        // If the two buttons are never seen together this stays infinite, the difference below
        // becomes minus infinity, and the range check fails as it should.
        double seen = double.PositiveInfinity;
        while (!IsLeaving)
        {
            if (pad != null) run.Game.Tap(pad, PadButton.A);
            else run.Game.Tap(Enum.Parse<Key>(press));
            if (Part("To the menu").Active && Part("To the film/Share").Active) seen = Math.Min(seen, Clock.RealTime);
            // A press on "Share" would open the film instead of leaving, so the selection is moved
            // to the menu's button before the next press.
            if (ControlBoard.Selected == "Share") Part("To the menu").Get<Control>()!.Select();
        }
        // Both ways seen at 3.0 and left at 3.75 gives 0.75, which passes. Leaving in the same
        // frame gives 0 and fails.
        Assert.InRange(Clock.RealTime - seen, 0.5, 2);
    }

    [Fact]
    public void The_film_of_a_stay_that_was_left_on_its_last_entry_is_not_offered_with_another_prize_and_is_made_anew_for_its_own_end()
    {
        using var run = new HouseRun(RunRecordingTests.Small) { Frame = 1 / 16.0 };
        GrabRecorderAdder.RecordsWithoutWindow = true;
        run.Days.Launch();
        FilmEvening.LastEvening(run.Days);
        run.Game.WaitUntil(() => FilmEvening.Film.Ready);
        run.Days.ToMenu();
        // The stay was left with a finished film. This win must not offer that film as its own.
        run.Win("hide");
        run.Wait(3);
        Assert.Equal((true, false), (Part("To the menu").Active, Part("To the film").Active));
        run.LeaveConclusion();
        Assert.Empty(FilmEvening.Gifs);

        // Back in the stay that was left, its film has to become ready again before the day is
        // ended, and only then may "Share" appear in the album.
        Assert.True(run.Days.TryToContinue());
        run.Game.WaitUntil(() => FilmEvening.Film.Ready);
        run.Days.EndDay();
        run.Wait(5);
        Assert.Contains("Share", Endings.Album.Buttons);
    }

    /// <summary>As after a stay that was lost.</summary>
    [Theory]
    [InlineData("mouse")]
    [InlineData("keys")]
    [InlineData("gamepad")]
    public void The_film_of_a_stay_that_was_won_is_seen_from_its_prize_and_can_be_kept(string device)
    {
        using var run = new HouseRun(RunRecordingTests.Small) { Frame = 1 / 16.0 };
        // A prize without a film comes first, so that the offer is seen to belong to the second
        // win.
        run.Win("hide");
        run.Wait(3);
        Assert.False(Part("To the film").Active);
        run.LeaveConclusion();

        GrabRecorderAdder.RecordsWithoutWindow = true;
        run.Win("manages");
        run.Game.WaitUntil(() => FilmEvening.Film.Ready);
        run.Wait(3);
        var pad = device == "gamepad" ? run.Game.Hands.PlugIn() : null;
        Use("Share", Key.Up, PadButton.Up);
        Assert.Equal((true, false), (FilmEvening.Window.Canvas.SwitchedOn, IsLeaving));
        run.Wait(1);
        Use("Keep", Key.Up, PadButton.Up);
        // By keys and gamepad "Keep" has been pressed three times, yet only one program may be
        // started and, as checked below, only one film written.
        Assert.Single(run.Game.Programs);
        Use("Cord", Key.Down, PadButton.Down);
        run.Wait(1);
        Assert.Equal((false, false), (FilmEvening.Window.Canvas.SwitchedOn, IsLeaving));
        string film = Assert.Single(FilmEvening.Gifs);
        run.LeaveConclusion();
        Assert.True(File.Exists(film));

        // By keys three times, as somebody in a hurry.
        void Use(string name, Key key, PadButton button)
        {
            if (device == "mouse")
            {
                run.Game.Hands.Click(Find.All<GamepadButton>().Single(one => one.Object.ObjectName == name).Object);
                run.Game.Tick();
                return;
            }
            // Five steps at most. If the button cannot be reached, the check after the loop fails,
            // where an open loop would hang.
            for (int row = 0; ControlBoard.Selected != name && row < 5; row++) Go(key, button);
            Assert.Equal(name, ControlBoard.Selected);
            for (int press = 0; press < 3; press++) Go(Key.Enter, PadButton.A);
        }

        void Go(Key key, PadButton button)
        {
            if (pad != null) run.Game.Tap(pad, button);
            else run.Game.Tap(key);
        }
    }

    [Fact]
    public void Each_prize_is_passed_over_until_it_is_won_and_can_then_be_chosen_in_a_plain_game()
    {
        (string Challenge, string Picture)[] prizes =
        [
            ("list", "hat_bag"), ("moving", "hat_flowerpot"), ("fuse", "hat_candle"), ("count", "hat_labels"), ("hide", "hat_lampshade"),
            ("sale", "shelf_price_tags"), ("manages", "stove_patched"), ("concert", "curtain_theatre"), ("board", "table_tablecloth"),
        ];
        using var run = new HouseRun { Frame = 1 / 16.0 };
        IEnumerable<string> Offered()
        {
            // A plain game with nothing given and nothing kept, so what can be chosen depends on
            // the prizes won so far.
            run.Days.Launch(given: "", keep: false);
            var seen = new HashSet<string>();
            foreach (var changer in Room.Root.GetAllBelow<SkinController>().Select(one => one.Object).Append(Room.Seat("mom")))
            {
                // Once round: a bare head, the paper hat and five prizes, or two looks.
                for (int click = changer.Get<HatController>() != null ? 7 : 2; click > 0; click--)
                {
                    run.Game.Hands.Click(Room.PointAt(changer), MouseButton.Right);
                    seen.UnionWith(Room.Drawn(changer));
                }
            }
            // Put in the order of the list above, whatever order the clicks drew them in, so that
            // the result can be compared with a slice of it.
            return prizes.Select(prize => prize.Picture).Where(seen.Contains);
        }

        Assert.Empty(Offered());
        for (int won = 1; won <= prizes.Length; won++)
        {
            run.Win(prizes[won - 1].Challenge);
            run.LeaveConclusion();
            // After three wins exactly hat_bag, hat_flowerpot and hat_candle may be offered: a
            // prize that comes too early fails as much as one that is missing.
            Assert.Equal(prizes[..won].Select(prize => prize.Picture), Offered());
        }
    }
}

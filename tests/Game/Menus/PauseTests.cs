/*
 * Tests the pause from its opening to its end: how presses, the peg, lost focus and the background
 * open it, what its page says and plays, and what state it leaves behind. Most tests enter a game
 * through MenuVisit, often by way of Playing, while those about saved days use SurvivalRun. They
 * compare Pause.Paused, the visible page and Clock.Scale, which must agree once the page has
 * settled. The last test mixes random presses with real play to look for an order that leaves the
 * clock standing.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Interface;
using MurrelKovrel.Tests.Runners;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.MurrelKovrel.Scavenge;
using Ostrel.Tolvane.Menu;
using static MurrelKovrel.Tests.Menus.MenuVisit;

namespace MurrelKovrel.Tests.Menus;

public class PauseTests
{
    /// <summary>
    /// The visible page, read apart from Pause.Paused so that tests can catch the two disagreeing.
    /// </summary>
    static bool IsUp => Pause.Object.Child("Menu")!.Active;

    /// <summary>
    /// Returns a visit with the game loaded and not paused; the caller disposes it. The Escape on
    /// the way checks that a press during loading opens no pause.
    /// </summary>
    static MenuVisit Playing(string card)
    {
        var menu = new MenuVisit();
        menu.Play(card);
        menu.Click("Start");
        menu.Press(Key.Escape);
        Assert.False(Pause.Paused);
        menu.Arrive();
        return menu;
    }

    [Fact]
    public void Quick_presses_leave_clock_and_page_as_the_last_one_says()
    {
        using var menu = Playing("Staying in");
        foreach (int presses in (int[])[2, 3, 2, 1])
        {
            // An odd number of presses flips the state, an even one keeps it. Starting unpaused,
            // 2, 3, 2 and 1 presses give unpaused, paused, paused and unpaused.
            bool expected = Pause.Paused ^ presses % 2 == 1;
            for (int i = 0; i < presses; i++) menu.Press(Key.Escape);
            menu.Game.Run(1);
            Assert.Equal((expected, expected, expected ? 0 : 1), (Pause.Paused, IsUp, Clock.Scale));
        }
    }

    [Fact]
    public void Escape_takes_one_step_and_the_settings_work_while_the_clock_stands()
    {
        using var menu = Playing("Last shopping trip");
        menu.Game.Run(0.5f);
        menu.OpenPause();
        Assert.True(AudioManager.Instance!.IsSfxPaused() && HandCursor.Present!.MouseCursorVisible);
        menu.Click("Settings", "Full screen/Switch");
        menu.Game.Run(0.3f);
        // The knob has reached its end at 38 although Clock.Scale is 0, so its slide can't depend
        // on the scaled clock.
        Assert.Equal((0, 38), (Clock.Scale, Thing("Full screen/Switch/Knob").Get<Box>()!.AnchoredPosition.X));
        // Clicking the key of "Forward" starts listening for a new one. The first Escape therefore
        // only ends the listening and stays on Controls, the next two go back a page each, and the
        // fourth closes the pause.
        menu.Click("Controls", "Forward/Key");
        foreach (string page in "Controls Settings First".Split(' '))
        {
            menu.Press(Key.Escape);
            menu.Game.Run(0.15f);
            Assert.Equal((page, true, false), (MenuVisit.Screen.ObjectName, Pause.Paused, Input.IsListening));
        }
        menu.Press(Key.Escape);
        Assert.Equal((false, 1), (Pause.Paused, Clock.Scale));
        Assert.False(AudioManager.Instance.IsSfxPaused() || HandCursor.Present!.MouseCursorVisible);

        menu.OpenPause();
        menu.Click("Start again");
        Assert.True(GameManager.Instance!.LoadingManager.CurrentlyLoading);
        menu.Arrive();
        Assert.StartsWith("scavenge_house_", Scenes.Active!.Name);
    }

    [Fact]
    public void Whoever_is_captain_hangs_on_the_page_in_the_rocket_and_in_the_shelter()
    {
        using var menu = new MenuVisit();
        // Starts a game, reads the name of the picture on its pause page and returns to the menu,
        // so that the next launch begins from there.
        string Figure(Action launch)
        {
            launch();
            menu.Arrive();
            // A pause may be refused while the game is still opening, so it is tried again, up to
            // 30 times.
            for (int tries = 0; !Pause.Paused; tries++, menu.OpenPause()) Assert.True(tries < 30);
            string figure = Thing("Figure").Get<Image>()!.Sprite!.ObjectName;
            menu.Click("To the menu");
            menu.Arrive();
            return figure;
        }
        void Fly(string captain) => Assets.All<ShipLauncher>()[0].StartRun(Assets.Get<Character>("ship/crew/ship_" + captain));

        // The arguments run from left to right in one visit. Livia has to come back after Osbert,
        // which fails if the page keeps an earlier figure.
        Assert.Equal(["livia", "osbert", "livia", "osbert"], [Figure(() => Fly("mom")), Figure(() => Fly("dad")), Figure(() => Fly("mom")),
            Figure(() => Launcher.StartTutorial())]);
    }

    [Theory]
    [InlineData("the month", true)]
    [InlineData("the drill's days", false)]
    [InlineData("a challenge in the shelter", true)]
    [InlineData("a challenge in the house", false)]
    [InlineData("a shopping trip", false)]
    [InlineData("the month", true, "a shopping trip")]
    [InlineData("a shopping trip", false, "the month")]
    [InlineData("the drill's days", false, "the month")]
    [InlineData("a run", true)]
    public void The_pause_promises_a_day_only_in_a_game_that_is_saved(string what, bool isKept, string? before = null)
    {
        using var run = SurvivalRun.InMenu();
        // The earlier game is left through the menu, to show whether its promise lingers on the
        // page of the next one.
        if (before is not null)
        {
            Begin(before);
            run.ToMenu();
        }
        Begin(what);
        run.Game.Hands.Press(Key.Escape);
        // Already in the first frame in which the page is seen.
        run.Game.RunUntil(() => Pause.Paused);
        string foot = Pause.Object.GetBelow<PauseFoot>()!.Object.Get<Label>()!.Text;
        Assert.Equal((true, isKept), (Pause.Paused, foot.StartsWith("A day in the shelter is kept", StringComparison.Ordinal)));
        Assert.Equal(!isKept, foot.StartsWith("Nothing of this game is kept", StringComparison.Ordinal));
        // Only the month leaves a family behind, so only then may the foot mention one that stays.
        Assert.Equal(before == "the month", foot.EndsWith("The family already in the shelter stays there.", StringComparison.Ordinal));

        void Begin(string game)
        {
            if (game == "the month") run.Launch();
            else if (game == "the drill's days") run.LaunchDrill();
            else if (game == "a challenge in the shelter") run.LaunchChallenge("sale");
            else
            {
                if (game == "a shopping trip") Launcher.StartScavenge();
                else if (game == "a run") StartRun();
                else
                {
                    Launcher.CurrentChallenge = Assets.Get<Challenge>("challenges/chl_list");
                    Launcher.StartChallenge();
                }
                // Launcher only begins the loading, so Begin waits for its end and lets the scene
                // run briefly before Escape is pressed.
                run.Game.RunUntil(() => !GameManager.Instance!.LoadingManager.CurrentlyLoading, atMost: 60);
                run.Game.Run(0.5f);
            }
        }
    }

    static void StartRun()
    {
        // The level is chosen before the start, as there is no menu here in which a player would
        // pick one.
        Launcher.CurrentDifficultyLevel = Assets.Get<DifficultyLevel>("house/difficulties/normal");
        Launcher.StartFullGame();
    }

    [Theory]
    [InlineData("flags/var_continue", "The family in the shelter stays until somebody new is there.")]
    [InlineData("ship/flags/ship_continue", "The family in the lifeboat stays until somebody new is there.")]
    public void The_pause_of_a_run_says_until_when_a_saved_family_stays(string flag, string expected)
    {
        // Only the flag is set and no family is ever played: the wording has to follow from the
        // flag alone.
        using var menu = new MenuVisit(prepare: _ => Assets.Get<GlobalBoolVariable>(flag).Value = true);
        if (flag == "flags/var_continue") StartRun();
        else Assets.All<ShipLauncher>()[0].StartRun(Assets.Get<Character>("ship/crew/ship_dad"));
        menu.Arrive();
        for (int tries = 0; !Pause.Paused; tries++, menu.OpenPause()) Assert.True(tries < 30);
        Assert.EndsWith(expected, Pause.Object.GetBelow<PauseFoot>()!.Object.Get<Label>()!.Text);
    }

    [Fact]
    public void The_peg_and_a_lost_focus_pause_and_a_run_that_ends_ends_the_pause()
    {
        using var menu = Playing("Staying in");
        menu.Game.Run(2);
        menu.Game.Hands.Click(Find.First<PauseButton>()!.Object);
        menu.Game.Run(0.3f);
        // In the shelter the sound effects go on during a pause, unlike in the house, where they
        // stop.
        Assert.Equal((true, false), (Pause.Paused, AudioManager.Instance!.IsSfxPaused()));
        menu.Click("Carry on");
        // Opening and closing the pause without changing anything must not write a settings file.
        Assert.False(File.Exists(Path.Combine(menu.Game.DataFolder, "settings")));

        // Within the first minute the background alone doesn't pause; losing the focus does, one
        // tick later.
        App.InBackground = true;
        Assert.False(Pause.Paused);
        App.Focused = false;
        menu.Game.Tick();
        Assert.True(Pause.Paused);
        // Switching the state to Menu stands for the run ending under an open pause. The page has
        // to close by itself and the clock has to run again.
        Pause.currentGameState = BasePauseMenu.EGameState.Menu;
        menu.Game.Run(1);
        Assert.Equal((false, false, 1), (Pause.Paused, IsUp, Clock.Scale));
    }

    [Fact]
    public void Each_pause_by_gamepad_begins_on_its_first_button_and_gives_the_selection_back()
    {
        RawPad pad = null!;
        // The pad is plugged in and tapped during preparation, so that the gamepad is in use from
        // the start.
        using var menu = new MenuVisit(skipIntro: false, prepare: game => game.Tap(pad = game.Hands.PlugIn(), PadButton.A));
        menu.Game.Tap(pad, PadButton.B);
        Launcher.StartSurvival();
        menu.Arrive();
        menu.Game.Run(0.5f);
        string SelectedAfter(PadButton button)
        {
            menu.Game.Tap(pad, button);
            menu.Game.Run(0.3f);
            return Murrel.Events.Selected!.ObjectName;
        }
        string before = Murrel.Events.Selected!.ObjectName;
        // Start opens the pause and B closes it. The second round shows that the first button is
        // selected anew and that the old selection returns each time.
        for (int pause = 0; pause < 2; pause++)
            Assert.Equal(("Carry on", before), (SelectedAfter(PadButton.Start), SelectedAfter(PadButton.B)));
    }

    [Fact]
    public void A_pause_in_a_house_silences_all_but_its_own_clicks()
    {
        using var menu = Playing("Last shopping trip");
        var heard = menu.Game.Listen();
        menu.Game.RunUntil(() => GlobalTools.GetController<GameFlow>()!.GameRunning, atMost: 60);
        // Waits a second for earlier sounds to fade, forgets them, and then measures half a
        // second, with the click inside it if one is given.
        bool IsHeard(string? click = null)
        {
            menu.Game.Run(1);
            heard.Forget();
            if (click is not null) menu.Click(click);
            menu.Game.Run(0.5f);
            return heard.Peak() > 0.01f;
        }
        bool before = IsHeard();
        menu.OpenPause();
        // The calls run in order: the open pause is silent, its own click is heard, and then it is
        // silent again.
        Assert.Equal((true, false, true, false), (before, IsHeard(), IsHeard("Settings"), IsHeard()));
        menu.Click("Back", "Carry on");
        Assert.True(IsHeard());
    }

    [Fact]
    public void The_background_pauses_after_the_first_minute_and_a_second_pause_menu_removes_itself()
    {
        using var menu = Playing("Staying in");
        while (Clock.Time < 60) menu.Game.Tick(0.25);
        // Past 60 seconds on the clock, the background is enough, and the pause is there without
        // another tick.
        App.InBackground = true;
        Assert.True(Pause.Paused);

        var first = Pause;
        // The copy has to notice the first menu, report the error and remove itself within one
        // tick, leaving the first as the only one.
        Copy(Assets.Get<SceneObject>("pause/menu"));
        menu.Game.Tick();
        menu.Game.ExpectError("Other pause menu on scene");
        Assert.Equal([first], Find.All<PauseMenuControl>());
    }

    [Fact]
    public void No_order_of_presses_freezes_a_house_its_end_or_the_days_behind_it()
    {
        using var menu = Playing("House and shelter");
        // The fixed seed repeats the same presses in each run, so a failure can be played again.
        var (chance, game) = (new Random(19), menu.Game);
        var runner = new GoodRunner(new(game.Hands, EPlayerInput.KEYBOARD_MOUSE), seed: 1) { List = [] };
        var book = new Book(game);
        // Names listed twice are drawn twice as often: pausing and confirming two times in five
        // each, cancelling once in five.
        string[] actions = ["PauseMenu", "PauseMenu", "CANCEL", "CONFIRM", "CONFIRM"];
        double seenAt = 0;
        for (int press = 0; press < 2000; press++)
        {
            game.Hands.Press(actions[chance.Next(actions.Length)]);
            // About one frame in five is a long one of 0.3 seconds, so presses also fall on
            // stuttering frames.
            game.Tick(chance.Next(5) == 0 ? 0.3 : 0.02);
            if (IsUp) seenAt = Clock.RealTime;
            else if (Clock.RealTime - seenAt > 0.5) Assert.Equal(1, Clock.Scale);
            // The clock may differ from 1 only while the game is paused and the page can be seen.
            Assert.True(Clock.Scale == 1 || Pause.Paused && IsUp);

            // Between the presses the game is played: a walk to the hatch, and the cord that ends a day.
            if (Pause.Paused || GameManager.Instance!.LoadingManager.CurrentlyLoading) continue;
            if (Scenes.Active!.Name != "Survival") Walk();
            else if (!HandCursor.Present!.IsGamepadInputBlocked && EndOfDayManager.Instance!.AcutalDay < 3)
            {
                book.Rest();
                // A day may ask for an answer; "no" is given if it is offered, before the light
                // goes out.
                if (Journal.Cards().Contains("no") && Journal.ToggleFor("no") is var no && no != null) book.Use(no);
                book.PutOutTheLight();
            }
        }
        // The play above stops at day 3, so reaching exactly that day proves that no press has
        // blocked the way there.
        Assert.Equal(3, EndOfDayManager.Instance!.AcutalDay);

        // Plays at most 30 frames, half a second, and less if the house ends or the runner is
        // done. The keys are let go afterwards, so that none stays held through the random
        // presses.
        void Walk()
        {
            for (int frame = 0; frame < 30 && GlobalTools.GetController<GameFlow>()!.GameRunning && !runner.IsDone; frame++)
            {
                runner.Play(seconds: 1 / 60f);
                game.Tick();
                runner.NoteHands();
            }
            runner.Steering.LetGo();
        }
    }
}

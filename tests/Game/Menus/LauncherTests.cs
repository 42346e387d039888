/*
 * Follows games from the menu into a run and back, and checks what the start of each kind leaves
 * in the flags, the session, the difficulty and the crew. Other tests cover leaving the program, a
 * saved run that is gone, the change between gamepad and keys, and whether the tooltips tell the
 * truth. The helpers read shared assets and the present session, so their values belong to the
 * game started last. Tests that start several games return to the menu between them.
 */
using MurrelKovrel.Tests.Challenges;
using MurrelKovrel.Tests.Interface;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.MurrelKovrel.Scavenge;
using static MurrelKovrel.Tests.Menus.MenuVisit;

namespace MurrelKovrel.Tests.Menus;

public class LauncherTests
{
    static GlobalBoolVariable Flag(string name) => Assets.Get<GlobalBoolVariable>("flags/var_" + name);
    static GlobalIntVariable Difficulty => Assets.Get<GlobalIntVariable>("flags/var_difficulty");
    static GameSessionData Session => GameSessionData.Instance!;
    /// <summary>
    /// Single throws unless the crew has exactly one captain, so each use checks that as well.
    /// </summary>
    static string Captain => Assets.Get<CharacterList>("run/crew").CharactersInGame.Single(one => one.RuntimeData.IsCaptain).Guid;

    /// <summary>
    /// One digit for each flag in the order of the names: "01011" means that survival_only,
    /// show_journal and keep_run are on and the other two off.
    /// </summary>
    static string Flags =>
        string.Concat("tutorial survival_only scavenge_only show_journal keep_run".Split(' ').Select(name => Flag(name).Value ? 1 : 0));

    [Fact]
    public void Entering_the_menu_clears_the_last_run_and_writes_what_outlives_it()
    {
        // The tutorial flag, the journal flag and the difficulty start with other values than
        // those expected, so the menu itself must have set them. It is done at the splash, after
        // the player's files have been read and before the menu is entered.
        using var menu = new MenuVisit(prepare: _ =>
            (Flag("tutorial").Value, Flag("show_journal").Value, Flag("keep_run").Value, Difficulty.Value) = (true, false, true, 2));
        Assert.Equal(("00011", 1), (Flags, Difficulty.Value));
        Assert.True(File.Exists(Path.Combine(menu.Game.DataFolder, "GlobalGameData")));
        Assert.Contains(menu.Game.Log, line => line.Text == "Saved GlobalGameData");
    }

    [Fact]
    public void The_tutorial_is_run_by_Osbert_at_the_usual_difficulty_whoever_its_mission_makes_captain()
    {
        // The changed asset makes "mom" captain of the run, and the clicks below choose Livia and
        // Hard. The tutorial must put its own character and difficulty over those choices, while
        // the captain remains the one of the mission.
        using var menu =
            new MenuVisit(Survival.Shelter.Changed(("assets/run.json", "\"_captain\": \"crew/dad\"", "\"_captain\": \"crew/mom\"")));
        menu.Play("House and shelter");
        menu.Click("Livia", "Hard");
        Launcher.StartTutorial();
        Assert.Equal((ECharacter.DAD, "mom", "10010"), (Session.Character, Captain, Flags));
        Assert.Equal((EGameDifficulty.NORMAL, 1), (Session.Difficulty, Difficulty.Value));
    }

    [Fact]
    public void Every_kind_of_game_starts_is_paused_and_left_twice_round()
    {
        using var menu = new MenuVisit();
        void Start(string card, params string[] choices)
        {
            menu.Play(card);
            // Start is clicked twice, so each game also gets a press while it is already
            // beginning.
            menu.Click([.. choices, "Start", "Start"]);
            LetThemMoveOut(menu.Game);
        }
        // The flags and the extra check are looked at before Arrive, while they still show what
        // the start has set. Afterwards the clock must stand in the pause and run again in the
        // menu, and only the shelter has no "Start again". It ends on the first screen, where the
        // next Start begins.
        void Visit(string scene, string flags, Action? check = null)
        {
            Assert.Equal(flags, Flags);
            check?.Invoke();
            menu.Arrive();
            Assert.StartsWith(scene, Scenes.Active!.Name);
            menu.OpenPause();
            Assert.Equal((0, scene != "Survival"), (Clock.Scale, Thing("Buttons").Child("Start again")!.Active));
            menu.Click("To the menu");
            menu.Arrive();
            Assert.Equal(("MainMenu", 1, "First"), (Scenes.Active!.Name, Clock.Scale, MenuVisit.Screen.ObjectName));
        }

        // The second round would show anything that a game of the first had left behind.
        for (int round = 0; round < 2; round++)
        {
            // The later of two choices counts: Livia over Osbert, and Easy over Hard with its 15
            // and 75 seconds.
            Start("House and shelter", "Osbert", "Livia", "Hard", "Easy");
            Visit("scavenge_house_", "00011", () => Assert.Equal((ECharacter.MOM, "mom", 15, 75, 0),
                (Session.Character, Captain, Session.GetPrepareTime(), Session.GetGameTime(), Difficulty.Value)));
            Start("Last shopping trip");
            Visit("scavenge_house_", "00100", () => Assert.Equal(EGameDifficulty.NORMAL, Session.Difficulty));
            Start("Staying in", "Hard");
            Visit("Survival", "01011");
            // Leaving the shelter has kept the run, so it can be continued. The continued run no
            // longer has survival_only set.
            menu.Click("Continue");
            Visit("Survival", "00011");
            Start("Fire drill");
            Visit("tutorial_house", "10010");
            Carousel.Start(menu.Game, "moving");
            Visit("challenge_moving", "00000", () => Assert.Equal("chl_moving", Session.CurrentChallenge!.Guid));
            // This challenge begins in the shelter and therefore sets the same flags as "Staying
            // in".
            Carousel.Start(menu.Game, "sale");
            Visit("Survival", "01011", () => Assert.Equal("dad", Captain));
        }
    }

    [Fact]
    public void A_challenge_chosen_after_the_start_of_another_game_comes_too_late()
    {
        using var menu = new MenuVisit();
        menu.Play("House and shelter");
        menu.Click("Start");
        // Two steps back lead to the first screen while the house is still being loaded. The
        // challenge chosen from there must neither change the scene nor be recorded as the current
        // one.
        menu.Press(Key.Escape);
        menu.Press(Key.Escape);
        menu.Click("Challenges", "Choose");
        menu.Arrive();
        Assert.StartsWith("scavenge_house_", Scenes.Active!.Name);
        Assert.Null(Assets.Get<CurrentChallengeData>("records/current_challenge").RuntimeData.Challenge);
    }

    [Fact]
    public void Leaving_ends_the_program_behind_the_blind()
    {
        using var menu = new MenuVisit();
        // The file is removed so that finding it at the end proves that leaving has written it.
        File.Delete(Path.Combine(menu.Game.DataFolder, "GlobalGameData"));
        menu.Click("Leave");
        // The click alone must not end the program. That follows within two seconds, when the
        // blind is down.
        Assert.False(App.QuitAsked);
        menu.Game.RunUntil(() => App.QuitAsked, atMost: 2);
        Assert.True(GameManager.Instance!.IsLoadingObscurerVisible && File.Exists(Path.Combine(menu.Game.DataFolder, "GlobalGameData")));
    }

    [Fact]
    public void A_saved_run_that_is_gone_is_told_under_the_tube_until_the_next_screen()
    {
        // Offers "Continue" although there is no saved run. Set at the splash, the flag is not
        // overwritten by the reading of the player's files.
        using var menu = new MenuVisit(prepare: _ => Flag("continue").Value = true);
        menu.Click("Continue");
        // The shelter is really entered, finds nobody alive and sends the player back, so both
        // changes of scene are awaited in turn.
        menu.Game.RunUntil(() => Scenes.Active!.Name == "Survival");
        menu.Game.RunUntil(() => Scenes.Active!.Name == "MainMenu");
        menu.Arrive();
        menu.Game.ExpectError("No live characters");
        var strip = Find.Named("Strip")!;
        Assert.Equal("The saved run could not be read.\nIts file is no longer there.", strip.GetBelow<Label>()!.Text);
        Assert.False(Thing("Listing").Child("Continue")!.Active);
        menu.Click("Records");
        Assert.False(strip.Active);
    }

    [Fact]
    public void Whoever_starts_with_a_gamepad_steers_with_it_and_the_mouse_takes_it_back()
    {
        // Filled in by prepare, which the constructor calls before it returns, so the pad exists
        // by the first use below.
        RawPad pad = null!;
        const PadButton A = PadButton.A, B = PadButton.B;
        // Without skipIntro the constructor would click, and the mouse would take the control. The
        // pad ends the intro itself, with B.
        using var menu = new MenuVisit(skipIntro: false, prepare: game => game.Tap(pad = game.Hands.PlugIn(), A));
        menu.Game.Tap(pad, B);
        menu.Game.Run(1);
        Assert.Equal(("First", "Play"), (MenuVisit.Screen.ObjectName, Murrel.Events.Selected!.ObjectName));
        menu.Game.Tap(pad, A);
        menu.Game.Run(1.8f);
        menu.Game.Tap(pad, A);
        menu.Game.Run(0.6f);
        menu.Game.Tap(pad, A);
        // Gives the distance covered in half a second of pushing. Keys and stick are let go before
        // it returns, so that nothing held carries over into the menu or the next run.
        float Walked(Action push)
        {
            menu.Arrive();
            menu.Game.Run(0.5f);
            var player = GlobalTools.GetPlayerInteraction()!;
            var from = player.Position;
            push();
            menu.Game.Run(0.5f);
            RawInput.ReleaseAll();
            pad.SetAxis(1, 0);
            return (player.Position - from).Length();
        }
        Assert.InRange(Walked(() => pad.SetAxis(1, 1)), 0.3f, 10);

        menu.Game.Tap(pad, PadButton.Start);
        menu.Game.Run(0.3f);
        Assert.Equal("Carry on", Murrel.Events.Selected!.ObjectName);
        // Three steps down from "Carry on" is the button that leads back to the menu.
        for (int i = 0; i < 3; i++) menu.Game.Tap(pad, PadButton.Down);
        menu.Game.Tap(pad, A);
        menu.Arrive();
        // From this click on the mouse has the control, and the second run must answer to W.
        menu.Game.Hands.Click(new System.Numerics.Vector2(960, 20));
        menu.Game.Run(0.1f);
        menu.Play("Last shopping trip");
        menu.Click("Start");
        Assert.InRange(Walked(() => menu.Game.Hands.Hold(Key.W)), 0.3f, 10);
    }

    [Fact]
    public void Whoever_starts_with_the_keys_steers_with_them_although_a_pad_has_made_the_choice()
    {
        using var menu = new MenuVisit();
        var pad = menu.Game.Hands.PlugIn();
        menu.Play("Last shopping trip");
        // The pad is the last device used before Start is pressed. Enter on the keyboard must
        // still decide the mode of the run.
        menu.Game.Tap(pad, PadButton.Up);
        Murrel.Events.Select(Thing("Start"));
        menu.Press(Key.Enter);
        menu.Arrive();
        menu.Game.Hands.Hold(Key.W);
        menu.Game.Run(0.1f);
        Assert.Equal((EPlayerInput.KEYBOARD_MOUSE, 1),
            ((EPlayerInput)Setting<GlobalIntVariable>("control_mode").Value, Input.Player(0).Axis("Vertical")));
    }

    [Fact]
    public void With_other_times_the_siren_still_comes_when_the_tooltip_says()
    {
        // Another time than the usual one would uncover a number written down in the tooltip or in
        // the house instead of read from the setup.
        using var menu = new MenuVisit(Survival.Shelter.Changed(("assets/house/setups.json", "\"PrepareTime\": 8", "\"PrepareTime\": 11")));
        foreach (string card in (string[])["House and shelter", "Last shopping trip"])
        {
            // A hard game has no time to look round, so what passes there is the opening alone.
            double opening = SecondsToSiren("Hard", "none");
            // With an opening of 2 seconds the normal game would take 13, and 13 - 2 leaves the 11
            // of the tooltip. The tolerance covers the steps of 0.1 seconds in which the game is
            // moved on.
            Assert.Equal(11, SecondsToSiren("Normal", "11 seconds") - opening, 0.25);

            // Measures by the game's clock from the opening to the siren and then leaves the run,
            // so that the next call finds the menu.
            double SecondsToSiren(string level, string told)
            {
                menu.Play(card);
                Assert.Equal(told, Told(menu, level)[0]);
                menu.Click("Start", "Start");
                // There is no GameFlow until the house has been loaded, hence the test for null;
                // after this the search is sure to find one.
                Until(() => Find.First<GameFlow>() is var flow && flow != null && flow.PreGame);
                double begun = Clock.Time;
                Until(() => Find.First<GameFlow>()!.GameRunning);
                double passed = Clock.Time - begun;
                menu.LeaveByPause();
                return passed;
            }

            void Until(Func<bool> test)
            {
                // Gives up after 300 steps of 0.1, that is 30 seconds of the game.
                for (int tick = 0; !test(); tick++, menu.Game.Tick(0.1)) Assert.True(tick < 300);
            }
        }
    }

    /// <summary>What the tooltip of a difficulty says, row by row.</summary>
    static string[] Told(MenuVisit menu, string level)
    {
        // The click also chooses the level, so a Start that follows plays at it. The wait lets the
        // tooltip appear.
        menu.Click(level);
        menu.Game.Run(0.4f);
        return [.. Find.First<DifficultyTooltipContentHandler>()!.Object.Child("Table/Texts")!.GetAllBelow<Label>()
            .Select(row => row.Lines[0])];
    }

    [Fact]
    public void The_tooltips_tell_the_times_and_the_supplies_that_the_games_begin_with()
    {
        using var menu = new MenuVisit();
        string[] levels = ["Easy", "Normal", "Hard"];
        foreach (var (card, setup) in new[] { ("House and shelter", "full"), ("Last shopping trip", "scavenge") })
        {
            menu.Play(card);
            var all = Assets.Get<GameSetup>("house/setups/" + setup).Difficulties;
            // Only the first two rows hold times, and a time of 0 has to read "none".
            foreach (var (level, times) in levels.Zip([all.Easy, all.Normal, all.Hard]))
                Assert.Equal([times.PrepareTime == 0 ? "none" : $"{times.PrepareTime} seconds", $"{times.ScavengeTime} seconds"],
                    Told(menu, level)[..2]);
            // Two steps back reach the first screen, where Play looks for its button.
            menu.Click("Back", "Back");
        }
        foreach (string level in levels)
        {
            menu.Play("Staying in");
            string supplies = Told(menu, level)[0];
            // The supplies are known only once the run has begun, so each level is started and its
            // amounts are compared with what the tooltip said before.
            menu.Click("Start");
            LetThemMoveOut(menu.Game);
            menu.Arrive();
            static float Amount(string item) => Assets.Get<ConsumableRemedium>("items/item_" + item).RuntimeData.Amount;
            Assert.Equal($"{Amount("water")} water, {Amount("food")} soup", supplies);
            menu.LeaveByPause();
        }
    }
}

using Ostrel.MurrelKovrel.Menu;
using Ostrel.MurrelKovrel.Scavenge;
using static MurrelKovrel.Tests.Menus.MenuVisit;

namespace MurrelKovrel.Tests.Menus;

public class LauncherTests
{
    static readonly (string, string) Challenges = ("assets/fixture.json", """
        { "house": { "type": "Challenge", "_guid": "house", "_challengeType": "SCAVENGE", "_mission": "run/ms_ScavengeMission",
            "_gameSetup": "house/setups/scavenge", "_scavengeLevel": "scavenge_house_2" },
          "shelter": { "type": "Challenge", "_guid": "shelter", "_challengeType": "SURVIVAL", "_mission": "run/ms_SurvivalMission" } }
        """);

    static GlobalBoolVariable Flag(string name) => Assets.Get<GlobalBoolVariable>("flags/var_" + name);
    static GlobalIntVariable Difficulty => Assets.Get<GlobalIntVariable>("flags/var_difficulty");
    static GameSessionData Session => GameSessionData.Instance!;
    static string Captain => Assets.Get<CharacterList>("run/crew").CharactersInGame.Single(one => one.RuntimeData.IsCaptain).Guid;

    static string Flags =>
        string.Concat("tutorial survival_only scavenge_only show_journal keep_run".Split(' ').Select(name => Flag(name).Value ? 1 : 0));

    [Fact]
    public void Entering_the_menu_clears_the_last_run_and_writes_what_outlives_it()
    {
        using var menu = new MenuVisit(prepare: _ =>
            (Flag("tutorial").Value, Flag("show_journal").Value, Flag("keep_run").Value, Difficulty.Value) = (true, false, true, 2));
        Assert.Equal(("00011", 1), (Flags, Difficulty.Value));
        Assert.True(File.Exists(Path.Combine(menu.Game.DataFolder, "GlobalGameData")));
        Assert.Contains(menu.Game.Log, line => line.Text == "Saved GlobalGameData");
    }

    [Fact]
    public void The_tutorial_is_run_by_Osbert_at_the_usual_difficulty_whoever_its_mission_makes_captain()
    {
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
        using var menu = new MenuVisit([Challenges]);
        void Start(string card, params string[] choices)
        {
            menu.Play(card);
            menu.Click([.. choices, "Start", "Start"]);
        }
        void Challenge(string name)
        {
            Launcher.CurrentChallenge = Assets.Get<Challenge>("fixture/" + name);
            Launcher.StartChallenge();
        }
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

        for (int round = 0; round < 2; round++)
        {
            Start("House and shelter", "Osbert", "Livia", "Hard", "Easy");
            Visit("scavenge_house_", "00011", () => Assert.Equal((ECharacter.MOM, "mom", 15, 75, 0),
                (Session.Character, Captain, Session.GetPrepareTime(), Session.GetGameTime(), Difficulty.Value)));
            Start("Last shopping trip");
            Visit("scavenge_house_", "00100", () => Assert.Equal(EGameDifficulty.NORMAL, Session.Difficulty));
            Start("Staying in", "Hard");
            Visit("Survival", "01011");
            menu.Click("Continue");
            Visit("Survival", "00011");
            Find.First<ScreensController>()!.Screens.Single(one => one.ObjectName == "Modes").Child("Cards/Fire drill")!.Active = true;
            Start("Fire drill");
            Visit("tutorial_house", "10010");
            Challenge("house");
            Visit("scavenge_house_2", "00000", () => Assert.Equal("house", Session.CurrentChallenge!.Guid));
            Challenge("shelter");
            Visit("Survival", "01011", () => Assert.Equal("dad", Captain));
        }
    }

    [Fact]
    public void Leaving_ends_the_program_behind_the_blind()
    {
        using var menu = new MenuVisit();
        File.Delete(Path.Combine(menu.Game.DataFolder, "GlobalGameData"));
        menu.Click("Leave");
        Assert.False(App.QuitAsked);
        menu.Game.RunUntil(() => App.QuitAsked, atMost: 2);
        Assert.True(GameManager.Instance!.IsLoadingObscurerVisible && File.Exists(Path.Combine(menu.Game.DataFolder, "GlobalGameData")));
    }

    [Fact]
    public void A_saved_run_that_is_gone_is_told_under_the_tube_until_the_next_screen()
    {
        using var menu = new MenuVisit(prepare: _ => Flag("continue").Value = true);
        menu.Click("Continue");
        menu.Game.RunUntil(() => Scenes.Active!.Name == "Survival");
        menu.Game.RunUntil(() => Scenes.Active!.Name == "MainMenu");
        menu.Arrive();
        menu.Game.ExpectError("No live characters");
        var strip = Find.Named("Strip")!;
        Assert.Equal("The saved run could not be read.", strip.GetBelow<Label>()!.Text);
        Assert.False(Thing("Listing").Child("Continue")!.Active);
        menu.Click("Records");
        Assert.False(strip.Active);
    }

    [Fact]
    public void Whoever_starts_with_a_gamepad_steers_with_it_and_the_mouse_takes_it_back()
    {
        RawPad pad = null!;
        static void Press(TestGame game, RawPad pad, int button)
        {
            pad.Set(button, true);
            game.Tick();
            pad.Set(button, false);
            game.Run(0.25f);
        }
        const int A = 7, B = 6;
        using var menu = new MenuVisit(skipIntro: false, prepare: game => Press(game, pad = game.Hands.PlugIn(), A));
        Press(menu.Game, pad, B);
        Assert.Equal(("First", "Play"), (MenuVisit.Screen.ObjectName, Murrel.Events.Selected!.ObjectName));
        Press(menu.Game, pad, A);
        menu.Game.Run(1.2f);
        Press(menu.Game, pad, A);
        Press(menu.Game, pad, A);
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

        Press(menu.Game, pad, 15);
        menu.Game.Run(0.3f);
        Assert.Equal("Carry on", Murrel.Events.Selected!.ObjectName);
        for (int i = 0; i < 3; i++) Press(menu.Game, pad, 3);
        Press(menu.Game, pad, A);
        menu.Arrive();
        menu.Game.Hands.Click(new System.Numerics.Vector2(960, 20));
        menu.Game.Run(0.1f);
        menu.Play("Last shopping trip");
        menu.Click("Start");
        Assert.InRange(Walked(() => menu.Game.Hands.Hold(Key.W)), 0.3f, 10);
    }

    [Theory]
    [InlineData("easy")]
    [InlineData("normal")]
    [InlineData("hard")]
    public void The_tooltips_tell_the_times_of_the_setups(string level)
    {
        using var game = TestGame.Open();
        foreach (string setup in "full scavenge".Split(' '))
        {
            var all = Assets.Get<GameSetup>("house/setups/" + setup).Difficulties;
            var times = level switch { "easy" => all.Easy, "normal" => all.Normal, _ => all.Hard };
            Assert.Equal(times.PrepareTime == 0 ? "none" : $"{times.PrepareTime} seconds", Texts.Get($"Difficulty/{level}/look"));
            Assert.Equal($"{times.ScavengeTime} seconds", Texts.Get($"Difficulty/{level}/grab"));
        }
    }
}

/*
 * Plays through the old stock, the LegacyShelf scene and the menus behind it, and checks that it
 * works and that it stays apart from the player's own game. Most tests open a Cellar, click
 * objects by name and wait for the scene that should follow; its Days and Game give access to the
 * survival run and the engine beneath. Others never enter the shelf, or enter it with something
 * broken, and check what is then left alone.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Scavenge;
using Ostrel.Legacy;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.Tolvane.Menu;

namespace MurrelKovrel.Tests.Legacy;

public class ShelfTests
{
    /// <summary>
    /// Fetched anew at each use, so it shows the crew as it stands at that moment.
    /// </summary>
    static CharacterList Crew => Assets.Get<CharacterList>("run/crew");

    [Fact]
    public void A_player_meets_nothing_of_the_old_stock()
    {
        using var run = new HouseRun();
        run.Launch();
        ResetGame.RestartLevel();
        run.Until(() => MenuManager.MayStart, frame: 0.125);
        run.Days.ToMenu();
        run.Days.Launch();
        run.Days.EndDay();
        // The ordinary way through house, restart, menu and shelter must have created none of the
        // old components and, as checked below, none of their files.
        Assert.All(new Component?[] { Settings.Data, SoundManager.Instance, InputHandler.Instance, Loading.Loader }, Assert.Null);
        Assert.DoesNotContain(Directory.GetFileSystemEntries(run.Game.DataFolder), path =>
            Path.GetFileName(path) is "Settings.dat" or "Logs" or "Shelf");
    }

    [Fact]
    public void Nothing_that_is_done_there_reaches_the_players_files()
    {
        var folder = Directory.CreateTempSubdirectory("murrel-");
        // Lists each file with its hash in a fixed order, so that comparing two lists shows added,
        // removed and changed files alike. Whatever has a path beginning with Shelf is left out,
        // as the old stock may write there.
        string[] Own() => [.. folder.GetFiles("*", SearchOption.AllDirectories)
            // The running game lets nobody open this one.
            .Where(file => file.Name != "lock")
            .Where(file => !file.FullName.StartsWith(Path.Combine(folder.FullName, "Shelf"), StringComparison.Ordinal))
            .Select(file =>
                $"{file.FullName} {Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(File.ReadAllBytes(file.FullName)))}")
                .Order()];
        var days = SurvivalRun.New(folder: folder.FullName, recording: true);
        // Takes the player's own run to day 2, which is checked again at the very end.
        days.EndDay();
        days.ToMenu();
        // Gives "Size before" a known start: one size down from 1600 is the 1440 expected below.
        Screen.Set(1600, 900, false);
        SettingsFile.Save("Saved");
        string[] before;
        using (var cellar = new Cellar(days))
        {
            before = Own();
            cellar.Click("Adjustments", "Size before", "Apply", "Put it back");
            Assert.Equal(1440, Screen.Width);
            cellar.OpenMenu();
            cellar.Click("Keys", "Row");
            cellar.Game.Hands.Press(Key.I);
            cellar.Game.Run(seconds: 0.1f);
            cellar.Click("Put it back", "New game", "Survival", "Go on", "Go down");
            cellar.WaitFor("Survival");
            cellar.Game.Run(seconds: 5);
            days.EndDay();
            days.EndDay();
            days.ToMenu();
            Assert.True(Cellar.Says("Old stock: nothing here is kept. Your own family is safe. Close the game and start it again, and \"Continue\" is back."));
            // Proves that the old stock did save a run, only in its own folder. Without this the
            // comparison could pass because nothing was written.
            Assert.True(File.Exists(Path.Combine(folder.FullName, "Shelf", "Run")));
        }
        // Compared after the cellar has closed, so writes made on closing count too.
        Assert.Equal(before, Own());
        // Two more days were ended in the old stock, yet the player's own run still opens on day
        // 2.
        using (var next = SurvivalRun.Continue(File.ReadAllText(Path.Combine(folder.FullName, "Run")), folder: folder.FullName))
            Assert.Equal(2, next.Day);
        folder.Delete(recursive: true);
    }

    [Fact]
    public void Without_its_folder_the_shelf_stays_shut()
    {
        using var days = SurvivalRun.InMenu();
        // A file of that name stands where the folder should be, so the folder cannot be made.
        File.WriteAllText(Path.Combine(days.Game.DataFolder, "Shelf"), "");
        GameManager.Instance!.LoadingManager.LoadScene("LegacyShelf", null, null);
        days.Game.RunUntil(() => Scenes.Active?.Name == "LegacyShelf");
        // The shelf scene does load at first and then gives way to the main menu by itself.
        days.Game.RunUntil(() => Scenes.Active?.Name == "MainMenu");
        days.Game.ExpectError("The old stock stays shut");
        Assert.Null(Settings.Data);
    }

    [Fact]
    public void The_front_door_waits_for_the_player()
    {
        using var cellar = new Cellar();
        var (asked, loaded) = (0, new List<string>());
        Loading.Loader!.OnLoadReady += (_, _, _) => asked++;
        // The menu may load under a name with "_alt", which is cut off so that both variants
        // compare equal.
        Scenes.Loaded += scene => loaded.Add(scene.Name.Replace("_alt", "", StringComparison.Ordinal));
        cellar.Click("Front door");
        cellar.Until(() => asked > 0);
        // Ten seconds without a click must neither change the scene, ask a second time nor start
        // the music.
        cellar.Game.Run(seconds: 10);
        Assert.Equal(("LegacyLoading", 1, false), (Scenes.Active!.Name, asked, SoundManager.Instance!.MusicSource.IsPlaying));
        cellar.Click("Ready when you are");
        cellar.WaitFor("main_menu");
        cellar.Game.Run(seconds: 2);
        Assert.Equal(["LegacyLoading", "main_menu"], loaded);
    }

    [Fact]
    public void A_key_is_bound_anew_and_Livia_goes_down_once()
    {
        using var cellar = new Cellar();
        var (game, hands) = (cellar.Game, cellar.Game.Hands);
        cellar.OpenMenu();
        cellar.Click("Keys");
        var rows = Find.All<AssignableButtonTemplate>();
        Assert.Equal(7, rows.Count);
        // The row is found by its old key and kept, since after the change "W" no longer leads to
        // it.
        var forward = rows.Single(row => row.Object.Child("Key")!.Get<Label>()!.Text == "W").Object;
        HandCursor.Present!.EnterGamepadMode();
        game.Tick();
        forward.Get<Button>()!.Select();
        foreach (var (key, open) in new[] { (Key.Enter, true), (Key.F5, true), (Key.I, false) })
        {
            hands.Press(key);
            game.Run(seconds: 0.1f);
            Assert.Equal(open, Find.First<PoolButtonPanel>() != null);
        }
        Assert.Equal("I", forward.Child("Key")!.Get<Label>()!.Text);
        // The old key must be gone from the map, not merely joined by the new one.
        Assert.DoesNotContain(Input.Player(0).Map(ControllerKind.Keyboard, 0, 3, 0)!.Bindings, binding => binding.Key == Key.W);
        hands.Hold(Key.I);
        game.Run(seconds: 1);
        Assert.Equal(1, Input.Player(0).Axis("Vertical"));
        hands.Release(Key.I);
        hands.Press(Key.Escape);

        int changes = 0;
        GameManager.Instance!.LoadingManager.OnLoadingStarted += (_, _) => changes++;
        cellar.Click("New game", "Survival", "Go on", "Mom");
        var down = Find.Named("Go down")!.Get<Button>()!;
        // Two clicks in the same tick must start only one loading. A second would raise changes to
        // 2.
        down.Click();
        down.Click();
        cellar.WaitFor("Survival");
        Assert.Equal((1, "mom", 1), (changes, Crew.GetCaptain()!.Guid, cellar.Days.Day));
        // The captain must not be added to the crew a second time.
        Assert.Single(Crew.CharactersInGame, member => member.Guid == "mom");
    }

    [Fact]
    public void The_older_pause_stands_in_for_the_games_own()
    {
        using var cellar = new Cellar();
        // Kept from before, to show that leaving the older pause brings back the very same
        // instance.
        var own = BasePauseMenu.Instance;
        cellar.Click("A short break");
        cellar.WaitFor("LegacyPause");
        // Losing the focus and gaining it back must both leave the game paused, with time standing
        // still.
        foreach (bool focused in (bool[])[false, true])
        {
            App.Focused = focused;
            cellar.Game.Run(seconds: 0.5f);
            Assert.Equal((true, 0), (Find.First<PauseMenu>()!.Paused, Clock.Scale));
        }
        cellar.Click("Leave");
        cellar.WaitFor("MainMenu");
        Assert.Equal((1, own), (Clock.Scale, BasePauseMenu.Instance));
        // An ordinary run afterwards shows that the game's own pause answers its key again.
        cellar.Days.Launch();
        cellar.Game.Run(seconds: 1);
        cellar.Game.Hands.Press("PauseMenu");
        cellar.Game.Tick();
        Assert.True(PauseMenuControl.IsGamePaused);
    }

    [Fact]
    public void The_pause_scene_starts_alone()
    {
        // Opened as the first scene, with no menu before it, so it has to bring its own managers.
        using var game = TestGame.Open("LegacyPause");
        game.Run(seconds: 0.2f);
        Assert.All(new Component?[] { GameManager.Instance, StorageDataManager.TheInstance, BasePauseMenu.Instance }, Assert.NotNull);
    }

    [Fact]
    public void The_sheets_of_difficulty_and_missions_act()
    {
        using var cellar = new Cellar();
        cellar.Click("Degrees of difficulty", "Hard", "Runner after");
        var (buttons, arrows) = (Find.First<DifficultyButtons>()!, Find.First<DifficultyArrows>()!);
        // With Hard chosen, the two buttons that were not chosen share one colour.
        Assert.Equal(buttons.Easy.TextColor, buttons.Normal.TextColor);
        Assert.NotEqual(buttons.Easy.TextColor, buttons.Hard.HoverTextColor);
        Assert.Equal([false, false, true], arrows.Choices.Select(one => one.Control.IsVisible));
        Assert.Equal("mom_journal", Find.Named("Face")!.Get<Image>()!.Sprite!.ObjectName);
        // NONE is no real choice and gives an empty text instead of failing.
        Assert.Equal("", buttons.SetDifficulty(EGameDifficulty.NONE));
        cellar.Click("Shelter trial");
        Assert.False(buttons.IsVisible);

        cellar.Click("Put it back", "Errands", "Forth", "Particulars");
        Assert.Equal("ms_ScavengeMission", MissionManager.Instance!.GetCurrentMission()!.Guid);
        // Steps back from the scavenge mission to the survival one, so the mission set out on is
        // the one last shown.
        cellar.Click("Mission before", "Set out");
        cellar.WaitFor("Survival");
        Assert.Equal(("ms_SurvivalMission", "dad"), (MissionManager.Instance.GetCurrentMission()!.Guid, Crew.GetCaptain()!.Guid));
    }

    [Fact]
    public void Options_and_credits_act()
    {
        using var cellar = new Cellar();
        cellar.OpenMenu();
        // Noted before the click, because the button moves one level on and wraps around: from 3
        // it goes to 0.
        int level = Quality.Level;
        cellar.Click("Options", "Quality", "AZERTY");
        var music = Find.Named("Music")!.Get<Slider>()!;
        music.Value = 0.2f;
        // Raised by hand with the same number, so that the listeners hear of the change as they
        // would from a player's drag.
        music.Edited.Raise(0.2f);
        Assert.Equal(((level + 1) % 4, 0.2f), (Quality.Level, Sound.Bus("bus:/Master/Music").Volume));
        cellar.Click("Put it back", "Keys");
        // The AZERTY layout has Z where W was, so the key list must show the one and not the
        // other.
        Assert.True(Cellar.Says("Z") && !Cellar.Says("W"));
        cellar.Click("Put it back", "Credits", "Skip");
        Assert.True(Cellar.Says("Drawn by its secretary"));
        cellar.Game.Run(seconds: 9);
        Assert.True(Cellar.Says("Complaints are forwarded"));
    }

    [Fact]
    public void The_content_check_keeps_the_old_stock_in_its_place()
    {
        // Plants several faults at once: a Loading in a scene outside the legacy folder, a text
        // key and a picture that do not exist, and a mission panel whose slots are set to an empty
        // list.
        string told = FaultyContent.Told(
        [
            ("scenes/Porch.json", """{ "objects": [{ "components": [{ "type": "Legacy.Loading" }] }] }"""),
            ("scenes/legacy/Attic.json", """
                { "objects": [{ "components": [{ "type": "Label" }, { "type": "OldLabel", "_key": "lost" }] },
                  { "components": [{ "type": "Image" }, { "type": "OldSprite", "_atlas": "legacy/faces", "_spriteName": "icon_cat" }] },
                  { "template": "legacy/errands", "set": { "MissionPanelController._missionSlotControllers": [] } }] }
                """),
        ]);
        // All complaints arrive in one text, so each phrase is looked for on its own and their
        // order does not matter.
        Assert.All(["A Loading must not start", "has to begin with", "no key \"lost\"", "no picture \"icon_cat\"",
            "no loading scene \"loading\"", "five slots"],
            words => FaultyContent.Contains(words, told));
    }
}

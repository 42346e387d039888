/*
 * Plays a whole game through the real menus: the run through the house, days in the shelter, a
 * return to the menu, then "Continue" until an ending, the album and the menu again. Two runs
 * follow one another on the same temporary folder, so the second knows of the first only what was
 * saved there. The helpers click, play a day or wait for a scene, and each run closes with a check
 * that its log holds no warning or error.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Endings;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Films;
using MurrelKovrel.Tests.Menus;
using MurrelKovrel.Tests.Month;
using MurrelKovrel.Tests.Rooms;
using MurrelKovrel.Tests.Runners;
using Ostrel.Kovrel.Scavenge;
using Ostrel.MurrelKovrel.Scavenge;
using Ostrel.Sharing;

namespace MurrelKovrel.Window.Tests;

/// <summary>One game as a stranger plays it, from an empty folder, by keys and pointer only.</summary>
public sealed class WholeGameTour(Display display) : IDisposable
{
    /// <summary>
    /// A power of two, so 9 / Frame is exactly 288 and can be compared with a whole frame number.
    /// </summary>
    const float Frame = 1 / 32f;

    readonly string _folder = Directory.CreateTempSubdirectory("murrel-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void From_the_menu_through_house_and_shelter_to_an_ending_and_back()
    {
        using var tour = new Tour(display);
        var player = Player.Kinds["careless"](1);
        // This run is disposed before the next one starts.
        using (var run = Start())
        {
            Click(run, "Play", "House and shelter", "Start");
            string[] haul = RunThroughTheHouse(tour, run.Game);
            Arrive(run);
            tour.Keep(run.Game, "game-first-morning");
            Assert.True(PlanState.Crew.CharactersInGame.Count > 1 && haul.Length > 3, "The runner has brought too little.");
            // Food and water are left out of the check; whatever else was brought must stand in
            // the room.
            Assert.All(haul.Except(["item_food", "item_water"]), thing => Assert.Contains(thing, Room.Things));
            while (run.Day < 4) PlayDay(player, run);
            run.Game.Hands.Press(Key.Escape);
            Click(run, "To the menu");
            Arrive(run);
            NothingWentWrong(run);
        }

        using var continued = Start();
        Click(continued, "Continue");
        Arrive(continued);
        // The first run stopped when day 4 was reached, so the saved game must open on it.
        Assert.Equal(4, continued.Day);
        while (!PlanState.Ending.ShouldEndGame) PlayDay(player, continued);
        // Read before the last day is ended, as the length of the film is measured against it
        // below.
        int days = continued.Day;
        continued.Game.WaitUntil(() => FilmEvening.Film.Ready);
        continued.EndDay();
        continued.Game.Run(2);
        var album = new Album(continued.Game);
        album.LeafThrough();
        if (Album.Buttons.Contains("Close")) album.Click("Close");
        tour.Keep(continued.Game, "game-summary");
        album.Click("Share");
        // The folder exists by now, because the pictures kept above have created it.
        File.Copy(FilmEvening.Film.Path, Path.Combine(Tour.Folder, "game.gif"), overwrite: true);
        // Of more than 24 days the quiet ones are left out.
        Assert.InRange(new Gif(File.ReadAllBytes(FilmEvening.Film.Path)).Images.Count, days < 25 ? days + 1 : days / 2, days + 1);
        new FilmEvening(continued.Game).Click("Cord");
        continued.Game.Run(0.5f);
        album.Click("Menu");
        Arrive(continued);
        Assert.Equal("MainMenu", Scenes.Active!.Name);
        NothingWentWrong(continued);
    }

    SurvivalRun Start()
    {
        var run = SurvivalRun.InMenu(folder: _folder);
        (GrabRecorderAdder.RecordsWithoutWindow, run.ByPointer) = (true, true);
        // Past the intro.
        run.Game.Hands.Click(Screen.Size * 0.99f);
        return run;
    }

    static void PlayDay(Player player, SurvivalRun run)
    {
        player.Play(run);
        run.EndDay();
    }

    /// <summary>
    /// Presses the buttons in turn, with 1.5 seconds before each for its screen to come up. The
    /// tick at the end lets the game take in the last click.
    /// </summary>
    static void Click(SurvivalRun run, params string[] buttons)
    {
        foreach (string button in buttons)
        {
            run.Game.Run(1.5f);
            run.Game.Hands.Click(MenuVisit.Thing(button));
        }
        run.Game.Tick();
    }

    /// <summary>
    /// A scene counts as reached when loading is over, it is the shelter or the menu, and input is
    /// no longer blocked; a click before that could be lost.
    /// </summary>
    static void Arrive(SurvivalRun run) => Until(run.Game, () => !GameManager.Instance!.LoadingManager.CurrentlyLoading
        && Scenes.Active!.Name is "Survival" or "MainMenu" && !HandCursor.Present!.IsGamepadInputBlocked);

    /// <summary>The GUIDs of what went down the hatch.</summary>
    static string[] RunThroughTheHouse(Tour tour, TestGame game)
    {
        Until(game, () => Find.First<GameFlow>() is var flow && flow != null && flow.GameRunning);
        var runner = Runner.Kinds["good"](new(game.Hands, EPlayerInput.KEYBOARD_MOUSE), 1);
        // The flow is looked up anew for each frame. The runner acts, the game moves on, and only
        // then are the hands noted, so that they show what the frame has done.
        for (int frame = 0; Find.First<GameFlow>()!.GameRunning; frame++)
        {
            runner.Play(Frame);
            game.Tick(Frame);
            runner.NoteHands();
            if (frame == 9 / Frame) tour.Keep(game, "game-house");
        }
        // Keys the runner still holds down would otherwise go on acting in the next scene.
        RawInput.ReleaseAll();
        // What is still in the hands at the end counts with what was delivered; entries without an
        // item are passed over.
        return [.. runner.Delivered.Concat(runner.Held).Where(thing => thing.Item != null).Select(thing => thing.Item!.Guid)];
    }

    /// <summary>
    /// Gives up after 900 ticks of 0.1, which is 90 seconds of game time. A test that is true at
    /// once costs no tick.
    /// </summary>
    static void Until(TestGame game, Func<bool> test)
    {
        for (int tick = 0; !test(); tick++, game.Tick(0.1))
            Assert.True(tick < 900, $"The game does not go on in \"{Scenes.Active?.Name}\".");
    }

    /// <summary>
    /// Compared as text, so a failure shows the offending lines themselves.
    /// </summary>
    static void NothingWentWrong(SurvivalRun run) =>
        Assert.Equal("", string.Join('\n', run.Game.Log.Where(line => line.Level is LogLevel.Warning or LogLevel.Error)));
}

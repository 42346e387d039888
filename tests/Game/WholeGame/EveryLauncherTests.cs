/*
 * Starts each game of a table twice, first in a menu visit of its own, then three rounds long in
 * one visit shared by them all, and demands the same starting state both times. Play gives that
 * state as an array of strings, Surroundings the part of it that can also be read in the menu, and
 * Leave goes back there through the pause. The visits share one temporary folder, so the saved run
 * in it is written anew before each start.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Menus;
using Ostrel.MurrelKovrel.Scavenge;
using static MurrelKovrel.Tests.Menus.MenuVisit;

namespace MurrelKovrel.Tests.WholeGame;

/// <summary>One game after the other in one program: none leaves anything behind for the next, but what a stay has had.</summary>
public sealed class EveryLauncherTests : IDisposable
{
    /// <summary>
    /// IsSaved tells whether the game may change the run file. Where it is false, the bytes have to
    /// be the same after the game as before it.
    /// </summary>
    static readonly Dictionary<string, (Action Start, bool IsSaved)> Games = new()
    {
        ["full game"] = (() => Launcher.StartFullGame(), true),
        ["drill"] = (() => Launcher.StartTutorial(), false),
        ["house only"] = (() => Launcher.StartScavenge(), false),
        ["shelter only"] = (() => Launcher.StartSurvival(), true),
        ["house challenge"] = (() => Challenge(Ostrel.MurrelKovrel.Challenge.EChallengeType.SCAVENGE), false),
        ["shelter challenge"] = (() => Challenge(Ostrel.MurrelKovrel.Challenge.EChallengeType.SURVIVAL), true),
        ["continue"] = (() => Launcher.Continue(), true),
        ["ship"] = (() => Assets.All<ShipLauncher>()[0].StartRun(Assets.Get<Character>("ship/crew/ship_dad")), false),
        ["console"] = (() => Assets.All<ConsoleLauncher>()[0].StartDirectGame(), false),
    };

    /// <summary>
    /// The text hangs on a live count, so a count left over from the game before would show in the
    /// state that Play gives.
    /// </summary>
    static readonly (string, string)[] CrewSize =
        [("texts/English/fixture.json", """{ "crew size": "{[CREW_COUNT_LIVE_ALL|one/two/three/four]}" }""")];

    readonly string _folder = Directory.CreateTempSubdirectory("murrel-").FullName;

    string RunFile => Path.Combine(_folder, "Run");

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Each_game_starts_as_in_a_new_program_whatever_was_played_before()
    {
        using (var first = new MenuVisit(CrewSize, _folder))
        {
            Play(first, "shelter only");
            first.LeaveByPause();
        }
        byte[] saved = File.ReadAllBytes(RunFile);

        var fresh = new Dictionary<string, string[]>();
        foreach (string game in Games.Keys)
        {
            // Disposed at the end of each turn, so no game here has a predecessor in its visit.
            using var alone = new MenuVisit(CrewSize, _folder);
            File.WriteAllBytes(RunFile, saved);
            fresh[game] = Play(alone, game);
        }

        using var menu = new MenuVisit(CrewSize, _folder);
        // The same second is granted after each Leave, so that both readings of the surroundings
        // are taken at rest.
        menu.Game.Run(seconds: 1);
        string inTheMenu = Surroundings();
        string[] order = [.. Games.Keys];
        // A fixed seed gives the same orders in each run of the test. The first round keeps the
        // order of the table, since the shuffle comes only after a round.
        var chance = new Random(1);
        for (int round = 0; round < 3; round++, chance.Shuffle(order))
            foreach (string game in order)
            {
                File.WriteAllBytes(RunFile, saved);
                string[] state = Play(menu, game);
                Assert.True(fresh[game].SequenceEqual(state),
                    $"{string.Join(", ", order)}: \"{game}\" starts with {string.Join('\n', state.Except(fresh[game]).Take(3))}");
                // Some are left at once, some when their opening is over.
                for (int tick = chance.Next(2) * 60; tick > 0; tick--) menu.Game.Tick(0.25);
                Leave(menu, game);
                menu.Game.Run(seconds: 1);
                // The name stands on both sides only so that a failure tells which game it was.
                Assert.Equal((game, inTheMenu), (game, Surroundings()));
                if (!Games[game].IsSaved) Assert.Equal(saved, File.ReadAllBytes(RunFile));
            }
    }

    /// <summary>An opening may have to end first.</summary>
    static void Leave(MenuVisit menu, string game)
    {
        // Each failed look is followed by another OpenPause, thirty at most, before the test gives
        // up.
        for (int tries = 0; !Pause.Paused; tries++, menu.OpenPause()) Assert.True(tries < 30, $"\"{game}\" cannot be paused.");
        menu.Click("To the menu");
        menu.Arrive();
    }

    static void Challenge(Challenge.EChallengeType kind)
    {
        Launcher.CurrentChallenge = Assets.All<Challenge>().First(one => one.ChallengeType == kind);
        Launcher.StartChallenge();
    }

    /// <summary>Starts the game with fixed dice, and gives all that there is to know of it.</summary>
    static string[] Play(MenuVisit menu, string game)
    {
        Launcher.CurrentDifficultyLevel = Assets.Get<DifficultyLevel>("house/difficulties/normal");
        SurvivalRun.ForgetLastStay();
        Dice.Seed(7);
        Games[game].Start();
        // Seeded again, so that what is drawn on arrival does not hang on how many draws the start
        // itself has made.
        Dice.Seed(7);
        menu.Arrive();
        // Only after the arrival is it known whether the game is in the ship, and so which channel
        // holds its data.
        var channel = Assets.Get<SaveEvent>(GameManager.Instance!.InShip ? "ship/channels/game" : "channels/run");
        var flow = Find.First<GameFlow>();
        // Without a GameFlow an empty string keeps the place. The data are cut into pieces, so
        // that a failure can name those that differ.
        return [Surroundings(), flow == null ? "" : $"{flow.TheWatch.PrepareTime} and {flow.TheWatch.GameTime} s",
            new LocalizedText("crew size").Text,
            .. channel.CollectData().Split("},")];
    }

    /// <summary>
    /// Map categories are sorted and named once, so neither their order nor their number makes a
    /// difference.
    /// </summary>
    static string Surroundings() =>
        $"{Scenes.Active!.Name}, time {Clock.Scale}, pointer {Pointer.Look}, "
        + $"maps {string.Join(' ', Input.Player(0).Maps.Where(map => map.On).Select(map => map.Category).Distinct().Order())}, "
        + $"music {Sound.Bus("bus:/Master/Music").Paused} {Sound.Bus("bus:/Master/Music").Muted}, "
        + $"effects {Sound.Bus("bus:/Master/SFX").Paused} {Sound.Bus("bus:/Master/SFX").Muted}";
}

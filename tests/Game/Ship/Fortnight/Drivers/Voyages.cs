using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Menus;
using static MurrelKovrel.Tests.Ship.Lifeboat;

namespace MurrelKovrel.Tests.Ship;

/// <summary>
/// One program in which simulated players play fortnight after fortnight, with the pointer. Whatever goes wrong is among the faults of
/// its game, and the next one is played all the same.
/// </summary>
sealed class Voyages : IDisposable
{
    public const string Careful = "careful", StaysIn = "never goes out", Random = "random";
    public const int LastDay = 20;

    /// <summary>With fewer games a rare event may be missed and a share be off by chance, so only faults count.</summary>
    const int EnoughGames = 100;

    public static readonly string[] Players = [Careful, StaysIn, Random];

    TestGame? _game;
    LogReader _reader = new();

    /// <summary>
    /// What has to be heard of in many games. The autopilot is out of reach, and work is broken off too seldom; thirst and hunger are told
    /// for all together.
    /// </summary>
    public static IEnumerable<string> Stories => Assets.All<TolvaneEvent>()
        .Where(one => one is SurvivalEvent or ExpeditionEvent or SystemEvent or SystemStatusEvent
            && IsAboard(one)
            && one.Guid is not ("ship_work_autopilot" or "ship_work_broken_off" or "ship_sts_thirsty" or "ship_sts_hungry"))
        .Select(one => one.Guid).Concat(["ship_rep_thirsty", "ship_rep_hungry"]);

    public static bool IsAboard(Asset graph) => graph.AssetPath.StartsWith("ship/", StringComparison.Ordinal);

    /// <summary>Everything that speaks against the content, once these games have been played.</summary>
    public static IEnumerable<string> Against(PlayedFortnight[] games, IEnumerable<string> stories)
    {
        foreach (string fault in games.SelectMany(game => game.Faults)) yield return fault;
        if (games.Length < EnoughGames * Players.Length) yield break;
        if (Wins(games, Careful) is (< 60 or > 95) and var careful) yield return $"Careful players win {careful} %, not 60 to 95.";
        if (Wins(games, StaysIn) is > 20 and var idle) yield return $"Players who never go out win {idle} %, not 20 at most.";
        foreach (string story in stories.Except(games.SelectMany(game => game.Heard))) yield return $"{story} has come in no game.";
    }

    /// <summary>In percent.</summary>
    public static int Wins(PlayedFortnight[] games, string player) =>
        100 * games.Count(game => game.Player == player && game.Won) / games.Count(game => game.Player == player);

    /// <summary>The same player and seed give the same game, whatever has been played before.</summary>
    /// <param name="tell">Gets a line for each morning.</param>
    public PlayedFortnight Play(string player, int seed, Action<string>? tell = null)
    {
        var played = new PlayedFortnight { Player = player, Seed = seed };
        _reader = new();
        try
        {
            _game ??= new MenuVisit().Game;
            var random = new RandomCaptain(seed);
            Action<Lifeboat> play = player == Random ? random.Play : new CarefulCaptain(goesOut: player == Careful).Play;
            var boat = Launch(seed, player == Random ? random.Haul() : null);
            for (Read(played, tell); !Ending.RuntimeData.ShouldEndGame; Read(played, tell))
            {
                play(boat);
                boat.EndDay();
            }
            played.Won = Ending.RuntimeData.IsGameWon;
            boat.Finish();
            GameManager.Instance!.LoadMenu();
            boat.Until(() => !ShipLauncher.IsBusy);
            Listen();
        }
        catch (Exception e)
        {
            played.Faults.Add(At(played, e.Message.Split('\n')[0]));
            tell?.Invoke(e.ToString());
            Dispose();
        }
        return played;
    }

    /// <summary>Errors that the program has logged have been told with their game.</summary>
    public void Dispose()
    {
        _game?.End();
        _game = null;
    }

    Lifeboat Launch(int seed, string? haul)
    {
        if (haul is null) Launcher.StartDirectGame();
        else
        {
            Assets.Get<ShipLauncher>("ship/run/launcher").Prepare(null, tutorial: false);
            Given(haul);
            GameManager.Instance!.StartSurvival();
        }
        Dice.Seed(seed);
        return new(_game!);
    }

    void Read(PlayedFortnight played, Action<string>? tell)
    {
        played.Days = Day.CurrentDay;
        tell?.Invoke($"Day {played.Days}, {string.Join(' ', Store.RuntimeResources)}: [{Lifeboat.Report}] [{Lifeboat.Action}]");
        Listen();
        foreach (var entry in Printout.Today.Where(entry => entry.Wording.Length > 0))
        {
            if (entry.Wording.Contains("{[", StringComparison.Ordinal))
                throw new InvalidOperationException($"A text has a gap: \"{entry.Wording}\"");
            if (entry.Name.Split('/')[0] is var graph && !played.Heard.Contains(graph)) played.Heard.Add(graph);
        }
        if (played.Days > LastDay) throw new InvalidOperationException($"The game has not ended by day {LastDay}.");
        played.Faults.AddRange(_reader.Faults().Select(fault => At(played, fault)));
        if (Reserved().FirstOrDefault() is { } held) throw new InvalidOperationException($"{held} is reserved in the morning.");
    }

    static string At(PlayedFortnight played, string fault) =>
        $"{fault}\n  Day {played.Days} of --fortnight {played.Seed} --player \"{played.Player}\"";

    /// <summary>Apart from the thing in the workshop.</summary>
    static IEnumerable<string> Reserved() =>
    [
        .. Store.RuntimeResources.Where(held => held.CurrentAmount != held.Amount || held.Amount < 0).Select(held => held.Resource.Guid),
        .. Crew.Where(member => !member.CanLock()).Select(member => member.Guid),
        .. ItemManager.Instance!.GetItemList().Items
            .Where(item => item is ConsumableRemedium supply ? supply.RuntimeData.PlannedConsumption > 0 : !item.IsLockable())
            .Where(item => item != Workshop.RuntimeData.OngoingCraftingActionData.Item).Select(item => item.Guid),
    ];

    void Listen()
    {
        if (_game!.Log.FirstOrDefault(entry => entry.Level == LogLevel.Error) is { } error) throw new InvalidOperationException(error.Text);
    }
}

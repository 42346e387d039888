/*
 * Reads the command line and either plays months in this process or shares them out among further
 * processes of the same program. Such a process gets a range of seeds, or the plans, and writes a
 * record for each run and marked lines for events and for ways not taken. The starting process
 * reads these back through Playing, prints them with MonthTable, and gathers faults from
 * broken-off processes, from months and from Verdict. The exit code is 0 without faults, 1 with
 * some and 2 for arguments that are refused.
 */
using System.Diagnostics;
using System.Globalization;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Month;
using MurrelKovrel.Tests.Ship;
using static MurrelKovrel.Benchmarks.Playing;

namespace MurrelKovrel.Benchmarks;

/// <summary>Plays whole months with simulated players.</summary>
static class Months
{
    /// <summary>Of 1,000 runs.</summary>
    static readonly (string Player,
        int Runs)[] Shares = [("careful", 400), ("careless", 150), ("random", 150), ("never shares", 150), ("always goes out", 150)];

    /// <summary>Enough to be worth starting a process, and few enough for all cores to be done at the same time.</summary>
    const int RunsOfOneProcess = 50;

    /// <summary>When a player gives up the first of two stays.</summary>
    const int GivenUpOn = 25;

    /// <summary>The month follows another one, which is left on the day behind this.</summary>
    const string Second = "--after";

    /// <summary>In what another process writes: before a way through a graph that it has not taken, and before a survival event.</summary>
    const string Left = "left: ", Event = "event: ";

    /// <summary>The exit code, none when the arguments ask for no months.</summary>
    public static int? Play(string[] args)
    {
        string player = After(args, "--player") ?? "careful";
        string[] players = [.. Player.Kinds.Keys, .. Hauls.Shares.Select(share => share.Player)];
        if (!players.Contains(player)) return Refuse($"There is no player \"{player}\". There are {string.Join(", ", players)}.");
        var kind = new GameKind(Number(args, "--difficulty") ?? GameKind.Plain.Difficulty, After(args, "--challenge") ?? "");
        if (kind != GameKind.Plain && !GameKind.Others.Contains(kind))
            return Refuse($"There are {string.Join(", ", GameKind.Others.Select(other => string.Join(' ', other.Switches)))}.");
        if (args.Contains("--runs"))
        {
            if (Number(args, "--runs") is not (> 0 and var runs)) return Refuse("Write how many runs: --runs 1000");
            // A missing --from means seed 1, but one without a readable number becomes 0 and is
            // refused below, so that a typing error does not quietly play other seeds.
            int firstSeed = args.Contains("--from") ? Number(args, "--from") ?? 0 : 1;
            if (firstSeed <= 0) return Refuse("Write the seed of the first run: --from 5001");
            // The first match wins: --pairs ignores the kind and the player, and --others ignores
            // a single kind. The player counts only for the plain game, because PlayersOf chooses
            // who plays the other kinds.
            if (args.Contains("--pairs")) return PlayPairs(runs, firstSeed);
            if (args.Contains("--others")) return PlayOthers([.. GameKind.Others], runs, firstSeed);
            if (kind != GameKind.Plain) return PlayOthers([kind], runs, firstSeed);
            return args.Contains("--player") ? PlayAlike(player, runs, firstSeed) : PlayAll(runs, firstSeed);
        }
        if (args.Contains("--run"))
            return Number(args, "--run") is { } seed
                ? PlayOne(player, seed, kind, args.Contains("--pointer"), Number(args, Second))
                : Refuse("Write which run: --run 17");
        if (args.Contains("--plans")) return PlayPlans();
        // The arguments that Orders writes end up here, as they hold none of the switches tested
        // above. With only one of the two numbers the answer is null, and Program goes on to its
        // other commands.
        if (Number(args, "--from") is { } first && Number(args, "--to") is { } last)
            return PlaySeeds(player, kind, first, last, Number(args, Second));
        return null;
    }

    static int PlayOne(string player, int seed, GameKind kind, bool byPointer, int? after)
    {
        var diary = new Diary();
        using var simulator = new Simulator { ByPointer = byPointer };
        var month = simulator.Play(player, seed, diary, kind, after);
        Console.WriteLine(diary);
        return Tell(month.Faults);
    }

    /// <summary>For another process: one line for each run, and what they leave out.</summary>
    static int PlaySeeds(string player, GameKind kind, int first, int last, int? after)
    {
        using var simulator = new Simulator();
        for (int seed = first; seed <= last; seed++)
            Console.WriteLine(Records.Write(simulator.Play(player, seed, kind: kind, after: after)));
        WriteEvents(kind);
        foreach (string way in simulator.Left) Console.WriteLine(Left + way);
        // Stays 0 even when months have faults. Those travel inside the records, and any other
        // code would make Elsewhere report that the process broke off.
        return 0;
    }

    /// <summary>For another process: which events there are, and what the plans leave out.</summary>
    static int PlayPlans()
    {
        using var stage = new PlanStage();
        WriteEvents(GameKind.Plain);
        foreach (var plan in Plan.All)
        {
            try
            {
                stage.Play(plan);
            }
            catch (PlanFault fault)
            {
                // The message goes to the error stream, which Elsewhere does not redirect, and the
                // exit code 2 becomes a fault there. The events are already written by then, so
                // PlayAll still gets them.
                return Refuse(fault.Message);
            }
        }
        foreach (string way in stage.Left) Console.WriteLine(Left + way);
        return 0;
    }

    static void WriteEvents(GameKind kind)
    {
        foreach (var day in Assets.All<SurvivalEvent>().Where(day => GameKind.Of(day.AssetPath) == kind && !Voyages.IsAboard(day)))
            Console.WriteLine(Event + day.Guid);
    }

    /// <summary>Who plays a challenge or another difficulty, and how often when the careful player has so many runs.</summary>
    static (string Player, int Runs)[] PlayersOf(GameKind kind, int runs)
    {
        // What holds without exception needs no large sample.
        int few = runs >= Band.FullSample ? runs : Math.Max(1, runs / 10);
        // Below Band.FullSample, few is a tenth but at least one run: 250 gives 25, and 5 gives 1.
        // The drill takes a tenth for each kind of player, whatever the sample.
        return kind.Challenge switch
        {
            "" => [("careful", runs), ("careless", runs)],
            GameKind.Drill => [.. Player.Kinds.Keys.Select(player => (player, Math.Max(1, runs / 10)))],
            "board" => [("careful", runs), ("random", runs), ("never shares", few)],
            _ => [("careful", runs), ("random", runs)],
        };
    }

    static int PlayOthers(GameKind[] kinds, int runs, int firstSeed)
    {
        (GameKind Kind, string[] Order)[] orders = [..
            from kind in kinds
            from share in PlayersOf(kind, runs)
            from order in Orders(share.Player, share.Runs, firstSeed)
            select (kind, (string[])[.. order, .. kind.Switches])];
        // One call for all kinds keeps the cores busy across them. The answers come back in the
        // sequence of the orders, so the same index finds the kind again below.
        var all = Elsewhere([.. orders.Select(one => one.Order)]);
        List<string> faults = [.. all.Select(answer => answer.Fault).OfType<string>()];
        foreach (var kind in kinds)
        {
            var answers = all.Where((_, i) => orders[i].Kind == kind).ToArray();
            var months = RunsOf<PlayedMonth>(answers);
            MonthTable.Print(kind, months, withEvents: kinds.Length == 1);
            // Each process of a kind writes the same events, so the first answer is enough. There
            // is one, because PlayersOf gives each player at least one run.
            faults.AddRange(Verdict.Against(kind, months, Behind(Event, answers[0].Lines)));
        }
        return Tell(faults);
    }

    /// <summary>
    /// For 120 runs from seed 1 the ranges are 1 to 50, 51 to 100 and 101 to 120. No runs give no
    /// orders.
    /// </summary>
    static IEnumerable<string[]> Orders(string player, int runs, int firstSeed) =>
        Enumerable.Range(firstSeed, runs).Chunk(RunsOfOneProcess)
            .Select(seeds => (string[])["--player", player, "--from", $"{seeds[0]}", "--to", $"{seeds[^1]}"]);

    /// <summary>Careful stays that follow another one in the same player's folder. A quarter of those were whole ones.</summary>
    static int PlayPairs(int runs, int firstSeed)
    {
        // The two groups get seeds that do not overlap: of 200 runs from seed 1, 1 to 150 follow a
        // stay given up on day 25, and 151 to 200 a whole one. Below 4 runs there are no whole
        // ones.
        int whole = runs / 4;
        var answers = Elsewhere([
            .. Orders("careful", runs - whole, firstSeed).Select(order => (string[])[.. order, Second, $"{GivenUpOn}"]),
            .. Orders("careful", whole, firstSeed + runs - whole).Select(order => (string[])[.. order, Second, $"{PlayedMonth.Longest}"])]);
        var months = RunsOf<PlayedMonth>(answers);
        MonthTable.PrintNextStays(months);
        if (months.Length < Verdict.EnoughPairs) Console.WriteLine($"\nBands count from {Verdict.EnoughPairs} pairs on.");
        return Tell([.. answers.Select(answer => answer.Fault).OfType<string>(), .. Verdict.AgainstNextStays(months)]);
    }

    /// <summary>Of one player only. Bands that need others say NaN.</summary>
    static int PlayAlike(string player, int runs, int firstSeed)
    {
        var answers = Elsewhere([.. Orders(player, runs, firstSeed)]);
        var months = RunsOf<PlayedMonth>(answers);
        MonthTable.Print(months, [], []);
        // Verdict is not asked, since its bands compare players; only the faults of the months
        // themselves count.
        return Tell([.. answers.Select(answer => answer.Fault).OfType<string>(), .. months.SelectMany(month => month.Faults)]);
    }

    static int PlayAll(int runs, int firstSeed)
    {
        var watch = Stopwatch.StartNew();
        // Has to stay first, because the list of events is read from answers[0].
        List<string[]> orders = [["--plans"]];
        // All players start from the same seed. Rounding down could leave a player without runs,
        // as 150 * 5 / 1000 is 0, so each gets at least one.
        foreach (var (player, share) in Shares.Concat(Hauls.Shares))
            orders.AddRange(Orders(player, Math.Max(1, share * runs / 1000), firstSeed));

        var answers = Elsewhere(orders);
        var months = RunsOf<PlayedMonth>(answers);
        string[] events = [.. Behind(Event, answers[0].Lines).Order(StringComparer.Ordinal)];
        // A way is left only if no process took it, neither the one with the plans nor any with
        // runs; hence the intersection.
        string[] left = [.. answers.Select(answer => Behind(Left, answer.Lines)).Aggregate((some, others) => some.Intersect(others))
            .Order(StringComparer.Ordinal)];

        MonthTable.Print(months, events, left);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"\n{months.Length} runs in {watch.Elapsed.TotalSeconds:0} s on {Environment.ProcessorCount} cores."));
        if (!Verdict.AreEnough(months))
            Console.WriteLine($"Bands, and what was never reached, count from {Verdict.EnoughRuns} runs on.");
        return Tell([.. answers.Select(answer => answer.Fault).OfType<string>(), .. Verdict.Against(months, events, left)]);
    }

    /// <summary>
    /// Records begin with a brace and these lines with a mark, so both can share one output without
    /// being confused.
    /// </summary>
    static IEnumerable<string> Behind(string mark, string[] lines) =>
        lines.Where(line => line.StartsWith(mark, StringComparison.Ordinal)).Select(line => line[mark.Length..]);
}

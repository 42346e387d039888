using System.Diagnostics;
using System.Globalization;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Month;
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

    /// <summary>In what another process writes: before a way through a graph that it has not taken, and before a survival event.</summary>
    const string Left = "left: ", Event = "event: ";

    /// <summary>The exit code, none when the arguments ask for no months.</summary>
    public static int? Play(string[] args)
    {
        string player = After(args, "--player") ?? "careful";
        string[] players = [.. Shares.Concat(Hauls.Shares).Select(share => share.Player)];
        if (!players.Contains(player)) return Refuse($"There is no player \"{player}\". There are {string.Join(", ", players)}.");
        if (args.Contains("--runs"))
            return Number(args, "--runs") is > 0 and var runs ? PlayAll(runs) : Refuse("Write how many runs: --runs 1000");
        if (args.Contains("--run"))
            return Number(args, "--run") is { } seed
                ? PlayOne(player, seed, args.Contains("--pointer"))
                : Refuse("Write which run: --run 17");
        if (args.Contains("--plans")) return PlayPlans();
        if (Number(args, "--from") is { } first && Number(args, "--to") is { } last) return PlaySeeds(player, first, last);
        return null;
    }

    static int PlayOne(string player, int seed, bool byPointer)
    {
        var diary = new Diary();
        using var simulator = new Simulator { ByPointer = byPointer };
        var month = simulator.Play(player, seed, diary);
        Console.WriteLine(diary);
        return Tell(month.Faults);
    }

    /// <summary>For another process: one line for each run, and what they leave out.</summary>
    static int PlaySeeds(string player, int first, int last)
    {
        using var simulator = new Simulator();
        for (int seed = first; seed <= last; seed++) Console.WriteLine(Records.Write(simulator.Play(player, seed)));
        foreach (string way in simulator.Left) Console.WriteLine(Left + way);
        return 0;
    }

    /// <summary>For another process: which events there are, and what the plans leave out.</summary>
    static int PlayPlans()
    {
        using var stage = new PlanStage();
        foreach (var day in Assets.All<SurvivalEvent>()) Console.WriteLine(Event + day.Guid);
        foreach (var plan in Plan.All)
        {
            try
            {
                stage.Play(plan);
            }
            catch (PlanFault fault)
            {
                return Refuse(fault.Message);
            }
        }
        foreach (string way in stage.Left) Console.WriteLine(Left + way);
        return 0;
    }

    static int PlayAll(int runs)
    {
        var watch = Stopwatch.StartNew();
        List<string[]> orders = [["--plans"]];
        foreach (var (player, share) in Shares.Concat(Hauls.Shares))
            foreach (int[] seeds in Enumerable.Range(1, Math.Max(1, share * runs / 1000)).Chunk(RunsOfOneProcess))
                orders.Add(["--player", player, "--from", $"{seeds[0]}", "--to", $"{seeds[^1]}"]);

        var answers = Elsewhere(orders);
        var months = RunsOf<PlayedMonth>(answers);
        string[] events = [.. Behind(Event, answers[0].Lines).Order(StringComparer.Ordinal)];
        string[] left = [.. answers.Select(answer => Behind(Left, answer.Lines)).Aggregate((some, others) => some.Intersect(others))
            .Order(StringComparer.Ordinal)];

        MonthTable.Print(months, events, left);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"\n{months.Length} runs in {watch.Elapsed.TotalSeconds:0} s on {Environment.ProcessorCount} cores."));
        if (!Verdict.AreEnough(months))
            Console.WriteLine($"Bands, and what was never reached, count from {Verdict.EnoughRuns} runs on.");
        return Tell([.. answers.Select(answer => answer.Fault).OfType<string>(), .. Verdict.Against(months, events, left)]);
    }

    static IEnumerable<string> Behind(string mark, string[] lines) =>
        lines.Where(line => line.StartsWith(mark, StringComparison.Ordinal)).Select(line => line[mark.Length..]);
}

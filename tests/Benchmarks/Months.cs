using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Month;

namespace MurrelKovrel.Benchmarks;

/// <summary>
/// Plays whole months with simulated players. The game has class-wide state, so one process plays one run at a time, and several share
/// the seeds.
/// </summary>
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

    static string? After(string[] args, string name) =>
        Array.IndexOf(args, name) is >= 0 and var place && place + 1 < args.Length ? args[place + 1] : null;
    static int? Number(string[] args, string name) =>
        int.TryParse(After(args, name), CultureInfo.InvariantCulture, out int number) ? number : null;

    static int Refuse(string sentence)
    {
        Console.Error.WriteLine(sentence);
        return 2;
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

        (string[] Lines, string? Fault)[] answers =
            [.. Partitioner.Create(orders, loadBalance: true).AsParallel().AsOrdered().Select(Elsewhere)];
        PlayedMonth[] months =
            [.. answers.SelectMany(answer => answer.Lines).Where(line => line.StartsWith('{')).Select(Records.Read<PlayedMonth>)];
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

    static int Tell(List<string> faults)
    {
        foreach (string fault in faults) Console.WriteLine("FAULT " + fault);
        return faults.Count == 0 ? 0 : 1;
    }

    /// <summary>What another process of this program writes, and a fault when it has not come to its end.</summary>
    static (string[] Lines, string? Fault) Elsewhere(string[] args)
    {
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, args) { RedirectStandardOutput = true })!;
        string[] lines = process.StandardOutput.ReadToEnd().Split(Environment.NewLine);
        process.WaitForExit();
        return (lines, process.ExitCode == 0
            ? null
            : $"Playing {string.Join(' ', args)} broke off behind {lines.Count(line => line.StartsWith('{'))} runs, with the exit code "
                + $"{process.ExitCode}.");
    }
}

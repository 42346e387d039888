using System.Diagnostics;
using System.Globalization;
using System.Text;
using MurrelKovrel.Tests.Days;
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
    static readonly (string Player, int Runs)[] Shares = [("careful", 400), ("careless", 150), ("random", 150), ("never shares", 150), ("always goes out", 150)];

    /// <summary>Runs that one game plays before another is started: its log only grows.</summary>
    const int RunsOfOneGame = 25;

    /// <summary>Before a way through a graph that nobody has taken.</summary>
    const string Left = "left: ";

    /// <summary>The exit code, none when the arguments ask for no months.</summary>
    public static int? Play(string[] args)
    {
        if (After(args, "--runs") is { } runs) return PlayAll(int.Parse(runs, CultureInfo.InvariantCulture));
        if (After(args, "--run") is { } seed) return PlayOne(After(args, "--player") ?? "careful", int.Parse(seed, CultureInfo.InvariantCulture));
        if (args.Contains("--plans")) return PlayPlans();
        if (After(args, "--seeds") is { } seeds) return PlaySeeds(After(args, "--player")!, seeds);
        return null;
    }

    static string? After(string[] args, string name) => Array.IndexOf(args, name) is >= 0 and var place && place + 1 < args.Length ? args[place + 1] : null;

    static int PlayOne(string player, int seed)
    {
        var diary = new StringBuilder();
        var run = SurvivalRun.InMenu();
        var month = PlayedMonth.Play(run, player, seed, saved => run = GoOn(run, saved), diary);
        Leave(run);
        Console.WriteLine(diary);
        foreach (string fault in month.Faults) Console.WriteLine("FAULT " + fault);
        return month.Faults.Count == 0 ? 0 : 1;
    }

    /// <summary>For another process: one line for each run.</summary>
    static int PlaySeeds(string player, string seeds)
    {
        int[] range = [.. seeds.Split('-').Select(seed => int.Parse(seed, CultureInfo.InvariantCulture))];
        SurvivalRun? run = null;
        var ways = new List<TakenWays>();
        for (int seed = range[0]; seed <= range[1]; seed++)
        {
            if (run is null)
            {
                run = SurvivalRun.InMenu();
                ways.Add(new());
            }
            else run.ToMenu();
            Console.WriteLine(Records.Write(PlayedMonth.Play(run, player, seed, saved =>
            {
                run = GoOn(run, saved);
                ways.Add(new());
                return run;
            })));
        }
        if (run is not null) Leave(run);
        TellLeft(ways.Select(one => one.Left).Aggregate((some, others) => some.Intersect(others)));
        return 0;
    }

    /// <summary>For another process: what the plans leave out.</summary>
    static int PlayPlans()
    {
        var stage = new PlanStage();
        foreach (var plan in Plan.All) stage.Play(plan);
        TellLeft(stage.Left);
        return 0;
    }

    static void TellLeft(IEnumerable<string> ways)
    {
        foreach (string way in ways) Console.WriteLine(Left + way);
    }

    static SurvivalRun GoOn(SurvivalRun run, string saved)
    {
        Leave(run);
        return SurvivalRun.Continue(saved, evenings: true);
    }

    /// <summary>Logged errors are among the faults of the months already.</summary>
    static void Leave(SurvivalRun run)
    {
        try
        {
            run.Dispose();
        }
        catch (InvalidOperationException)
        {
        }
    }

    static int PlayAll(int runs)
    {
        var watch = Stopwatch.StartNew();
        var pieces = new Queue<(string Player, int First, int Last)>();
        foreach (var (player, share) in Shares)
        {
            int count = Math.Max(1, share * runs / 1000);
            for (int first = 1; first <= count; first += RunsOfOneGame) pieces.Enqueue((player, first, Math.Min(count, first + RunsOfOneGame - 1)));
        }
        var months = new List<PlayedMonth>();
        var left = new HashSet<string>(Elsewhere("--plans").Where(line => line.StartsWith(Left, StringComparison.Ordinal)));
        Parallel.For(0, Math.Min(4, Environment.ProcessorCount), _ =>
        {
            while (true)
            {
                (string Player, int First, int Last) piece;
                lock (pieces)
                    if (!pieces.TryDequeue(out piece)) return;
                string[] lines = [.. Elsewhere("--player", piece.Player, "--seeds", $"{piece.First}-{piece.Last}")];
                PlayedMonth[] played = [.. lines.Where(line => line.StartsWith('{')).Select(Records.Read<PlayedMonth>)];
                int broken = piece.First + played.Length;
                if (broken <= piece.Last)
                    throw new InvalidOperationException($"The {piece.Player} player did not come through run {broken}: --run {broken} --player \"{piece.Player}\" plays it again.");
                lock (months)
                {
                    months.AddRange(played);
                    left.IntersectWith(lines);
                }
            }
        });
        MonthTable.Print([.. months.OrderBy(month => Array.FindIndex(Shares, share => share.Player == month.Player)).ThenBy(month => month.Seed)]);
        Console.WriteLine("\nways that no run and no plan took");
        foreach (string way in left.Order(StringComparer.Ordinal)) Console.WriteLine("  " + way[Left.Length..]);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"\n{months.Count} runs in {watch.Elapsed.TotalSeconds:0} s."));
        return months.TrueForAll(month => month.Faults.Count == 0) ? 0 : 1;
    }

    /// <summary>What another process of this program writes.</summary>
    static IEnumerable<string> Elsewhere(params string[] args)
    {
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, args) { RedirectStandardOutput = true })!;
        while (process.StandardOutput.ReadLine() is { } line) yield return line;
        process.WaitForExit();
    }
}

using System.Diagnostics;
using System.Globalization;
using System.Text;
using MurrelKovrel.Tests.Days;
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

    /// <summary>The exit code, none when the arguments ask for no months.</summary>
    public static int? Play(string[] args)
    {
        if (After(args, "--runs") is { } runs) return PlayAll(int.Parse(runs, CultureInfo.InvariantCulture));
        if (After(args, "--run") is { } seed) return PlayOne(After(args, "--player") ?? "careful", int.Parse(seed, CultureInfo.InvariantCulture));
        if (After(args, "--seeds") is { } seeds) return PlaySeeds(After(args, "--player")!, seeds);
        return null;
    }

    static string? After(string[] args, string name) => Array.IndexOf(args, name) is >= 0 and var place && place + 1 < args.Length ? args[place + 1] : null;

    static int PlayOne(string player, int seed)
    {
        var diary = new StringBuilder();
        var run = SurvivalRun.InMenu();
        var month = PlayedMonth.Play(run, player, seed, diary);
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
        for (int seed = range[0]; seed <= range[1]; seed++)
        {
            if (run is null) run = SurvivalRun.InMenu();
            else run.ToMenu();
            Console.WriteLine(Records.Write(PlayedMonth.Play(run, player, seed)));
        }
        if (run is not null) Leave(run);
        return 0;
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
        Parallel.For(0, Math.Min(4, Environment.ProcessorCount), _ =>
        {
            while (true)
            {
                (string Player, int First, int Last) piece;
                lock (pieces)
                    if (!pieces.TryDequeue(out piece)) return;
                var played = PlayElsewhere(piece.Player, piece.First, piece.Last);
                lock (months) months.AddRange(played);
            }
        });
        MonthTable.Print([.. months.OrderBy(month => Array.FindIndex(Shares, share => share.Player == month.Player)).ThenBy(month => month.Seed)]);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"\n{months.Count} runs in {watch.Elapsed.TotalSeconds:0} s."));
        return months.TrueForAll(month => month.Faults.Count == 0) ? 0 : 1;
    }

    static List<PlayedMonth> PlayElsewhere(string player, int first, int last)
    {
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["--player", player, "--seeds", $"{first}-{last}"]) { RedirectStandardOutput = true })!;
        var months = new List<PlayedMonth>();
        while (process.StandardOutput.ReadLine() is { } line)
            if (line.StartsWith('{')) months.Add(Records.Read<PlayedMonth>(line));
        process.WaitForExit();
        if (months.Count < last - first + 1)
            throw new InvalidOperationException($"The {player} player did not come through run {first + months.Count}: --run {first + months.Count} --player \"{player}\" plays it again.");
        return months;
    }
}

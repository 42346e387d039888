/*
 * Reads from the arguments which houses to play: many runs with a verdict, one run with a drawing,
 * or a range of seeds. The large job plays nothing itself. It splits the runs into orders, has
 * other processes carry them out by way of the range of seeds, and gathers their records. Those
 * are printed, held against the bands of HouseVerdict and turned into the exit code together with
 * all faults.
 */
using System.Diagnostics;
using System.Globalization;
using MurrelKovrel.Tests.Month;
using MurrelKovrel.Tests.Runners;
using static MurrelKovrel.Benchmarks.Playing;

namespace MurrelKovrel.Benchmarks;

/// <summary>Sends simulated runners through the houses.</summary>
static class Houses
{
    /// <summary>
    /// The most seeds that one order hands to a process.
    /// </summary>
    const int RunsOfOneProcess = 10;

    /// <summary>The exit code, none when the arguments ask for no houses.</summary>
    public static int? Play(string[] args)
    {
        string runner = After(args, "--runner") ?? "good";
        string[] runners = [.. Runner.Kinds.Keys, PlayedHouse.Everything];
        if (!runners.Contains(runner)) return Refuse($"There is no runner \"{runner}\". There are {string.Join(", ", runners)}.");
        if (args.Contains("--houses"))
            return Number(args, "--houses") is > 0 and var runs ? PlayAll(runs, args.Contains("--write-hauls"))
                : Refuse("Write how many runs: --houses 120");
        if (args.Contains("--house"))
            return Number(args, "--house") is > 0 and var seed ? PlayOne(runner, seed) : Refuse("Write which run: --house 17");
        // Comes last, and needs both ends: with only one of them the arguments count as asking for
        // no houses.
        if (Number(args, "--first-house") is { } first && Number(args, "--last-house") is { } last) return PlaySeeds(runner, first, last);
        return null;
    }

    static int PlayOne(string runner, int seed)
    {
        var map = new RunMap();
        using var races = new Races();
        // The map is handed in to be filled during the run, and so can be drawn and told only
        // afterwards.
        var run = races.Play(runner, seed, map);
        string file = Path.GetFullPath($"TestResults/houses/{runner}-{seed}.svg");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, map.Picture);
        Console.WriteLine($"{map.Story}\nPlan {run.Plan}: the hatch was {(run.Reached ? "reached" : "missed")}, with {run.Slots} slots: "
            + $"{run.Haul}\nThe way is drawn in {file}.");
        return Tell(run.Faults);
    }

    /// <summary>For another process.</summary>
    static int PlaySeeds(string runner, int first, int last)
    {
        using var races = new Races();
        // One record per line on the standard output, which is how the results get to the process
        // that asked. Any other line written here would mix with them.
        for (int seed = first; seed <= last; seed++) Console.WriteLine(Records.Write(races.Play(runner, seed)));
        return 0;
    }

    static int PlayAll(int count, bool writeHauls)
    {
        var watch = Stopwatch.StartNew();
        using var game = TestGame.Open();
        // Only the first and last seed are passed on, so the seeds of an order must be ascending
        // and without gaps.
        static string[] Order(string runner, int[] seeds) =>
            ["--runner", runner, "--first-house", $"{seeds[0]}", "--last-house", $"{seeds[^1]}"];
        // The runner who takes everything plays each plan once, in a process of its own, with the
        // plan's number as the seed.
        List<string[]> orders = [.. Enumerable.Range(1, Races.Plans).Select(plan => Order(PlayedHouse.Everything, [plan]))];
        // The count is shared out evenly among the kinds of runners, at least one run each, and a
        // remainder is dropped. Were there four kinds, 120 runs would give each the seeds 1 to 30,
        // in three orders of ten.
        foreach (string runner in Runner.Kinds.Keys)
            orders.AddRange(Enumerable.Range(1, Math.Max(1, count / Runner.Kinds.Count)).Chunk(RunsOfOneProcess)
                .Select(seeds => Order(runner, seeds)));
        var answers = Elsewhere(orders);
        var runs = RunsOf<PlayedHouse>(answers);

        // A missed hatch has no month.
        var brought = runs.Where(run => run.Reached && run.Runner != PlayedHouse.Everything).ToLookup(run => run.Runner, run => run.Haul);
        if (writeHauls) Hauls.Write(brought);
        // Judges by the hauls of these runs when they have just been written, and otherwise by the
        // stored ones. A runner without any gets no number, where Average alone would raise on an
        // empty sequence.
        double KeptSlots(string runner) =>
            (writeHauls ? brought[runner] : Hauls.Of(runner)).Select(haul => (double)Haul.SlotsOf(haul)).DefaultIfEmpty(double.NaN)
                .Average();

        Print(runs);
        foreach (var band in HouseVerdict.Bands(runs, KeptSlots)) Console.WriteLine(band.Holds ? $"  {band}" : $"  {band}  OUTSIDE");
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"\n{runs.Length} runs in {watch.Elapsed.TotalSeconds:0} s."));
        if (count < HouseVerdict.EnoughRuns) Console.WriteLine($"Bands count from {HouseVerdict.EnoughRuns} runs on.");
        // Orders that failed count as faults beside the broken bands, so a lost process cannot
        // pass for a good result.
        return Tell([.. answers.Select(answer => answer.Fault).OfType<string>(), .. HouseVerdict.Against(runs, KeptSlots)]);
    }

    static void Print(PlayedHouse[] runs)
    {
        Console.WriteLine("mean slots, plan by plan");
        // One line per runner, with a column for each plan that he played, in ascending order.
        // Missed hatches count in these means, unlike in the hauls.
        foreach (var runner in runs.GroupBy(run => run.Runner))
            Console.WriteLine($"  {runner.Key,-12}" + string.Concat(runner.GroupBy(run => run.Plan).OrderBy(plan => plan.Key)
                .Select(plan => string.Create(CultureInfo.InvariantCulture, $"{plan.Average(run => run.Slots),7:0.0}"))));
        Console.WriteLine("\nbands");
    }
}

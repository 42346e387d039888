/*
 * Plays houses in bulk or singly and judges the outcome. A single house runs in this process and
 * leaves a drawing of the way. PlayErrands and PlayAll instead write argument lists with Order and
 * give them to Elsewhere; those processes come back through Play into PlaySeeds, whose lines
 * RunsOf turns into runs again. The verdicts are then made here, over all runs together, and their
 * faults give the exit code.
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
    const int RunsOfOneProcess = 10;

    /// <summary>The exit code, none when the arguments ask for no houses.</summary>
    public static int? Play(string[] args)
    {
        string runner = After(args, "--runner") ?? "good";
        string errand = After(args, "--errand") ?? "";
        if (errand.Length > 0 && !ErrandVerdict.Words.Contains(errand))
            return Refuse($"There is no errand \"{errand}\". There are {string.Join(", ", ErrandVerdict.Words)}.");
        // Which runners are allowed depends on the errand, so the errand has to be checked and
        // known first.
        string[] runners = errand.Length > 0 ? [.. Races.ErrandRunners.Keys] : [.. Runner.Kinds.Keys, PlayedHouse.Everything];
        if (!runners.Contains(runner)) return Refuse($"There is no runner \"{runner}\". There are {string.Join(", ", runners)}.");
        // An option that is there without a positive number is refused. Null is only for arguments
        // that do not ask for houses at all.
        if (args.Contains("--houses"))
            return Number(args, "--houses") is > 0 and var runs ? PlayAll(runs, args.Contains("--write-hauls"))
                : Refuse("Write how many runs: --houses 120");
        if (args.Contains("--errands"))
            return Number(args, "--errands") is > 0 and var seeds
                ? PlayErrands(seeds, errand)
                : Refuse("Write how many seeds: --errands 20");
        if (args.Contains("--house"))
            return Number(args, "--house") is > 0 and var seed ? PlayOne(runner, seed, errand) : Refuse("Write which run: --house 17");
        // What Order writes arrives here, after the checks of runner and errand above.
        if (Number(args, "--first-house") is { } first && Number(args, "--last-house") is { } last)
            return PlaySeeds(runner, first, last, errand);
        return null;
    }

    static int PlayOne(string runner, int seed, string errand)
    {
        var map = new RunMap();
        using var races = new Races();
        var run = races.Play(runner, seed, map, errand);
        // The errand, the runner and the seed make the name, so repeating a run overwrites its own
        // drawing only.
        string file = Path.GetFullPath($"TestResults/houses/{errand}{runner}-{seed}.svg");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, map.Picture);
        string outcome = errand.Length > 0 ? ErrandVerdict.Tell([run])
            : $"Plan {run.Plan}: the hatch was {(run.Reached ? "reached" : "missed")}, with {run.Slots} slots: {run.Haul}";
        Console.WriteLine($"{map.Story}\n{outcome}\nThe way is drawn in {file}.");
        return Tell(run.Faults);
    }

    /// <summary>For another process.</summary>
    static int PlaySeeds(string runner, int first, int last, string errand)
    {
        using var races = new Races();
        for (int seed = first; seed <= last; seed++) Console.WriteLine(Records.Write(races.Play(runner, seed, errand: errand)));
        return 0;
    }

    /// <summary>
    /// Only the two ends are passed on and PlaySeeds plays everything between them, so the seeds
    /// must ascend without gaps. Seeds 11 to 20 become --first-house 11 --last-house 20, and a
    /// single seed is both ends.
    /// </summary>
    static string[] Order(string runner, int[] seeds) =>
        ["--runner", runner, "--first-house", $"{seeds[0]}", "--last-house", $"{seeds[^1]}"];

    /// <summary>
    /// The good runner plays so many seeds of each challenge. The drill and those who should lose get one run in each control mode.
    /// </summary>
    static int PlayErrands(int seeds, string only)
    {
        (string Errand, string Runner,
            int Seeds)[] races =
                [.. ErrandVerdict.Words.Select(word => (word, "good", word == Races.Drill ? Steering.Modes.Length : seeds)),
            .. ErrandVerdict.Losers.Select(loser => (loser.Errand, loser.Runner, Steering.Modes.Length))];
        // The array holds just the ends of the range: 20 seeds are written as 1 and 20. Each pair
        // of errand and runner has its own process, and an empty choice takes all errands.
        var answers = Elsewhere([.. races.Where(race => only.Length == 0 || race.Errand == only)
            .Select(race => (string[])[.. Order(race.Runner, [1, race.Seeds]), "--errand", race.Errand])]);
        var runs = RunsOf<PlayedHouse>(answers);
        foreach (var race in runs.GroupBy(run => (run.Errand, run.Runner))) Console.WriteLine(ErrandVerdict.Tell([.. race]));
        return Tell([.. answers.Select(answer => answer.Fault).OfType<string>(), .. runs.SelectMany(ErrandVerdict.Against)]);
    }

    static int PlayAll(int count, bool writeHauls)
    {
        var watch = Stopwatch.StartNew();
        using var game = TestGame.Open();
        // The runner for everything gets one run for each plan, with the plan's number as its
        // seed, however many runs were asked for.
        List<string[]> orders = [.. Enumerable.Range(1, Races.Plans).Select(plan => Order(PlayedHouse.Everything, [plan]))];
        // The count is shared among the kinds: if there were four, 120 runs would give each 30, in
        // three processes of ten. A count smaller than the number of kinds still gives each one
        // run.
        foreach (string runner in Runner.Kinds.Keys)
            orders.AddRange(Enumerable.Range(1, Math.Max(1, count / Runner.Kinds.Count)).Chunk(RunsOfOneProcess)
                .Select(seeds => Order(runner, seeds)));
        var answers = Elsewhere(orders);
        var runs = RunsOf<PlayedHouse>(answers);

        // A missed hatch has no month.
        var brought = runs.Where(run => run.Reached && run.Runner != PlayedHouse.Everything).ToLookup(run => run.Runner, run => run.Haul);
        // Writing takes place before the verdict, but KeptSlots reads the fresh hauls from the
        // lookup in that case.
        if (writeHauls) Hauls.Write(brought);
        // Averages the slots of the hauls that the month is played with. A runner who never
        // reached the hatch has an empty group in the lookup, and NaN stands in, because Average
        // throws on an empty sequence.
        double KeptSlots(string runner) =>
            (writeHauls ? brought[runner] : Hauls.Of(runner)).Select(haul => (double)Haul.SlotsOf(haul)).DefaultIfEmpty(double.NaN)
                .Average();

        // Print ends with the heading "bands", so the lines of the loop below have to follow at
        // once.
        Print(runs);
        foreach (var band in HouseVerdict.Bands(runs, KeptSlots)) Console.WriteLine(band.Holds ? $"  {band}" : $"  {band}  OUTSIDE");
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"\n{runs.Length} runs in {watch.Elapsed.TotalSeconds:0} s."));
        if (count < HouseVerdict.EnoughRuns) Console.WriteLine($"Bands count from {HouseVerdict.EnoughRuns} runs on.");
        return Tell([.. answers.Select(answer => answer.Fault).OfType<string>(), .. HouseVerdict.Against(runs, KeptSlots)]);
    }

    static void Print(PlayedHouse[] runs)
    {
        Console.WriteLine("mean slots, plan by plan");
        // One line for each runner, with the plans in rising order, so that the columns of
        // different runners match if all have played the same plans.
        foreach (var runner in runs.GroupBy(run => run.Runner))
            Console.WriteLine($"  {runner.Key,-12}" + string.Concat(runner.GroupBy(run => run.Plan).OrderBy(plan => plan.Key)
                .Select(plan => string.Create(CultureInfo.InvariantCulture, $"{plan.Average(run => run.Slots),7:0.0}"))));
        Console.WriteLine("\nbands");
    }
}

using MurrelKovrel.Tests.Month;

namespace MurrelKovrel.Tests.Runners;

/// <summary>Whether the houses may stay, once many runs have been played in them on "Short notice".</summary>
static class HouseVerdict
{
    /// <summary>With fewer runs a mean may be off by chance, so only faults count.</summary>
    public const int EnoughRuns = 120;

    /// <summary>Per cent by which a plan's mean may differ from the others', and slots by which the kept hauls may differ.</summary>
    const double PlansApart = 20, HaulsApart = 2;

    /// <summary>The mean of the slots saved, and the per cent of runs that reach the hatch.</summary>
    public static readonly IReadOnlyDictionary<string, (double Fewest, double Most, double Seldom, double Often)> Runners =
        new Dictionary<string, (double, double, double, double)>
        {
            ["good"] = (20, 26, 100, 100),
            ["average"] = (13, 18, 85, 100),
            ["poor"] = (6, 11, 50, 90),
        };

    /// <param name="keptSlots">For a runner, the mean of the hauls with which months are played.</param>
    public static IEnumerable<string> Against(IReadOnlyList<PlayedHouse> runs, Func<string, double> keptSlots) =>
        runs.SelectMany(run => run.Faults).Concat(Timed(runs).Length < EnoughRuns ? []
            : Bands(runs, keptSlots).Where(band => !band.Holds).Select(band => $"Outside its band: {band}\n  {band.Example}"));

    public static IEnumerable<Band> Bands(IReadOnlyList<PlayedHouse> runs, Func<string, double> keptSlots)
    {
        var timed = Timed(runs);
        foreach (var runner in timed.GroupBy(run => run.Runner))
        {
            var (fewest, most, seldom, often) = Runners[runner.Key];
            double mean = runner.Average(run => run.Slots);
            var example = mean > most ? runner.MaxBy(run => run.Slots) : runner.MinBy(run => run.Slots);
            yield return new($"{runner.Key} runners save, slots", mean, fewest, most, example!.Cite());
            yield return new($"{runner.Key} runners reach the hatch, %", 100 * runner.Average(run => run.Reached ? 1 : 0), seldom, often,
                runner.MinBy(run => run.Reached)!.Cite());
            double brought = runner.Where(run => run.Reached).Select(run => (double)run.Slots).DefaultIfEmpty(double.NaN).Average();
            yield return new($"the hauls of {runner.Key} runners differ from those in {Hauls.FileName}, slots",
                Math.Abs(brought - keptSlots(runner.Key)), 0, HaulsApart, "Write them anew with --write-hauls, and play the months again.");
        }
        foreach (var plan in timed.GroupBy(run => run.Plan).Where(plan => plan.Count() < timed.Length).OrderBy(plan => plan.Key))
            yield return new($"plan {plan.Key} differs from the others, %",
                100 * (plan.Average(run => run.Slots) / timed.Except(plan).Average(run => run.Slots) - 1), -PlansApart, PlansApart,
                plan.First().Cite());
    }

    static PlayedHouse[] Timed(IEnumerable<PlayedHouse> runs) => [.. runs.Where(run => run.Runner != PlayedHouse.Everything)];
}

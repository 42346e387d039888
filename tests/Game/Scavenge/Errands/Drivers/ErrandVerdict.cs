using System.Globalization;

namespace MurrelKovrel.Tests.Runners;

/// <summary>What has to hold of the runners in the challenges of the house, and in the drill.</summary>
public static class ErrandVerdict
{
    /// <summary>Per cent of a challenge's time that the good runner takes.</summary>
    const int Least = 60, Most = 85;

    public static readonly string[] Words = [.. Authored.HouseChallenges, Races.Drill];

    /// <summary>Who misses the idea of a challenge has to lose it.</summary>
    public static readonly (string Errand, string Runner)[] Losers = [("list", "greedy"), ("count", "pairs")];

    public static IEnumerable<string> Against(PlayedHouse run)
    {
        string? fault = Losers.Contains((run.Errand, run.Runner)) ? run.Won ? "This runner should have lost." : null
            : !run.Won ? "The good runner has lost."
            : run.Errand == Races.Drill ? run.ShareOfTime >= 1 ? "The drill takes six minutes or more." : null
            : PerCent(run) is < Least or > Most ? $"The good runner took {PerCent(run)} % of the time, not {Least} to {Most}."
            : null;
        return fault is null ? run.Faults : run.Faults.Append($"{fault}\n  {run.Cite()}");
    }

    /// <summary>One line on the runs of one runner in one challenge.</summary>
    public static string Tell(PlayedHouse[] runs) => string.Create(CultureInfo.InvariantCulture,
        $"{runs[0].Errand,-8}{runs[0].Runner,-8}won {runs.Count(run => run.Won),2} of {runs.Length,2}, ")
        + string.Create(CultureInfo.InvariantCulture,
            $"in {runs.Min(PerCent)} to {runs.Max(PerCent)} % of the time, {runs.Average(PerCent):0} on average");

    static int PerCent(PlayedHouse run) => (int)MathF.Round(run.ShareOfTime * 100);
}

using System.Globalization;

namespace MurrelKovrel.Tests.Month;

/// <summary>Something that is measured over many months, and where it has to lie.</summary>
/// <param name="Example">A run that pulls it the wrong way, for whoever wants to read one.</param>
sealed record Band(string Name, double Measured, double AtLeast, double AtMost, string Example)
{
    const double Any = double.PositiveInfinity;

    /// <summary>Runs of one player for which the bands of a challenge or a difficulty are written.</summary>
    public const int FullSample = 200;

    /// <summary>Events are counted as early before this day.</summary>
    const int Early = 15;

    /// <summary>Threads that can win the game. All others are side threads.</summary>
    static readonly string[] Roads = [.. Simulator.Roads.Values.Distinct()];

    static readonly string[] OneSided = ["never shares", "always goes out"];

    /// <summary>What cannot be measured, such as a share of no wins, does not hold.</summary>
    public bool Holds => Measured >= AtLeast && Measured <= AtMost;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Name}: {Measured:0.#} ({Bounds})");

    string Bounds => AtLeast == AtMost ? $"{AtMost}"
        : AtMost == Any ? $"at least {AtLeast}"
        : AtLeast == 0 ? $"at most {AtMost}"
        : $"{AtLeast} to {AtMost}";

    public static IEnumerable<Band> All(IReadOnlyList<PlayedMonth> months) => Fixed(months).Concat(Tunable(months)).Concat(OfHauls(months))
        .Concat(OfNewcomers(Of(months, Hauls.Newcomer)));

    /// <summary>What makes a month worth playing. These bands are the game's promise: when one breaks, the content has to move.</summary>
    static IEnumerable<Band> Fixed(IReadOnlyList<PlayedMonth> months)
    {
        var careful = Of(months, "careful");
        yield return Share("careful players win, %", careful, one => one.Won, 60, 80);
        foreach (string player in new[] { "careless", "random" })
            yield return Share($"{player} players win, %", Of(months, player), one => one.Won, 0, 14.9);
        foreach (string player in OneSided)
        {
            var runs = Of(months, player);
            yield return new($"\"{player}\" wins less than careful, points",
                Percent(careful, one => one.Won) - Percent(runs, one => one.Won), 10, Any, Cite(runs, one => one.Won));
        }
        foreach (string end in new[] { "end_inspector", "end_relief", "end_coach" })
            yield return Share($"{end} among careful wins, %", [.. careful.Where(one => one.Won)], one => one.End == end, 15, Any);
        yield return MostCommonEarlyEvent(careful);
        yield return SameBeginnings([.. careful.Take(100)]);
    }

    /// <summary>How this month is meant to feel. Such a band may be moved, in a commit of its own that says why.</summary>
    static IEnumerable<Band> Tunable(IReadOnlyList<PlayedMonth> months)
    {
        var careful = Of(months, "careful");
        foreach (string player in OneSided) yield return Share($"\"{player}\" wins, %", Of(months, player), one => one.Won, 25, 60);

        PlayedMonth[] wins = [.. careful.Where(one => one.Won).OrderBy(one => one.Days)];
        var middle = wins.ElementAtOrDefault(wins.Length / 2);
        yield return new("median day of a careful win", middle?.Days ?? double.NaN, 32, 48, middle?.Cite(middle.Days) ?? "");
        yield return Share("careful runs still open on day 60, %", careful, one => one.End == PlayedMonth.Open, 0, 10);

        PlayedMonth[] losses = [.. careful.Where(one => !one.Won && one.End != PlayedMonth.Open)];
        string cause = losses.CountBy(one => one.End).OrderByDescending(one => one.Value).FirstOrDefault().Key;
        yield return Share($"most common cause among careful losses, {cause}, %", losses, one => one.End == cause, 0, 50);

        foreach (string road in Roads) yield return Share($"{road} opens, % of careful runs", careful, one => Opened(one, road), 45, 75);
        string[] sides = [.. careful.SelectMany(one => one.Threads).Where(one => !Roads.Contains(one.Split(' ')[0]))];
        bool IsUnfinished(string thread) => thread.Contains(PlayedMonth.Unfinished, StringComparison.Ordinal);
        yield return new("side threads that come to their end, % of those that open in careful runs",
            100.0 * sides.Count(one => !IsUnfinished(one)) / sides.Length, 50, Any,
            Cite(careful, one => one.Threads.Any(thread => !Roads.Contains(thread.Split(' ')[0]) && IsUnfinished(thread))));

        const int ThirdWeek = 2;
        PlayedMonth[] counted = [.. careful.Where(one => one.Water.Count > ThirdWeek).OrderBy(one => one.Water[ThirdWeek])];
        double mean = counted.Length == 0 ? double.NaN : counted.Average(one => one.Water[ThirdWeek]);
        yield return new("water on day 21, careful, mean", mean, 2.5, 5, counted.ElementAtOrDefault(counted.Length / 2)?.Cite(21) ?? "");
    }

    /// <summary>What the run through the house is worth. These may be tuned, too.</summary>
    static IEnumerable<Band> OfHauls(IReadOnlyList<PlayedMonth> months)
    {
        PlayedMonth[] good = Of(months, Hauls.PlayerOf("good")), poor = Of(months, Hauls.PlayerOf("poor"));
        yield return Share("good hauls win, %", good, one => one.Won, 55, 80);
        yield return Share("average hauls win, %", Of(months, Hauls.PlayerOf("average")), one => one.Won, 45, 72);
        yield return Share("poor hauls win, %", poor, one => one.Won, 20, 55);
        yield return new("poor hauls win less than good ones, points", Percent(good, one => one.Won) - Percent(poor, one => one.Won), 10,
            Any,
            Cite(poor, one => one.Won));
    }

    /// <summary>
    /// Whoever plays for the first time brings nothing that leads out, and has a way out all the same. These are promises, too.
    /// </summary>
    static IEnumerable<Band> OfNewcomers(PlayedMonth[] months)
    {
        const int ThirdWeek = 2;
        yield return Share("newcomers have a road by day 21, % of those who live that long",
            [.. months.Where(one => one.OpenRoads.Count > ThirdWeek)], one => one.OpenRoads[ThirdWeek] > 0, 95, Any);
        yield return Share("newcomers win, %", months, one => one.Won, 30, 60);
        yield return Share("newcomers still open on day 60, %", months, one => one.End == PlayedMonth.Open, 0, 10);
        yield return new("events that newcomers had within the week before, %",
            100.0 * months.Sum(one => one.Repeats().Count()) / months.Sum(one => one.EventNames.Count(PlayedMonth.IsEventful)), 0, 4,
            months.FirstOrDefault(one => one.Repeats().Any()) is { } run ? run.Cite(run.Repeats().First()) : "");
    }

    /// <summary>Of careful months that follow another one. They are as good as the first, and begin with other events.</summary>
    public static IEnumerable<Band> OfNextStays(IReadOnlyList<PlayedMonth> months)
    {
        var afterWhole = months.ToLookup(one => one.Before!.LastDay == PlayedMonth.Longest);
        yield return Known("when that was given up", [.. afterWhole[false]], 25);
        yield return Known("when that was whole", [.. afterWhole[true]], 100);
        yield return BeginsAlike("way out", [.. Roads.Select(road => $"evt_{road}_1")], [.. afterWhole[true]], 40);
        yield return BeginsAlike("side thread", ["evt_tins_1", "evt_call_1", "evt_coat", "evt_glow"], [.. afterWhole[true]], 55);
        // Those that compare players have no number here.
        foreach (var band in All(months).Where(band => !double.IsNaN(band.Measured))) yield return band;
    }

    /// <summary>Of the stays that come round to a thread of a kind, those whose first one the whole stay before had, too.</summary>
    static Band BeginsAlike(string kind, string[] beginnings, PlayedMonth[] months, double atMost)
    {
        string? First(PlayedMonth month) => month.EventNames.FirstOrDefault(beginnings.Contains);
        return Share($"stays that begin with a {kind} that the whole one before had, %", [.. months.Where(one => First(one) is not null)],
            one => one.Before!.EventNames.Contains(First(one)), 0, atMost);
    }

    static Band Known(string when, PlayedMonth[] months, double atMost)
    {
        const int First = 10;
        static IEnumerable<string> Again(PlayedMonth month) => month.FromDecks.Take(First).Where(month.Before!.FromDecks.Contains);
        return new($"of the first {First} events from the decks, those that the stay before had, {when}, %",
            100.0 * months.Sum(one => Again(one).Count()) / months.Sum(one => Math.Min(First, one.FromDecks.Count)), 0, atMost,
            months.MaxBy(one => Again(one).Count())?.Cite(1) ?? "");
    }

    /// <summary>Of the other difficulties and the challenges. Shares of fewer than <see cref="FullSample"/> runs get wider bands.</summary>
    public static IEnumerable<Band> OfKind(GameKind kind, IReadOnlyList<PlayedMonth> months)
    {
        Band Wins(string player, double atLeast, double atMost) =>
            Sampled($"{kind}: \"{player}\" wins, %", Of(months, player), one => one.Won, atLeast, atMost);
        Band Earned(string medal, double atMost) =>
            Sampled($"{kind}: careful runs with {medal}, %", Of(months, "careful"), one => one.Medals.Contains(medal), 5, atMost);

        return kind switch
        {
            { Challenge: GameKind.Drill } => [],
            { Challenge.Length: > 0 } =>
            [
                Wins("careful", 50, 85), Wins("random", 0, 19.9), Earned("medal_copper", 100), Earned("medal_gold", 50),
                .. kind.Challenge == "board" ? [Wins("never shares", 0, 0)] : (Band[])[],
            ],
            { Difficulty: 0 } => [Wins("careful", 85, 97), Wins("careless", 15, 45)],
            _ => [Wins("careful", 35, 55), Wins("careless", 0, 4.9)],
        };
    }

    /// <summary>Widened by two standard errors of the sample, less the two of a full one. What must never happen stays so.</summary>
    static Band Sampled(string name, PlayedMonth[] runs, Func<PlayedMonth, bool> counts, double atLeast, double atMost)
    {
        double Slack(double bound) => runs.Length is 0 or >= FullSample ? 0
            : Math.Round(2 * Math.Sqrt(bound * (100 - bound)) * (1 / Math.Sqrt(runs.Length) - 1 / Math.Sqrt(FullSample)));
        return Share(name, runs, counts, Math.Max(0, atLeast - Slack(atLeast)), Math.Min(100, atMost + Slack(atMost)));
    }

    /// <summary>The first evening comes in every run, and so do days on which somebody is sent out.</summary>
    static Band MostCommonEarlyEvent(PlayedMonth[] runs)
    {
        static IEnumerable<string> EarlyEvents(PlayedMonth run) =>
            run.EventNames.Take(Early - 1).Skip(1).Where(name => name != PlayedMonth.SendingDay).Distinct();
        string common = runs.SelectMany(EarlyEvents).CountBy(name => name).OrderByDescending(one => one.Value).FirstOrDefault().Key;
        var example = Array.Find(runs, run => EarlyEvents(run).Contains(common));
        return new($"most common event before day {Early}, {common}, % of careful runs",
            Percent(runs, run => EarlyEvents(run).Contains(common)), 0, 50,
            example?.Cite(example.EventNames.ToList().IndexOf(common) + 1) ?? "");
    }

    static Band SameBeginnings(PlayedMonth[] runs)
    {
        var alike = runs.GroupBy(run => string.Join(' ', run.EventNames.Where(name => name != PlayedMonth.SendingDay).Take(10)))
            .Where(group => group.Count() > 1).ToArray();
        return new("of 100 careful runs, those that share their first ten events", alike.Sum(group => group.Count()), 0, 0,
            string.Join("\n  ", alike.Take(1).SelectMany(group => group.Take(2)).Select(run => run.Cite(1))));
    }

    static Band Share(string name, PlayedMonth[] runs, Func<PlayedMonth, bool> counts, double atLeast, double atMost)
    {
        double share = Percent(runs, counts);
        return new(name, share, atLeast, atMost, Cite(runs, run => counts(run) == share > atMost));
    }

    static bool Opened(PlayedMonth run, string thread) => run.Threads.Any(one => one.Split(' ')[0] == thread);

    static double Percent(PlayedMonth[] runs, Func<PlayedMonth, bool> counts) => 100.0 * runs.Count(counts) / runs.Length;
    static string Cite(PlayedMonth[] runs, Func<PlayedMonth, bool> fits) => runs.FirstOrDefault(fits) is { } run ? run.Cite(run.Days) : "";
    static PlayedMonth[] Of(IReadOnlyList<PlayedMonth> months, string player) => [.. months.Where(one => one.Player == player)];
}

/*
 * Turns played months into text tables on the console. Its three public methods group the months
 * by player or by the day an earlier stay ended, give each group to PrintPlayer, and finish with
 * bands or lists. The private methods share no state and write through Line. Nothing here decides
 * the exit code; Months does that with the faults it collects.
 */
using System.Globalization;
using MurrelKovrel.Tests.Month;

namespace MurrelKovrel.Benchmarks;

/// <summary>What became of many months, as tables.</summary>
static class MonthTable
{
    public static void Print(IReadOnlyList<PlayedMonth> months, IEnumerable<string> events, IEnumerable<string> waysLeft)
    {
        foreach (var player in months.GroupBy(month => month.Player)) PrintPlayer(player.Key, [.. player]);
        PrintEvents(months);
        PrintThreads(months);
        PrintBands(Band.All(months));
        PrintList("events that never came", Verdict.NeverCame(months, events));
        PrintList("ways that no run and no plan took", waysLeft);
    }

    /// <summary>Of a challenge or another difficulty.</summary>
    public static void Print(GameKind kind, IReadOnlyList<PlayedMonth> months, bool withEvents)
    {
        foreach (var player in months.GroupBy(month => month.Player)) PrintPlayer($"{kind}, {player.Key}", [.. player]);
        if (withEvents) PrintEvents(months);
        PrintBands(Band.OfKind(kind, months));
    }

    /// <summary>Of those that follow another one.</summary>
    public static void PrintNextStays(IReadOnlyList<PlayedMonth> months)
    {
        // Before must be set in each month, or this throws. The careful player plays all these
        // stays, so they are told apart by the day the earlier one ended.
        foreach (var pairs in months.GroupBy(month => month.Before!.LastDay))
            PrintPlayer($"careful, after a stay until day {pairs.Key}", [.. pairs]);
        PrintBands(Band.OfNextStays(months));
    }

    static void PrintBands(IEnumerable<Band> bands) =>
        PrintList("bands", bands.Select(band => band.Holds ? $"{band}" : $"{band}  OUTSIDE"));

    static void PrintPlayer(string name, PlayedMonth[] months)
    {
        int[] days = [.. months.Select(month => month.Days).Order()];
        var wins = Share(months.Count(month => month.Won), months.Length);
        Line($"\n{name}: {wins} won, days {At(days, 10)} / {At(days, 50)} / {At(days, 90)}");
        foreach (var end in months.GroupBy(month => (month.Won, month.End)).OrderByDescending(group => group.Count()))
        {
            // A month that is not won and ends with PlayedMonth.Open is not lost either, so it
            // gets no word.
            string outcome = end.Key.Won ? "won" : end.Key.End == PlayedMonth.Open ? "" : "lost";
            var median = At([.. end.Select(month => month.Days).Order()], 50);
            Line($"  {Share(end.Count(), months.Length),6}  {outcome} {end.Key.End}, median day {median}");
        }
        // Weighted by walks, not by months: 1 warned of 9 and 1 of 1 give 2 of 10, so 20 %.
        // Without walks the divisor 1 gives 0 % instead of NaN.
        string warned = Share(months.Sum(month => month.WarnedWalks), Math.Max(1, months.Sum(month => month.Walks)));
        Line($"  {months.Average(month => month.Walks):0.0} walks, {warned} with the warning");
        Line($"  day     {string.Join("", Weeks(months).Select(week => $"{(week + 1) * 7,7}"))}");
        Line($"  people  {string.Join("", Weeks(months).Select(week => $"{Mean(months, week, month => month.People),7:0.0}"))}");
        Line($"  water   {string.Join("", Weeks(months).Select(week => $"{Mean(months, week, month => month.Water),7:0.0}"))}");
        Line($"  soup    {string.Join("", Weeks(months).Select(week => $"{Mean(months, week, month => month.Soup),7:0.0}"))}");
    }

    static void PrintEvents(IReadOnlyList<PlayedMonth> months)
    {
        Line($"\nevents: share of runs, first day, answers");
        // The place in Events is the day, counted from 0. Only the first space cuts: "storm go
        // inside" is the event "storm" with the answer "go inside".
        var all = months.SelectMany(month => month.Events.Select((one, day) => (month, day: day + 1, words: one.Split(' ', 2))));
        foreach (var one in all.GroupBy(entry => entry.words[0]).OrderBy(group => group.Key, StringComparer.Ordinal))
        {
            var answers = one.GroupBy(entry => entry.words.Length > 1 ? entry.words[1] : "-").OrderByDescending(group => group.Count())
                .Select(group => $"{group.Key} {Share(group.Count(), one.Count())}");
            // Counts a run once, however often the event came in it: twice in one of 4 runs is 25
            // %, while the answers are shares of those 2 occurrences.
            var share = Share(one.Select(entry => entry.month).Distinct().Count(), months.Count);
            Line($"  {one.Key,-24} {share,6} {one.Min(entry => entry.day),4}   {string.Join(", ", answers)}");
        }
    }

    static void PrintThreads(IReadOnlyList<PlayedMonth> months)
    {
        Line($"\nthreads: opened, and how they ended");
        foreach (var thread in months.SelectMany(month => month.Threads).Select(one => one.Split(' ', 2)).GroupBy(words => words[0])
            .OrderBy(group => group.Key, StringComparer.Ordinal))
        {
            var ends = thread.CountBy(words => words[1]).OrderByDescending(end => end.Value)
                .Select(end => $"{end.Key} {Share(end.Value, thread.Count())}");
            Line($"  {thread.Key,-12} {Share(thread.Count(), months.Count),6}   {string.Join(", ", ends)}");
        }
    }

    static void PrintList(string title, IEnumerable<string> lines) =>
        Line($"\n{title}\n  {string.Join("\n  ", lines.DefaultIfEmpty("none"))}");

    /// <summary>
    /// The longest People list sets the columns. Mean throws when no list reaches a week, so the
    /// longest Water and Soup lists must not be shorter than that.
    /// </summary>
    static IEnumerable<int> Weeks(PlayedMonth[] months) => Enumerable.Range(0, months.Max(month => month.People.Count));

    /// <summary>Among the runs that got that far.</summary>
    static float Mean(PlayedMonth[] months, int week, Func<PlayedMonth, List<float>> counted) =>
        months.Select(counted).Where(list => list.Count > week).Average(list => list[week]);

    /// <summary>
    /// Of 20 sorted days, 50 picks index 10 and 90 picks index 18. An empty array throws; the
    /// callers pass groups, which hold at least one month.
    /// </summary>
    static int At(int[] sorted, int percent) => sorted[Math.Min(sorted.Length - 1, sorted.Length * percent / 100)];
    static string Share(int part, int all) => string.Create(CultureInfo.InvariantCulture, $"{100.0 * part / all:0} %");
    static void Line(FormattableString line) => Console.WriteLine(line.ToString(CultureInfo.InvariantCulture));
}

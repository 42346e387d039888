/*
 * Writes what became of many played months to the console: a block for each player, then the
 * events, the threads, the events that never came, and last the faults. Print groups the months by
 * player, while the other tables take all players together. Events and threads arrive as text
 * whose words are parted by blanks, the first word being the key they are grouped by. Percentages
 * come from Share, medians and the like from At, which needs its numbers sorted.
 */
using System.Globalization;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Month;

namespace MurrelKovrel.Benchmarks;

/// <summary>What became of many months, as tables.</summary>
static class MonthTable
{
    public static void Print(IReadOnlyList<PlayedMonth> months)
    {
        foreach (var player in months.GroupBy(month => month.Player)) PrintPlayer(player.Key, [.. player]);
        PrintEvents(months);
        PrintThreads(months);
        PrintMissing(months);
        // Player and seed together are what --player and --run take to play that month again.
        foreach (var month in months)
            foreach (string fault in month.Faults) Line($"FAULT {month.Player}, run {month.Seed}, {fault}");
    }

    static void PrintPlayer(string name, PlayedMonth[] months)
    {
        int[] days = [.. months.Select(month => month.Days).Order()];
        Line($"\n{name}: {Share(months.Count(month => month.Won), months.Length)} won, days {At(days, 10)} / {At(days, 50)} / {At(days, 90)}");
        // Won is part of the key, so an end of the same name that was won once and lost once gets
        // two lines. An open end that was not won gets neither word.
        foreach (var end in months.GroupBy(month => (month.Won, month.End)).OrderByDescending(group => group.Count()))
            Line($"  {Share(end.Count(), months.Length),6}  {(end.Key.Won ? "won" : end.Key.End == "open" ? "" : "lost")} {end.Key.End}, median day {At([.. end.Select(month => month.Days).Order()], 50)}");
        Line($"  day     {string.Join("", Weeks(months).Select(week => $"{(week + 1) * 7,7}"))}");
        Line($"  people  {string.Join("", Weeks(months).Select(week => $"{Mean(months, week, month => month.People.ConvertAll(people => (float)people)),7:0.0}"))}");
        Line($"  water   {string.Join("", Weeks(months).Select(week => $"{Mean(months, week, month => month.Water),7:0.0}"))}");
        Line($"  soup    {string.Join("", Weeks(months).Select(week => $"{Mean(months, week, month => month.Soup),7:0.0}"))}");
    }

    static void PrintEvents(IReadOnlyList<PlayedMonth> months)
    {
        // The $ is needed though nothing is filled in: Line takes a FormattableString, and a plain
        // string does not turn into one.
        Line($"\nevents: share of runs, first day, answers");
        // An event's place in the list is its day, so index 0 is day 1. The split stops at two
        // parts: "a b c" gives the key "a" and the answer "b c".
        var all = months.SelectMany(month => month.Events.Select((one, day) => (month, day: day + 1, words: one.Split(' ', 2))));
        foreach (var one in all.GroupBy(entry => entry.words[0]).OrderBy(group => group.Key, StringComparer.Ordinal))
        {
            var answers = one.GroupBy(entry => entry.words.Length > 1 ? entry.words[1] : "-").OrderByDescending(group => group.Count()).Select(group => $"{group.Key} {Share(group.Count(), one.Count())}");
            // An event may come more than once in a month. Three times in 2 of 10 runs is 20 % of
            // the runs, but its answers are shares of 3.
            Line($"  {one.Key,-24} {Share(one.Select(entry => entry.month).Distinct().Count(), months.Count),6} {one.Min(entry => entry.day),4}   {string.Join(", ", answers)}");
        }
    }

    static void PrintMissing(IReadOnlyList<PlayedMonth> months)
    {
        var came = months.SelectMany(month => month.Events).Select(one => one.Split(' ')[0]).ToHashSet();
        string[] missing = [.. Advice.Events.Where(guid => !came.Contains(guid))];
        if (missing.Length > 0) Line($"\nevents that never came: {string.Join(", ", missing)}");
    }

    static void PrintThreads(IReadOnlyList<PlayedMonth> months)
    {
        Line($"\nthreads: how far they came");
        // The second word is the step, where -1 stands for closed. Steps are sorted as text, so
        // "-1" comes first.
        foreach (var thread in months.SelectMany(month => month.Threads).GroupBy(thread => thread.Split(' ')[0]).OrderBy(group => group.Key, StringComparer.Ordinal))
            Line($"  {thread.Key,-12} opened in {Share(thread.Count(), months.Count)}: {string.Join(", ", thread.GroupBy(one => one.Split(' ')[1]).OrderBy(group => group.Key, StringComparer.Ordinal).Select(group => $"{(group.Key == "-1" ? "closed" : "step " + group.Key)} {Share(group.Count(), thread.Count())}"))}");
    }

    /// <summary>
    /// As many weeks as the longest month has entries for people. Water and soup must reach as far
    /// in some month, since Average in Mean throws when no list is left.
    /// </summary>
    static IEnumerable<int> Weeks(PlayedMonth[] months) => Enumerable.Range(0, months.Max(month => month.People.Count));

    /// <summary>Among the runs that got that far.</summary>
    static float Mean(PlayedMonth[] months, int week, Func<PlayedMonth, List<float>> counted) =>
        months.Select(counted).Where(list => list.Count > week).Average(list => list[week]);

    /// <summary>
    /// Of 8 sorted numbers, 50 percent takes index 4 and 90 percent index 7; 100 percent would give
    /// 8, which Min holds to 7. An empty array has no valid index.
    /// </summary>
    static int At(int[] sorted, int percent) => sorted[Math.Min(sorted.Length - 1, sorted.Length * percent / 100)];
    static string Share(int part, int all) => string.Create(CultureInfo.InvariantCulture, $"{100.0 * part / all:0} %");
    /// <summary>
    /// A FormattableString still has its numbers unformatted, so those put directly into the text
    /// are written in the invariant culture.
    /// </summary>
    static void Line(FormattableString line) => Console.WriteLine(line.ToString(CultureInfo.InvariantCulture));
}

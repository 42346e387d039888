/*
 * Tries the verdict on made-up months, with no game behind them. Months() builds groups of months
 * through Of, Events and End that pass as they are, and each test hands them to Verdict or Band
 * and reads the sentences that come back. Is_refused takes a fresh set, lets one entry of Spoilers
 * change it and looks for that entry's key among the faults. The seed decides who wins and how it
 * ends, so the shares in the sentences can be worked out by hand.
 */
namespace MurrelKovrel.Tests.Month;

/// <summary>A thousand made-up months that are in order, and one thing spoilt in them at a time.</summary>
public class VerdictTests
{
    /// <summary>
    /// Three of each, because End picks by seed modulo 3. Another length would go out of range or
    /// leave an end unused, and would shift the shares of the ends.
    /// </summary>
    static readonly string[] GoodEnds = ["end_inspector", "end_relief", "end_coach"], BadEnds = ["thirst", "hunger", "others"];

    /// <summary>
    /// The key is a piece of the sentence expected, the action what spoils one month. Is_refused
    /// runs it on the months of all players, so an action must pick its own: 23 careless wins of
    /// 150 make 15.3 %. A space at the end of a key keeps "9 " from matching 9.5. Of two equal keys
    /// the later would silently replace the earlier.
    /// </summary>
    static readonly Dictionary<string, Action<PlayedMonth>> Spoilers = new()
    {
        ["careful players win, %: 100 (60 to 80)"] = month => End(month, "careful", won: true),
        ["careful players win, %: 50 (60 to 80)"] = month => End(month, "careful", won: month.Seed <= 200),
        ["careless players win, %: 15.3"] = month => End(month, "careless", won: month.Seed <= 23),
        ["random players win, %: 15.3"] = month => End(month, "random", won: month.Seed <= 23),
        ["\"never shares\" wins, %: 20"] = month => End(month, "never shares", won: month.Seed <= 30),
        ["\"always goes out\" wins less than careful, points: 9 "] = month =>
        {
            // Careful players fall from 70 % to 260 of 400, which is 65 and still within 60 to 80.
            // The others get 84 of 150, which is 56, so only 9 points lie between them. In the
            // months as built it is 70 less 60, and 10 passes.
            End(month, "careful", won: month.Seed <= 260);
            End(month, "always goes out", won: month.Seed <= 84);
        },
        ["average hauls win, %: 40 "] = month => End(month, "average haul", won: month.Seed <= 60),
        ["poor hauls win less than good ones, points: 8 "] = month => End(month, "poor haul", won: month.Seed <= 78),
        ["end_coach among careful wins, %: 0 "] = month => month.End = month.End == "end_coach" ? "end_relief" : month.End,
        ["before day 15, evt_0, % of careful runs: 100"] = month => month.Events[13] = "evt_0 yes",
        ["share their first ten events: 2 "] = month => month.Events = Events(month.Seed == 100 ? 1 : month.Seed),
        ["median day of a careful win: 49"] = month => month.Days = 49,
        ["still open on day 60, %: 12.5"] = month => month.End = month.Seed > 350 ? PlayedMonth.Open : month.End,
        ["among careful losses, thirst, %: 100"] = month => month.End = month.Won ? month.End : "thirst",
        ["among careful losses, thirst, %: 70 (at most 50)"] = month =>
            month.End = month.Won ? month.End : month.Seed % 10 < 7 ? "thirst" : "others",
        ["relief opens, % of careful runs: 40 (45 to 75)"] = month => month.Threads =
            [.. month.Threads.Where(one => one != "relief closed" || month.Seed <= 160)],
        ["coach opens, % of careful runs: 100"] = month => month.Threads.Add("coach at step 2"),
        ["side threads that come to their end, % of those that open in careful runs: 45 (at least 50)"] = month => month.Threads =
            [.. month.Threads.Select(one => one == "coat kept" && month.Seed > 180 ? "coat at step 1" : one)],
        ["water on day 21, careful, mean: 5.5"] = month => month.Water[2] = 5.5f,
        ["newcomers have a road by day 21, % of those who live that long: 94 (at least 95)"] = month =>
            month.OpenRoads[2] = month.Player == Hauls.Newcomer && month.Seed > 141 ? 0 : 1,
        ["newcomers win, %: 28 (30 to 60)"] = month => End(month, Hauls.Newcomer, won: month.Seed <= 42),
        ["newcomers still open on day 60, %: 12 (at most 10)"] = month =>
            month.End = month.Player == Hauls.Newcomer && month.Seed > 132 ? PlayedMonth.Open : month.End,
        // One day in thirteen: sending days do not count.
        ["events that newcomers had within the week before, %: 7.1 (at most 4)"] = month => month.Events[9] = month.Events[3],
        ["evt_late has come in no run"] = month => month.Events.Remove("evt_late"),
        ["an error"] = month => month.Faults.AddRange(month is { Player: "random", Seed: 9 } ? ["an error"] : []),
    };

    public static TheoryData<string> Sentences => [.. Spoilers.Keys];

    [Fact]
    public void Months_within_their_bands_pass_unless_a_way_was_never_taken()
    {
        // evt_late is in every month built, so nothing is missing. The second call names a way
        // that is left, and that must be the only complaint.
        Assert.Empty(Verdict.Against(Months(), ["evt_late"], []));
        Assert.Contains("rain: wet?", Assert.Single(Verdict.Against(Months(), [], ["rain: wet?"])), StringComparison.Ordinal);
    }

    /// <summary>
    /// Without a sentence the band must hold. For 200 runs of the sale it is 50 to 85, so 171 wins
    /// (85.5 %) are too many. For 40 runs it widens to 41 to 91: 36 wins (90 %) pass, 37 (92.5 %)
    /// do not. A band of 0 stays 0 even for 4 runs.
    /// </summary>
    [Theory]
    [InlineData(1, "sale", "careful", 200, 171, "sale: \"careful\" wins, %: 85.5 (50 to 85)")]
    [InlineData(1, "sale", "careful", 40, 36, null)]
    [InlineData(1, "sale", "careful", 40, 37, "92.5 (41 to 91)")]
    [InlineData(1, "concert", "random", 200, 40, "\"random\" wins, %: 20 ")]
    [InlineData(1, "board", "never shares", 4, 1, "\"never shares\" wins, %: 25 (0)")]
    [InlineData(0, "", "careless", 200, 29, "difficulty 0: \"careless\" wins, %: 14.5")]
    [InlineData(2, "", "careful", 200, 110, null)]
    public void Other_games_have_bands_of_their_own_which_are_wider_for_few_runs(int difficulty, string challenge, string player, int runs,
        int wins, string? sentence)
    {
        PlayedMonth[] months = [.. Enumerable.Range(1, runs).Select(seed => new PlayedMonth { Player = player, Won = seed <= wins })];
        var band = Band.OfKind(new(difficulty, challenge), months)
            .Single(one => one.Name.Contains($"\"{player}\"", StringComparison.Ordinal));
        // With no sentence the next check looks for an empty text, which is in any string, so this
        // one alone decides.
        Assert.Equal(sentence is null, band.Holds);
        Assert.Contains(sentence ?? "", band.ToString(), StringComparison.Ordinal);
    }

    /// <summary>
    /// Other bands may break along with the one meant, but exactly one fault may contain the
    /// sentence. A fault about a band must also name a seed, a day and the command that plays it
    /// again.
    /// </summary>
    [Theory]
    [MemberData(nameof(Sentences))]
    public void Is_refused(string sentence)
    {
        // Built anew for each sentence, since the spoilers change the months themselves.
        var months = Months();
        months.ForEach(Spoilers[sentence]);
        string fault = Assert.Single(Verdict.Against(months, ["evt_late"], []), one => one.Contains(sentence, StringComparison.Ordinal));
        if (fault.StartsWith("Outside", StringComparison.Ordinal)) Assert.Matches("seed \\d+, day \\d+: .* --run \\d+ --player", fault);
    }

    /// <summary>After a whole stay there may be nothing new.</summary>
    [Theory]
    [InlineData(2, null)]
    [InlineData(3, "when that was given up, %: 30 (at most 25)\n  careful, seed 1, day 1: dotnet run --project tests/Benchmarks "
        + "-c Release -- --run 1 --player \"careful\" --after 25")]
    public void A_second_stay_begins_with_other_events_than_one_that_was_given_up(int again, string? sentence)
    {
        // Exactly EnoughPairs. With one fewer no band would be looked at, and only faults would
        // count.
        PlayedMonth[] months = [.. Of("careful", 400, 280)];
        foreach (var month in months)
        {
            bool isWhole = month.Seed > 300;
            month.FromDecks = [.. Enumerable.Range(0, 12).Select(i => $"evt_{i}")];
            // Late, each begins with a way out and a side thread that the one before did not have.
            month.Events.AddRange(["evt_coach_1", "evt_tins_1"]);
            // The stay before shares its first events with this one. The 30 % expected for 3
            // shared events is three of ten, not of twelve; 2 make 20 and pass. Whole stays share
            // ten and still must not raise the share of those given up. LastDay 25 returns as
            // "--after 25".
            month.Before = new() { LastDay = isWhole ? PlayedMonth.Longest : 25, FromDecks = month.FromDecks[..(isWhole ? 10 : again)] };
        }
        string[] faults = [.. Verdict.AgainstNextStays(months)];
        if (sentence is null) Assert.Empty(faults);
        else Assert.EndsWith(sentence, Assert.Single(faults), StringComparison.Ordinal);
    }

    [Fact]
    public void A_few_months_are_judged_by_their_faults_only()
    {
        // Fifty is far below EnoughRuns, so neither the event that never came nor the way left may
        // be mentioned.
        var months = Months()[..50];
        months[7].Faults.Add("an error");
        Assert.Equal(["an error"], Verdict.Against(months, ["evt_never"], ["rain: wet?"]));
    }

    /// <summary>
    /// The first five groups make 400 + 4 × 150 = 1000 months, just EnoughRuns; the hauls and
    /// newcomers come on top. Whoever shrinks one of the five turns off all checks but that for
    /// faults.
    /// </summary>
    static List<PlayedMonth> Months() =>
        [.. Of("careful", 400, 280), .. Of("careless", 150, 22), .. Of("random", 150, 0), .. Of("never shares", 150, 75),
            .. Of("always goes out", 150, 90), .. Of("good haul", 150, 90), .. Of("average haul", 150, 80), .. Of("poor haul", 150, 60),
            .. Of(Hauls.Newcomer, 150, 68)];

    /// <summary>
    /// Seeds run from 1 and the lowest ones win, so 280 of 400 is 70 %. The months are made anew
    /// each time this is enumerated: put them in a list or an array before changing them, or the
    /// changes are lost.
    /// </summary>
    static IEnumerable<PlayedMonth> Of(string player, int runs, int wins) => Enumerable.Range(1, runs).Select(seed =>
    {
        // Events holds 15 entries, day 1 at index 0, so evt_late is day 15. Without the sending
        // day 14 count, and one repeat among them is 7.1 %. Index 2 of Water and OpenRoads stands
        // for day 21.
        var month = new PlayedMonth { Player = player, Seed = seed, Days = 40, Events = Events(seed), Water = [9, 9, 4], OpenRoads = [0, 1, 1] };
        // Each road opens in half of the months.
        month.Threads = ["coat kept", seed % 2 == 0 ? "complaint won" : "coach lost", .. seed <= 200 ? (string[])["relief closed"] : []];
        End(month, player, seed <= wins);
        return month;
    });

    /// <summary>All share their first evening, their sending days and what comes on day 15.</summary>
    static List<string> Events(int seed) =>
        ["evt_evening", PlayedMonth.SendingDay, .. Enumerable.Range(0, 12).Select(day => $"evt_{seed}_{day} no"), "evt_late"];

    static void End(PlayedMonth month, string player, bool won)
    {
        // Months of other players are left alone, so a spoiler can call this on all of them. Won
        // and End change together to agree: seed 7 has index 1, end_relief when won and hunger
        // when lost.
        if (month.Player == player) (month.Won, month.End) = (won, (won ? GoodEnds : BadEnds)[month.Seed % 3]);
    }
}

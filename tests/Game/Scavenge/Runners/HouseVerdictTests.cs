/*
 * Checks that HouseVerdict.Against is silent about 120 runs in good order and answers one spoilt
 * trait with exactly one complaint. Is_refused builds the runs afresh for each key of Spoilers,
 * has them passed, lets the spoiler change them in place and looks for the key in the complaint.
 */
namespace MurrelKovrel.Tests.Runners;

/// <summary>Made-up runs that are in order, and one thing spoilt in them at a time.</summary>
public class HouseVerdictTests
{
    static readonly Dictionary<string, int> Slots = new() { ["good"] = 25, ["average"] = 15, ["poor"] = 9 };

    /// <summary>
    /// Each key is text the complaint must contain. Good runners lose seed 7 of 40, and 39 / 40 is
    /// 97.5 %; plan 2 falls from a mean of 16.33 slots to 12.33, which is -24.5 %. The space after
    /// a figure keeps 27 from matching 27.5.
    /// </summary>
    static readonly Dictionary<string, Action<PlayedHouse>> Spoilers = new()
    {
        ["good runners save, slots: 27 "] = run => run.Slots += run.Runner == "good" ? 2 : 0,
        ["good runners reach the hatch, %: 97.5 "] = run => run.Reached &= run is not { Runner: "good", Seed: 7 },
        ["poor runners reach the hatch, %: 100 "] = run => run.Reached = true,
        ["plan 2 differs from the others, %: -24.5 "] = run => run.Slots -= run.Plan == 2 ? 4 : 0,
        ["average runners differ from those in hauls.txt, slots: 3 "] = run => run.Slots += run.Runner == "average" ? 3 : 0,
        ["stuck"] = run => run.Faults.AddRange(run is { Runner: "poor", Seed: 9 } ? ["stuck"] : []),
    };

    public static TheoryData<string> Sentences => [.. Spoilers.Keys];

    [Theory]
    [MemberData(nameof(Sentences))]
    public void Is_refused(string sentence)
    {
        List<PlayedHouse> runs = [.. Slots.SelectMany(runner => Enumerable.Range(1, 40).Select(seed => new PlayedHouse
        {
            Runner = runner.Key, Seed = seed, Plan = seed % 4 + 1, Slots = runner.Value, Reached = runner.Key != "poor" || seed > 10,
        }))];
        Assert.Empty(HouseVerdict.Against(runs, runner => Slots[runner]));

        runs.ForEach(Spoilers[sentence]);
        Assert.Contains(sentence, Assert.Single(HouseVerdict.Against(runs, runner => Slots[runner])), StringComparison.Ordinal);
    }
}

using MurrelKovrel.Tests.Days;

namespace MurrelKovrel.Tests.WholeGame;

/// <summary>
/// Whole games that are left at each of their steps. Whoever leaves finds what the pause has promised, and in the end the same as in a twin
/// that was never left.
/// </summary>
public class LeavingTests
{
    static void Launch(SurvivalRun run) => run.LaunchWith("crew dad mom son daughter, item_water 4, item_food 4");

    static readonly Dictionary<string, (Action<SurvivalRun> Launch, string[] Days)> Games = new()
    {
        ["won"] = (Launch, ["rep_relief scheduled", ""]),
        ["lost"] = (Launch, ["dad need_thirst 0.1"]),
        ["nobody left"] = (run => run.LaunchWith("crew mom dad, item_water 1"), ["mom need_thirst 0.1, dad need_thirst 0.1"]),
        ["challenge"] = (run => run.LaunchChallenge("manages"), ["rep_manages scheduled", ""]),
    };

    [Theory]
    [InlineData("won")]
    [InlineData("lost")]
    [InlineData("nobody left")]
    [InlineData("challenge")]
    public void A_stay_can_be_left_at_each_step(string game)
    {
        var (launch, days) = Games[game];
        using var twin = new Stay(launch, days).Play(Stay.Way.Never);
        foreach (var way in (Stay.Way[])[Stay.Way.ByMenu, Stay.Way.Killed])
        {
            using var left = new Stay(launch, days).Play(way);
            Assert.Equal(twin.Told, left.Told);
        }
    }
}

using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Menus;
using MurrelKovrel.Tests.Scavenge;
using MurrelKovrel.Tests.Ship;

namespace MurrelKovrel.Tests.WholeGame;

/// <summary>
/// Whole games that are left at each of their steps. Whoever leaves finds what the pause has promised, and in the end the same as in a twin
/// that was never left.
/// </summary>
public class LeavingTests
{
    static readonly Action<SurvivalRun> Four = run => run.LaunchWith("crew dad mom son daughter, item_water 4, item_food 4");

    /// <summary>How each begins, and what holds on its mornings.</summary>
    static readonly Dictionary<string, (Action<SurvivalRun> Launch, string[] Days)> Games = new()
    {
        ["won"] = (Four, ["rep_relief scheduled", ""]),
        ["lost"] = (Four, ["dad need_thirst 0.1"]),
        ["nobody left"] = (run => run.LaunchWith("crew mom dad, item_water 1"), ["mom need_thirst 0.1, dad need_thirst 0.1"]),
        ["challenge"] = (run => run.LaunchChallenge("manages"), ["rep_manages scheduled", ""]),
    };

    [Theory]
    [InlineData("won", "won 1 lost 0 days 3")]
    [InlineData("lost", "won 0 lost 1 days 2")]
    [InlineData("nobody left", "won 0 lost 1 days 2")]
    [InlineData("challenge", "won 0 lost 0 days 0")]
    public void A_stay_goes_on_until_its_notice_and_is_counted_once(string game, string counted)
    {
        var (launch, days) = Games[game];
        using var twin = new Stay(launch, days).Play(Stay.Way.Never);
        foreach (var way in (Stay.Way[])[Stay.Way.ByMenu, Stay.Way.Killed])
        {
            using var left = new Stay(launch, days).Play(way);
            Assert.Equal(twin.Told, left.Told);

            // From the last evening on the records have the result. Nobody can leave the pictures and the notice by the pause.
            int ended = left.Left.FindIndex(one => one.Step == $"The dark after day {days.Length}");
            Assert.All(left.Left, (one, i) => Assert.Equal(i < ended ? "won 0 lost 0 days 0" : counted, one.Records));
            Assert.Equal(way == Stay.Way.Killed ? ["Notice"] : [], left.Left.Where(one => !one.GoesOn).Select(one => one.Step));
        }
    }
}

/*
 * Plays a survival run in which the son's low spirits must bring up the sock event, then follows
 * its outcome. The test waits for the question, answers yes, and checks the son, the sock and the
 * rationing statistics after the next day.
 */
using MurrelKovrel.Tests.Month;

namespace MurrelKovrel.Tests.Days;

public class SockTests
{
    /// <summary>Whoever is silent cannot be picked on a card, so the question names them.</summary>
    [Theory]
    [InlineData("son need_spirits 0.25", "status_gloomy")]
    [InlineData("son need_spirits 0", "status_silent")]
    public void Within_three_days_somebody_low_is_offered_an_evening_with_the_sock(string mood, string status)
    {
        using var run = SurvivalRun.New("item_water 8, item_food 8, item_sock 1, var_roads 2, var_complaint 1", evenings: true);
        run.Given(mood);
        run.Expect("son " + status);
        // A limit on the wait: from day 5 the loop stops at day 8 at the latest, and the check
        // after it decides.
        int asked = run.Day + 3;
        while (run.Event != "evt_sock" && run.Day < asked) run.EndDay();
        Assert.Equal("evt_sock", run.Event);
        Assert.Contains("Anton", string.Concat(run.Pages.Action.Select(entry => entry.Wording)), StringComparison.Ordinal);

        run.Answer("yes");
        run.EndDay();
        run.Expect($"son not {status}, item_sock damaged");
        Assert.Contains(StatsManager.Instance!.RationingStatsEntries, entry => entry.ItemId == "item_sock" && entry.CharacterId == "son");
        // The damaged sock is still owned, yet the question must not return on the next four days.
        for (int day = 0; day < 4; day++)
        {
            run.EndDay();
            Assert.NotEqual("evt_sock", run.Event);
        }
    }
}

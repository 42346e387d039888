/*
 * Plays two evenings through SurvivalRun, answers the scratching with no, and checks that the
 * report tells the outcome and that the saved run continues with the same day and stock.
 */
namespace MurrelKovrel.Tests.Days;

public class FirstDaysTests
{
    [Fact]
    public void Days_are_played_in_a_few_lines()
    {
        using var run = SurvivalRun.New("item_water 2, item_rope 1");
        run.Tomorrow("evt_scratching");
        run.EndDay();
        Assert.Equal("evt_scratching/noise, yes/no", run.Action);
        run.Answer("no");
        run.EndDay();
        Assert.Contains("evt_scratching/stayed", run.Report);
        run.Expect("day 3, item_water 2");
        using var later = SurvivalRun.Continue(run.Saved);
        later.Expect("day 3, item_water 2");
    }
}

using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Month;

/// <summary>Nobody comes to stay who has not asked for something first, and has not been left an evening to be sent home again.</summary>
public class RequestsTests
{
    [Theory]
    [InlineData("", "rep_others/inside", true)]
    [InlineData("var_noise 10", "rep_others/down", false)]
    public void Whoever_is_too_loud_is_asked_before_others_come(string meanwhile, string told, bool isOver)
    {
        using var run = SurvivalRun.New("item_water 9, item_food 9, item_gong 1, var_complaint 3, var_noise 16", evenings: true);
        run.Tomorrow("evt_rug");
        run.EndDay();
        Assert.Equal("evt_requests", run.Event);
        run.Expect("rep_others not scheduled, evt_rug scheduled");
        run.EndDay();
        run.Expect("rep_others scheduled");
        run.Given(meanwhile);
        run.EndDay();
        Assert.Contains(told, run.Report, StringComparison.Ordinal);
        Assert.Equal(isOver, PlanState.Ending.ShouldEndGame);
    }
}

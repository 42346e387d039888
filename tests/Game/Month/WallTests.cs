using MurrelKovrel.Tests.Days;

namespace MurrelKovrel.Tests.Month;

public class WallTests
{
    /// <summary>She stands in the opened wall, and is not to smile there any longer when her scale has broken off.</summary>
    [Fact]
    public void The_wall_shows_what_has_become_of_the_piano_teacher()
    {
        using var run = SurvivalRun.New("item_water 4, item_food 4, item_crowbar 1");
        run.Tomorrow("evt_tins_3");
        run.EndDay();
        run.Answer("item_crowbar");
        run.Tomorrow("evt_tins_4");
        run.EndDay();
        run.Expect("vis_wall vid_wall_open");
        run.Given("var_tins_better false");
        run.EndDay();
        Assert.Contains("evt_tins_4/broke off", run.Report, StringComparison.Ordinal);
        run.Expect("vis_wall vid_wall_left");
    }
}

using MurrelKovrel.Tests.Days;

namespace MurrelKovrel.Tests.Month;

public class MorningTests
{
    /// <summary>Otherwise the evening is told as it went, and what somebody brought stands beside the sentence about the return.</summary>
    [Fact]
    public void A_morning_tells_a_return_and_then_a_death_and_last_who_is_gloomy()
    {
        using var run = SurvivalRun.New("var_shop_min 1, var_shop_max 1, item_water 2");
        run.Send("mom", to: "dst_shop");
        run.Tomorrow("evt_quiet_day");
        run.EndDay();
        run.Given("var_left_dry true, dad need_hunger 0.3, son need_spirits 0.26, daughter need_thirst 0.1");
        run.EndDay();
        Assert.Equal("evt_quiet_day/evening, exp_shop/queue, +2 item_water, +1 item_food, sts_dead/late water, goal_table/over, "
            + "sts_hungry/sandwich, sts_gloomy/worse", run.Report);
    }
}

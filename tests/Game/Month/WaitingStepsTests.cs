/*
 * Plays single steps in a real run to see whether they come, wait or are dropped. A test sets the
 * state, names a step for tomorrow, ends the day and then reads the event, the cards, the report
 * or what is still scheduled. State has to be given before EndDay, as the day that follows is
 * judged by it. Journal, Sight and EndGameManager are reached statically, so they are asked while
 * the run is still in use.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Month;

/// <summary>A step that is refused is gone, and its thread with it. A plan only hears the no, so here the day really comes.</summary>
public class WaitingStepsTests
{
    /// <summary>
    /// In no row does the step come the next day; the last column tells whether it is kept. What
    /// can still change keeps it: evt_tins_1 waits while there is no food, but is dropped when the
    /// son is dead. Likewise evt_call_3 waits for a daughter who is posted, not for one who is
    /// missing.
    /// </summary>
    [Theory]
    [InlineData("evt_complaint_1", "var_complaint 1, var_noise 2", "scheduled")]
    [InlineData("evt_complaint_2", "var_complaint 1, var_noise 5", "scheduled")]
    [InlineData("evt_complaint_3", "var_complaint 2, var_noise 8", "scheduled")]
    [InlineData("evt_complaint_2", "var_complaint -1, var_noise 6", "not scheduled")]
    [InlineData("evt_relief_4", "item_food 0", "scheduled")]
    [InlineData("evt_relief_3", "item_radio away", "scheduled")]
    [InlineData("evt_coach_1", "item_suitcase away", "scheduled")]
    [InlineData("evt_coach_4", "item_jigsaw away", "scheduled")]
    [InlineData("evt_coach_2", "mom status_posted, son status_posted, daughter status_posted", "scheduled")]
    [InlineData("evt_tins_1", "item_food 0", "scheduled")]
    [InlineData("evt_tins_1", "son status_dead", "not scheduled")]
    [InlineData("evt_tins_3", "item_food 0", "scheduled")]
    [InlineData("evt_call_1", "mom status_posted, son status_posted, daughter status_posted", "scheduled")]
    [InlineData("evt_call_3", "daughter status_posted", "scheduled")]
    [InlineData("evt_call_3", "daughter status_missing", "not scheduled")]
    [InlineData("evt_glow", "var_glow_who son, son status_glowing, item_water 1", "scheduled")]
    [InlineData("evt_glow", "var_glow_who son", "not scheduled")]
    [InlineData("evt_cat_stays", "var_cat_stays true", "not scheduled")]
    public void A_step_waits_for_what_may_still_come(string step, string given, string expected)
    {
        // The row is given after these supplies and overrides them, as with "item_food 0".
        using var run = SurvivalRun.New("item_water 4, item_food 3");
        run.Given(given);
        run.Tomorrow(step);
        run.EndDay();
        Assert.NotEqual(step, run.Event);
        run.Expect($"{step} {expected}");
    }

    /// <summary>The lantern finds the coach as well, but nobody can be sent up who is not free.</summary>
    [Fact]
    public void Nobody_climbs_who_is_not_free()
    {
        // The same three are posted as in the row above where evt_coach_2 waits, but now there is
        // a lantern. The whole list is compared, so a card for any person would fail.
        using var run = SurvivalRun.New("item_water 4, item_lantern 1, mom status_posted, son status_posted, daughter status_posted");
        run.Tomorrow("evt_coach_2");
        run.EndDay();
        Assert.Equal(["act_coach_lantern"], Journal.Cards());
    }

    /// <summary>What is needed may change while a step waits, and then that is said as well.</summary>
    [Theory]
    [InlineData("evt_complaint_2", "var_complaint 1")]
    [InlineData("evt_complaint_3", "var_complaint 2")]
    public void A_notice_that_waits_says_so_again_when_nothing_rings_any_more(string step, string given)
    {
        using var run = SurvivalRun.New("item_water 4, item_food 3, item_gong 1");
        run.Given(given);
        // The order matters: the gong is still there for "too quiet", and is taken away at the end
        // of that round so that the next finds "silent".
        foreach (string told in (string[])["too quiet", "silent"])
        {
            run.Tomorrow(step);
            run.EndDay();
            Assert.Contains($"{step}/{told}", run.Report);
            run.Given("item_gong 0");
        }
    }

    [Fact]
    public void With_nobody_at_home_the_days_are_quiet()
    {
        // Three are dead and the father is sent out below, which leaves nobody at home.
        using var run = SurvivalRun.New("item_water 4, mom status_dead, son status_dead, daughter status_dead", evenings: true);
        run.Send("dad", to: "dst_shop");
        run.Tomorrow("evt_rug");
        var told = new HashSet<string>();
        // The first day ends before anything is checked. Add returns false for a text already
        // told, so each quiet day needs a new one until somebody is home.
        for (run.EndDay(); !Sight.AtHome.Any(); run.EndDay())
        {
            Assert.Equal("evt_quiet_day", run.Event);
            Assert.True(told.Add(run.Action), $"The journal repeats itself: {run.Action}");
        }
        // It was named only once, before the quiet days, and has waited through them all.
        Assert.Equal("evt_rug", run.Event);
    }

    [Fact]
    public void Nobody_is_lost_on_the_evening_on_which_the_run_is_won()
    {
        // The risk is set so high that the first trip is lost. This shows that the second, with
        // the same input, is spared only because the run has been won in between.
        using var run = SurvivalRun.New("var_risk 1000");
        var trip = Assets.Get<NodeFunction>("functions/trip");
        trip.SetInputValue("Helped", false);
        trip.Execute(null);
        Assert.Equal(true, trip.GetOutputValue("Lost"));
        EndGameManager.Instance!.EndGame(won: true);
        trip.Execute(null);
        Assert.Equal(false, trip.GetOutputValue("Lost"));
    }

    [Fact]
    public void The_coat_waits_until_everybody_is_in()
    {
        // Others are at home, but with the mother out the coat must not come, and must stay
        // scheduled.
        using var run = SurvivalRun.New("item_water 4");
        run.Send("mom", to: "dst_shop");
        run.Tomorrow("evt_coat");
        run.EndDay();
        Assert.NotEqual("evt_coat", run.Event);
        run.Expect("evt_coat scheduled");
    }
}

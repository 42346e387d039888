using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Month;

/// <summary>Nobody comes to stay who has not asked for something near the hatch, and once more from the hatch itself.</summary>
public class RequestsTests
{
    const string Loud = "item_water 9, item_food 9, item_gong 1, var_complaint 3, var_noise 16";

    /// <summary>
    /// Otherwise bottles would go missing for those who had never been asked. Callers who saw or open our pipe do not ask.
    /// </summary>
    [Fact]
    public void Whoever_comes_to_the_hatch_and_can_be_given_something_has_asked_for_it()
    {
        using var run = SurvivalRun.InMenu();
        var loud = Assets.Get<Deck>("decks/deck_loud").SurvivalEvents.Select(one => one.SurvivalEvent);
        SurvivalEvent[] given = [.. Assets.All<SurvivalEvent>().Except(loud).Where(one => Changes(one, "month/var_caller")
            && (Changes(one, "month/var_passengers") || Changes(one, "month/var_gave")))];
        Assert.True(given.Length > 15);
        Assert.Empty(given.Where(one => !Changes(one, "month/var_asked")).Select(one => one.Guid));

        static bool Changes(SurvivalEvent graph, string variable) =>
            graph.nodes.OfType<ChangeVariableNode>().Any(node => node.Variable == Assets.Get<Variable>(variable));
    }

    /// <summary>
    /// Each answer sends them home, however loud we were, even if the gong is heard on the same evening. The program ends between the two
    /// questions.
    /// </summary>
    [Theory]
    [InlineData("none", true)]
    [InlineData("act_silence", false)]
    [InlineData("act_requests_soup", false)]
    [InlineData("act_requests_gong", false)]
    public void Whoever_is_too_loud_is_asked_twice_before_others_come(string onHatch, bool isOver)
    {
        string saved;
        using (var before = SurvivalRun.New(Loud, evenings: true))
        {
            before.Tomorrow("evt_rug");
            before.EndDay();
            Assert.Equal("evt_requests", before.Event);
            Assert.Contains("at stake", before.Action, StringComparison.Ordinal);
            before.EndDay();
            saved = before.Saved;
        }

        using var run = SurvivalRun.Continue(saved, evenings: true);
        Assert.Contains("rep_evening/others", run.Report, StringComparison.Ordinal);
        Assert.Equal("evt_on_hatch", run.Event);
        run.Given("var_noise_days 2");
        if (onHatch != "none") run.Answer(onHatch);
        run.EndDay();
        Assert.Equal(isOver, run.Report.Contains("rep_others/inside", StringComparison.Ordinal));
        Assert.Equal(isOver, PlanState.Ending.ShouldEndGame);
        if (isOver) return;
        run.Expect("var_near false");
        Assert.Equal("evt_rug", run.Event);
    }

    [Theory]
    [InlineData("act_silence")]
    [InlineData("act_requests_soup")]
    public void Whoever_has_been_answered_near_the_hatch_does_not_get_on_to_it(string answer)
    {
        using var run = SurvivalRun.New(Loud, evenings: true);
        run.Tomorrow("evt_rug");
        run.EndDay();
        run.Given("var_noise_days 2");
        run.Answer(answer);
        run.EndDay();
        Assert.DoesNotContain("rep_evening/others", run.Report, StringComparison.Ordinal);
        run.Expect("var_near false");
    }

    /// <summary>The day on which somebody is sent out has no event, and without a question nobody gets on to the hatch.</summary>
    [Fact]
    public void Nobody_is_on_the_hatch_while_somebody_is_sent_out()
    {
        using var run = SurvivalRun.New("item_water 9", evenings: true);
        run.EndDay();
        run.Given(Loud + ", evt_requests successful");
        run.PlanTrip();
        run.EndDay();
        Assert.True(run.IsSendingDay);
        Assert.DoesNotContain("rep_evening/others", run.Report, StringComparison.Ordinal);
        run.Send("mom", to: "dst_shop");
        run.EndDay();
        Assert.Contains("rep_evening/others", run.Report, StringComparison.Ordinal);
        Assert.Equal("evt_on_hatch", run.Event);
    }

    /// <summary>Earlier versions had them come on the evening after they had got on to the hatch, whatever that day was about.</summary>
    [Fact]
    public void A_stay_that_was_saved_with_them_on_the_hatch_is_asked_all_the_same()
    {
        using var run = SurvivalRun.New("item_water 9", evenings: true);
        run.Given("rep_others scheduled");
        run.EndDay();
        run.Given(Loud + ", evt_requests successful");
        run.EndDay();
        Assert.False(PlanState.Ending.ShouldEndGame);
        Assert.Equal("evt_on_hatch", run.Event);
    }

    /// <summary>So does what was to come behind it. What else has a date, such as a return a week ahead, does not draw them there.</summary>
    [Fact]
    public void What_their_question_pushes_aside_comes_a_day_later()
    {
        using var run = SurvivalRun.New("item_water 9, item_food 9, item_gong 1, var_complaint 3, var_noise 0", evenings: true);
        run.EndDay();
        SchedulerManager.Instance!.Schedule(Assets.Get<ReportEvent>("events/hatch/rep_census"), 8, forceSchedule: false);
        run.Given("var_noise 12");
        run.Tomorrow("evt_rug");
        SchedulerManager.Instance!.Schedule((SurvivalEvent)PlanState.Asset("evt_meter")!, 2, forceSchedule: false);
        run.EndDay();
        Assert.Equal("evt_requests", run.Event);
        run.Given("var_noise 0");
        run.EndDay();
        Assert.Equal("evt_rug", run.Event);
        run.EndDay();
        Assert.Equal("evt_meter", run.Event);
    }

    /// <summary>The last rehearsal may have waited for a trip, and has no other day to move to.</summary>
    [Theory]
    [InlineData(false, 17)]
    [InlineData(true, 18)]
    public void Whoever_sits_near_the_hatch_leaves_the_last_rehearsal_alone(bool trip, int day)
    {
        using var run = SurvivalRun.InMenu();
        run.LaunchChallenge("concert");
        run.PlayOn(today =>
        {
            foreach (var member in Sight.Family) today.Given($"{member.ID} need_thirst 1, {member.ID} need_hunger 1");
            today.Given(today.Day < 16 ? "var_noise 0" : "var_noise 14, evt_requests successful");
            if (trip && today.Day == 16) today.PlanTrip();
        }, untilDay: day);
        Assert.Contains("evt_rehearsal_dress/lesson", run.Action, StringComparison.Ordinal);
    }
}

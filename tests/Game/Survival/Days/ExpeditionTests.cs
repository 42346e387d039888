/*
 * Plays trips evening by evening and checks who is out, what is lost or brought back, and what the
 * report and the records say. Leave opens a run with a fixed trip length and plans the son's trip
 * to dst_shop; EndDay then starts the trip, carries it on and ends it, so a trip of n days takes n
 * + 1 evenings unless days are skipped. Results are read through run.Expect, from the trip data
 * behind System and from the managers' Instance, all while the run is still open.
 */
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Days;

public class ExpeditionTests
{
    /// <summary>
    /// Looked up anew at each use, so no object of a finished run is held. Inside this class the
    /// plain name System means this property and not the namespace.
    /// </summary>
    static ExpeditionData System => Shelter.The<ExpeditionData>("system_expedition");
    static MurrelItem Rope => Shelter.Item<MurrelItem>("rope");

    /// <summary>The son is about to leave for so many days, with a rope and some water.</summary>
    static SurvivalRun Leave(int days, params (string File, string Text)[] files)
    {
        // Equal bounds leave just one possible length, so the tests can count evenings. One of the
        // two waters goes along, which leaves 1 at home.
        var run = SurvivalRun.New($"var_shop_min {days}, var_shop_max {days}, item_rope 1, item_water 2", files: files);
        run.Send("son", to: "dst_shop", taking: "item_rope, item_water");
        return run;
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Who_leaves_in_an_evening_is_back_so_many_evenings_later(int days)
    {
        using var run = Leave(days);
        var told = new List<string>();
        // The evening of leaving is number 0, so the trip ends on the evening whose number is
        // days. With 0 days he leaves and returns in the same pass, and the first expectation
        // below is not used.
        for (int evening = 0; evening <= days; evening++)
        {
            run.EndDay();
            told.AddRange(run.Report.Split(", ").Where(text => text.StartsWith("exp_shop/", StringComparison.Ordinal)));
            run.Expect(evening < days
                ? "son status_onexpedition, item_rope 0, item_water 1"
                : "son not status_onexpedition, item_rope 1, item_water 4");
        }

        Assert.Equal(["exp_shop/leaves", "exp_shop/queue"], told);
        run.Expect("exp_shop successful");
        Assert.Single(SurvivalRun.Schedule.Days.SelectMany(day => day.ExpeditionEvents));
        var entry = Assert.Single(StatsManager.Instance!.ExpeditionStatsEntries);
        Assert.Equal((true, "son"), (entry.IsSuccessful, entry.CharacterId));
        Assert.Equal(["item_rope", "item_water"], entry.IdsOfItemsTaken);
        Assert.True(Shelter.Place("dst_shop").DynamicData.Visited);
    }

    [Fact]
    public void Who_cannot_return_is_missing_and_so_are_the_items()
    {
        using var run = Leave(1);
        run.EndDay();
        // He dies between leaving and returning, so the second evening closes the trip as failed
        // and what he took stays lost.
        run.Given("son status_dead");
        run.EndDay();
        run.Expect("son status_missing, son not status_onexpedition, item_rope 0, item_water 1");
        Assert.False(Assert.Single(StatsManager.Instance!.ExpeditionStatsEntries).IsSuccessful);
    }

    [Fact]
    public void What_is_lost_on_the_way_does_not_come_back()
    {
        using var run = Leave(1);
        run.EndDay();
        ExpeditionManager.Instance!.RemoveExpeditionItem(Rope);
        Assert.Equal([Shelter.Item<ConsumableRemedium>("water")], ExpeditionManager.Instance.GetExpeditionItems());
        run.EndDay();
        run.Expect("item_rope 0, item_water 4");
    }

    [Fact]
    public void An_expedition_comes_back_in_a_continued_game()
    {
        using var run = Leave(2);
        run.EndDay();
        using var later = SurvivalRun.Continue(run.Saved);
        later.EndDay();
        later.EndDay();
        Assert.Contains("exp_shop/queue", later.Report);
        later.Expect("son not status_onexpedition, item_rope 1, item_water 4");
    }

    /// <summary>The figure of the notice, and that of the records.</summary>
    [Theory]
    [InlineData("is still out", "0/1", 0)]
    [InlineData("has died out there", "0/1", 0)]
    [InlineData("was lost", "0/1", 0)]
    [InlineData("was lost, and has come home", "1/1", 1)]
    [InlineData("was lost, has come home, and died there", "1/1", 1)]
    [InlineData("was lost, has come home, and is out again", "1/2", 1)]
    public void At_the_end_whoever_is_out_has_not_come_back_and_whoever_is_home_has(string son, string figure, int back)
    {
        // The wording of the case steers the test: "was lost", "has come home", "out again" and
        // "died" each switch on a step, so rewording a case changes what is played.
        bool wasLost = son.StartsWith("was lost", StringComparison.Ordinal), isHome = son.Contains("has come home", StringComparison.Ordinal);
        // A trip of 1 day is due back on the second evening, which is when the loss gets recorded;
        // 3 days keep him out past the end of the run.
        using var run = Leave(wasLost ? 1 : 3);
        run.EndDay();
        if (wasLost)
        {
            run.Given("son status_missing");
            run.EndDay();
            Assert.False(Assert.Single(StatsManager.Instance!.ExpeditionStatsEntries).IsSuccessful);
        }
        // His entry has just been recorded as failed, yet the figure becomes 1/1: it goes by who
        // is home and not by IsSuccessful.
        if (isHome) Shelter.Member("son").RuntimeData.RemoveStatus(Shelter.Status("missing"));
        if (son.EndsWith("out again", StringComparison.Ordinal))
        {
            run.Given("var_shop_min 3, var_shop_max 3");
            run.Send("son", to: "dst_shop");
            run.EndDay();
        }
        if (son.Contains("died", StringComparison.Ordinal)) run.Given("son status_dead");

        run.Given("dad status_dead");
        run.EndDay();
        Assert.Equal(figure, Assets.Get<EndGameStat>("run/stat_expeditions").StatValue);
        // The last character of the figure is the number of trips, so "1/2" expects 2 recorded and
        // 1 successful. That reading holds for a single digit only.
        run.Expect($"rec_expeditions {figure[^1]}, rec_expeditions_successful {back}");
        run.EndDay();
        Assert.Equal(figure, Assets.Get<EndGameStat>("run/stat_expeditions").StatValue);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("dst_nowhere")]
    public void Without_a_destination_that_has_an_event_everybody_stays(string? destination)
    {
        using var run = Leave(1, ("assets/nowhere.json",
            """{ "dst_nowhere": { "type": "ExpeditionDestination", "_guid": "dst_nowhere" } }"""));
        // Replaced after Send has made a valid plan, so the evening itself has to notice that the
        // trip cannot start, and release what was set aside for it.
        System.RuntimeData.PlannedExpeditionData.ChosenDestination =
            destination is null ? null : Assets.Get<ExpeditionDestination>("nowhere/" + destination);
        run.EndDay();
        run.Game.ExpectError("Everybody stays");
        Assert.False(System.RuntimeData.IsOngoing);
        run.Expect("day 2, son not status_onexpedition, item_rope 1, item_water 2");
        Assert.True(Rope.IsLockable());
    }

    [Fact]
    public void A_plan_that_is_dropped_gives_back_its_items()
    {
        using var run = Leave(1);
        System.RuntimeData.IsPlanned = false;
        run.EndDay();
        Assert.True(Rope.IsLockable());
        Assert.Equal(2, Shelter.Item<ConsumableRemedium>("water").Free());
    }

    [Fact]
    public void A_trip_under_way_frees_no_ration_that_is_planned_at_home()
    {
        using var run = Leave(3);
        run.EndDay();
        run.Ration("item_water", "dad", "mom", "daughter");
        // Three rations of 0.25 and one locked water leave 0.25 of 2. With that lock undone by the
        // trip under way, 1.25 would be left.
        run.Given("item_water 2");
        Shelter.Item<ConsumableRemedium>("water").Lock();
        run.EndDay();
        run.Expect("item_water 0.25");
    }

    [Theory]
    [InlineData(1, 3)]
    [InlineData(2, 2)]
    [InlineData(-1, 4)]
    public void After_a_skip_the_member_is_home_on_the_day_that_tells_of_it(int skipped, int evenings)
    {
        using var run = Leave(4);
        run.EndDay();
        // Evening 0 is over, so 4 evenings remain. Skipping 1 leaves 3 and skipping 2 leaves 2,
        // while -1 is refused and the trip keeps its 4.
        SchedulerManager.Instance!.SkipDays(skipped);
        if (skipped < 0) run.Game.ExpectError("cannot be lower than 0");
        for (int evening = 1; evening <= evenings; evening++)
        {
            run.Given("dad need_thirst 1");
            run.EndDay();
            Assert.Equal((evening == evenings, evening < evenings),
                (run.Report.Contains("exp_shop/", StringComparison.Ordinal), System.RuntimeData.IsOngoing));
        }
    }

    [Fact]
    public void A_trip_of_no_days_tells_its_return_although_its_start_has_failed()
    {
        using var run = SurvivalRun.New("var_shop_min 0, var_shop_max 0");
        var shop = (ExpeditionEvent)Events.Plans.PlanState.Asset("exp_shop")!;
        // With its first output cut off, the start node leads nowhere and the start fails. The
        // return falls on the same evening and must be told all the same.
        shop.FindNodeOfId<TolvaneNode>(OnExpeditionStartNode.ID)!.Outputs[0].connections.Clear();
        run.Send("son", to: "dst_shop");
        run.EndDay();
        run.Game.ExpectError("exp_shop");
        Assert.Contains("exp_shop/queue", run.Report);

        // The event object carries these two flags itself, so a reset has to clear them before
        // another game uses it.
        Shelter.Run.ResetGame();
        Assert.Equal((false, false), (shop.ReturnEvaluated, shop.CharacterReturned));
    }

    [Fact]
    public void The_last_day_announces_no_trip()
    {
        using var run = SurvivalRun.New("item_water 2");
        run.Tomorrow("evt_quiet_day");
        run.EndDay();
        run.PlanTrip();
        // Dad's death makes the coming evening the last, so the trip planned just before must not
        // be announced.
        run.Given("dad status_dead");
        run.EndDay();
        Assert.False(run.IsSendingDay);
    }
}

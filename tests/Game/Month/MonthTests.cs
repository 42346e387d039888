/*
 * Plays many days to check the balance of a month: what a family starts with, when rain comes to
 * help, and how soon an event may return. The long plays leave the decisions to a CarefulPlayer
 * and end when the game does or at a limit of days.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Runners;

namespace MurrelKovrel.Tests.Month;

public class MonthTests
{
    [Fact]
    public void Every_family_begins_with_the_same_supplies_other_things_and_a_road_out()
    {
        using var run = SurvivalRun.InMenu();
        var evenings = new HashSet<string>();
        // Over fifty seeds the supplies stay equal while six things vary, at least one of them
        // opening a road. Each of the three first evenings must turn up, and no other.
        for (int seed = 1; seed <= 50; seed++)
        {
            if (seed > 1) run.ToMenu();
            run.Launch(seed: seed);
            run.Expect("item_water 4, item_food 3, item_medkit 1, crew dad mom son daughter");
            string[] things = [.. Sight.Things];
            Assert.Equal(6, things.Length);
            Assert.NotEmpty(things.Intersect(GoodRunner.OpenRoads));
            evenings.Add(run.Event);
        }
        Assert.Equal(["evt_evening_bunks", "evt_evening_nail", "evt_evening_tins"], evenings.Order());
    }

    /// <summary>As one who has reached the shelter alone.</summary>
    [Fact]
    public void A_captain_with_nothing_has_days_with_events_and_one_rain()
    {
        using var run = SurvivalRun.New("crew dad", evenings: true);
        var player = new CarefulPlayer(1);
        int rains = 0, days = 0;
        for (; !PlanState.Ending.ShouldEndGame; days++)
        {
            Assert.NotEqual("none", run.Event);
            player.Play(run);
            run.EndDay();
            // The report is read after the day has ended, so it tells of the evening just played.
            if (run.Report.Contains("rep_evening/rain", StringComparison.Ordinal)) rains++;
        }
        Assert.Equal(1, rains);
        Assert.InRange(days, 7, 60);
    }

    /// <summary>Two have to drink tomorrow, and there is one glass.</summary>
    [Fact]
    public void It_rains_in_before_somebody_dies_for_whom_there_is_no_glass()
    {
        using var run = SurvivalRun.New("item_water 0.25, item_food 4, mom need_thirst 0.25, son need_thirst 0.25", evenings: true);
        run.EndDay();
        Assert.Contains("rep_evening/rain", run.Report, StringComparison.Ordinal);
        // One glass is 0.25, too little for both, so this ration works only with the water that
        // the rain has brought.
        run.Ration("item_water", "mom", "son");
        run.EndDay();
        run.Expect("mom not status_dead, son not status_dead");
    }

    /// <summary>A family of two with little on the shelf has few events that can come. Then a day is quiet.</summary>
    [Fact]
    public void What_a_deck_has_given_does_not_come_again_within_ten_days()
    {
        using var run = SurvivalRun.New("crew dad son, item_water 4, item_food 4", evenings: true);
        SurvivalEvent[] inDecks = [.. Assets.All<Deck>().SelectMany(deck => deck.SurvivalEvents).Select(one => one.SurvivalEvent)];
        var player = new CarefulPlayer(1);
        var last = new Dictionary<string, int>();
        while (run.Day < 50 && !PlanState.Ending.ShouldEndGame)
        {
            // Filled up each day, so that hunger and thirst do not end the month before enough
            // events have been drawn.
            run.Given("item_water 4, item_food 4");
            string drawn = run.Event;
            if (drawn != PlayedMonth.QuietDay && Array.Exists(inDecks, one => one.Guid == drawn))
            {
                // An event from day 5 fails if it returns on day 15 and passes on day 16. Its
                // first appearance has no entry and passes. Quiet days and events outside the
                // decks may repeat freely.
                Assert.False(last.TryGetValue(drawn, out int day) && run.Day - day <= 10, $"{drawn} came on days {day} and {run.Day}.");
                last[drawn] = run.Day;
            }
            player.Play(run);
            run.EndDay();
        }
        // A month that broke off early would have put the ten days hardly to the test.
        Assert.True(run.Day > 30);
    }
}

using MurrelKovrel.Tests.Days;

namespace MurrelKovrel.Tests.Month;

public class MonthTests
{
    static readonly string[] OpenRoads = ["item_alarmclock", "item_gong", "item_radio", "item_suitcase"];

    [Fact]
    public void Every_family_begins_with_the_same_supplies_other_things_and_a_road_out()
    {
        using var run = SurvivalRun.InMenu();
        var evenings = new HashSet<string>();
        for (int seed = 1; seed <= 50; seed++)
        {
            if (seed > 1) run.ToMenu();
            run.Launch(seed: seed);
            run.Expect("item_water 4, item_food 3, item_medkit 1, crew dad mom son daughter");
            string[] things = [.. Sight.Things];
            Assert.Equal(6, things.Length);
            Assert.NotEmpty(things.Intersect(OpenRoads));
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
        for (; !Assets.Get<EndGameData>("run/ending").RuntimeData.ShouldEndGame; days++)
        {
            Assert.NotEqual("none", run.Event);
            player.Play(run);
            run.EndDay();
            if (run.Report.Contains("rep_evening/rain", StringComparison.Ordinal)) rains++;
        }
        Assert.Equal(1, rains);
        Assert.InRange(days, 7, 60);
    }

    /// <summary>The program ends between any two steps, and goes on with its file.</summary>
    [Fact]
    public void The_complaint_leads_to_the_inspector()
    {
        var answers = new Dictionary<string, string> { ["evt_complaint_1"] = "none", ["evt_complaint_2"] = "no", ["evt_complaint_3"] = "son" };
        var run = SurvivalRun.New("item_gong 1, var_roads 2, var_complaint 1, var_noise 3", evenings: true);
        try
        {
            run.Tomorrow("evt_complaint_1");
            var steps = new List<string>();
            while (!Assets.Get<EndGameData>("run/ending").RuntimeData.ShouldEndGame)
            {
                run.Given("item_food 9, item_water 9, mom need_spirits 1, son need_spirits 1, daughter need_spirits 1");
                foreach (string ration in new[] { "item_food", "item_water" })
                    run.Ration(ration, [.. Sight.AtHome.Select(one => one.ID)]);
                string step = run.Event;
                if (answers.TryGetValue(step, out string? answer)) run.Answer(answer);
                run.EndDay();
                if (answer is null) continue;
                steps.Add(step);
                string saved = run.Saved;
                run.Dispose();
                run = SurvivalRun.Continue(saved, evenings: true);
            }
            Assert.Equal(answers.Keys, steps);
            run.Expect("won, end_inspector chosen, son not status_posted");
        }
        finally
        {
            run.Dispose();
        }
    }
}

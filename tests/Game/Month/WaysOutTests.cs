using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Month;

public class WaysOutTests
{
    static EndGameRuntimeData Ending => Assets.Get<EndGameData>("run/ending").RuntimeData;

    /// <summary>Each road, from its first step to its last slide. The program ends between any two steps, and goes on with its file.</summary>
    [Theory]
    [InlineData("end_inspector", "item_gong 1, var_complaint 1, var_noise 3", "evt_complaint_1 none, evt_complaint_2 no, evt_complaint_3 son")]
    [InlineData("end_relief", "item_radio 1, item_flare 1, var_relief 1", "evt_relief_1 yes, evt_relief_2 item_flare, evt_relief_3 no, evt_relief_4 son")]
    [InlineData("end_coach", "item_suitcase 1, item_binoculars 1, var_coach 1, var_piece true, var_passengers 4", "evt_coach_1 no, evt_coach_2 item_binoculars, evt_coach_3 no, evt_coach_4 none")]
    public void A_road_leads_from_its_first_step_to_the_last_slide(string end, string given, string answers)
    {
        var script = answers.Split(", ").Select(step => step.Split(' ')).ToDictionary(step => step[0], step => step[1]);
        var run = SurvivalRun.New($"{given}, var_roads 2", evenings: true);
        try
        {
            run.Tomorrow(script.Keys.First());
            var steps = new List<string>();
            while (!Ending.ShouldEndGame)
            {
                run.Given("item_food 9, item_water 9, mom need_spirits 1, son need_spirits 1, daughter need_spirits 1, son not status_sick, son not status_injured");
                foreach (string ration in new[] { "item_food", "item_water" })
                    foreach (var member in Sight.AtHome.ToArray())
                        if (run.CanRation(ration, member.ID)) run.Ration(ration, member.ID);
                string step = run.Event;
                if (script.TryGetValue(step, out string? answer) && answer != "none") run.Answer(answer);
                run.EndDay();
                if (answer is null) continue;
                steps.Add(step);
                string saved = run.Saved;
                run.Dispose();
                run = SurvivalRun.Continue(saved, evenings: true);
            }
            Assert.Equal(script.Keys, steps);
            run.Expect($"won, {end} chosen, end_month chosen");

            // How it ended, four people, and the month.
            var slides = Slide.All;
            Assert.Equal(6, slides.Length);
            run.EndDay();
            foreach (var slide in slides)
            {
                string[] texts = [.. Slide.Tell(slide)];
                Assert.True(texts.Length >= 2, $"{slide.ObjectName} says too little.");
                Assert.All(texts, text => Assert.DoesNotContain("{[", text, StringComparison.Ordinal));
            }
        }
        finally
        {
            run.Dispose();
        }
    }
}

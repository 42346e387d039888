using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Month;

public class WaysOutTests
{
    static readonly string[] Rations = ["item_food", "item_water"];

    /// <summary>
    /// Each road, from its first step to its last slide. The program ends between any two steps, and goes on with its file.
    /// </summary>
    [Theory]
    [InlineData("end_inspector", "item_gong 1, var_complaint 1, var_noise 3",
        "evt_complaint_1 none, evt_complaint_2 no, evt_complaint_3 son")]
    [InlineData("end_relief", "item_radio 1, item_flare 1, var_relief 1",
        "evt_relief_1 yes, evt_relief_2 act_relief_flare, evt_relief_3 no, evt_relief_4 son")]
    [InlineData("end_coach", "item_suitcase 1, item_binoculars 1, var_coach 1, var_piece true, var_passengers 4",
        "evt_coach_1 yes, evt_coach_2 act_coach_binoculars, evt_coach_3 none, evt_coach_4 none")]
    public void A_road_leads_from_its_first_step_to_the_last_slide(string end, string given, string answers)
    {
        var script = answers.Split(", ").Select(step => step.Split(' ')).ToDictionary(step => step[0], step => step[1]);
        var run = SurvivalRun.New($"{given}, var_roads 2", evenings: true);
        try
        {
            run.Tomorrow(script.Keys.First());
            List<string> steps = [], mornings = [];
            while (!PlanState.Ending.ShouldEndGame)
            {
                run.Given("item_food 9, item_water 9, mom need_spirits 1, son need_spirits 1, daughter need_spirits 1, son not "
                    + "status_sick, son not status_injured");
                FeedEverybody(run);
                string step = run.Event;
                if (script.TryGetValue(step, out string? answer) && answer != "none") run.Answer(answer);
                // Else those who hear the gong come in before the inspector.
                if (step == "evt_requests") run.Answer("act_requests_soup");
                run.EndDay();
                mornings.Add(run.Report);
                if (answer is null) continue;
                steps.Add(step);
                string saved = run.Saved;
                run.Dispose();
                run = SurvivalRun.Continue(saved, evenings: true);
            }
            Assert.Equal(script.Keys, steps);
            run.Expect($"won, {end} chosen, end_month chosen");

            // Three days before, everybody can still be kept in.
            Assert.Contains("_soon/", mornings[^5]);

            // The last entry tells the way as well as the end.
            string thread = steps[0].Split('_')[1] + '/';
            var told = Assets.Get<HistoryRecord>("journal/history").Entries;
            Assert.True(told.Count(one => one.Term.StartsWith(thread, StringComparison.Ordinal)) >= 2,
                $"The last entry does not tell how it came to {end}.");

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

    [Fact]
    public void Whoever_waits_up_for_the_inspector_is_there_when_he_comes()
    {
        using var run = SurvivalRun.New("item_water 9, var_complaint 2, var_noise 9");
        run.Tomorrow("evt_complaint_3");
        run.EndDay();
        run.Answer("son");
        for (run.EndDay(); !PlanState.Ending.ShouldEndGame; run.EndDay())
        {
            run.Expect("son status_posted");
            run.Given("dad need_thirst 1, dad need_hunger 1");
        }
        run.Expect("won, end_inspector chosen, son not status_posted");
    }

    /// <summary>
    /// Supplies are planned by what the book says of it. That is read before the first evening of the weather man, and after that of the driver:
    /// "in eight to ten days", "within a week".
    /// </summary>
    [Theory]
    [InlineData("evt_relief_4", "evt_relief_4/reads", "rep_relief/van", "8 9 10")]
    [InlineData("rep_coach", "rep_coach/again", "rep_coach/counts 2", "6 7 8")]
    public void Whoever_fetches_the_family_takes_as_long_as_the_book_says(string step, string from, string until, string expected)
    {
        using var run = SurvivalRun.InMenu();
        var taken = new SortedSet<int>();
        for (int seed = 1; seed <= 20; seed++)
        {
            if (seed > 1) run.ToMenu();
            run.Launch("item_water 9, item_food 9, var_passengers 0", seed: seed);
            if (step.StartsWith("evt_", StringComparison.Ordinal)) run.Tomorrow(step);
            else run.Given(step + " scheduled");
            run.EndDay();
            if (run.Event == step) run.Answer("son");
            run.EndDay();
            Assert.Contains(from, run.Report, StringComparison.Ordinal);
            int first = run.Day;
            while (!run.Report.Contains(until, StringComparison.Ordinal))
            {
                Assert.True(run.Day < first + 12, $"Seed {seed} is still waiting.");
                foreach (var member in Sight.Family) run.Given($"{member.ID} need_thirst 1, {member.ID} need_hunger 1");
                run.EndDay();
            }
            taken.Add(run.Day - first);
        }
        Assert.Equal(expected, string.Join(' ', taken));
    }

    /// <summary>
    /// Whatever else the evening brings: the first end is the only one. The page begins with it when it is won, and else ends with it.
    /// </summary>
    [Theory]
    [InlineData("rep_inspector scheduled", "dad need_thirst 0.125", "won, dad not status_dead", "rep_inspector/knock")]
    [InlineData("rep_relief scheduled, rep_others scheduled", "evt_on_hatch successful", "won, end_relief chosen", "rep_relief/van")]
    [InlineData("rep_others scheduled, rep_inspector scheduled", "evt_on_hatch successful", "lost", "rep_others/inside")]
    [InlineData("rep_bridge scheduled", "mom need_spirits 0.26", "lost", "rep_bridge/as drawn")]
    public void A_run_ends_once(string coming, string given, string expected, string end)
    {
        using var run = SurvivalRun.New("item_water 0", evenings: true);
        run.Given(coming);
        run.EndDay();
        run.Given(given);
        run.EndDay();
        run.Expect(expected);
        Assert.Equal(end, End(run));
    }

    /// <summary>Whatever ends it, and also when that is only known after the notice has been written.</summary>
    [Theory]
    [InlineData("rep_coach_soon scheduled", "dad need_thirst 0.125")]
    [InlineData("rep_coach_soon scheduled, rep_others scheduled", "evt_on_hatch successful")]
    [InlineData("rep_relief_soon scheduled", "dad need_thirst 0.125")]
    [InlineData("rep_inspector_soon scheduled, rep_others scheduled", "evt_on_hatch successful")]
    [InlineData("rep_coach scheduled", "dad need_thirst 0.125")]
    public void The_last_page_of_a_stay_promises_nothing(string coming, string given)
    {
        using var run = SurvivalRun.New("item_water 0");
        run.Given(coming);
        run.EndDay();
        run.Given(given);
        run.EndDay();
        run.Expect("lost");
        Assert.DoesNotContain("_soon/", run.Report, StringComparison.Ordinal);
        Assert.DoesNotContain("rep_coach/again", run.Report, StringComparison.Ordinal);
    }

    /// <summary>No day in the shelter lies between the departure and the bridge.</summary>
    [Fact]
    public void A_coach_without_the_piece_arrives_or_not_on_the_evening_it_leaves()
    {
        using var run = SurvivalRun.InMenu();
        var ends = new SortedSet<string>(StringComparer.Ordinal);
        for (int seed = 1; seed <= 20; seed++)
        {
            if (seed > 1) run.ToMenu();
            run.Launch("item_water 4, var_passengers 4", seed: seed);
            run.Given("rep_coach scheduled");
            run.EndDay();
            run.EndDay();
            ends.Add($"{(PlanState.Ending.ShouldEndGame ? PlanState.Ending.IsGameWon ? "won" : "lost" : "open")} {End(run)}");
        }
        Assert.Equal(["lost rep_bridge/as drawn", "won rep_coach/leaves"], ends);
    }

    /// <summary>It is the first way out that the last of a family is offered, and never a good one.</summary>
    [Fact]
    public void The_last_of_us_reads_what_looking_for_the_others_costs()
    {
        using var run = SurvivalRun.New("crew dad, item_water 9");
        foreach (string wording in (string[])["we", "unanimous"])
        {
            run.Tomorrow("evt_alone");
            run.EndDay();
            Assert.StartsWith("evt_alone/" + wording, run.Action);
            run.Book.TurnTo<ActionPageController>();
            Assert.Contains("the stay is over", string.Concat(Book.Shown.Object.GetAllBelow<Label>().Select(label => label.Text)));
        }
        run.Answer("yes");
        run.EndDay();
        run.Expect("lost");
    }

    /// <summary>It also reaches somebody who is alone, and whose only way has gone before it has opened anything.</summary>
    [Theory]
    [InlineData("crew mom", "")]
    [InlineData("crew dad son daughter", "")]
    [InlineData("crew mom, item_radio 1", "item_radio 0")]
    public void Whoever_has_no_way_out_comes_by_one_without_leaving_the_shelter(string family, string gone)
    {
        using var run = SurvivalRun.InMenu();
        for (int seed = 1; seed <= 8; seed++)
        {
            if (seed > 1) run.ToMenu();
            run.Launch(family, seed: seed, evenings: true);
            run.PlayOn(_ =>
            {
                run.Given("item_water 9, item_food 9");
                if (run.Day == 4) run.Given(gone);
                FeedEverybody(run);
                if (Journal.Cards().Contains("no")) run.Answer("no");
            }, untilDay: 21);
            Assert.True(Assets.Get<GlobalIntVariable>("month/var_roads").Value > 0, $"Seed {seed} has no road on day {run.Day}.");
        }
    }

    static string End(SurvivalRun run) => run.Pages.Report[PlanState.Ending.IsGameWon ? 0 : ^1].Name;

    static void FeedEverybody(SurvivalRun run)
    {
        foreach (string ration in Rations)
            foreach (var member in Sight.AtHome.ToArray())
                if (run.CanRation(ration, member.ID)) run.Ration(ration, member.ID);
    }
}

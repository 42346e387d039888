using MurrelKovrel.Tests.Days;

namespace MurrelKovrel.Tests.Month;

/// <summary>What going out costs those who need not, and what the book says of it.</summary>
public class PathTests
{
    const string Plenty = "item_water 6, item_food 4", LittleWater = "item_water 0, item_food 4", LittleSoup = "item_water 6, item_food 0";

    /// <summary>
    /// Three walks, with so many days of rest behind each. What counts is the last one, and what the shelf holds when the second one ends:
    /// what becomes of the shelf afterwards changes nothing that the book has said.
    /// </summary>
    [Theory]
    [InlineData(Plenty, Plenty, 0, "var_risk 8, var_path 2, var_noise 6", true)]
    [InlineData(Plenty, LittleWater, 0, "var_risk 8, var_path 2, var_noise 6", true)]
    [InlineData(Plenty, Plenty, 1, "var_risk 1, var_path 0, var_noise 0", false)]
    [InlineData(LittleWater, Plenty, 0, "var_risk 1, var_path 0, var_noise 0", false)]
    [InlineData(LittleSoup, Plenty, 0, "var_risk 1, var_path 0, var_noise 0", false)]
    public void Whoever_has_enough_and_never_rests_is_warned_and_then_waited_for(string away, string home, int rest, string expected,
        bool warned)
    {
        using var run = SurvivalRun.New("var_roads 2, var_complaint 2", evenings: true);
        string homecoming = "";
        EndDay(home);
        for (int trip = 1; trip <= 3; trip++)
        {
            run.PlanTrip();
            EndDay(home);
            run.Send("mom", to: "dst_shop");
            EndDay(away);
            if (trip == 3) break;
            for (int day = 0; day < 10 && !run.CanPlanTrip; day++) EndDay(away);
            homecoming = run.Report;
            for (int day = 0; day < rest; day++) EndDay(home);
            if (trip == 2) Assert.Equal(warned, Shown("Warning").Length > 0);
        }
        run.Expect(expected);
        Assert.Equal(warned, homecoming.Contains("rep_evening/path", StringComparison.Ordinal));

        // Nothing happens, nobody comes to harm, the shelf is as it says, and each evening begins in silence.
        void EndDay(string shelf)
        {
            run.Given($"{shelf}, var_left_dry true, var_water_taken 9, var_noise 0, var_noise_days 0");
            foreach (var member in Sight.Family)
                run.Given($"{member.ID} need_thirst 1, {member.ID} need_hunger 1, {member.ID} not status_injured");
            run.Tomorrow("evt_quiet_day");
            run.EndDay();
        }

        string Shown(string line)
        {
            run.Book.TurnTo(Book.Planning);
            var label = Book.Planning.Object.Child("Outlook/" + line)!;
            return label.Active ? label.Get<Label>()!.Text : "";
        }
    }

    /// <summary>The page for outings warns in either case.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Below_a_death_nobody_says_that_we_have_enough(bool death)
    {
        using var run = SurvivalRun.New("var_roads 2, var_shop_min 1, var_shop_max 1", evenings: true);
        run.EndDay();
        run.PlanTrip();
        run.EndDay();
        run.Send("mom", to: "dst_shop");
        run.EndDay();
        run.Given($"{Plenty}, var_left_dry true, var_path 1, son need_thirst {(death ? "0.1" : "1")}");
        run.EndDay();
        Assert.Equal((death, !death), (run.Report.Contains("sts_dead/", StringComparison.Ordinal),
            run.Report.Contains("rep_evening/path", StringComparison.Ordinal)));
        Assert.True(Sight.IsWarned);
    }

    /// <summary>Nobody has chosen the place, so it is no fault of ours when it lacks what we need.</summary>
    [Theory]
    [InlineData(LittleWater, "dst_school", true)]
    [InlineData(LittleSoup, "dst_pumps", true)]
    [InlineData(Plenty, "dst_pumps", false)]
    public void Whoever_leaves_while_something_is_short_is_followed_by_what_the_place_has(string shelf, string place, bool told)
    {
        using var run = SurvivalRun.New("var_roads 2, var_rained true", evenings: true);
        run.EndDay();
        run.PlanTrip();
        run.EndDay();
        run.Given(shelf);
        run.Send("son", to: place);
        run.EndDay();
        Assert.Equal(told, run.Report.Contains(place + "/description", StringComparison.Ordinal));
        run.EndDay();
        Assert.DoesNotContain("/description", run.Report);
    }

    [Fact]
    public void The_good_coat_leaves_its_hook_with_whoever_goes_out()
    {
        using var run = SurvivalRun.New("var_roads 2", evenings: true);
        run.EndDay();
        run.Given("var_coat_worn true, vis_coat vid_hook");
        run.PlanTrip();
        run.EndDay();
        run.Expect("vis_coat vid_hook");
        run.Send("son", to: "dst_shop");
        run.EndDay();
        run.Expect("vis_coat hidden");
    }

    /// <summary>
    /// The odds in the sentence are those of the draw, which loses one in fifteen at a risk of 1. What the page said on the day before is
    /// still so on the day of the walk.
    /// </summary>
    [Theory]
    [InlineData("", "Of fifteen who go out, one", 1)]
    [InlineData("var_difficulty 0", "Of thirty who go out, one", 0.5f)]
    [InlineData("var_difficulty 2", "Of ten who go out, one", 1.5f)]
    [InlineData("var_path 1", "We are expected. Of fifteen, eight", 8)]
    [InlineData("var_path 1, var_difficulty 0", "We are expected. Of thirty, eight", 4)]
    [InlineData("var_path 1, var_difficulty 2", "We are expected. Of ten, eight", 12)]
    [InlineData("var_path 1, var_plenty false", "Of fifteen who go out, one", 1)]
    [InlineData("var_path 1, var_evenings_in 2", "Of fifteen who go out, one", 1)]
    [InlineData("var_path 1, var_coat_worn true", "In the good coat everybody comes back.", 1)]
    [InlineData("var_dry true", "Of fifteen who go out, one", 1)]
    [InlineData("var_dry_tomorrow true", "Tomorrow is dry, and nobody will be lost.", 1, "Today is dry. Whoever goes out comes back.")]
    [InlineData("var_path 1, var_dry_tomorrow true", "Tomorrow is dry,", 8, "Today is dry. Whoever goes out comes back.")]
    public void Both_pages_say_how_dangerous_a_walk_is(string state, string before, float risk, string? today = null)
    {
        using var run = SurvivalRun.New("item_water 6, item_food 4");
        run.EndDay();
        run.Given("var_plenty true, var_evenings_in 1");
        run.Given(state);
        Assert.Contains(before, Says(Book.Planning), StringComparison.Ordinal);

        run.PlanTrip();
        run.EndDay();
        run.Given(state.Contains("var_evenings_in", StringComparison.Ordinal) ? "var_evenings_in 3" : "var_evenings_in 2");
        run.Given(state.Contains("var_dry_tomorrow", StringComparison.Ordinal) ? "var_dry true" : "var_dry false");
        Assert.Contains(today ?? before, Says(Book.Sending), StringComparison.Ordinal);
        Assert.Equal(today == null && !before.Contains("coat", StringComparison.Ordinal),
            Book.Sending.Object.Child("Outlook/Luggage")!.Get<Label>()!.Text.EndsWith("It is a guess.", StringComparison.Ordinal));
        var danger = Assets.Get<NodeFunction>("functions/danger");
        danger.Execute(null);
        Assert.Equal(risk, danger.GetOutputValue("Risk"));

        string Says(PageController page)
        {
            run.Book.TurnTo(page);
            foreach (var line in page.Object.GetAllBelow<FunctionTextController>(inactive: true)) line.RefreshText();
            return page.Object.GetAllBelow<Label>().Single(label => label.Object.ObjectName == "Danger").Text;
        }
    }
}

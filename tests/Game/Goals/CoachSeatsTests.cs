using MurrelKovrel.Tests.Days;

namespace MurrelKovrel.Tests.Goals;

/// <summary>The coach leaves with eight. Wherever the book says how many there are, it says what the driver would count on that day.</summary>
public class CoachSeatsTests
{
    static readonly string[] Words = ["none", "one", "two", "three", "four", "five", "six", "seven", "all", "more than"];

    /// <summary>
    /// The notice is written in the evening before it is known who dies, leaves or comes home. Two people outside were given something before.
    /// </summary>
    [Theory]
    [InlineData(6, "evt_quiet_day")]
    [InlineData(5, "evt_quiet_day", "", "", "", "mom need_thirst 0.125")]
    [InlineData(5, "evt_quiet_day", "", "", "son")]
    [InlineData(5, "evt_call_3", "act_call_exchange", "var_call 4")]
    [InlineData(7, "evt_call_3", "act_call_here", "var_call 4")]
    [InlineData(7, "evt_postman", "item_water")]
    [InlineData(6, "evt_requests", "act_requests_soup", "var_near true")]
    [InlineData(6, "evt_coat", "act_coat_soup", "var_coat 1")]
    [InlineData(8, "evt_quiet_day", "", "var_passengers 4")]
    [InlineData(9, "evt_quiet_day", "", "var_passengers 5")]
    public void Every_page_says_how_many_the_driver_has(int expected, string today, string answer = "", string given = "", string leaves = "",
        string tonight = "")
    {
        using var run = SurvivalRun.New("item_water 4, item_food 4, var_coach 5, var_passengers 2");
        run.Given("goal_coach open, rep_coach_soon scheduled, " + given);
        run.Tomorrow(today);
        run.EndDay();
        if (answer.Length > 0) run.Answer(answer);
        if (leaves.Length > 0) run.Send(leaves, to: "dst_shop");
        run.Given(tonight);
        run.EndDay();

        var seats = Assets.Get<NodeFunction>("events/coach/seats");
        seats.Execute(null);
        Assert.Equal(expected, seats.GetOutputValue("Taken"));
        string word = Words[expected];
        string notice = run.Pages.Report.Single(entry => entry.Name == "rep_coach_soon/leaves").Wording;
        Assert.Contains($"He has {word.Replace("all", "eight").Replace(" than", "")}, with whoever is in.", notice);
        run.Book.TurnTo<GoalPageController>();
        Assert.Contains($"With whoever is in, the coach has {Of(word)} its eight.", Texts());
        if (!run.CanPlanTrip) return;
        run.Book.TurnTo(Book.Planning);
        Assert.Contains($"With whoever is in, he has {Of(word.Replace("all", "eight"))} eight.", Texts());
    }

    static string Of(string word) => word == "more than" ? word : word + " of";

    static string Texts() => string.Join(' ', Book.Shown.Object.GetAllBelow<Label>().Select(label => label.Text));
}

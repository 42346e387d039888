using MurrelKovrel.Tests.Days;

namespace MurrelKovrel.Tests.Goals;

/// <summary>The coach leaves with eight. Wherever the book says how many there are, it says what the driver would count on that day.</summary>
public class CoachSeatsTests
{
    static readonly string[] Words = ["none", "one", "two", "three", "four", "five", "six", "seven", "eight", "more"];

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
        Assert.Contains($"With whoever is in, he has {word}.", notice);
        bool isFull = expected >= 8;
        run.Book.TurnTo<GoalPageController>();
        string taken = isFull ? "its eight, and a seat for each of them." : $"{word} of its eight.";
        Assert.Contains($"With whoever is in, and our friends outside, the coach has {taken}", Texts());
        // How a friend is made is of use while there is one.
        Assert.Equal(!isFull, Texts().Contains("becomes a friend", StringComparison.Ordinal));
        if (!run.CanPlanTrip) return;
        run.Book.TurnTo(Book.Planning);
        Assert.Contains(
            isFull ? "He has his eight, and a seat for each of us who is in." : $"With {word} of eight, as now, he counts again.", Texts());
    }

    /// <summary>
    /// The morning says when a gift has filled a seat, also when the program has ended in between. It says nothing of whoever of us comes
    /// and goes, of those whom the driver finds himself, and of anybody when the stay is over.
    /// </summary>
    [Theory]
    [InlineData("One more will come along by coach. With whoever is in, the driver has six of eight.", "evt_postman", "item_water")]
    [InlineData("One more will come along by coach. With whoever is in, the driver has six of eight.",
        "evt_call_3", "act_call_here", "var_call 4")]
    [InlineData("One more will come along by coach. With whoever is in, the driver has his eight.",
        "evt_postman", "item_water", "var_passengers 3")]
    [InlineData("", "evt_postman", "item_water", "var_coach 2")]
    [InlineData("", "evt_call_3", "act_call_exchange", "var_call 4")]
    [InlineData("", "evt_quiet_day", "", "rep_coach scheduled")]
    [InlineData("", "evt_postman", "item_water", "", "dad status_dead")]
    public void The_morning_says_when_a_seat_has_been_filled(string expected, string today, string answer, string given = "",
        string tonight = "")
    {
        string saved;
        using (var run = SurvivalRun.New("item_water 4, item_food 4, var_coach 3, var_passengers 1", evenings: true))
        {
            run.Given("goal_coach open, " + given);
            run.Tomorrow(today);
            run.EndDay();
            Assert.Equal("", Company(run));
            if (answer.Length > 0) run.Answer(answer);
            run.Given(tonight);
            run.EndDay();
            Assert.Equal(expected, Company(run));
            saved = run.Saved;
            if (tonight.Length > 0) return;
        }
        using var again = SurvivalRun.Continue(saved, evenings: true);
        Assert.Equal(expected, Company(again));
        again.EndDay();
        Assert.Equal("", Company(again));
    }

    static string Company(SurvivalRun run) =>
        string.Concat(run.Pages.Report.Where(entry => entry.Name == "roads/coach company").Select(entry => entry.Wording));

    static string Texts() => string.Join(' ', Book.Shown.Object.GetAllBelow<Label>().Select(label => label.Text));
}

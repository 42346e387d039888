using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Endings;

public class LastEntryTests
{
    /// <summary>
    /// The keeper of the book is thirsty, and of three others one is gloomy, one dies and one is given up for lost. A month that is won
    /// begins with what has ended it, and no longer says who is thirsty or gloomy. Every other page is told as the evening went. Whoever
    /// goes on with the saved run reads the same.
    /// </summary>
    /// <param name="game">With "alone" there is only the keeper; "sale" is that challenge.</param>
    /// <param name="told">What the page says, but for what the day and the goals have brought: ".." stands for that.</param>
    [Theory]
    [InlineData("month", "rep_relief scheduled", "rep_relief/van last_evening/tea .. sts_dead sts_missing ..")]
    [InlineData("month", "rep_inspector scheduled", "rep_inspector/knock last_evening/tea .. sts_dead sts_missing ..")]
    [InlineData("month", "rep_coach scheduled, var_passengers 8, var_piece true",
        "rep_coach/leaves last_evening/tea .. sts_dead sts_missing ..")]
    [InlineData("alone", "rep_inspector scheduled", "rep_inspector/knock last_evening/tea ..")]
    [InlineData("month", "rep_others scheduled, evt_on_hatch successful", ".. sts_dead sts_missing sts_gloomy rep_others/inside")]
    [InlineData("month", "", ".. sts_dead sts_missing .. sts_thirsty sts_gloomy")]
    [InlineData("sale", "rep_sale scheduled", ".. sts_dead sts_missing sts_gloomy rep_sale/tap")]
    [InlineData("drill", "rep_drill scheduled", "rep_drill/herself sts_dead sts_missing sts_gloomy rep_drill/attended")]
    public void Only_a_month_that_is_won_begins_with_its_end(string game, string coming, string told)
    {
        using var run = SurvivalRun.InMenu();
        if (game == "drill") run.LaunchDrill("crew dad mom son daughter");
        else if (game == "sale") run.LaunchChallenge(game);
        else run.Launch(game == "alone" ? "crew dad" : "crew dad mom son daughter");
        run.Given(coming);
        run.EndDay();
        run.Given("item_water 0, item_food 0, dad need_thirst 0.2");
        if (game != "alone") run.Given("mom need_spirits 0.26, son status_dead, daughter status_missing");
        run.EndDay();
        Assert.Equal(coming.Length > 0, PlanState.Ending.ShouldEndGame);
        Assert.Equal(told, Told(run));

        run.ToMenu();
        if (run.TryToContinue()) Assert.Equal(told, Told(run));
        else Assert.Equal("drill", game);
    }

    static string Told(SurvivalRun run)
    {
        var words = new List<string>();
        foreach (var entry in run.Pages.Report)
        {
            string one = entry.Name.StartsWith("sts_", StringComparison.Ordinal) ? entry.Name.Split('/')[0]
                : entry.Name.StartsWith("rep_", StringComparison.Ordinal) || entry.Name == "last_evening/tea" ? entry.Name : "..";
            if (one != ".." || words.LastOrDefault() != "..") words.Add(one);
        }
        return string.Join(' ', words);
    }

    /// <summary>Its first day alone at the foot of the page would read as if it were the last.</summary>
    [Theory]
    [InlineData("rep_relief", 3, 0)]
    [InlineData("rep_relief", 11, 1)]
    [InlineData("rep_others", 1, 0)]
    [InlineData("rep_others", 11, 1)]
    public void The_history_begins_below_the_last_entry_if_all_of_it_fits_there(string end, int days, int page)
    {
        using var run = SurvivalRun.New("item_water 2");
        for (int day = 1; day <= days; day++) SimpleHistoryManager.Instance!.AddEntry(new("sts_dead/dad noted"), day, false);
        run.Given(end + " scheduled");
        run.EndDay();
        run.Given("evt_on_hatch successful");
        run.EndDay();
        var pages = Book.Page<ReportPageController>().GetSubpagesList()!.Pages;
        Assert.Equal([page], Enumerable.Range(0, pages.Count).Where(side => TellsDays(pages[side])));
    }

    static bool TellsDays(PageController page) => page.Object.GetAllBelow<TextJournalContentDisplayer>(inactive: true)
        .Any(text => text.TextField.Lines[0].StartsWith("Day ", StringComparison.Ordinal));
}

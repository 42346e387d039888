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
    [InlineData("month", "rep_relief scheduled", "rep_relief/van last_evening/tea last_evening/earlier .. sts_dead sts_missing ..")]
    [InlineData("month", "rep_inspector scheduled", "rep_inspector/knock last_evening/tea last_evening/earlier .. sts_dead sts_missing ..")]
    [InlineData("month", "rep_coach scheduled, var_passengers 8, var_piece true",
        "rep_coach/leaves last_evening/tea last_evening/earlier .. sts_dead sts_missing ..")]
    [InlineData("alone", "rep_inspector scheduled", "rep_inspector/knock last_evening/tea last_evening/earlier ..")]
    [InlineData("month", "rep_others scheduled, evt_on_hatch successful", ".. sts_dead sts_missing sts_gloomy rep_others/inside")]
    [InlineData("month", "", ".. sts_dead sts_missing .. sts_thirsty sts_gloomy")]
    [InlineData("sale", "rep_sale scheduled", ".. sts_dead sts_missing sts_gloomy rep_sale/tap")]
    [InlineData("drill", "rep_drill scheduled", "rep_drill/herself sts_dead sts_missing sts_gloomy rep_drill/attended")]
    public void Only_a_month_that_is_won_begins_with_its_end(string game, string coming, string told)
    {
        using var run = Launched(game);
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

    /// <summary>
    /// One is gloomy on the last day, another silent, and the shelf is empty. Whoever has been fetched is neither on the last entry, and
    /// what has come stands alone on its first page, drawn below. Any other last entry begins with the day, without that drawing, and their
    /// moods stay.
    /// </summary>
    /// <param name="first">All that the first page says, or nothing where it is as on any day.</param>
    [Theory]
    [InlineData("month", "rep_relief scheduled", "rep_relief/van last_evening/tea", "van")]
    [InlineData("month", "rep_inspector scheduled", "rep_inspector/knock last_evening/tea", "inspector")]
    [InlineData("month", "rep_coach scheduled, var_passengers 8, var_piece true", "rep_coach/leaves last_evening/tea", "coach")]
    [InlineData("alone", "rep_relief scheduled", "rep_relief/van last_evening/tea", "van")]
    [InlineData("month", "rep_others scheduled, evt_on_hatch successful", "", "")]
    [InlineData("sale", "rep_sale scheduled", "", "")]
    [InlineData("drill", "rep_drill scheduled", "", "")]
    public void Whoever_is_fetched_cheers_up_and_has_a_first_page_for_that_alone(string game, string coming, string first, string drawn)
    {
        using var run = Launched(game);
        if (game != "alone") run.Given("mom need_spirits 0.2, daughter need_spirits 0");
        run.Given(coming);
        run.EndDay();
        run.Given("item_water 0, item_food 0, dad need_thirst 0.2");
        Assert.Equal(game != "alone", IsLow("mom") && IsLow("daughter"));
        run.EndDay();

        bool isFetched = first.Length > 0;
        Assert.Equal(!isFetched, IsLow("mom"));
        Assert.Equal(!isFetched, IsLow("daughter"));
        var pages = Book.Page<ReportPageController>().GetSubpagesList()!.Pages;
        string[] said = [.. Texts(pages[0]).Select(text => text.TextField.Text)];
        if (isFetched) Assert.Equal(first.Split(' ').Select(term => new LocalizedText(term).Text), said);
        else Assert.DoesNotContain(new LocalizedText("last_evening/earlier").Text, pages.SelectMany(Texts).Select(text => text.TextField.Text));
        ExpectDrawing();
        run.ToMenu();
        if (run.TryToContinue()) ExpectDrawing();

        void ExpectDrawing()
        {
            run.Game.Run(1);
            var drawings = Drawings();
            if (isFetched) Assert.Equal(["fetched_" + drawn], drawings);
            else Assert.DoesNotContain(drawings, name => name.StartsWith("fetched", StringComparison.Ordinal));
        }
    }

    /// <summary>What stands on the open page, but for its writing.</summary>
    static List<string> Drawings() => [.. Book.Page<ReportPageController>().Object.GetAllBelow<Visual>()
        .Select(visual => visual.Object.Get<Image>()!.Sprite!.ObjectName)];

    static bool IsLow(string member) => Assets.Get<Character>("crew/" + member).RuntimeData.CurrentStatuses
        .Any(status => status.Guid is "status_gloomy" or "status_silent");

    static SurvivalRun Launched(string game)
    {
        var run = SurvivalRun.InMenu();
        if (game == "drill") run.LaunchDrill("crew dad mom son daughter");
        else if (game == "sale") run.LaunchChallenge(game);
        else run.Launch(game == "alone" ? "crew dad" : "crew dad mom son daughter");
        return run;
    }

    static string Told(SurvivalRun run)
    {
        var words = new List<string>();
        foreach (var entry in run.Pages.Report)
        {
            string one = entry.Name.StartsWith("sts_", StringComparison.Ordinal) ? entry.Name.Split('/')[0]
                : entry.Name.StartsWith("rep_", StringComparison.Ordinal) || entry.Name.StartsWith("last_evening/", StringComparison.Ordinal) ? entry.Name : "..";
            if (one != ".." || words.LastOrDefault() != "..") words.Add(one);
        }
        return string.Join(' ', words);
    }

    /// <summary>Its first day alone at the foot of the page would read as if it were the last.</summary>
    [Theory]
    [InlineData("rep_relief", 3, 1)]
    [InlineData("rep_relief", 11, 2)]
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

    static List<TextJournalContentDisplayer> Texts(PageController page) =>
        page.Object.GetAllBelow<TextJournalContentDisplayer>(inactive: true);

    static bool TellsDays(PageController page) => Texts(page).Any(text =>
        text.TextField.Lines[0].StartsWith("Day ", StringComparison.Ordinal));
}

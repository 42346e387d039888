/*
 * Checks which entries the morning report holds and in what order, by playing short runs and
 * comparing run.Report, where text keys and amounts are joined by commas. State is set with Given
 * before the EndDay that is to tell of it. Tomorrow names the next day's event, so that event's
 * evening is told only after a second EndDay. One test goes on from a saved run and reads the page
 * itself.
 */
using MurrelKovrel.Tests.Days;

namespace MurrelKovrel.Tests.Month;

public class MorningTests
{
    /// <summary>Otherwise the evening is told as it went, and what somebody brought stands beside the sentence about the return.</summary>
    [Fact]
    public void A_morning_tells_a_return_and_then_a_death_and_last_who_is_gloomy()
    {
        using var run = SurvivalRun.New("var_shop_min 1, var_shop_max 1, item_water 2");
        run.Send("mom", to: "dst_shop");
        run.Tomorrow("evt_quiet_day");
        run.EndDay();
        // Each value calls up one entry of the next report: thirst 0.1 the daughter's death,
        // hunger 0.3 dad's sandwich, spirits 0.26 the son's gloom.
        run.Given("var_left_dry true, dad need_hunger 0.3, son need_spirits 0.26, daughter need_thirst 0.1");
        run.EndDay();
        Assert.Equal("evt_quiet_day/evening, exp_shop/queue, +2 item_water, +1 item_food, sts_dead/unpoured, goal_table/over, "
            + "sts_hungry/sandwich, sts_gloomy/worse", run.Report);
    }

    /// <summary>Somebody brings two bottles home, after supper.</summary>
    [Theory]
    [InlineData(2, false, "sts_dead/unpoured")]
    [InlineData(0, false, "sts_dead/water after supper")]
    [InlineData(0.25, true, "sts_dead/water after supper")]
    public void Whoever_dies_beside_water_was_forgotten_only_if_some_was_there_before_it_was_brought(float water, bool shared, string told)
    {
        using var run = SurvivalRun.New("var_shop_min 1, var_shop_max 1");
        run.Send("mom", to: "dst_shop");
        run.EndDay();
        // Invariant, because a culture with a decimal comma would write 0.25 as "0,25", and the
        // comma separates the settings.
        run.Given(FormattableString.Invariant($"item_water {water}, var_left_dry true, daughter need_thirst 0.1, son need_thirst 0.1"));
        // The quarter bottle goes to the son, so none is left for the daughter and her death is
        // told as with 0. Unshared, he is not thirsty and she alone is in danger.
        if (shared) run.Ration("item_water", "son");
        else run.Given("son need_thirst 1");
        run.EndDay();
        Assert.Contains("+2 item_water", run.Report, StringComparison.Ordinal);
        Assert.Contains(told, run.Report, StringComparison.Ordinal);
    }

    /// <summary>Goals are decided after the statuses have been told, and an achieved one cheers everybody at home.</summary>
    [Fact]
    public void A_page_says_either_that_somebody_is_silent_or_that_it_is_over()
    {
        using var run = SurvivalRun.New("item_water 2");
        run.Given("dst_shop visited, dst_baths visited, son need_spirits 0.26, daughter need_spirits 0.01");
        run.EndDay();
        // EndsWith leaves open what is told earlier; the goal and its cheer must come last.
        Assert.EndsWith("goal_two_places/marked, cheer/lifted", run.Report, StringComparison.Ordinal);
        run.Expect("son not status_gloomy, daughter not status_silent");
    }

    /// <summary>A report is saved as the keys of its texts, of which a later version may lack some.</summary>
    [Theory]
    [InlineData("evt_coat/kept alone", "We have taken it in. It hangs where one can see it from the table. The ticket is in a drawer.")]
    [InlineData("evt_coat/eaten", "No remarks.")]
    public void A_report_that_an_earlier_version_has_saved_is_never_blank(string key, string expected)
    {
        string saved;
        using (var first = SurvivalRun.New("item_water 2"))
        {
            first.Tomorrow("evt_quiet_day");
            first.EndDay();
            first.EndDay();
            // Proves that the key is in the run; without it Replace would change nothing and the
            // old text would be tested.
            Assert.Equal("evt_quiet_day/evening", first.Report);
            saved = first.Saved.Replace("evt_quiet_day/evening", key, StringComparison.Ordinal);
        }
        using var run = SurvivalRun.Continue(saved);
        run.Book.TurnTo<ReportPageController>();
        Assert.Equal(expected, Assert.Single(Book.Shown.Object.GetAllBelow<Label>().Select(label => label.Text), text => text.Length > 0));
    }

    [Theory]
    [InlineData("evt_coach_3", "yes", "evt_coach_3/fed, -1 item_food")]
    [InlineData("evt_coat", "act_coat_soup", "evt_coat/soup, -1 item_food")]
    [InlineData("evt_relief_4", "son", "evt_relief_4/reads, -1 item_food, -1 item_water")]
    [InlineData("evt_quiet_day", "", "evt_quiet_day/evening, rep_call/eats, -1 item_food")]
    public void What_somebody_eats_stands_below_the_sentence_about_it(string day, string answer, string expected)
    {
        using var run = SurvivalRun.New("item_food 3, item_water 3");
        run.Tomorrow(day);
        // Only the quiet day has no card to answer; there the scheduled call does the eating.
        if (expected.Contains("rep_call", StringComparison.Ordinal)) run.Given("rep_call scheduled");
        run.EndDay();
        if (answer.Length > 0) run.Answer(answer);
        ((MurrelEventManager)EventManager.Instance!).ReportContents.AddJournalContent(new TextJournalContent(new LocalizedText("rep_evening/rain"), 0));
        run.EndDay();
        // One joined string, so the entries must be neighbours: the rain, the sentence, then its
        // amounts. An amount moved elsewhere in the report would fail.
        Assert.Contains($"rep_evening/rain, {expected}", run.Report, StringComparison.Ordinal);
    }
}

/*
 * Checks what the month makes of the things and people brought from the house: the first page, the
 * receipt when the game ends there, and whole months begun with an odd haul.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Month;

public class HaulTests
{
    [Fact]
    public void The_first_page_tells_the_haul_and_is_there_again_in_a_continued_run()
    {
        // Dad, daughter and soup are told because the haul lacks them, water and radio because
        // they came.
        const string Page = "keeper/rule, roads/at hand 1, haul/dad, haul/daughter, haul/no soup, +2 item_water, +1 item_radio";
        string saved;
        using (var run = SurvivalRun.InMenu())
        {
            run.LaunchWith("crew mom son, item_water 2, item_radio 1");
            Assert.Equal(Page, run.Report);
            saved = run.Saved;
        }
        // The first run is closed by now, so the page must come from the saved text.
        using var later = SurvivalRun.Continue(saved);
        Assert.Equal(Page, later.Report);
    }

    [Fact]
    public void A_game_of_the_house_alone_ends_on_the_receipt_and_no_other_slide()
    {
        using var run = SurvivalRun.InMenu();
        run.LaunchWith("crew dad daughter, var_scavenge_only true, item_water 3, item_globe 1, item_flare 1");
        run.Expect("won");
        run.EndDay();

        // Water and soup are listed even at 0, other things only if brought.
        Assert.Equal(["Thank you. No returns.", "1 x Father, used\n1 x Girl, under protest\n3 x Water, 0 x Soup",
            "1 x World, small\n1 x Flare"], Slide.Tell(Assert.Single(Slide.All)));
    }

    [Theory]
    [InlineData("alone with nothing")]
    [InlineData("alone with plenty")]
    [InlineData("without water")]
    [InlineData("without a road")]
    public void The_month_copes_with_an_odd_haul(string haul)
    {
        using var simulator = new Simulator();
        var month = simulator.Play(haul, seed: 2);
        Assert.Empty(month.Faults);
        // A month that ended at once would have no faults either, so it has to last.
        Assert.True(month.Days > 3);
    }
}

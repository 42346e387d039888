/*
 * Follows the son's deck over three evenings: the end of a day switches it off while he is away or
 * silent, and on again afterwards, without touching the daughter's at his absence.
 */
using MurrelKovrel.Tests.Days;

namespace MurrelKovrel.Tests.Month;

public class FamilyDaysTests
{
    [Theory]
    [InlineData("status_posted")]
    [InlineData("status_silent")]
    public void No_day_is_about_somebody_who_is_away_or_does_not_speak(string status)
    {
        using var run = SurvivalRun.New("item_water 4, item_food 4");
        run.EndDay();
        run.Expect("deck_son on, deck_daughter on");

        run.Given($"son {status}");
        run.EndDay();
        run.Expect("deck_son off, deck_daughter on");

        run.Given($"son not {status}");
        run.EndDay();
        run.Expect("deck_son on");
    }
}

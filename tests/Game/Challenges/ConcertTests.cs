/*
 * Plays one day of rehearsal and checks what the choice of a card does to the last water. Both
 * tests start through Rehearse, which schedules the rehearsal for tomorrow and ends the day, so
 * that its cards are on the page. Cards and rations can then still be changed; practice is read
 * once EndDay has been called.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Challenges;

/// <summary>The kettle of a rehearsal, and its water.</summary>
public class ConcertTests
{
    /// <summary>What is done with the last bottle after the pick, whether somebody can still drink, and the practice that comes of it.</summary>
    [Theory]
    [InlineData("act_play_kettle", "item_water 1", false, 2)]
    [InlineData("act_play_kettle", "item_water 1.25", true, 2)]
    [InlineData("act_play_kettle", "item_water 1, var_kettle_filled true", true, 2)]
    [InlineData("act_play_kettle act_play_hum", "item_water 1", true, 1)]
    [InlineData("act_play_hum act_play_kettle", "item_water 1", false, 2)]
    public void The_chosen_kettle_keeps_its_bottle(string picks, string water, bool canDrink, int practice)
    {
        using var run = Rehearse(water);
        // A later pick replaces the one before: kettle and then hum ends with the hum, so the
        // bottle is free again and practice is 1.
        foreach (string pick in picks.Split(' ')) run.Answer(pick);
        Assert.Equal(canDrink, run.CanRation("item_water", "son"));
        if (canDrink) run.Ration("item_water", "son");
        run.EndDay();
        run.Expect($"var_practice {practice}");
        Assert.DoesNotContain("concert/dry", run.Report, StringComparison.Ordinal);
    }

    [Fact]
    public void A_bottle_that_has_been_given_out_before_is_missed_on_the_card()
    {
        using var run = Rehearse("item_water 1");
        run.Ration("item_water", "son");
        Assert.Equal(["act_play_hum"], Journal.Cards());
        // Rationing the same bottle again takes it back, and the kettle's card returns.
        run.Ration("item_water", "son");
        Assert.Contains("act_play_kettle", Journal.Cards());
    }

    static SurvivalRun Rehearse(string water)
    {
        var run = SurvivalRun.New("item_kettle 1, item_food 2, " + water);
        run.Tomorrow("evt_rehearsal_scales");
        run.EndDay();
        run.ByPointer = true;
        return run;
    }
}

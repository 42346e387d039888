/*
 * Checks how plans' advice is judged against the state of a running game. PlanState sets a state,
 * and then Glance.Sees or Advice.For is asked about it, so a game has to be open before either
 * call.
 */
using MurrelKovrel.Tests.Graphs;

namespace MurrelKovrel.Tests.Events.Plans;

public class AdviceTests
{
    /// <summary>
    /// Each row holds the words, a state in which they are true and one in which they are not.
    /// </summary>
    [Theory]
    [InlineData("mom status_sick", "mom status_sick", "mom status_hungry")]
    [InlineData("mom not status_sick", "son status_sick", "mom status_sick")]
    [InlineData("somebody status_gloomy", "son status_gloomy", "son status_gloomy, son status_posted")]
    [InlineData("something damaged", "item_rope damaged", "item_rope 1")]
    [InlineData("item_food below 2", "item_food 1.75", "item_food 2")]
    [InlineData("a caller yesterday", "tag_caller forbidden", "tag_loss forbidden")]
    public void A_player_sees_the_shelter_as_it_is(string words, string so, string otherwise)
    {
        foreach (string state in new[] { so, otherwise })
        {
            // A new game for each state, so that the second is not laid over the first.
            using var game = GraphGame.AtHome("");
            foreach (string one in state.Split(", ")) new PlanState().Set(one);
            Assert.Equal(state == so, Glance.Sees(words, null));
        }
    }

    /// <summary>
    /// Rests on the advice in evt_jar.plan, so changing those lines can change the answers expected
    /// here.
    /// </summary>
    [Fact]
    public void The_first_line_that_holds_counts()
    {
        using var game = GraphGame.AtHome("");
        Assert.Equal(["no"], Advice.For("events/everyday/evt_jar").Careful);
        new PlanState().Set("daughter status_silent");
        Assert.Equal(["yes"], Advice.For("events/everyday/evt_jar").Careful);
    }

    [Fact]
    public void All_advice_hangs_on_what_a_player_can_see()
    {
        using var game = GraphGame.AtHome("");
        // The results do not matter: Sees throws on words about anything but a character or an
        // item, and that fails the test.
        foreach (string path in Plan.All.Select(plan => plan.Event).Distinct())
            foreach (string words in Advice.LinesOf(path).SelectMany(line => line.When)) Glance.Sees(words, null);
        Assert.Throws<ArgumentException>(() => Glance.Sees("var_noise below 8", null));
        Assert.Throws<ArgumentException>(() => Glance.Sees("var_tins_better true", null));
    }
}

/*
 * Plays days through SurvivalRun, which takes answers, rations and expeditions as short calls. One
 * test plays them through to a saved and continued run; the other checks that a move which is not
 * open to the player throws an InvalidOperationException that says why.
 */
namespace MurrelKovrel.Tests.Days;

public class PlayedDaysTests
{
    [Fact]
    public void Days_take_a_few_lines()
    {
        using var run = SurvivalRun.New("item_water 2, item_rope 1");
        run.Tomorrow("evt_scratching");
        run.EndDay();

        Assert.Equal("evt_scratching/noise, yes/no", run.Action);
        run.Answer("no");
        run.Ration("item_water", "dad", "son");
        run.Send("mom", to: "dst_shop", taking: "item_rope");
        run.EndDay();

        Assert.Contains("evt_scratching/stayed", run.Report);
        using var later = SurvivalRun.Continue(run.Saved);
        // Two rations of 0.25 leave 1.5 of 2 waters. The rope counts as 0 while mom has it with
        // her.
        later.Expect("day 3, item_water 1.5, item_rope 0, mom status_onexpedition");
    }

    /// <summary>What the journal would refuse.</summary>
    [Fact]
    public void Nobody_plays_what_the_player_cannot()
    {
        using var run = SurvivalRun.New("item_water 0.25, son status_sick, item_rope 1");
        Refused("may not go", () => run.Send("son", to: "dst_shop"));
        Refused("may not go", () => run.Send("dad", to: "dst_shop"));
        Refused("cannot be taken along", () => run.Send("mom", to: "dst_shop", taking: "item_gong"));
        // The water is enough for one ration, so dad's goes through and mom's is refused.
        Refused("There is no item_water left for mom.", () => run.Ration("item_water", "dad", "mom"));
        run.Send("mom", to: "dst_shop", taking: "item_rope");
        Refused("The journal asks nothing.", () => run.Answer("item_rope"));
        run.EndDay();
        Refused("mom cannot get item_water.", () => run.Ration("item_water", "mom"));

        static void Refused(string words, Action play) => Assert.Contains(words, Assert.Throws<InvalidOperationException>(play).Message);
    }
}

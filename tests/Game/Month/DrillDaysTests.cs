/*
 * Plays the drill in three ways: by each kind of simulated player, step by step with the pointer,
 * and on top of a saved run. The lessons build on each other from day to day, so the steps of the
 * second test cannot change places. The last test guards the player's own save, which the drill
 * must leave alone.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Endings;

namespace MurrelKovrel.Tests.Month;

/// <summary>The four days in the shelter with which the drill ends.</summary>
public class DrillDaysTests
{
    /// <summary>The simulator refuses a drill that is not won on day 5 with four alive.</summary>
    [Fact]
    public void Every_player_gets_through_and_whoever_only_turns_pages_is_looked_after()
    {
        using var simulator = new Simulator();
        foreach (string player in Player.Kinds.Keys)
        {
            var diary = new Diary();
            var month = simulator.Play(player, seed: 1, diary, new(Challenge: GameKind.Drill));
            Assert.Empty(month.Faults);
            Assert.Equal(["medal_tin"], month.Medals);
            // This player gives out nothing, so the cup for Anton has to come from the story.
            if (player == "turns pages") Assert.Contains("passed down a cup for Anton", diary.ToString(), StringComparison.Ordinal);
        }
    }

    [Fact]
    public void The_lessons_are_done_by_pointer_and_end_on_one_slide()
    {
        using var run = SurvivalRun.InMenu();
        run.LaunchDrill("crew dad son, item_water 1, item_food 4, item_radio 1, item_rope 1");
        run.ByPointer = true;
        // The drill fills up what the haul lacks: mom and daughter join, and 1 water becomes 2.
        // The 4 food stay as they were.
        run.Expect("crew dad son mom daughter, item_water 2, item_food 4");
        run.Answer("yes");
        run.EndDay();
        run.Expect("son status_thirsty");
        Assert.False(run.CanPlanTrip);
        run.Ration("item_water", "son");
        run.EndDay();
        Assert.Contains("evt_drill_water/watered", run.Report, StringComparison.Ordinal);
        run.Answer("item_radio");
        run.EndDay();
        Assert.False(Book.Sending.Hands.Object.ActiveInScene);
        run.Book.TurnTo(Book.Sending);
        // The day promised on the page is the one reached after the next evening, so the trip
        // begins and ends in one report.
        Assert.Contains("Back on day 5.", Book.Sending.Object.GetAllBelow<Label>().Select(label => label.Text));
        run.Send("dad");
        run.EndDay();
        Assert.StartsWith("exp_gate/leaves, exp_gate/back", run.Report, StringComparison.Ordinal);
        run.Expect("won, day 5, dad not status_onexpedition");
        run.EndDay();
        Assert.Equal(["end_drill"], Events.Plans.Slide.All.Select(slide => slide.Guid));
        Assert.Equal(["vid_drill"], Album.Looks);
        run.Game.Run(2);
        var album = new Album(run.Game);
        album.LeafThrough();
        album.Click("Close");
        Assert.Equal(["medal_tin_now"], Album.Medals);
    }

    [Fact]
    public void A_saved_run_is_untouched_by_the_drill()
    {
        using var run = SurvivalRun.New("item_water 5, item_food 3, day 19");
        run.EndDay();
        // Taken after the evening, when day 20 has been saved. The same text must still be there
        // once the drill has been left for the menu.
        string saved = run.Saved;
        run.LaunchDrill();
        run.Answer("yes");
        run.EndDay();
        run.ToMenu();
        Assert.Equal(saved, run.Saved);
        run.Expect("var_continue true");
        run.Resume();
        // The two variables must be false here, whatever the drill did with them, or the continued
        // run would be taken for something else.
        run.Expect("day 20, item_water 5, var_tutorial false, var_own_story false");
    }
}

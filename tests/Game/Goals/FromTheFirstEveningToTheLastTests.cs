/*
 * Plays short runs of the game's own content and checks what stands after a given number of
 * evenings: the active and achieved goals, a badge, and the texts of an ending. Each test opens
 * its own SurvivalRun, sets its state in the opening words or with Given, and calls EndDay, since
 * goals and scheduled reports are dealt with only as an evening ends.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Graphs;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Goals;

public class FromTheFirstEveningToTheLastTests
{
    [Fact]
    public void On_the_first_evening_no_goal_is_decided()
    {
        using var run = SurvivalRun.New("item_water 2, item_food 2");
        var goals = GoalManager.Instance!;
        Assert.Equal(["goal_dad", "goal_two_places", "goal_table"], goals.ActiveGoals.Select(goal => goal.Guid));
        run.Expect("var_goal_tab_visible true, var_goal_tab_attention true");
        // Adds the whole content, so that one evening asks even those goals that a run gets much
        // later. Sets are compared because the order of the list is of no interest here.
        foreach (var goal in Assets.All<Goal>()) goals.AddActiveGoal(goal);
        run.EndDay();
        Assert.Equal(Assets.All<Goal>().ToHashSet(), goals.ActiveGoals.ToHashSet());
        Assert.Empty(goals.AchievedGoals.Concat(goals.FailedGoals));
    }

    [Fact]
    public void A_goal_is_achieved_by_going_out_and_stays_so_in_a_saved_run()
    {
        using var run = SurvivalRun.New("item_water 2, item_food 2");
        run.Given("dst_shop visited, dst_school visited");
        run.EndDay();
        Assert.Contains("goal_two_places/marked", run.Report);
        run.Expect("goal_two_places achieved");
        // Opened from the saved text alone, so the achieved goal must have come through the save.
        // GoalManager.Instance is read after this.
        using var later = SurvivalRun.Continue(run.Saved);
        later.Expect("goal_two_places achieved");
        Assert.Equal(["goal_dad", "goal_table"], GoalManager.Instance!.ActiveGoals.Select(goal => goal.Guid));
    }

    [Fact]
    public void The_badge_for_the_plates_says_when_it_comes()
    {
        using var run = SurvivalRun.New("day 27");
        var badge = Assets.Get<Achievement>("achievements/achievement_plates");
        Assert.Contains("After four weeks", badge.description.Text);
        run.EndDay();
        Assert.False(badge.IsAchieved);
        // Day 27 ends without the badge and day 28 brings it: four full weeks, 4 x 7 = 28, must be
        // over. The badge ends no run by itself.
        run.EndDay();
        Assert.Equal((true, false), (badge.IsAchieved, PlanState.Ending.ShouldEndGame));
    }

    [Fact]
    public void An_event_wins_the_run_and_its_ending_writes_three_texts()
    {
        using var run = SurvivalRun.New("item_water 2, item_food 2");
        run.Given("rep_inspector scheduled");
        run.EndDay();
        run.EndDay();
        run.Expect("won, end_inspector chosen");
        // Two evenings win the run and choose its ending, and it takes this third one until it is
        // over and the slide can be written.
        run.EndDay();
        Assert.True(run.IsOver);
        Assert.Equal(["txt_title title", "txt_story story", "txt_aside map"],
            Slide.Write(GraphGame.Get<EndGameData>("run/ending").RuntimeData.MainQuestSummary!));
    }
}

/*
 * Tests how goals are given, decided, ended, announced and saved, with small goals made as JSON in
 * place of the game's own. Goal makes a graph that logs "ask" and its name, comes to the verdict
 * its flags ask for, and then logs "good" or "bad". Begin sets the active goals, EvaluteGoals lets
 * them decide, and Said and Names turn the log and the lists into strings that also show the
 * order. The helpers work on the GoalManager and assets of the open game, so a game has to be
 * opened first.
 */
using MurrelKovrel.Tests.Graphs;
using MurrelKovrel.Tests.Survival;
using Ostrel.MurrelKovrel;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Goals;

/// <summary>A presenter that shows the notices about goals.</summary>
public sealed class NoticeBoard : EventManager
{
    public List<string> Notices { get; } = [];

    /// <summary>
    /// Takes the place of the shared presenter, and leaves out whatever the base class does on
    /// waking.
    /// </summary>
    protected override void Wake() => Instance = this;
    protected override ChoiceCardController? GetChoice() => null;

    /// <summary>
    /// The general notice comes without a goal and is kept as its bare term, such as
    /// "goals_update/update". One about a goal gets the name as well, but all goals made here are
    /// called "dad/name", so the list shows the kind of notice and not whose it was.
    /// </summary>
    protected override void ShowGoalsUpdate(LocalizedText term, LocalizedText goalName) =>
        Notices.Add(goalName.IsEmpty ? term.Term : $"{term.Term} {goalName.Term}");
}

public class GoalTests
{
    /// <summary>Says its name when it is asked, then what came of it.</summary>
    static (string, string) Goal(string name, int priority = 0, bool achieved = false, bool failed = false, string more = "",
        bool visible = true) => ($"graphs/{name}.json", $$"""
        { "type": "Goal", "_guid": "{{name}}", "_saveEvent": "channels/run", "_goalName": "dad/name", "_priority": {{priority}},
          "_isVisible": {{(visible ? "true" : "false")}}, "nodes": [
          { "id": "start", "type": "StartNode", "to": "ask" },
          { "id": "ask", "type": "DebugLogNode", "_textInput": "ask {{name}}", "to": "verdict" },
          { "id": "verdict", "type": "GoalEvaluationNode", "to": { "Success rewards": "good", "Failure consequences": "bad" } },
          { "id": "yes", "type": "BoolNode", "_value": {{(achieved ? "true" : "false")}}, "to": "verdict.Goal Achieved" },
          { "id": "no", "type": "BoolNode", "_value": {{(failed ? "true" : "false")}}, "to": "verdict.Goal Failed" },
          { "id": "good", "type": "DebugLogNode", "_textInput": "good {{name}}", "to": "end" },
          { "id": "bad", "type": "DebugLogNode", "_textInput": "bad {{name}}", "to": "end" } {{more}} ] }
        """);

    /// <summary>
    /// The empty text is the place for nodes that a test wants to run by itself. Goals bring their
    /// own graphs and need none.
    /// </summary>
    static GraphGame Open(params (string, string)[] files) => GraphGame.AtHome("", files: files);

    /// <summary>
    /// Looked up at each use and not kept, so that a test which continues or begins a run asks the
    /// manager of that moment.
    /// </summary>
    static GoalManager Goals => GoalManager.Instance!;
    static Goal The(string name) => GraphGame.Get<Goal>(name);
    static string Names(IEnumerable<Goal> goals) => string.Join(' ', goals.Select(goal => goal.ObjectName));

    /// <summary>Begins with these goals and no others.</summary>
    static void Begin(string goals)
    {
        // Copied first, because removing changes the list that is being walked. The order of the
        // names matters: between goals of equal priority, the one named last decides first.
        foreach (var goal in Goals.ActiveGoals.ToArray()) Goals.RemoveActiveGoal(goal);
        foreach (string name in goals.Split(' ')) Goals.AddActiveGoal(The(name));
    }

    /// <summary>
    /// Keeps the log lines whose first word is asked for, in the order in which they were written:
    /// "ask" lets "ask one" through and leaves "good one" out.
    /// </summary>
    static string Said(GraphGame game, params string[] first) =>
        string.Join(", ", game.Log.Where(line => first.Contains(line.Split(' ')[0])));

    [Fact]
    public void Every_evening_each_goal_decides_from_the_lowest_priority_up_and_the_latest_first()
    {
        // The priorities 1, 3, 3 and 5 give the order, and of the two with 3 "also_three" comes
        // first because it was added after "three". The list itself keeps the order of adding, and
        // loses only "three", which is achieved.
        using var game = Open(Goal("five", 5), Goal("one", 1), Goal("three", 3, achieved: true), Goal("also_three", 3));
        Begin("five one three also_three");
        Goals.EvaluteGoals();
        Assert.Equal("ask one, ask also_three, ask three, ask five", Said(game, "ask"));
        Assert.Equal("five one also_three", Names(Goals.ActiveGoals));
    }

    /// <summary>
    /// When both inputs are true, achieved wins, and only the exit for success is taken.
    /// </summary>
    [Theory]
    [InlineData(true, true, "good goal", "achieved")]
    [InlineData(true, false, "good goal", "achieved")]
    [InlineData(false, true, "bad goal", "failed")]
    [InlineData(false, false, "", "active")]
    public void A_goal_comes_to_one_verdict_or_to_none(bool achieved, bool failed, string said, string state)
    {
        using var game = Open(Goal("goal", achieved: achieved, failed: failed));
        Begin("goal");
        int order = The("goal").Order;
        Goals.EvaluteGoals();
        Assert.Equal(said, Said(game, "good", "bad"));
        Assert.Equal(state, Goals.IsGoalAchieved(The("goal")) ? "achieved" : Goals.IsGoalFailed(The("goal")) ? "failed" : "active");
        Assert.Equal(state == "active", Goals.ActiveGoals.Contains(The("goal")));
        Assert.Equal(state == "achieved", The("goal").IsAchieved);
        // A goal without a verdict keeps the place it had, so an undecided evening does not make
        // it the latest of its priority.
        if (state == "active") Assert.Equal(order, The("goal").Order);
    }

    [Fact]
    public void A_goal_that_fails_to_decide_costs_no_other_its_day()
    {
        // The "Count" node has nothing to count, so the broken goal fails at the moment its
        // verdict asks for "Goal Achieved". The error must name goal and node, the goal stays
        // active, and the sound one still gets its verdict.
        using var game = Open(Goal("sound", 1, achieved: true), ("graphs/broken.json", """
            { "type": "Goal", "_guid": "broken", "_saveEvent": "channels/run", "nodes": [
              { "id": "start", "type": "StartNode", "to": "verdict" },
              { "id": "verdict", "type": "GoalEvaluationNode" },
              { "id": "count", "type": "CountNode", "to": "more.A" }, { "id": "more", "type": "GreaterNode",
                "to": "verdict.Goal Achieved" } ] }
            """));
        Begin("sound broken");
        Goals.EvaluteGoals();
        game.ExpectError("Goal broken: Node \"Count\"");
        Assert.Equal("sound", Names(Goals.AchievedGoals));
        Assert.Equal("broken", Names(Goals.ActiveGoals));
    }

    [Fact]
    public void Goals_that_leave_the_list_while_others_decide_are_passed_over()
    {
        // Begins with a comma because Goal puts it behind its own last node.
        const string removing = """
            , { "id": "first", "type": "RemoveActiveGoalNode", "_goal": "high", "to": "second" },
              { "id": "second", "type": "RemoveActiveGoalNode", "_goal": "higher", "to": "end" }
            """;
        // These nodes are not reached until the exit of "good low" is turned from "end" to
        // "first", which the Replace below does. It depends on the exact spelling in Goal: if that
        // changes, nothing is replaced, and the two other goals are asked after all.
        var low = Goal("low", achieved: true, more: removing);
        using var game = Open(Goal("high", 1), Goal("higher", 2),
            low with { Item2 = low.Item2.Replace("\"good low\", \"to\": \"end\"", "\"good low\", \"to\": \"first\"") });
        Begin("low high higher");
        Goals.EvaluteGoals();
        // "low" has priority 0 and decides first, and its reward removes both goals still waiting
        // for their turn. They are not asked, and having been removed does not count as having
        // failed.
        Assert.Equal("ask low", Said(game, "ask"));
        Assert.Empty(Goals.ActiveGoals);
        Assert.Empty(Goals.FailedGoals);
    }

    [Fact]
    public void The_player_hears_once_a_day_that_goals_came_or_went_and_always_how_one_ended()
    {
        using var game = Open(Goal("one"), Goal("two"), Goal("three"), Goal("secret", visible: false));
        // Added once the game is open, so that waking puts it in the place of the presenter
        // already there.
        var board = new SceneObject("Board").Add<NoticeBoard>();
        var day = GraphGame.Get<SurvivalData>("run/day");

        // Nothing on the first day, which still uses up its one notice.
        Goals.EvaluteGoals();
        Goals.AddActiveGoal(The("one"));
        // A later date alone brings no new notice. That takes the next EvaluteGoals, so adding
        // "two" is still passed over in silence.
        day.CurrentDay = 3;
        Goals.AddActiveGoal(The("two"));
        Assert.Empty(board.Notices);

        Goals.EvaluteGoals();
        // An invisible goal is not told and does not use up the day's notice, which is still there
        // for "three".
        Goals.AddActiveGoal(The("secret"));
        Assert.Empty(board.Notices);
        Goals.AddActiveGoal(The("three"));
        // Silent, since "three" has just used up the notice. The endings below are told regardless
        // of it, but marking "one" a second time adds nothing.
        Goals.RemoveActiveGoal(The("two"));
        Goals.MarkGoalAsAchieved(The("one"));
        Goals.MarkGoalAsAchieved(The("one"));
        Goals.MarkGoalAsFailed(The("three"));
        Assert.Equal(["goals_update/update", "goals_update/achieved dad/name", "goals_update/failed dad/name"], board.Notices);

        // Without a living captain only what is taken away is told.
        board.Notices.Clear();
        Shelter.Member("dad").RuntimeData.AddStatus(Shelter.Status("dead"));
        Goals.EvaluteGoals();
        Goals.AddActiveGoal(The("two"));
        Goals.MarkGoalAsAchieved(The("two"));
        Assert.Empty(board.Notices);
        Assert.Equal("two one", Names(Goals.AchievedGoals));
        // The notice was still unused, because adding "two" without a captain had not spent it.
        // The goal has been achieved by now, and taking it away is told all the same.
        Goals.RemoveActiveGoal(The("two"));
        Assert.Equal(["goals_update/update"], board.Notices);
    }

    [Fact]
    public void Events_give_goals_end_them_and_take_them_back()
    {
        // Three chains that are started or asked one by one: "add" gives goals, "finish" ends and
        // removes them, and "done" and "failed" are only pulled for their value. Adding "one"
        // twice must leave it in the list once.
        using var game = GraphGame.AtHome("""
            { "id": "add", "type": "AddGoalNode", "_goal": "one", "to": "again" }, { "id": "again", "type": "AddGoalNode", "_goal": "one",
              "to": "other" },
            { "id": "other", "type": "AddGoalNode", "_goal": "two", "to": "end" },
            { "id": "finish", "type": "FinishGoalNode", "_goal": "one", "to": "fail" }, { "id": "fail", "type": "FinishGoalNode",
              "_goal": "three", "_isAchieved": false, "to": "drop" },
            { "id": "drop", "type": "RemoveActiveGoalNode", "_goal": "two", "to": "end" },
            { "id": "done", "type": "IsGoalAchievedNode", "_goal": "one" }, { "id": "failed", "type": "IsGoalFailedNode", "_goal": "three" }
            """, files: [Goal("one"), Goal("two"), Goal("three")]);
        // Clears away what the run began with, so that the lists hold only what the nodes did.
        foreach (var goal in Goals.ActiveGoals.ToArray()) Goals.RemoveActiveGoal(goal);
        game.Run("add");
        Assert.Equal("one two", Names(Goals.ActiveGoals));
        Assert.False(game.Pull<bool>("done") || game.Pull<bool>("failed"));
        game.Run("finish");
        // "one" was achieved and "two" was taken back. "three" could fail although nobody had ever
        // given it.
        Assert.Empty(Goals.ActiveGoals);
        Assert.True(game.Pull<bool>("done") && game.Pull<bool>("failed"));
        Assert.False(The("two").IsAchieved || The("three").IsAchieved);

        // What had been given up can still come true, and is not both then.
        Goals.MarkGoalAsAchieved(The("three"));
        // The goal moves from one list to the other, and to the front, since the latest comes
        // first.
        Assert.Equal(("three one", ""), (Names(Goals.AchievedGoals), Names(Goals.FailedGoals)));
    }

    [Fact]
    public void Graphs_give_medals_and_achievements()
    {
        // One chain runs through all five cases of reward: the medal, then 4 of 5, which is not
        // enough for "a", then 5 of 5, which gives "b", and last "c" without any counting. The
        // medal node names only a goal; which medal belongs to it stands in the mission, so the
        // mission gets that pair below.
        using var game = GraphGame.AtHome("""
            { "id": "medal", "type": "UnlockMedalNode", "_goal": "one", "to": "most" },
            { "id": "four", "type": "IntNode", "_value": 4, "to": "most" }, { "id": "most", "type": "ProgressAchievementNode",
              "_achievement": "test/a", "_maxValue": 5, "to": "all" },
            { "id": "five", "type": "IntNode", "_value": 5, "to": "all" }, { "id": "all", "type": "ProgressAchievementNode",
              "_achievement": "test/b", "_maxValue": 5, "to": "give" },
            { "id": "give", "type": "UnlockAchievementNode", "_achievement": "test/c", "to": "end" }
            """, files:
        [
            Goal("one"), .. Shelter.Changed(("assets/run.json", "\"_name\": \"ms_SurvivalMission/name\"",
                "\"_goals\": [{ \"Goal\": \"one\", \"Medal\": \"test/medal\" }], \"_name\": \"ms_SurvivalMission/name\"")),
            ("assets/test.json", """
                { "a": { "type": "Achievement", "_guid": "a" }, "b": { "type": "Achievement", "_guid": "b" },
                  "c": { "type": "Achievement", "_guid": "c" }, "medal": { "type": "Medal", "_guid": "medal" } }
                """),
        ]);
        game.Run("medal");
        Assert.Equal(1, MissionManager.Instance!.GetNumberOfMedal(GraphGame.Get<Medal>("test/medal")));
        Assert.Equal("b c", string.Join(' ', Assets.All<Achievement>().Where(one => one.IsAchieved).Select(one => one.Guid).Order()));
    }

    [Fact]
    public void What_a_goal_tells_through_a_function_stands_in_the_report()
    {
        using var game = Open(("graphs/tell.json", """
            { "type": "NodeFunction", "_guid": "tell", "nodes": [
              { "id": "start", "type": "StartNode", "to": "text" }, { "id": "text", "type": "DisplayTextNodeV3", "_text": "dad/name",
                "to": "end" } ] }
            """), ("graphs/goal.json", """
            { "type": "Goal", "_guid": "goal", "_saveEvent": "channels/run", "nodes": [
              { "id": "start", "type": "StartNode", "to": "call" }, { "id": "call", "type": "ExecuteFunctionNode", "_nodeFunction": "tell",
                "to": { "Out": "end" } } ] }
            """));
        // Starts the goal's graph directly, without an evening. What the called function writes
        // must stand in the report as its one entry.
        The("goal").ExecuteStart();
        Assert.Equal("dad/name",
            Assert.IsType<TextJournalContent>(Assert.Single(GraphGame.Presenter.ReportContents.GetSortedJournalContents())).Term.Term);
    }

    /// <summary>
    /// Puts "a" and "b" before the goals the mission already adds. Those stay, so the test asks for
    /// single goals and does not compare the list.
    /// </summary>
    static readonly (string, string,
        string) InMission = ("assets/run.json", "\"_additionalGoals\": [", "\"_additionalGoals\": [\"a\", \"b\", ");

    [Fact]
    public void A_run_goes_on_with_the_goals_it_had()
    {
        using var game = Open([Goal("a", 2), Goal("b", 1), Goal("c"), Goal("d")]);
        Begin("a b c d");
        Goals.MarkGoalAsAchieved(The("c"));
        Goals.MarkGoalAsAchieved(The("d"));
        // Changes the text between saving and continuing, so that the run finds a goal which no
        // longer exists. What comes back is the text before the change, and therefore still holds
        // "d".
        string saved = Shelter.SaveAndContinue(text => text.Replace("\"Goal\":\"d\"", "\"Goal\":\"gone\""));
        Assert.Contains(""""Goal":"d","Order":2"""", saved);
        Assert.Contains(game.Log, line => line.Contains("\"gone\""));
        // The unknown goal costs a line in the log and its own place, while "c" beside it is kept.
        // The next evening still goes by priority, "b" with 1 before "a" with 2.
        Assert.Equal(("a b", "c"), (Names(Goals.ActiveGoals), Names(Goals.AchievedGoals)));
        Goals.EvaluteGoals();
        Assert.Equal("ask b, ask a", Said(game, "ask"));
        Assert.True(The("c").IsAchieved);
    }

    [Fact]
    public void A_new_run_takes_up_what_its_mission_asks_for_and_nobody_has_achieved()
    {
        // On a channel that outlives the run.
        var earned = Goal("a");
        using var game = TestGame.Open(files: [Stage.Scene, earned with { Item2 = earned.Item2.Replace("channels/run", "channels/global") },
            Goal("b"), .. Shelter.Changed(InMission)]);
        // Has to be set before the run begins, because that is when the mission hands out its
        // goals.
        The("a").IsAchieved = true;
        Stage.Begin(game);
        Assert.Contains(The("b"), Goals.ActiveGoals);
        Assert.DoesNotContain(The("a"), Goals.ActiveGoals);
        // The flag of the goal and the list of the run are two things: "a" was achieved earlier,
        // but not in this run.
        Assert.False(Goals.IsGoalAchieved(The("a")));
    }
}

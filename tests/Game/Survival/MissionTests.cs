/*
 * Checks how choosing a mission sets the first day, how medals are counted over missions and
 * games, and how both come back from a save. Enter patches the starter content, lets dad join and
 * loads the scene; after that Drill, Plain and Manager look up the live objects. The chosen
 * mission is saved with the run, through channels/run, but medals are saved through
 * channels/global and so outlive it.
 */
namespace MurrelKovrel.Tests.Survival;

public class MissionTests
{
    /// <summary>Of three missions the drill has three goals; the first two give the same medal. Staying in asks for two of them.</summary>
    static readonly (string, string, string)[] Medals =
    [
        ("assets/run.json", """[{ "Goal": "drill/goal_drill", "Medal": "medals/medal_tin" }]""", """
            [{ "Goal": "goals/quiet", "Medal": "medals/medal_tin" }, { "Goal": "goals/tidy", "Medal": "medals/medal_tin" },
              { "Goal": "goals/kind" }], "_setInitialDay": true, "_initialDay": 5
            """),
        ("assets/run.json", "\"missions\": {", """
            "missions": { "type": "MissionList", "_guid": "three",
              "_missions": ["run/ms_SurvivalMission", "run/ms_ScavengeMission", "run/ms_TutorialMission"] },
            "all_missions": {
            """),
        ("assets/run.json", "\"_guid\": \"ms_SurvivalMission\",",
            "\"_guid\": \"ms_SurvivalMission\", \"_requirements\": [{ \"Medal\": \"medals/medal_tin\", \"Number\": 2 }],"),
    ];

    static Mission Drill => Shelter.The<Mission>("ms_TutorialMission");
    static Mission Plain => Shelter.The<Mission>("ms_SurvivalMission");
    /// <summary>
    /// Null until the scene with the managers has been loaded, so Enter must come first.
    /// </summary>
    static MissionManager Manager => MissionManager.Instance!;

    /// <summary>
    /// The file name makes the asset path and the GUID gets a prefix: "quiet" is found as
    /// goals/quiet and has the GUID goal_quiet. The graph leads from its start straight to the end.
    /// </summary>
    static (string, string) Goal(string name) =>
        ($"graphs/goals/{name}.json",
            $$"""{ "type": "Goal", "_guid": "goal_{{name}}", "nodes": [{ "id": "start", "type": "StartNode", "to": "end" }] }""");

    static TestGame Enter()
    {
        var game = TestGame.Open(files: [Goal("quiet"), Goal("tidy"), Goal("kind"), Shelter.Scene, .. Shelter.Changed(Medals)]);
        Shelter.Join("dad");
        Shelter.Enter(game);
        return game;
    }

    [Fact]
    public void A_mission_sets_up_the_schedule()
    {
        using var game = Enter();
        var (day, schedule) = (Shelter.The<SurvivalData>("day"), Shelter.The<Scheduler>("schedule"));
        Manager.SetActualMission(Drill);
        // The 5 is the drill's _initialDay, which counts because _setInitialDay is true.
        Assert.Equal((5, true, Drill), (day.DisplayDay, Manager.IsMissionOngoing(), Manager.GetCurrentMission()));
        Shelter.Run.ResetGame(); // may come before the first day
        Assert.Equal(5, day.DisplayDay);

        // Leaves three days waiting, so that the next choice has something to clear: both
        // DaysToSkip must be 0 again and the day shown 1, not 4 or 5.
        schedule.SkipDays(3);
        Manager.SetActualMission(Plain);
        Assert.Equal((1, 0, 0, false), (day.DisplayDay, day.DaysToSkip, schedule.DaysToSkip, Manager.IsMissionOngoing()));
    }

    [Fact]
    public void Medals_are_counted_over_all_missions()
    {
        using var game = Enter();
        var medal = Assets.Get<Medal>("medals/medal_tin");
        Manager.SetActualMission(Drill);
        Manager.UnlockMedal(Assets.Get<Goal>("goals/quiet"));
        // One tin medal of two is won, as the goal "kind" names no medal. One mission has a medal
        // achieved, the drill. The two that have "all" are the others: they have no medals to win,
        // and so none is missing.
        Assert.Equal((1, 2, 1, 2), (Manager.GetNumberOfMedal(medal), Manager.GetTotalMedalCount(medal),
            Manager.GetMissionWithAnyMedalsCount(), Manager.GetMissionWithAllMedalsCount()));
        Assert.False(Plain.IsUnlocked(Manager.GetMedalsStats()));
        Manager.SetActualMission(Drill); // the next game
        Manager.UnlockMedal(Assets.Get<Goal>("goals/tidy"));
        // The requirement is two tin medals. One was too few above; the second lifts the count to
        // 2, although it was won in a later game.
        Assert.True(Plain.IsUnlocked(Manager.GetMedalsStats()));
        Assert.False(Plain.IsUnlocked([]));
        // In the order of the goals: quiet was won before the drill was chosen again and is marked
        // as an earlier success, tidy was won since, and kind is still open.
        Assert.Equal([(true, true), (true, false), (false, false)],
            Drill.RuntimeData.Medals.Select(one => (one.IsAchieved, one.PreviouslyAchieved)));
    }

    /// <summary>Between two versions of the game, goals may have come, gone and changed places.</summary>
    [Fact]
    public void Saved_medals_are_known_by_their_goals()
    {
        using var game = Enter();
        var global = Assets.Get<SaveEvent>("channels/global");
        Drill.UnlockMedal(Assets.Get<Goal>("goals/tidy"));
        string saved = global.CollectData();
        Assert.Contains("""ms_TutorialMission:{"Medals":[{"GoalName":"quiet","IsAchieved":false,"PreviouslyAchieved":"""
            + """false},{"GoalName":"tidy","IsAchieved":true""", saved);
        // Clears the medal just won, so that what is found below can come from the loaded text
        // alone.
        global.ResetGame();
        global.SetLoadedData(
            """{ms_TutorialMission:{"Medals":[{"GoalName":"tidy","IsAchieved":true},{"GoalName":"loud","IsAchieved":true}]}}""");
        global.SendData();
        // tidy is first in the record but second among the goals, so matching by position would
        // have given its medal to quiet. The record's "loud" belongs to no goal and is dropped;
        // goals without a record stay open.
        Assert.Equal([("quiet", false), ("tidy", true), ("kind", false)],
            Drill.RuntimeData.Medals.Select(one => (one.GoalName, one.IsAchieved)));
    }

    [Fact]
    public void The_run_remembers_its_mission()
    {
        using var game = Enter();
        Manager.SetActualMission(Drill);
        Assert.Contains("""mmd_missions:{"Value":"ms_TutorialMission"}""", Shelter.SaveAndContinue());
        Assert.Same(Drill, Manager.GetCurrentMission());
        // The reset inside SaveAndContinue would have left day 5 standing, as the first test
        // shows; it is loading that brings the day back to 1.
        Assert.Equal(1, Shelter.The<SurvivalData>("day").DisplayDay); // a pending skip belongs to the game that was left
        Shelter.Run.ResetGame();
        Assert.Null(Manager.GetCurrentMission());
    }

    [Fact]
    public void Two_medals_for_one_goal_are_both_restored()
    {
        using var game = Enter();
        // Two medals now hang on one goal. The reset comes next so that the runtime medals are
        // those of the changed goals.
        Drill.Goals[1].Goal = Drill.Goals[0].Goal;
        Drill.ResetData();
        Drill.UnlockMedal(Drill.Goals[0].Goal);
        string record = Drill.Serialize();
        Drill.ResetData();
        Drill.Deserialize(record);
        // Both entries have the same goal name in the record, so a restore that stopped at the
        // first match would give 1.
        Assert.Equal(2, Drill.GetNumberOfAchievedMedals()["medal_tin"]);
    }
}

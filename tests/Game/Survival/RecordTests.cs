/*
 * Checks the values under records/ that add up over runs: what an ended run adds, that it is on
 * disk by the time the run is over, and the flag for Thursdays. The first test fills in the run's
 * data by hand and calls Count itself, the second plays a run to its end.
 */
using MurrelKovrel.Tests.Days;

namespace MurrelKovrel.Tests.Survival;

/// <summary>What is remembered beyond one run.</summary>
public class RecordTests
{
    static T Record<T>(string name) where T : EngineObject => Assets.Get<T>("records/" + name);

    [Fact]
    public void A_run_that_has_ended_counts_once_among_all_runs()
    {
        using var game = TestGame.Open("Room", [("scenes/Room.json", """{ "objects": [{ "template": "stats" }] }""")]);
        var (ending, tutorial) = (Shelter.The<EndGameData>("ending"), Assets.Get<GlobalBoolVariable>("flags/var_tutorial"));
        foreach (var (days, won, isLesson) in new[] { (12, true, false), (15, true, false), (20, false, false), (99, true, true) })
        {
            ending.Reset();
            (Shelter.The<SurvivalData>("day").CurrentDay, ending.RuntimeData.IsGameWon, tutorial.Value) = (days, won, isLesson);
            ending.Count(isSaved: true);
            // The second call for the same ending must add nothing; it is the Reset above that
            // lets the next run count.
            ending.Count(isSaved: true);
        }
        // The lesson of 99 days is left out, or it would be the longest. The days are 12 + 15 + 20
        // = 47. The average is that of the runs won, 27 / 2, cut to 13.
        Assert.Equal([2, 1, 47, 20, 13, 27], ((string[])["won", "lost", "days", "longest", "average", "days_won"])
            .Select(name => Record<GlobalIntVariable>("rec_" + name).Value));
        // Two of three runs won are 66.67 percent, cut to 66 although the record is a float.
        Assert.Equal(66, Record<GlobalFloatVariable>("rec_win_ratio").Value);
    }

    [Fact]
    public void A_family_without_its_captain_is_a_run_that_was_lost_also_when_the_program_is_closed_at_its_end()
    {
        using var run = SurvivalRun.New();
        run.Given("dad status_dead");
        run.EndDay();
        run.EndDay();
        Assert.True(run.IsOver);
        run.Game.Tick();
        string copy = Directory.CreateTempSubdirectory().FullName;
        // Copied while the game is still open, so the copy holds what was written at the end of
        // the run and nothing that closing might add.
        File.Copy(Path.Combine(run.Game.DataFolder, "GlobalGameData"), Path.Combine(copy, "GlobalGameData"));
        Assert.Equal((0, 1, 2), Counted());
        run.Dispose();

        // Starts again from the copied folder, so the numbers must come from the file.
        using (SurvivalRun.InMenu(folder: copy)) Assert.Equal((0, 1, 2), Counted());
        Directory.Delete(copy, recursive: true);

        static (int Won, int Lost, int Days) Counted() => (Record<GlobalIntVariable>("rec_won").Value,
            Record<GlobalIntVariable>("rec_lost").Value, Record<GlobalIntVariable>("rec_days").Value);
    }

    /// <summary>
    /// The date is handed to the game, so the result does not depend on the day on which the tests
    /// are run.
    /// </summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(3, false)]
    public void Thursdays_are_noticed(int day, bool noticed)
    {
        // The second of May 2030 is one.
        using var game = TestGame.Open("Room", [("scenes/Room.json", """
            { "objects": [{ "components": [{ "type": "DeadRobotChanceIncreaseController",
              "_deadRobotChanceIncrease": "records/var_thursday" }] }] }
            """)], date: new(2030, 5, day, 12, 0, 0));
        Assert.Equal(noticed, Record<GlobalBoolVariable>("var_thursday").Value);
    }
}

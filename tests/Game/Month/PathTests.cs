using MurrelKovrel.Tests.Days;

namespace MurrelKovrel.Tests.Month;

/// <summary>What going out costs those who need not.</summary>
public class PathTests
{
    /// <summary>Three trips, with so many days of rest behind each. What counts is the last one.</summary>
    [Theory]
    [InlineData("item_water 6, item_food 4", 0, "var_risk 4, var_path 2, var_noise 2", true)]
    [InlineData("item_water 6, item_food 4", 1, "var_risk 1, var_path 0, var_noise 0", false)]
    [InlineData("item_water 4, item_food 4", 0, "var_risk 1, var_path 0, var_noise 0", false)]
    [InlineData("item_water 6, item_food 2", 0, "var_risk 1, var_path 0, var_noise 0", false)]
    public void Whoever_has_enough_and_never_rests_is_warned_and_then_waited_for(string shelf, int rest, string expected, bool warned)
    {
        using var run = SurvivalRun.New("var_roads 2, var_complaint 1", evenings: true);
        string homecoming = "";
        EndDay();
        for (int trip = 1; trip <= 3; trip++)
        {
            run.PlanTrip();
            EndDay();
            run.Send("mom", to: "dst_shop");
            EndDay();
            if (trip == 3) break;
            for (int day = 0; day < 10 && !run.CanPlanTrip; day++) EndDay();
            homecoming = run.Report;
            for (int day = 0; day < rest; day++) EndDay();
        }
        run.Expect(expected);
        Assert.Equal(warned, homecoming.Contains("rep_evening/path", StringComparison.Ordinal));

        // Nothing happens, nobody comes to harm, the shelf stays as it is, and each evening begins in silence.
        void EndDay()
        {
            run.Given($"{shelf}, var_coat_worn true, var_water_taken 9, var_noise 0, var_noise_days 0");
            foreach (var member in Sight.Family) run.Given($"{member.ID} need_thirst 1, {member.ID} need_hunger 1");
            run.Tomorrow("evt_quiet_day");
            run.EndDay();
        }
    }
}

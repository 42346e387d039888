using MurrelKovrel.Tests.Rooms;

namespace MurrelKovrel.Tests.Days;

/// <summary>Pages with all that can stand on them together.</summary>
static class Fullest
{
    /// <summary>Turns to the page "Outings" of the next day: it will be dry, the path is trodden, the driver counts, and everybody is badly off.</summary>
    public static void OfPlanning(SurvivalRun run)
    {
        run.Given("var_path 1, var_plenty true, var_evenings_in 1, var_passengers 3");
        foreach (string member in Room.Family) run.Given($"{member} status_thirsty, {member} status_hungry, {member} status_injured");
        SchedulerManager.Instance!.Schedule(Assets.Get<ReportEvent>("events/coach/rep_coach"), 4, false);
        run.EndDay();
        run.Book.TurnTo(Book.Planning);
        run.Given("var_dry_tomorrow true");
        foreach (var line in Book.Planning.Object.GetAllBelow<FunctionTextController>()) line.RefreshText();
    }
}

namespace Ostrel.Tolvane;

/// <summary>The order numbers that the game's own managers take in the layers which are open to authors.</summary>
static class EndOfDayOrders
{
    internal static readonly Dictionary<EndOfDayProcessingSlot, int[]> Taken = new()
    {
        [EndOfDayProcessingSlot.Update] = [5, 10, 15],
        [EndOfDayProcessingSlot.SystemEvents] = [5, 10, 15, 25],
        [EndOfDayProcessingSlot.GoalLayer] = [4, 6, 20],
        [EndOfDayProcessingSlot.PrepareSystemLayer] = [2, 100, 1000],
        [EndOfDayProcessingSlot.Reset] = [5, 10, 25, 998],
    };

    internal static void Check(Report report, List<CustomEndOfDayProcessingRegistrationData?> registrations)
    {
        var seen = new HashSet<(EndOfDayProcessingSlot, int)>();
        foreach (var one in registrations)
        {
            if (one == null) continue;
            if (one.Priority < 0) report.Fault(one, "No order number is negative.", "Priority");
            else if (Taken[one.ProcessingSlot].Contains(one.Priority) || !seen.Add((one.ProcessingSlot, one.Priority)))
                report.Fault(one, $"{one.Priority} is taken in this layer.", "Priority");
            if (one.EventToRun == null) report.Fault(one, "There is no event to run.");
        }
    }
}

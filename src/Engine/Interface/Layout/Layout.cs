namespace Murrel;

/// <summary>
/// Gives boxes their room when something they depend on has changed: all widths first, then the heights that follow from them,
/// each from the top of the tree down.
/// </summary>
internal static class Layout
{
    /// <summary>No sound arrangement needs more; one that does feeds on itself.</summary>
    const int MostRounds = 30;

    static readonly PriorityQueue<Box, int>[] Waiting = [new(), new()];
    static readonly HashSet<Box>[] Queued = [[], []];
    static readonly Dictionary<Box, int> Rounds = [];
    static bool _running;

    public static void Queue(Box box, Axis axis)
    {
        if (Queued[(int)axis].Add(box)) Waiting[(int)axis].Enqueue(box, box.Depth);
    }

    public static void Run()
    {
        if (_running) return;
        _running = true;
        try
        {
            while (Next(Axis.Horizontal) || Next(Axis.Vertical)) { }
        }
        finally
        {
            _running = false;
            Rounds.Clear();
        }
    }

    static bool Next(Axis axis)
    {
        if (!Waiting[(int)axis].TryDequeue(out var box, out _)) return false;
        Queued[(int)axis].Remove(box);
        // Inactive ones are queued again when they become active.
        if (box == null || !box.Object.ActiveInScene || !box.Arranges) return true;
        int rounds = Rounds[box] = Rounds.GetValueOrDefault(box) + 1;
        if (rounds > MostRounds)
        {
            if (rounds == MostRounds + 1) Log.Error($"The layout of \"{box.Object.ObjectName}\" never comes to rest.", box);
            return true;
        }
        FrameCounts.Layouts++;
        if (box.Fitter != null && box.Fitter.SwitchedOn) box.Fitter.Arrange(axis);
        if (box.Group != null && box.Group.SwitchedOn) box.Group.Arrange(axis);
        return true;
    }

    [AtStart]
    static void Begin()
    {
        foreach (var waiting in Waiting) waiting.Clear();
        foreach (var queued in Queued) queued.Clear();
        Rounds.Clear();
        _running = false;
    }
}

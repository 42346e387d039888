namespace Murrel;

/// <summary>Targets that are needed for a moment in every frame. Those that nobody has used for a while are freed.</summary>
internal static class Spare
{
    const int KeptFrames = 30;

    static readonly List<(Target Target, long Used)> Free = [];

    /// <summary>Holds whatever was drawn on it last.</summary>
    public static Target Take(int width, int height, bool depth = false)
    {
        int at = Free.FindIndex(f => (f.Target.Width, f.Target.Height, f.Target.HasDepth) == (width, height, depth));
        if (at < 0) return new Target(width, height, depth);
        var found = Free[at].Target;
        Free.RemoveAt(at);
        return found;
    }

    public static void Return(Target target) => Free.Add((target, Clock.Frame));

    static void FreeOld()
    {
        for (int i = Free.Count - 1; i >= 0; i--)
        {
            if (Clock.Frame - Free[i].Used < KeptFrames) continue;
            Free[i].Target.Drop();
            Free.RemoveAt(i);
        }
    }

    [AtStart]
    static void Begin(Engine engine)
    {
        Free.Clear();
        engine.At(Phase.Removal, FreeOld);
    }
}

namespace Ostrel.Tolvane.Scavenge;

/// <summary>Hands out waits of game time, by hundredths of a second, and takes them back for the next who asks.</summary>
public static class TimedWaitPool
{
    static readonly Dictionary<float, Stack<Wait>> Waits = [];

    public static Wait New(float duration) => StackOf(duration).TryPop(out var wait) ? wait : Wait.Seconds(KeyOf(duration));

    public static void Store(Wait wait, float duration) => StackOf(duration).Push(wait);

    static float KeyOf(float duration) => MathF.Round(duration * 100, MidpointRounding.ToEven) / 100;

    static Stack<Wait> StackOf(float duration)
    {
        float key = KeyOf(duration);
        if (!Waits.TryGetValue(key, out var stack)) Waits[key] = stack = [];
        return stack;
    }

    [AtStart]
    static void Begin() => Waits.Clear();
}

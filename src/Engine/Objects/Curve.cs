namespace Murrel;

/// <summary>
/// Values over time; in files [[time, value], ...]. A key may name as third value the <see cref="Ease"/> of the way to it; without one
/// the line is straight. Before the first key and after the last the end values hold.
/// </summary>
public sealed class Curve
{
    internal readonly List<(float Time, float Value, string? Ease)> Keys = [];

    /// <summary>Time of the last key.</summary>
    public float End => Keys.Count == 0 ? 0 : Keys[^1].Time;

    public Curve Add(float time, float value, string? ease = null)
    {
        Keys.Add((time, value, ease));
        return this;
    }

    public float At(float time)
    {
        if (Keys.Count == 0) return 0;
        if (time <= Keys[0].Time) return Keys[0].Value;
        for (int i = 1; i < Keys.Count; i++)
        {
            var (end, value, ease) = Keys[i];
            if (time > end) continue;
            var (start, from, _) = Keys[i - 1];
            if (end == start) return value;
            float t = (time - start) / (end - start);
            return from + (value - from) * (ease is not null && Ease.Find(ease) is { } bend ? bend(t) : t);
        }
        return Keys[^1].Value;
    }
}

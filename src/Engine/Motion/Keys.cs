/*
 * Holds the keys of one track and works out the value at a time. Keys must be added in order of
 * time, and at least one before At is called.
 */
namespace Murrel;

/// <summary>Values of one type at given times, straight or eased between them.</summary>
internal sealed class Keys<T>
{
    readonly List<(float Time, T Value, Func<float, float>? Ease)> _keys = [];

    public void Add(float time, T value, Func<float, float>? ease) => _keys.Add((time, value, ease));

    public T At(float time)
    {
        if (time <= _keys[0].Time) return _keys[0].Value;
        for (int i = 1; i < _keys.Count; i++)
        {
            var (end, value, ease) = _keys[i];
            // Of two keys at the same time the later wins, and the division below never meets a
            // length of 0.
            if (time >= end) continue;
            var (start, from, _) = _keys[i - 1];
            if (Mixing<T>.Between is not { } between) return from;
            float t = (time - start) / (end - start);
            return between(from, value, ease is null ? t : ease(t));
        }
        return _keys[^1].Value;
    }
}

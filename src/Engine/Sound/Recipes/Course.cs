namespace Murrel;

/// <summary>
/// A number, or how it goes over time. In files a number, a note or [[time, value], ...]; a third part names the ease of the way there.
/// </summary>
internal sealed class Course
{
    readonly List<(float Time, float Value, Func<float, float>? Ease)> _keys = [];

    public Course() { }

    public Course(float value) => Add(0, value);

    public void Add(float time, float value, Func<float, float>? ease = null) => _keys.Add((time, value, ease));

    /// <summary>One value for any time.</summary>
    public bool IsSteady => _keys.Count < 2;

    public float Begin => _keys.Count == 0 ? 0 : _keys[0].Value;

    /// <summary>Time and value of the last key.</summary>
    public float EndTime => _keys.Count == 0 ? 0 : _keys[^1].Time;

    public float End => _keys.Count == 0 ? 0 : _keys[^1].Value;

    /// <summary>The values sample for sample.</summary>
    public void Fill(Span<float> values)
    {
        int at = 0;
        for (int i = 0; i < _keys.Count && at < values.Length; i++)
        {
            var (time, value, ease) = _keys[i];
            int end = (int)(time * Mixer.Rate), until = Math.Min(end, values.Length);
            if (until <= at) continue;
            float from = i == 0 ? value : _keys[i - 1].Value;
            int length = i == 0 ? end : (int)((time - _keys[i - 1].Time) * Mixer.Rate), passed = length - (end - at);
            for (; at < until; at++, passed++)
            {
                float t = passed / (float)length;
                values[at] = from + (value - from) * (ease is null ? t : ease(t));
            }
        }
        values[at..].Fill(End);
    }
}

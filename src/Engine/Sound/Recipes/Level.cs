namespace Murrel;

/// <summary>
/// Brings the loud stretches of all sounds to one level, as an ear takes them: deep tones count less. A long sound is heard passage by
/// passage first.
/// </summary>
internal sealed class Level
{
    /// <summary>How loud every sound comes out, and the level above which peaks are rounded off.</summary>
    const float Wanted = 0.14f, Knee = 0.6f, Above = 0.3f;

    /// <summary>In samples. A passage has a whole number of them.</summary>
    const int Stretch = Mixer.Rate / 20;

    readonly List<float> _powers = [];
    Filter _deep = new(FilterKind.High);
    float _peak;

    public Level() => _deep.Tune(150);

    public void Hear(Track mix)
    {
        Span<float> left = mix.Left, right = mix.Right;
        for (int from = 0; from < mix.Length; from += Stretch)
        {
            float power = 0;
            for (int i = from; i < Math.Min(from + Stretch, mix.Length); i++)
            {
                float heard = _deep.Next(0.5f * (left[i] + right[i]));
                power += heard * heard;
            }
            _powers.Add(power / Stretch);
        }
        _peak = Math.Max(_peak, mix.Peak);
    }

    public void Set(Track mix)
    {
        float loudest = _powers.Max();
        if (loudest <= 1e-12f) return;
        float loudness = MathF.Sqrt(_powers.Where(p => p > loudest * 0.1f).Average());
        float gain = Math.Min(Wanted / loudness, 2 * (Knee + Above) / _peak);
        foreach (ref float x in mix.Left) x = Round(x * gain);
        foreach (ref float x in mix.Right) x = Round(x * gain);
    }

    static float Round(float x)
    {
        float size = Math.Abs(x);
        return size <= Knee ? x : MathF.CopySign(Knee + Above * MathF.Tanh((size - Knee) / Above), x);
    }
}

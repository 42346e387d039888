/*
 * Filters sound in place, either whole through Run or sample by sample through Tune and Next. Tune
 * must come before the first Next, as untuned factors are zero and Low and Band would stay silent.
 */
namespace Murrel;

internal enum FilterKind
{
    Low,
    High,
    Band,
}

/// <summary>Lets through what lies below, above or round a pitch that may change while it runs.</summary>
internal struct Filter(FilterKind kind)
{
    const int CheapSteps = 16;

    float _a, _b, _g, _k, _one, _two;

    public static void Run(FilterKind kind, Course? cut, Span<float> sound)
    {
        if (cut is null) return;
        var filter = new Filter(kind);
        if (cut.IsSteady)
        {
            filter.Tune(cut.End);
            foreach (ref float sample in sound) sample = filter.Next(sample);
            return;
        }
        var hertz = new float[sound.Length];
        cut.Fill(hertz);
        for (int i = 0; i < sound.Length; i++)
        {
            // The tangent in Tune is costly, so a moving cut is read only at samples 0, 16, 32 and
            // so on.
            if (i % CheapSteps == 0) filter.Tune(hertz[i]);
            sound[i] = filter.Next(sound[i]);
        }
    }

    public void Tune(float hertz)
    {
        // Staying below half the sample rate keeps the tangent finite and positive. The running
        // state is untouched, so retuning midway does not restart the filter.
        _g = MathF.Tan(MathF.PI * Math.Clamp(hertz, 10, Mixer.Rate * 0.45f) / Mixer.Rate);
        _k = kind == FilterKind.Band ? 0.5f : 1.4f;
        _a = 1 / (1 + _g * (_g + _k));
        _b = _g * _a;
    }

    public float Next(float x)
    {
        float high = x - _two, band = _a * _one + _b * high, low = _two + _g * band;
        _one = 2 * band - _one;
        _two = 2 * low - _two;
        return kind switch
        {
            FilterKind.Low => low,
            FilterKind.High => x - _k * band - low,
            _ => _k * band,
        };
    }
}

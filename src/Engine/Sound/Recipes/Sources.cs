/*
 * Fills a layer's buffer with raw sound by one of several generators, which are looked up by name.
 * The pitched ones read a frequency for each sample, so the pitch may glide; the pluck reads just
 * the first. Most of them keep a phase from 0 to 1 that Turn moves on after each sample, and saw
 * and pulse pass their jumps through Edge to soften them. Noise is drawn from the caller's grain,
 * which is passed by reference, so the order of draws decides the result.
 */
namespace Murrel;

/// <summary>Makes the raw sound of a layer at full strength, between -1 and 1.</summary>
internal delegate void Source(Span<float> sound, ReadOnlySpan<float> hertz, Layer layer, ref Grain grain);

/// <summary>What a layer can be made of.</summary>
internal static class Sources
{
    const float Rate = Mixer.Rate;

    public static readonly IReadOnlyDictionary<string, Source> Known = new Dictionary<string, Source>
    {
        ["sine"] = Sine,
        ["triangle"] = Triangle,
        ["saw"] = Saw,
        ["pulse"] = Pulse,
        ["noise"] = White,
        ["pink noise"] = Pink,
        ["brown noise"] = Brown,
        ["pluck"] = Pluck,
        ["bell"] = Bell,
        ["voice"] = Vowels.Speak,
    };

    static void Sine(Span<float> sound, ReadOnlySpan<float> hertz, Layer layer, ref Grain grain)
    {
        double phase = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            sound[i] = MathF.Sin((float)phase * MathF.Tau);
            phase = Turn(phase, hertz[i]);
        }
    }

    static void Triangle(Span<float> sound, ReadOnlySpan<float> hertz, Layer layer, ref Grain grain)
    {
        // At a quarter turn the formula gives 4 * 0.25 - 1 = 0, so the sound starts without a
        // click.
        double phase = 0.25;
        for (int i = 0; i < sound.Length; i++)
        {
            sound[i] = 4 * Math.Abs((float)phase - 0.5f) - 1;
            phase = Turn(phase, hertz[i]);
        }
    }

    static void Saw(Span<float> sound, ReadOnlySpan<float> hertz, Layer layer, ref Grain grain)
    {
        // Half a turn is where the ramp crosses zero; the jump comes when the phase wraps.
        double phase = 0.5;
        for (int i = 0; i < sound.Length; i++)
        {
            sound[i] = 2 * (float)phase - 1 - Edge((float)phase, hertz[i] / Rate);
            phase = Turn(phase, hertz[i]);
        }
    }

    static void Pulse(Span<float> sound, ReadOnlySpan<float> hertz, Layer layer, ref Grain grain)
    {
        double phase = 0;
        float width = Math.Clamp(layer.width, 0.05f, 0.95f);
        for (int i = 0; i < sound.Length; i++)
        {
            // The phase counted from the fall at width, as p counts from the rise at 0. Each of
            // the two jumps needs its own Edge, with opposite signs.
            float p = (float)phase, later = p + 1 - width, step = hertz[i] / Rate;
            float level = (p < width ? 1 : -1) + Edge(p, step) - Edge(later >= 1 ? later - 1 : later, step);
            // A pulse has the mean 2 * width - 1, for example -0.5 at a width of 0.25. Taking it
            // away centres the sound on zero.
            sound[i] = (level - (2 * width - 1)) * 0.7f;
            phase = Turn(phase, hertz[i]);
        }
    }

    static void White(Span<float> sound, ReadOnlySpan<float> hertz, Layer layer, ref Grain grain)
    {
        foreach (ref float sample in sound) sample = grain.Next();
    }

    static void Pink(Span<float> sound, ReadOnlySpan<float> hertz, Layer layer, ref Grain grain)
    {
        // Three running sums with long, middle and short memory over the same noise; together they
        // approach the even slope of pink noise, which one alone cannot.
        float a = 0, b = 0, c = 0;
        foreach (ref float sample in sound)
        {
            float white = grain.Next();
            a = 0.99765f * a + white * 0.0990460f;
            b = 0.96300f * b + white * 0.2965164f;
            c = 0.57000f * c + white * 1.0526913f;
            sample = (a + b + c + white * 0.1848f) * 0.3f;
        }
    }

    static void Brown(Span<float> sound, ReadOnlySpan<float> hertz, Layer layer, ref Grain grain)
    {
        float level = 0;
        foreach (ref float sample in sound)
        {
            // The factor below 1 makes the sum forget, or it would wander off without limit. A
            // step has halved after about 138 samples.
            level = 0.995f * level + grain.Next() * 0.06f;
            sample = level;
        }
    }

    /// <summary>
    /// A string: noise that runs round in a loop as long as one swing and loses its edges. It keeps the pitch it began with.
    /// </summary>
    static void Pluck(Span<float> sound, ReadOnlySpan<float> hertz, Layer layer, ref Grain grain)
    {
        // The first pitch is read next, and an empty buffer may have none.
        if (sound.IsEmpty) return;
        // Averaging two neighbours below delays the loop by half a sample, which is taken off here
        // to keep the pitch true.
        float period = Rate / Math.Clamp(hertz[0], 20, 8000) - 0.5f;
        int length = Math.Max(2, (int)period);
        // The array holds whole samples only, so part is left for the tuning filter. keep is the
        // loss per round that brings the string to a thousandth after 900 / (hertz + 150) seconds,
        // but not under 0.3: 3 seconds at 150 Hz.
        float part = period - length, keep = MathF.Pow(0.001f, period / Rate / Math.Max(0.3f, 900 / (hertz[0] + 150)));
        var swing = new float[length];
        float before = 0, mean = 0;
        foreach (ref float sample in swing.AsSpan())
        {
            sample = 0.5f * (grain.Next() + before);
            before = sample;
            mean += sample / length;
        }
        // The averaging does not weaken a constant offset, so it would linger under the note.
        foreach (ref float sample in swing.AsSpan()) sample -= mean;

        int at = 0;
        float last = 0, tuned = 0, lastSoft = 0;
        foreach (ref float sample in sound)
        {
            float now = swing[at], soft = 0.5f * (now + last) * keep;
            last = now;
            // Makes the loop longer by the part of a sample that tuning needs.
            tuned = (1 - part) / (1 + part) * (soft - tuned) + lastSoft;
            // Must follow the line above, which still needs the soft value of the sample before.
            lastSoft = soft;
            swing[at] = tuned;
            at = at + 1 == length ? 0 : at + 1;
            sample = now * 1.6f;
        }
    }

    /// <summary>
    /// The strengths add up to 1, which keeps the struck sum within full strength. Decay is the
    /// exponent per second: the lowest partial is down to about 0.05 after one second.
    /// </summary>
    static readonly (float Ratio, float Strength, float Decay)[] Partials =
        [(1, 0.42f, 3), (2.76f, 0.26f, 5.5f), (5.4f, 0.16f, 9), (8.93f, 0.1f, 14), (11.34f, 0.06f, 22)];

    /// <summary>Struck metal: partials out of tune with each other; the higher, the shorter.</summary>
    static void Bell(Span<float> sound, ReadOnlySpan<float> hertz, Layer layer, ref Grain grain)
    {
        sound.Clear();
        foreach (var (ratio, strength, decay) in Partials)
        {
            double phase = 0;
            float level = strength, fall = MathF.Exp(-decay / Rate);
            for (int i = 0; i < sound.Length; i++)
            {
                float pitch = hertz[i] * ratio;
                // Partials near half the sample rate are muted, as they would fold back as false
                // tones. Phase and level still run on, so a partial that glides back into range
                // fits in.
                if (pitch < Rate * 0.45f) sound[i] += level * MathF.Sin((float)phase * MathF.Tau);
                phase = Turn(phase, pitch);
                level *= fall;
            }
        }
    }

    static double Turn(double phase, float hertz)
    {
        phase += hertz / Rate;
        // Floor also handles steps of more than one turn, which a single subtraction would not.
        return phase - Math.Floor(phase);
    }

    /// <summary>Rounds a jump just enough that it does not whistle.</summary>
    internal static float Edge(float phase, float step)
    {
        // Without a forward step there is no jump to round, and the divisions below would fail to
        // give a usable number.
        if (step <= 0) return 0;
        // Only the samples within one step of the wrap are changed: the value climbs from 0 to 1
        // before it and from -1 to 0 after it. With a step of 0.1, phase 0.95 gives 0.25 and phase
        // 0.05 gives -0.25.
        if (phase < step)
        {
            float t = phase / step;
            return t + t - t * t - 1;
        }
        if (phase > 1 - step)
        {
            float t = (phase - 1) / step;
            return t * t + t + t + 1;
        }
        return 0;
    }
}

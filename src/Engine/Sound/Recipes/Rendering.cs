using System.Buffers;

namespace Murrel;

/// <summary>Turns recipes into samples. Works on any thread; one text always gives the same samples.</summary>
internal static class Rendering
{
    /// <summary>How loud every sound comes out, and the level above which peaks are rounded off.</summary>
    const float Wanted = 0.14f, Knee = 0.6f, Above = 0.3f;

    /// <summary>Seconds in which every sounding begins, or it clicks.</summary>
    const float Attack = 0.001f;

    public static Samples Run(Recipe recipe, bool loop)
    {
        using var mix = Mix(recipe, loop);
        Level(mix);
        if (!loop) FadeOut(mix);
        return Samples.Of(mix);
    }

    /// <summary>All parts together, or one alone, as loud as they are beside each other.</summary>
    public static Track Mix(Recipe recipe, bool loop, Layer? alone = null)
    {
        var mix = new Track(Math.Max(recipe.Samples(loop), 1), loop);
        uint number = 0;
        foreach (var part in recipe.Parts)
        {
            number++;
            if (alone is not null && part != alone) continue;
            var track = part.DoesNothing ? mix : new Track(mix.Length, loop);
            foreach (var stroke in part.Strokes(recipe)) Play(part, stroke, track, loop, number * 1013 + (uint)part.seed);
            if (part.DoesNothing) continue;
            part.Treat(track);
            mix.Add(track);
            track.Dispose();
        }
        recipe.Treat(mix);
        mix.Run(new Centred(), 0.25f);
        return mix;
    }

    static void Play(Layer layer, Stroke stroke, Track track, bool loop, uint seed)
    {
        int length = (int)(layer.SecondsOf(stroke.Room) * Mixer.Rate);
        // A sound that goes all the way round is made a little longer; its end fades over into its beginning.
        bool round = loop && stroke.Time == 0 && length >= track.Length - 1 && layer.volume.End > 0;
        int over = round ? Math.Min(Mixer.Rate / 4, track.Length / 4) : 0;
        if (round) length = track.Length + over;

        float[] rented = ArrayPool<float>.Shared.Rent(2 * length);
        Span<float> sound = rented.AsSpan(0, length), hertz = rented.AsSpan(length, length);
        layer.pitch.Fill(hertz);
        if (stroke.Hertz > 0 && layer.pitch.Begin > 0)
        {
            float factor = stroke.Hertz / layer.pitch.Begin;
            foreach (ref float h in hertz) h *= factor;
        }
        if (round && layer.pitch.IsSteady)
        {
            // Whole swings, so that the end meets the beginning.
            float turn = track.Length / (float)Mixer.Rate;
            hertz.Fill(MathF.Max(1, MathF.Round(hertz[0] * turn)) / turn);
        }
        if (layer.vibrato.Y != 0)
        {
            for (int i = 0; i < length; i++)
                hertz[i] *= MathF.Pow(2, layer.vibrato.Y / 12 * MathF.Sin(i * layer.vibrato.X * MathF.Tau / Mixer.Rate));
        }

        var grain = new Grain(seed + (uint)(stroke.Time * 1000));
        Sources.Known[layer.source](sound, hertz, layer, ref grain);
        Filter.Run(FilterKind.Low, layer.low, sound);
        Filter.Run(FilterKind.High, layer.high, sound);
        Filter.Run(FilterKind.Band, layer.band, sound);

        var volume = hertz;
        layer.volume.Fill(volume);
        for (int i = 0; i < length; i++)
        {
            float shake = layer.tremolo.Y == 0
                ? 1
                : 1 - layer.tremolo.Y * (0.5f - 0.5f * MathF.Cos(i * layer.tremolo.X * MathF.Tau / Mixer.Rate));
            sound[i] *= volume[i] * stroke.Strength * shake;
        }

        if (round) FadeOver(sound[..over], sound.Slice(track.Length, over));
        else
        {
            int attack = Math.Min((int)(Attack * Mixer.Rate), length / 2);
            int release = Math.Min((int)(layer.Release * Mixer.Rate), length / 2);
            for (int i = 0; i < attack; i++) sound[i] *= i / (float)attack;
            for (int i = 0; i < release; i++) sound[length - 1 - i] *= i / (float)release;
        }
        track.Add(sound, (int)(stroke.Time * Mixer.Rate), layer.pan);
        ArrayPool<float>.Shared.Return(rented);
    }

    /// <summary>Lets one sound rise and another fall so that both together stay equally loud, however alike they are.</summary>
    static void FadeOver(Span<float> rising, Span<float> falling)
    {
        double both = 0, first = 1e-12, second = 1e-12;
        for (int i = 0; i < rising.Length; i++)
        {
            both += rising[i] * falling[i];
            first += rising[i] * rising[i];
            second += falling[i] * falling[i];
        }
        float alike = (float)Math.Max(both / Math.Sqrt(first * second), -0.5);
        for (int i = 0; i < rising.Length; i++)
        {
            (float rise, float fall) = MathF.SinCos(i / (float)rising.Length * MathF.PI / 2);
            float level = 1 / MathF.Sqrt(1 + 2 * alike * rise * fall);
            rising[i] *= rise * level;
            falling[i] *= fall * level;
        }
    }

    /// <summary>Brings the loud stretches to one level, as an ear takes them: deep tones count less.</summary>
    static void Level(Track mix)
    {
        const int stretch = Mixer.Rate / 20;
        var deep = new Filter(FilterKind.High);
        deep.Tune(150);
        Span<float> left = mix.Left, right = mix.Right;
        var powers = new List<float>();
        for (int from = 0; from < mix.Length; from += stretch)
        {
            float power = 0;
            for (int i = from; i < Math.Min(from + stretch, mix.Length); i++)
            {
                float heard = deep.Next(0.5f * (left[i] + right[i]));
                power += heard * heard;
            }
            powers.Add(power / stretch);
        }
        float loudest = powers.Max();
        if (loudest <= 1e-12f) return;
        float loudness = MathF.Sqrt(powers.Where(p => p > loudest * 0.1f).Average());
        float gain = Math.Min(Wanted / loudness, 2 * (Knee + Above) / mix.Peak);
        for (int i = 0; i < mix.Length; i++)
        {
            left[i] = Round(left[i] * gain);
            right[i] = Round(right[i] * gain);
        }
    }

    static float Round(float x)
    {
        float size = Math.Abs(x);
        return size <= Knee ? x : MathF.CopySign(Knee + Above * MathF.Tanh((size - Knee) / Above), x);
    }

    static void FadeOut(Track mix)
    {
        int fade = Math.Min(mix.Length, Mixer.Rate / 100);
        for (int i = 0; i < fade; i++)
        {
            mix.Left[mix.Length - 1 - i] *= i / (float)fade;
            mix.Right[mix.Length - 1 - i] *= i / (float)fade;
        }
    }

    /// <summary>Takes away what is too slow to hear, so that the sound swings about zero.</summary>
    struct Centred : IEffect
    {
        const float Keep = 0.997f;

        float _leftIn, _leftOut, _rightIn, _rightOut;

        public void Next(ref float left, ref float right, int index)
        {
            _leftOut = left - _leftIn + Keep * _leftOut;
            _rightOut = right - _rightIn + Keep * _rightOut;
            (_leftIn, _rightIn) = (left, right);
            (left, right) = (_leftOut, _rightOut);
        }
    }
}

using System.Buffers;

namespace Murrel;

/// <summary>Turns recipes into samples. Works on any thread; one text always gives the same samples.</summary>
internal static class Rendering
{
    /// <summary>Seconds in which every sounding begins, or it clicks.</summary>
    const float Attack = 0.001f;

    /// <summary>Seconds after which <see cref="Centred"/> has forgotten a sound.</summary>
    const float CentredTail = 0.25f;

    public static Samples Run(Recipe recipe, bool loop)
    {
        using var mix = Mix(recipe, loop);
        var level = new Level();
        level.Hear(mix);
        level.Set(mix);
        if (!loop) FadeOut(mix);
        return Samples.Of(mix);
    }

    /// <summary>All parts together, or one alone, as loud as they are beside each other.</summary>
    public static Track Mix(Recipe recipe, bool loop, Layer? alone = null) =>
        Mix(recipe, new(Math.Max(recipe.Samples(loop), 1), loop), loop, alone);

    /// <summary>The same of a passage that begins at a sample. What rings into it from before is heard.</summary>
    public static Track MixPassage(Recipe recipe, bool loop, int whole, int from, int length)
    {
        // After twice the time in which a room falls silent, nothing tells that the sound has not been there for longer.
        int before = (int)(2 * (recipe.Tail + recipe.Parts.Max(p => p.Tail) + CentredTail) * Mixer.Rate);
        var mix = Mix(recipe, new(whole, loop, from - before, before + length), loop, alone: null);
        mix.Leave(before);
        return mix;
    }

    static Track Mix(Recipe recipe, Track mix, bool loop, Layer? alone)
    {
        uint number = 0;
        foreach (var part in recipe.Parts)
        {
            number++;
            if (alone is not null && part != alone) continue;
            var track = part.DoesNothing ? mix : mix.Beside();
            foreach (var stroke in part.Strokes(recipe)) Play(part, stroke, track, loop, number * 1013 + (uint)part.seed);
            if (part.DoesNothing) continue;
            part.Treat(track);
            mix.Add(track);
            track.Dispose();
        }
        recipe.Treat(mix);
        mix.Run(new Centred(), CentredTail);
        return mix;
    }

    static void Play(Layer layer, Stroke stroke, Track track, bool loop, uint seed)
    {
        int length = (int)(layer.SecondsOf(stroke.Room) * Mixer.Rate);
        int at = (int)(stroke.Time * Mixer.Rate);
        if (!track.Hears(at, length)) return;
        // A sound that goes all the way round is made a little longer; its end fades over into its beginning.
        bool round = loop && stroke.Time == 0 && length >= track.Whole - 1 && layer.volume.End > 0;
        int over = round ? Math.Min(Mixer.Rate / 4, track.Whole / 4) : 0;
        if (round) length = track.Whole + over;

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
            float turn = track.Whole / (float)Mixer.Rate;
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

        if (round) FadeOver(sound[..over], sound.Slice(track.Whole, over));
        else
        {
            int attack = Math.Min((int)(Attack * Mixer.Rate), length / 2);
            int release = Math.Min((int)(layer.Release * Mixer.Rate), length / 2);
            for (int i = 0; i < attack; i++) sound[i] *= i / (float)attack;
            for (int i = 0; i < release; i++) sound[length - 1 - i] *= i / (float)release;
        }
        track.Add(sound, at, layer.pan);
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

    /// <summary>Whatever still sounds at the end falls silent there, or it clicks.</summary>
    public static void FadeOut(Track mix)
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

namespace Murrel;

/// <summary>People who mutter: vowels in a row, spread over the layer's length. A space is a pause, "m" a closed mouth.</summary>
internal static class Vowels
{
    const float Rate = Mixer.Rate;

    /// <summary>The rings let through little of the throat; this brings an open mouth up to full strength.</summary>
    const float Strength = 1.6f;

    /// <summary>Where the mouth rings, in hertz, and how loud it is.</summary>
    static readonly Dictionary<char, (Vector3 Rings, float Level)> Mouths = new()
    {
        ['a'] = (new(730, 1090, 2440), 1),
        ['e'] = (new(530, 1840, 2480), 0.9f),
        ['i'] = (new(270, 2290, 3010), 0.8f),
        ['o'] = (new(570, 840, 2410), 1),
        ['u'] = (new(300, 870, 2240), 0.8f),
        ['m'] = (new(250, 1000, 2200), 0.3f),
        [' '] = (new(400, 1200, 2400), 0),
    };

    public static bool Knows(string vowels) => vowels.All(Mouths.ContainsKey);

    public static void Speak(Span<float> sound, ReadOnlySpan<float> hertz, Layer layer, ref Grain grain)
    {
        string vowels = layer.vowels.Length == 0 ? "a" : layer.vowels;
        float perVowel = sound.Length / (float)vowels.Length;
        Ring first = default, second = default, third = default;
        var (rings, level) = Mouths[vowels[0]];
        level = 0;
        float drift = 0, phase = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            var (wanted, loud) = Mouths[vowels[Math.Min((int)(i / perVowel), vowels.Length - 1)]];
            // A mouth needs about 30 ms to take another shape.
            rings += (wanted - rings) * (30 / Rate);
            level += (loud - level) * (60 / Rate);
            if (i % 16 == 0)
            {
                first.Tune(rings.X, 90);
                second.Tune(rings.Y, 110);
                third.Tune(rings.Z, 170);
                drift = drift * 0.998f + grain.Next() * 0.004f;
            }
            float step = hertz[i] * (1 + drift) / Rate;
            phase += step;
            if (phase >= 1) phase -= 1;
            float throat = 2 * phase - 1 - Sources.Edge(phase, step) + grain.Next() * 0.08f;
            sound[i] = Strength * level * (first.Run(throat) + 0.6f * second.Run(throat) + 0.4f * third.Run(throat));
        }
    }

    /// <summary>Lets through what lies round one pitch.</summary>
    struct Ring
    {
        float _a, _b, _gain, _one, _two;

        public void Tune(float hertz, float width)
        {
            float r = MathF.Exp(-MathF.PI * width / Rate);
            float w = MathF.Tau * hertz / Rate;
            _a = 2 * r * MathF.Cos(w);
            _b = -r * r;
            // The ring's own pitch comes out as loud as it went in.
            _gain = (1 - r) * MathF.Sqrt(1 - 2 * r * MathF.Cos(2 * w) + r * r);
        }

        public float Run(float x)
        {
            float y = _gain * x + _a * _one + _b * _two;
            _two = _one;
            _one = y;
            return y;
        }
    }
}

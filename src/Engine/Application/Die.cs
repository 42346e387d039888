namespace Murrel;

/// <summary>A source of chance that repeats its draws for a seed, on every machine.</summary>
public sealed class Die
{
    ulong _state;
    Queue<double>? _script;

    /// <summary>Why a scripted draw was impossible; a test fails with it even when the game went on.</summary>
    internal string? ScriptFault { get; set; }

    /// <summary>A whole number from a up to, but without, b. When b is not above a there is nothing to draw: it is a.</summary>
    public int Int(int a, int b)
    {
        if (b <= a) return a;
        if (_script is not null) return (int)Scripted(a, b - 1L);
        ulong range = (ulong)((long)b - a);
        return (int)(a + (long)Math.BigMul(Next(), range, out _));
    }

    /// <summary>A number from a to b, both included.</summary>
    public float Float(float a, float b)
    {
        if (_script is not null) return (float)Scripted(Math.Min(a, b), Math.Max(a, b));
        double share = (Next() >> 40) / (double)0xFFFFFF;
        return (float)(a * (1 - share) + b * share);
    }

    /// <summary>Repeats the same draws on every machine.</summary>
    public void Seed(int seed)
    {
        _state = (uint)seed;
        _script = null;
    }

    /// <summary>The same draws for the same text, so that whatever it names keeps its look without being saved.</summary>
    public void Seed(string text) => Seed((int)SeedOf(text));

    /// <summary>Always the same number for a text.</summary>
    internal static uint SeedOf(string text)
    {
        uint seed = 2166136261;
        foreach (char c in text) seed = (seed ^ c) * 16777619;
        return seed;
    }

    /// <summary>
    /// For tests: the results of the next draws, in order. A draw that finds none left, or one outside its range, fails the test.
    /// </summary>
    public void Script(params ReadOnlySpan<double> results)
    {
        _script = new();
        foreach (double result in results) _script.Enqueue(result);
    }

    double Scripted(double least, double most)
    {
        if (!_script!.TryDequeue(out double result))
            throw Impossible($"A draw from {least} to {most} found no scripted result left.");
        if (result < least || result > most)
            throw Impossible($"The scripted result {result} does not lie between {least} and {most}.");
        return result;
    }

    InvalidOperationException Impossible(string why)
    {
        ScriptFault ??= why;
        return new(why);
    }

    // SplitMix64: a few lines that give the same numbers everywhere, which System.Random does not promise.
    ulong Next()
    {
        ulong z = _state += 0x9E3779B97F4A7C15;
        z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
        z = (z ^ z >> 27) * 0x94D049BB133111EB;
        return z ^ z >> 31;
    }
}

namespace Ostrel.Sharing;

/// <summary>
/// Finds 256 colours for a picture with a one-dimensional self-organising network (Dekker, "Kohonen neural networks for optimal colour
/// quantization", 1994). Each channel has its own array, so that the search for the winner takes several neurons at a time.
/// </summary>
sealed class NeuQuant
{
    const int Size = 256, Cycles = 100;

    // Everything is in fixed point; these are the places behind the point.
    const int ColourShift = 4, BiasShift = 16, RadiusShift = 6, AlphaShift = 10, FalloffShift = 8;
    const int GammaShift = 10, BetaShift = 10, RadiusDecay = 30;

    static readonly int[] Primes = [499, 491, 487, 503];

    readonly int[] _red = new int[Size], _green = new int[Size], _blue = new int[Size], _bias = new int[Size], _frequency = new int[Size];

    /// <summary>Colours that were asked for lately, each above its index. Drawn pictures ask for few.</summary>
    readonly long[] _known = new long[1 << 16];

    /// <param name="sampleFactor">Every n-th pixel is looked at.</param>
    public NeuQuant(byte[] rgb, int sampleFactor, CancellationToken stop)
    {
        for (int i = 0; i < Size; i++)
        {
            _red[i] = _green[i] = _blue[i] = i << ColourShift;
            _frequency[i] = (1 << BiasShift) / Size;
        }
        Learn(rgb, rgb.Length < 3 * Primes[^1] ? 1 : sampleFactor, stop);
        for (int i = 0; i < Size; i++)
        {
            ColorMap[3 * i] = Settle(ref _red[i]);
            ColorMap[3 * i + 1] = Settle(ref _green[i]);
            ColorMap[3 * i + 2] = Settle(ref _blue[i]);
        }
        Array.Fill(_known, -1);
    }

    /// <summary>Red, green and blue of each entry.</summary>
    public byte[] ColorMap { get; } = new byte[3 * Size];

    /// <summary>The entry that is nearest to a colour.</summary>
    public byte Map(int red, int green, int blue)
    {
        int colour = red << 16 | green << 8 | blue;
        ref long known = ref _known[(uint)colour * 2654435761 >> 16];
        if (known >> 8 == colour) return (byte)known;
        var nearest = new Vector<int>(int.MaxValue);
        for (int i = 0; i < Size; i += Vector<int>.Count) nearest = Vector.Min(nearest, Ranked(Distance(i, red, green, blue), i));
        known = (long)colour << 8 | Winner(nearest);
        return (byte)known;
    }

    static byte Settle(ref int channel) => (byte)(channel = Math.Clamp(channel + (1 << ColourShift - 1) >> ColourShift, 0, 255));

    void Learn(byte[] rgb, int sampleFactor, CancellationToken stop)
    {
        int samples = rgb.Length / (3 * sampleFactor), perCycle = Math.Max(1, samples / Cycles), alphaDecay = 30 + (sampleFactor - 1) / 3;
        int stride = 3 * Primes.FirstOrDefault(prime => rgb.Length % prime != 0, Primes[^1]);
        int alpha = 1 << AlphaShift, radius = Size / 8 << RadiusShift;
        int[] falloff = Falloff(alpha, radius);
        for (int sample = 1, at = 0; sample <= samples; sample++, at = (at + stride) % rgb.Length)
        {
            int red = rgb[at] << ColourShift, green = rgb[at + 1] << ColourShift, blue = rgb[at + 2] << ColourShift;
            int winner = Contest(red, green, blue);
            Pull(winner, alpha << FalloffShift, red, green, blue);
            for (int away = 1; away < falloff.Length; away++)
            {
                if (winner + away < Size) Pull(winner + away, falloff[away], red, green, blue);
                if (winner - away >= 0) Pull(winner - away, falloff[away], red, green, blue);
            }
            if (sample % perCycle != 0) continue;
            stop.ThrowIfCancellationRequested();
            alpha -= alpha / alphaDecay;
            radius -= radius / RadiusDecay;
            falloff = Falloff(alpha, radius);
        }
    }

    /// <summary>How strongly the winner's neighbours are pulled along, by their distance.</summary>
    static int[] Falloff(int alpha, int radius)
    {
        int reach = radius >> RadiusShift;
        return [.. Enumerable.Range(0, reach).Select(i => alpha * ((reach * reach - i * i << FalloffShift) / (reach * reach)))];
    }

    void Pull(int neuron, int strength, int red, int green, int blue)
    {
        const int Whole = 1 << AlphaShift + FalloffShift;
        _red[neuron] -= strength * (_red[neuron] - red) / Whole;
        _green[neuron] -= strength * (_green[neuron] - green) / Whole;
        _blue[neuron] -= strength * (_blue[neuron] - blue) / Whole;
    }

    /// <summary>The nearest neuron wins, with a start for those that have rarely been the nearest.</summary>
    int Contest(int red, int green, int blue)
    {
        Vector<int> nearest = new(int.MaxValue), best = nearest;
        for (int i = 0; i < Size; i += Vector<int>.Count)
        {
            Vector<int> distance = Distance(i, red, green, blue), bias = new(_bias, i), frequency = new(_frequency, i);
            nearest = Vector.Min(nearest, Ranked(distance, i));
            best = Vector.Min(best, Ranked(distance - (bias >> BiasShift - ColourShift), i));
            var forgotten = frequency >> BetaShift;
            (frequency - forgotten).CopyTo(_frequency, i);
            (bias + (forgotten << GammaShift)).CopyTo(_bias, i);
        }
        int closest = Winner(nearest);
        _frequency[closest] += 1 << BiasShift - BetaShift;
        _bias[closest] -= 1 << BiasShift + GammaShift - BetaShift;
        return Winner(best);
    }

    Vector<int> Distance(int first, int red, int green, int blue) =>
        Vector.Abs(new Vector<int>(_red, first) - new Vector<int>(red))
        + Vector.Abs(new Vector<int>(_green, first) - new Vector<int>(green))
        + Vector.Abs(new Vector<int>(_blue, first) - new Vector<int>(blue));

    /// <summary>Puts each neuron's number below its distance, so that the least value names the winner.</summary>
    static Vector<int> Ranked(Vector<int> distance, int first) => distance << 8 | Vector<int>.Indices + new Vector<int>(first);

    static byte Winner(Vector<int> ranked)
    {
        int least = ranked[0];
        for (int lane = 1; lane < Vector<int>.Count; lane++) least = Math.Min(least, ranked[lane]);
        return (byte)least;
    }
}

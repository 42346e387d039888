namespace Murrel;

/// <summary>A finished sound, or a passage of a long one: one or two channels in turn.</summary>
internal sealed class Samples(short[] data, int channels)
{
    const float Full = 32767;

    /// <summary>What one step of the data is worth.</summary>
    public const float Unit = 1 / Full;

    public readonly short[] Data = data;
    public readonly int Channels = channels;

    /// <summary>Where the passage begins in its sound.</summary>
    public int Begin { get; init; }

    public int Length { get; init; } = data.Length / channels;

    /// <summary>Sides that do not differ are kept once.</summary>
    public static Samples Of(Track track)
    {
        Span<float> left = track.Left, right = track.Right;
        bool both = !left.SequenceEqual(right);
        var data = new short[track.Length * (both ? 2 : 1)];
        for (int i = 0; i < track.Length; i++)
        {
            if (both) (data[2 * i], data[2 * i + 1]) = (Short(left[i]), Short(right[i]));
            else data[i] = Short(left[i]);
        }
        return new(data, both ? 2 : 1);
    }

    /// <summary>A passage, written into an array with room for both sides and for the sample after its last one.</summary>
    public static Samples Passage(Track track, int begin, short[] data)
    {
        Span<float> left = track.Left, right = track.Right;
        for (int i = 0; i < track.Length; i++) (data[2 * i], data[2 * i + 1]) = (Short(left[i]), Short(right[i]));
        return new(data, 2) { Begin = begin, Length = track.Length - 1 };
    }

    /// <summary>Both sides again as numbers.</summary>
    public Track ToTrack()
    {
        var track = new Track(Length, loop: false);
        for (int i = 0; i < Length; i++)
        {
            track.Left[i] = Data[i * Channels] * Unit;
            track.Right[i] = Data[i * Channels + Channels - 1] * Unit;
        }
        return track;
    }

    static short Short(float x) => (short)MathF.Round(Math.Clamp(x, -1, 1) * Full);
}

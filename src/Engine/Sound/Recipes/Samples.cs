namespace Murrel;

/// <summary>A finished sound, one or two channels in turn.</summary>
internal sealed class Samples(short[] data, int channels)
{
    const float Full = 32767;

    /// <summary>What one step of the data is worth.</summary>
    public const float Unit = 1 / Full;

    public readonly short[] Data = data;
    public readonly int Channels = channels;

    public int Length => Data.Length / Channels;

    /// <summary>Sides that do not differ are kept once.</summary>
    public static Samples Of(Track track)
    {
        bool both = !track.Left.AsSpan().SequenceEqual(track.Right);
        var data = new short[track.Length * (both ? 2 : 1)];
        for (int i = 0; i < track.Length; i++)
        {
            if (both) (data[2 * i], data[2 * i + 1]) = (Short(track.Left[i]), Short(track.Right[i]));
            else data[i] = Short(track.Left[i]);
        }
        return new(data, both ? 2 : 1);
    }

    static short Short(float x) => (short)MathF.Round(Math.Clamp(x, -1, 1) * Full);
}

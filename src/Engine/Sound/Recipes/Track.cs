using System.Runtime.InteropServices;

namespace Murrel;

/// <summary>
/// Left and right side of a sound in the making, or of a passage of it. In a loop, what reaches past the end sounds at the beginning. Those
/// of long sounds are large, so their memory is given back at once, and not when the runtime gets round to it.
/// </summary>
/// <param name="whole">Samples of the whole sound.</param>
/// <param name="from">Where the passage begins. In a loop it may lie before the beginning.</param>
/// <param name="length">Samples of the passage.</param>
internal sealed unsafe class Track(int whole, bool loop, int from, int length) : IDisposable
{
    float* _sides = (float*)NativeMemory.AllocZeroed((nuint)length * 2, sizeof(float));
    int _left;

    public Track(int length, bool loop) : this(length, loop, 0, length) { }

    public int Whole => whole;

    public int Length => length - _left;

    /// <summary>Valid until the track is disposed of.</summary>
    public Span<float> Left => new(_sides + _left, Length);

    public Span<float> Right => new(_sides + length + _left, Length);

    /// <summary>Another track for the same samples.</summary>
    public Track Beside() => new(whole, loop, from, length);

    /// <summary>Leaves away the first samples.</summary>
    public void Leave(int samples) => _left += samples;

    public float Peak
    {
        get
        {
            float peak = 0;
            foreach (float x in Left) peak = Math.Max(peak, Math.Abs(x));
            foreach (float x in Right) peak = Math.Max(peak, Math.Abs(x));
            return peak;
        }
    }

    public void Dispose()
    {
        NativeMemory.Free(_sides);
        _sides = null;
        length = _left = 0;
    }

    /// <summary>Whether anything of a sound that begins at a sample is heard here.</summary>
    public bool Hears(int at, int samples) => BeginOf(at) is var begin && begin < length && begin + samples > 0;

    /// <summary>Adds a sound, from -1 on the left to 1 on the right.</summary>
    public void Add(ReadOnlySpan<float> sound, int at, float pan)
    {
        float toLeft = Math.Min(1, 1 - pan), toRight = Math.Min(1, 1 + pan);
        Span<float> left = Left, right = Right;
        // In a loop it may reach in from several rounds.
        for (int begin = BeginOf(at); begin + sound.Length > 0; begin -= whole)
        {
            int end = Math.Min(sound.Length, length - begin);
            for (int i = Math.Max(0, -begin); i < end; i++)
            {
                left[begin + i] += sound[i] * toLeft;
                right[begin + i] += sound[i] * toRight;
            }
            if (!loop) return;
        }
    }

    /// <summary>Where a sound begins, seen from where the track does; in a loop for the last time before the track ends.</summary>
    int BeginOf(int at) => loop ? length - 1 - ((from + length - 1 - at) % whole + whole) % whole : at - from;

    public void Add(Track other)
    {
        Span<float> sides = new(_sides, 2 * length), others = new(other._sides, 2 * length);
        for (int i = 0; i < sides.Length; i++) sides[i] += others[i];
    }

    /// <summary>
    /// Sends everything through an effect. In a whole loop it has heard the end before it begins, as long as it remembers it.
    /// </summary>
    public void Run<T>(T effect, float memory) where T : struct, IEffect
    {
        Span<float> lefts = Left, rights = Right;
        if (loop && length == whole)
        {
            for (int i = -(int)(memory * Mixer.Rate); i < 0; i++)
            {
                int at = (i % length + length) % length;
                float left = lefts[at], right = rights[at];
                effect.Next(ref left, ref right, at);
            }
        }
        for (int i = 0; i < length; i++) effect.Next(ref lefts[i], ref rights[i], from + i);
    }
}

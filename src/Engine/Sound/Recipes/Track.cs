using System.Runtime.InteropServices;

namespace Murrel;

/// <summary>
/// Left and right side of a sound in the making. In a loop, what reaches past the end sounds at the beginning. Those of long pieces are
/// large, so their memory is given back at once, and not when the runtime gets round to it.
/// </summary>
internal sealed unsafe class Track(int length, bool loop) : IDisposable
{
    float* _sides = (float*)NativeMemory.AllocZeroed((nuint)length * 2, sizeof(float));

    public int Length => length;

    /// <summary>Valid until the track is disposed of.</summary>
    public Span<float> Left => new(_sides, length);

    public Span<float> Right => new(_sides + length, length);

    public float Peak
    {
        get
        {
            float peak = 0;
            foreach (float x in new ReadOnlySpan<float>(_sides, 2 * length)) peak = Math.Max(peak, Math.Abs(x));
            return peak;
        }
    }

    public void Dispose()
    {
        NativeMemory.Free(_sides);
        _sides = null;
        length = 0;
    }

    /// <summary>Adds a sound, from -1 on the left to 1 on the right.</summary>
    public void Add(ReadOnlySpan<float> sound, int at, float pan)
    {
        float toLeft = Math.Min(1, 1 - pan), toRight = Math.Min(1, 1 + pan);
        Span<float> left = Left, right = Right;
        for (int i = 0; i < sound.Length; i++, at++)
        {
            if (at >= length)
            {
                if (!loop) return;
                at %= length;
            }
            left[at] += sound[i] * toLeft;
            right[at] += sound[i] * toRight;
        }
    }

    public void Add(Track other)
    {
        Span<float> sides = new(_sides, 2 * length), others = new(other._sides, 2 * length);
        for (int i = 0; i < sides.Length; i++) sides[i] += others[i];
    }

    /// <summary>Sends everything through an effect. In a loop it has heard the end before it begins, as long as it remembers it.</summary>
    public void Run<T>(T effect, float memory) where T : struct, IEffect
    {
        Span<float> lefts = Left, rights = Right;
        if (loop)
        {
            for (int i = -(int)(memory * Mixer.Rate); i < 0; i++)
            {
                int at = (i % length + length) % length;
                float left = lefts[at], right = rights[at];
                effect.Next(ref left, ref right, at);
            }
        }
        for (int i = 0; i < length; i++) effect.Next(ref lefts[i], ref rights[i], i);
    }
}

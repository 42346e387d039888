namespace Murrel;

/// <summary>Left and right side of a sound in the making. In a loop, what reaches past the end sounds at the beginning.</summary>
internal sealed class Track(int length, bool loop)
{
    public readonly float[] Left = new float[length], Right = new float[length];

    public int Length => length;

    public float Peak
    {
        get
        {
            float peak = 0;
            for (int i = 0; i < length; i++) peak = Math.Max(peak, Math.Max(Math.Abs(Left[i]), Math.Abs(Right[i])));
            return peak;
        }
    }

    /// <summary>Adds a sound, from -1 on the left to 1 on the right.</summary>
    public void Add(ReadOnlySpan<float> sound, int at, float pan)
    {
        float left = Math.Min(1, 1 - pan), right = Math.Min(1, 1 + pan);
        for (int i = 0; i < sound.Length; i++, at++)
        {
            if (at >= length)
            {
                if (!loop) return;
                at %= length;
            }
            Left[at] += sound[i] * left;
            Right[at] += sound[i] * right;
        }
    }

    public void Add(Track other)
    {
        for (int i = 0; i < length; i++)
        {
            Left[i] += other.Left[i];
            Right[i] += other.Right[i];
        }
    }

    /// <summary>Sends everything through an effect. In a loop it has heard the end before it begins, as long as it remembers it.</summary>
    public void Run<T>(T effect, float memory) where T : struct, IEffect
    {
        if (loop)
        {
            for (int i = -(int)(memory * Mixer.Rate); i < 0; i++)
            {
                int at = (i % length + length) % length;
                float left = Left[at], right = Right[at];
                effect.Next(ref left, ref right, at);
            }
        }
        for (int i = 0; i < length; i++) effect.Next(ref Left[i], ref Right[i], i);
    }
}

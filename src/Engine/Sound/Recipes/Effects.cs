/*
 * Shapes a stereo sound one pair of samples at a time. Each effect overwrites left and right in
 * place, and all but Drive carry state from call to call, so samples must come in order. Chorus,
 * Echo and Room keep the past in ring buffers; Radio chains Drive and two filters. The TailOf
 * methods estimate the seconds until the answers sink to a hundredth.
 */
namespace Murrel;

/// <summary>Changes a sound sample for sample, left and right.</summary>
internal interface IEffect
{
    void Next(ref float left, ref float right, int index);
}

/// <summary>An amplifier turned too far up.</summary>
internal readonly struct Drive(float strength, float peak) : IEffect
{
    /// <summary>
    /// A sample at peak comes out at peak again, while quieter ones are lifted: at strength 0.5 the
    /// smallest grow about 5.5 times. The lower bound keeps a silent sound from dividing by zero.
    /// </summary>
    readonly float _push = (1 + 9 * strength) / Math.Max(peak, 1e-6f), _level = peak / MathF.Tanh(1 + 9 * strength);

    public void Next(ref float left, ref float right, int index)
    {
        left = MathF.Tanh(left * _push) * _level;
        right = MathF.Tanh(right * _push) * _level;
    }
}

/// <summary>An old radio: a small speaker, rough, with some hiss.</summary>
internal struct Radio : IEffect
{
    readonly float _strength, _hiss;
    readonly Drive _drive;
    /// <summary>
    /// Not readonly, because Next changes the state inside; calls on a readonly field would work on
    /// a copy and forget it.
    /// </summary>
    Filter _low = new(FilterKind.Low), _high = new(FilterKind.High);
    Grain _grain = new(77);

    public Radio(float strength, float peak)
    {
        _strength = strength;
        _hiss = peak * 0.012f * strength;
        _drive = new(0.15f * strength, peak);
        _low.Tune(2700);
        _high.Tune(380);
    }

    public void Next(ref float left, ref float right, int index)
    {
        // The hiss joins before drive and filters, so it is bent and narrowed together with the
        // sound.
        float speaker = 0.5f * (left + right) + _grain.Next() * _hiss, other = speaker;
        _drive.Next(ref speaker, ref other, index);
        speaker = _high.Next(_low.Next(speaker));
        left += (speaker - left) * _strength;
        right += (speaker - right) * _strength;
    }
}

/// <summary>The sound beside itself, slightly late and wavering, unlike on both sides.</summary>
internal struct Chorus : IEffect
{
    const int Size = 2048;

    readonly float[] _left = new float[Size], _right = new float[Size];
    readonly float _strength, _turn;
    int _at;

    /// <param name="length">In samples; the wavering comes out even over it, so that a loop has no seam.</param>
    public Chorus(float strength, int length)
    {
        _strength = strength;
        // A whole number of turns, at least one: ten seconds give 7, so the delay at index length
        // equals that at index 0.
        float turns = MathF.Max(1, MathF.Round(0.7f * length / Mixer.Rate));
        _turn = MathF.Tau * turns / length;
    }

    public void Next(ref float left, ref float right, int index)
    {
        _left[_at] = left;
        _right[_at] = right;
        (float sin, float cos) = MathF.SinCos(_turn * index);
        left = (left + _strength * Late(_left, 700 + 180 * sin)) / (1 + 0.5f * _strength);
        right = (right + _strength * Late(_right, 800 + 180 * cos)) / (1 + 0.5f * _strength);
        _at = (_at + 1) % Size;
    }

    /// <summary>
    /// Delay 700.25 mixes three quarters of the sample 700 back with one quarter of the one 701
    /// back. Delays reach at most 980, so adding Size keeps the position from going negative.
    /// </summary>
    readonly float Late(float[] line, float delay)
    {
        int whole = (int)delay;
        float part = delay - whole;
        return line[(_at - whole + Size) % Size] * (1 - part) + line[(_at - whole - 1 + Size) % Size] * part;
    }
}

/// <summary>Answers from far away, each weaker and duller than the one before.</summary>
internal struct Echo : IEffect
{
    readonly float[] _left, _right;
    readonly float _strength;
    int _at;
    float _dullLeft, _dullRight;

    public Echo(Vector2 echo)
    {
        int length = Math.Max(1, (int)(echo.X * Mixer.Rate));
        _left = new float[length];
        _right = new float[length];
        _strength = echo.Y;
    }

    /// <summary>
    /// Strength 0.5 needs 7 repeats to fall below 0.01, so an echo of 0.3 seconds rings for 2.1.
    /// The clamp keeps the divisor finite and away from zero.
    /// </summary>
    public static float TailOf(Vector2 echo) => echo.X * MathF.Ceiling(MathF.Log(0.01f) / MathF.Log(Math.Clamp(echo.Y, 0.01f, 0.95f)));

    public void Next(ref float left, ref float right, int index)
    {
        // The slot still holds what went out one echo length ago. Going 45% of the way towards it
        // smooths quick swings, and as the result is stored again, each round is duller.
        _dullLeft += 0.45f * (_left[_at] - _dullLeft);
        _dullRight += 0.45f * (_right[_at] - _dullRight);
        left += _strength * _dullLeft;
        right += _strength * _dullRight;
        _left[_at] = left;
        _right[_at] = right;
        _at = (_at + 1) % _left.Length;
    }
}

/// <summary>The walls round the sound: from a cupboard to a cellar.</summary>
internal struct Room : IEffect
{
    static readonly int[] Walls = [1116, 1188, 1277, 1356, 1422, 1491, 1557, 1617];
    static readonly int[] Corners = [556, 441, 341, 225];

    /// <summary>Samples by which the right ear hears each wall later.</summary>
    const int Apart = 23;

    readonly float[][] _walls, _corners;
    readonly int[] _wallAt = new int[16], _cornerAt = new int[8];
    readonly float[] _dull = new float[16];
    readonly float _keep, _strength;

    public Room(float room)
    {
        _strength = room;
        _keep = KeepOf(room);
        _walls = [.. Walls.Select(n => new float[n]), .. Walls.Select(n => new float[n + Apart])];
        _corners = [.. Corners.Select(n => new float[n]), .. Corners.Select(n => new float[n + Apart])];
    }

    static float KeepOf(float room) => 0.7f + 0.22f * Math.Min(room, 1);

    /// <summary>
    /// Room 1 keeps 0.92 a pass, so about 55 passes of the longest wall reach 0.01.
    /// </summary>
    public static float TailOf(float room) => Walls[^1] / (float)Mixer.Rate * MathF.Log(0.01f) / MathF.Log(KeepOf(room));

    public readonly void Next(ref float left, ref float right, int index)
    {
        float into = (left + right) * 0.015f;
        left += _strength * 4 * Ear(into, 0);
        right += _strength * 4 * Ear(into, 1);
    }

    /// <summary>
    /// Walls 0 to 7 and corners 0 to 3 serve ear 0, the rest ear 1. Walls run side by side and are
    /// summed; corners follow one another, each fed by the last.
    /// </summary>
    readonly float Ear(float into, int ear)
    {
        float sum = 0;
        for (int i = 8 * ear; i < 8 * ear + 8; i++)
        {
            var wall = _walls[i];
            float back = wall[_wallAt[i]];
            _dull[i] = back * 0.7f + _dull[i] * 0.3f;
            wall[_wallAt[i]] = into + _dull[i] * _keep;
            if (++_wallAt[i] == wall.Length) _wallAt[i] = 0;
            sum += back;
        }
        for (int i = 4 * ear; i < 4 * ear + 4; i++)
        {
            var corner = _corners[i];
            float back = corner[_cornerAt[i]];
            corner[_cornerAt[i]] = sum + back * 0.5f;
            if (++_cornerAt[i] == corner.Length) _cornerAt[i] = 0;
            sum = back - sum;
        }
        return sum;
    }
}

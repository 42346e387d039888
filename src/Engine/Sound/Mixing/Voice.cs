namespace Murrel;

/// <summary>How a voice is to sound from now on.</summary>
internal readonly record struct Tone(float Volume, float Pan = 0, float Pitch = 1, bool Paused = false);

/// <summary>
/// One sound that runs in the <see cref="Mixer"/>. The game makes it and reads whether it has ended; all else belongs to the mixer's
/// thread.
/// It keeps time without samples, and is heard from the moment they exist.
/// </summary>
internal sealed class Voice(SoundClip clip, bool loop, float delay = 0)
{
    /// <summary>Samples in which the volume goes one step toward what is asked for.</summary>
    public const int Stretch = 64;

    /// <summary>Share of the way to silence or back in one stretch: 5 ms in all.</summary>
    const float Gate = Stretch / (0.005f * Mixer.Rate);

    volatile bool _ended;
    Tone _tone;
    double _at = -delay * Mixer.Rate;
    float _volume, _open = 1, _left, _right;
    float _fade = 1, _fadeStep;

    public bool Ended => _ended;

    /// <summary>How loud it wants to be; what does not sound counts 0.</summary>
    public float Wish => _tone.Paused && _open <= 0 ? 0 : _tone.Volume * _fade;

    /// <summary>Too many sound at once, and this is one of the quietest.</summary>
    public bool Unheard;

    public void Begin(Tone tone)
    {
        _tone = tone;
        _volume = tone.Volume;
        _open = tone.Paused ? 0 : 1;
        (_left, _right) = Sides();
    }

    public void Change(Tone tone) => _tone = tone;

    /// <summary>Falls to silence in some seconds and ends; what is paused ends at once.</summary>
    public void Fade(float seconds)
    {
        if (_open <= 0) _ended = true;
        _fadeStep = Math.Max(_fadeStep, Stretch / Math.Max(seconds * Mixer.Rate, Stretch));
    }

    public void GiveUp() => _ended = true;

    /// <summary>Adds the next stretch to both sides in turn, or only lets the time pass when there is nowhere to add it.</summary>
    public void Run(Span<float> mix, int count)
    {
        // A clip made to go round breaks off at its end, unless it does.
        if (clip.Loop && !loop && _fadeStep == 0 && clip.Length - _at < PlayingEvent.Cut * Mixer.Rate * _tone.Pitch + Stretch)
            Fade(PlayingEvent.Cut);
        _open = Math.Clamp(_open + (_tone.Paused ? -Gate : Gate), 0, 1);
        _fade = Math.Max(0, _fade - _fadeStep);
        float toVolume = Unheard ? 0 : _tone.Volume;
        _volume = Math.Abs(toVolume - _volume) < 1e-4f ? toVolume : _volume + (toVolume - _volume) * 0.3f;

        var (left, right) = Sides();
        bool silent = left == 0 && right == 0 && _left == 0 && _right == 0;
        if (_open > 0 || !silent)
        {
            if (silent || mix.IsEmpty || _at < 0 || clip.Samples is not { } samples) Pass(count);
            else if (samples.Channels == 1) AddOne(samples.Data, mix, count, left, right);
            else AddTwo(samples.Data, mix, count, left, right);
        }
        (_left, _right) = (left, right);
        if (_fade <= 0) _ended = true;
    }

    (float, float) Sides()
    {
        float level = _volume * _open * _fade * Samples.Unit;
        return (level * Math.Min(1, 1 - _tone.Pan), level * Math.Min(1, 1 + _tone.Pan));
    }

    void Pass(int count)
    {
        // A delay is not part of the clip.
        _at += _at < 0 ? count : count * (double)_tone.Pitch;
        if (_at < clip.Length) return;
        if (loop) _at %= clip.Length;
        else _ended = true;
    }

    void AddOne(short[] data, Span<float> mix, int count, float toLeft, float toRight)
    {
        float left = _left, right = _right, leftStep = (toLeft - left) / count, rightStep = (toRight - right) / count;
        double at = _at, step = _tone.Pitch;
        int length = data.Length;
        for (int i = 0; i < 2 * count; i += 2)
        {
            int here = (int)at, next = here + 1;
            if (next >= length) next = loop ? 0 : here;
            float sample = data[here] + (data[next] - data[here]) * (float)(at - here);
            left += leftStep;
            right += rightStep;
            mix[i] += sample * left;
            mix[i + 1] += sample * right;
            at += step;
            if (at < length) continue;
            if (!loop)
            {
                _ended = true;
                return;
            }
            at -= length;
        }
        _at = at;
    }

    void AddTwo(short[] data, Span<float> mix, int count, float toLeft, float toRight)
    {
        float left = _left, right = _right, leftStep = (toLeft - left) / count, rightStep = (toRight - right) / count;
        double at = _at, step = _tone.Pitch;
        int length = data.Length / 2;
        for (int i = 0; i < 2 * count; i += 2)
        {
            int here = (int)at, next = here + 1;
            if (next >= length) next = loop ? 0 : here;
            float part = (float)(at - here);
            left += leftStep;
            right += rightStep;
            mix[i] += (data[2 * here] + (data[2 * next] - data[2 * here]) * part) * left;
            mix[i + 1] += (data[2 * here + 1] + (data[2 * next + 1] - data[2 * here + 1]) * part) * right;
            at += step;
            if (at < length) continue;
            if (!loop)
            {
                _ended = true;
                return;
            }
            at -= length;
        }
        _at = at;
    }
}

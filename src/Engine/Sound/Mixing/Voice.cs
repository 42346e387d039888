namespace Murrel;

/// <summary>How a voice is to sound from now on.</summary>
internal readonly record struct Tone(float Volume, float Pan = 0, float Pitch = 1, bool Paused = false);

/// <summary>
/// One sound that runs in the <see cref="Mixer"/>. The game makes it and reads whether it has ended; all else belongs to the mixer's
/// thread.
/// It keeps time without samples, and is heard from the moment they exist. <see cref="Supply"/> looks after them.
/// </summary>
internal sealed class Voice(SoundClip clip, bool loop, float delay = 0)
{
    /// <summary>Samples in which the volume goes one step toward what is asked for.</summary>
    public const int Stretch = 64;

    /// <summary>Share of the way to silence or back in one stretch: 5 ms in all.</summary>
    const float Gate = Stretch / (0.005f * Mixer.Rate);

    /// <summary>Passages of a long piece that are made before they sound.</summary>
    const int Ahead = 2;

    /// <summary>Of a long piece: those that sound now and soon. The first one is the clip's.</summary>
    readonly Samples?[] _passages = new Samples?[clip.Passages?.Count ?? 0];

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

    /// <summary>Whether it has all samples that it will ever need.</summary>
    public bool HasAll => clip.Samples is not null && clip.Passages is null;

    /// <summary>
    /// Makes what is missing of the samples that sound now, and of long pieces also the next passages, for which those that are over make
    /// room. One thread at a time, but not the mixer's.
    /// </summary>
    public void Supply()
    {
        clip.Render();
        if (clip.Passages is not { } piece) return;
        int now = (int)Math.Max(Volatile.Read(ref _at), 0) / Passages.Length;
        for (int ahead = 0; ahead <= Ahead; ahead++)
        {
            if (now + ahead >= piece.Count && !loop) return;
            int number = (now + ahead) % piece.Count;
            if (number > 0 && _passages[number] is null) Volatile.Write(ref _passages[number], piece.Make(number, TakeRoom(now)));
        }
    }

    /// <summary>That of a passage which is over, or new room.</summary>
    short[] TakeRoom(int now)
    {
        for (int i = 0; i < _passages.Length; i++)
        {
            if (_passages[i] is not { } over || (i - now + _passages.Length) % _passages.Length <= Ahead) continue;
            _passages[i] = null;
            return over.Data;
        }
        return Passages.NewRoom();
    }

    Samples? SamplesAt(int at)
    {
        var first = clip.Samples;
        return first is null || at < first.Length ? first : Volatile.Read(ref _passages[at / Passages.Length]);
    }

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
            for (int done = 0; done < count && !_ended;)
            {
                if (silent || mix.IsEmpty || _at < 0 || SamplesAt((int)_at) is not { } samples)
                {
                    Pass(count - done);
                    break;
                }
                done = Add(samples, mix, done, count, left, right);
            }
        }
        (_left, _right) = (left, right);
        if (_fade <= 0) _ended = true;
    }

    (float, float) Sides()
    {
        float level = _volume * _open * _fade * Samples.Unit;
        return (level * Math.Min(1, 1 - _tone.Pan), level * Math.Min(1, 1 + _tone.Pan));
    }

    /// <summary>A delay is not part of the clip.</summary>
    void Pass(int count) => GoTo(_at + (_at < 0 ? count : count * (double)_tone.Pitch));

    void GoTo(double at)
    {
        if (at >= clip.Length)
        {
            if (loop) at %= clip.Length;
            else _ended = true;
        }
        Volatile.Write(ref _at, at);
    }

    /// <summary>Goes on with a stretch until it or the samples end, and tells how far it came.</summary>
    int Add(Samples samples, Span<float> mix, int done, int count, float toLeft, float toRight)
    {
        float leftStep = (toLeft - _left) / count, rightStep = (toRight - _right) / count;
        float left = _left + done * leftStep, right = _right + done * rightStep;
        double at = _at - samples.Begin, step = _tone.Pitch;
        short[] data = samples.Data;
        // With one channel both sides are the same.
        int length = samples.Length, channels = samples.Channels, other = channels - 1;
        for (; done < count && at < length; done++)
        {
            int here = channels * (int)at, next = here + channels;
            if (next >= data.Length) next = loop ? 0 : here;
            float part = (float)(at - (int)at);
            left += leftStep;
            right += rightStep;
            mix[2 * done] += (data[here] + (data[next] - data[here]) * part) * left;
            mix[2 * done + 1] += (data[here + other] + (data[next + other] - data[here + other]) * part) * right;
            at += step;
        }
        GoTo(samples.Begin + at);
        return done;
    }
}

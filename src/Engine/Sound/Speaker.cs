namespace Murrel;

/// <summary>
/// Plays clips directly, past all events and buses: one clip at a time, and others on top of it. Every speaker falls silent while
/// <see cref="AllPaused"/> is set, and for good when its object becomes inactive.
/// </summary>
public sealed class Speaker : Component
{
    [Data] SoundClip? clip;
    [Data] float volume = 1;
    [Data] float pitch = 1;
    [Data] bool loop;
    [Data] bool mute;

    readonly List<(Voice Voice, float Volume, float Pitch, Tone Tone)> _onTop = [];
    Voice? _voice;
    Tone _tone;
    bool _paused;

    /// <summary>Pauses all speakers, and nothing else that sounds.</summary>
    public static bool AllPaused { get; set; }

    /// <summary>What <see cref="Play"/> plays.</summary>
    public SoundClip? Clip { get => clip; set => clip = value; }
    public float Volume { get => volume; set => volume = value; }

    /// <summary>1 is the clip's own speed.</summary>
    public float Pitch { get => pitch; set => pitch = value; }
    public bool Loop { get => loop; set => loop = value; }
    public bool Mute { get => mute; set => mute = value; }

    /// <summary>Between Play and the end of the clip, but for pauses.</summary>
    public bool IsPlaying => _voice is not null && !_paused;

    /// <summary>From the beginning.</summary>
    public void Play() => PlayLater(0);

    /// <summary>The same after some real time.</summary>
    public void PlayLater(float seconds)
    {
        Stop();
        if (clip == null || !Object.ActiveInScene) return;
        _paused = false;
        _tone = ToneOf(volume, pitch);
        _voice = Begin(clip, loop, _tone, seconds);
    }

    /// <summary>Once, on top of what plays.</summary>
    public void PlayOnTop(SoundClip? other, float volume = 1, float pitch = 1)
    {
        if (other == null || !Object.ActiveInScene) return;
        var tone = ToneOf(this.volume * volume, pitch);
        _onTop.Add((Begin(other, false, tone, 0), volume, pitch, tone));
    }

    public void Pause() => _paused = true;

    /// <summary>Goes on where it was paused.</summary>
    public void Resume() => _paused = false;

    /// <summary>Ends the clip and what was played on top.</summary>
    public void Stop()
    {
        var mixer = SoundBoard.Current.Mixer;
        if (_voice is not null) mixer.Fade(_voice, PlayingEvent.Cut);
        foreach (var one in _onTop) mixer.Fade(one.Voice, PlayingEvent.Cut);
        _voice = null;
        _onTop.Clear();
        _paused = false;
    }

    protected internal override void Disable() => Stop();

    internal void Send()
    {
        var mixer = SoundBoard.Current.Mixer;
        if (_voice is not null && ToneOf(volume, pitch) is var tone && tone != _tone) mixer.Change(_voice, _tone = tone);
        for (int i = 0; i < _onTop.Count; i++)
        {
            var one = _onTop[i];
            var now = ToneOf(volume * one.Volume, one.Pitch);
            if (now == one.Tone) continue;
            mixer.Change(one.Voice, now);
            _onTop[i] = one with { Tone = now };
        }
    }

    internal bool GoesOn()
    {
        if (_voice is { Ended: true }) _voice = null;
        _onTop.RemoveAll(static o => o.Voice.Ended);
        return _voice is not null || _onTop.Count > 0;
    }

    Voice Begin(SoundClip what, bool again, Tone tone, float delay)
    {
        var board = SoundBoard.Current;
        var voice = new Voice(what, again, delay);
        board.Mixer.Begin(voice, tone);
        board.Add(this);
        return voice;
    }

    Tone ToneOf(float volume, float pitch) => new(mute ? 0 : volume, 0, pitch <= 0 ? 1 : pitch, _paused || AllPaused);

    [AtStart]
    static void BeginAnew() => AllPaused = false;
}

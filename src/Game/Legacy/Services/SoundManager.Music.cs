/*
 * Plays the tracks of the loaded collection one after another on a single speaker.
 * LoadAudioCollection only sets flags; ControlMusic picks them up at its next look, builds a new
 * TrackOrder and hands each due track to PlayTrack. When a track is due is decided by
 * _musicEndMark in game time, not by asking the speaker, so pausing has to move that mark. Fades
 * run as routines of their own beside it.
 */
namespace Ostrel.Legacy;

// The one speaker for music, and fades.
public sealed partial class SoundManager
{
    [Data] Speaker _musicSource;

    AudioEntry? _currentMusicTrack;
    EPlaybackStyle _musicPlaybackStyle;
    bool _musicForcedChange = true, _musicWaitTrigger;
    float _musicVolume = 1;
    double _lastPauseTime, _musicEndMark;

    public Speaker MusicSource => _musicSource;

    /// <summary>A track that plays takes the new volume without its own base volume.</summary>
    public float VolumeMusic
    {
        get => _musicVolume;
        set
        {
            _musicVolume = value;
            if (_currentMusicTrack is not null) _musicSource.Volume = value * _currentMusicTrack.GetRandomisedVolume();
        }
    }

    /// <summary>Always at once. The next track is still due when this one would have ended.</summary>
    public void StopMusic(bool immediate)
    {
        _currentMusicTrack = null;
        _musicSource.Stop();
    }

    public void StartMusic() => _musicSource.Play();

    public void RestartMusic() => StartMusic();

    public void MuteMusic(bool mute) => _musicSource.Mute = mute;

    /// <summary>
    /// Resuming moves the end mark by the length of the pause: a mark of 100, paused at 40 and
    /// resumed at 55, becomes 115. Each resume therefore needs its own pause before it.
    /// </summary>
    public void PauseMusic(bool pause)
    {
        Hold(_musicSource, pause);
        if (pause) _lastPauseTime = Clock.Time;
        else _musicEndMark += Clock.Time - _lastPauseTime;
    }

    public void CrossIn(float time, Speaker? source) => Run(DoCross(true, time, source));

    public void CrossOut(float time, Speaker? source) => Run(DoCross(false, time, source));

    /// <summary>Starts the track that is due, looking once a second.</summary>
    public IEnumerator<Wait> ControlMusic()
    {
        TrackOrder? order = null;
        while (!Terminate)
        {
            if (_audioCollection != null && _musicForcedChange)
            {
                // The end mark of 0 makes the first track of the new order due at once, unless the
                // sound is paused.
                StopMusic(false);
                (order, _musicForcedChange, _musicEndMark) = (new(_audioCollection.GetMusicGroup(), _musicPlaybackStyle), false, 0);
            }
            // Next has to be asked last, since it uses up a track with each call.
            if (_audioCollection != null && !_paused && _musicEndMark <= Clock.Time && order?.Next() is { } track) PlayTrack(track);
            yield return Wait.Seconds(SecondsBetweenLooks);
        }
        StopMusic(false);
    }

    void PlayTrack(AudioEntry track)
    {
        _currentMusicTrack = track;
        PlaySound(_musicSource, track, _musicVolume, false, 0);
        _musicEndMark = Clock.Time + (track.Clip != null ? track.Clip.Seconds : 0);
        // Without automatic play the first track is set on the speaker and stopped at once, so
        // that StartMusic can play it later.
        if (_musicWaitTrigger) StopMusic(false);
        _musicWaitTrigger = false;
    }

    /// <summary>Ends where it is when the speaker stops or another collection is loaded.</summary>
    IEnumerator<Wait> DoCross(bool crossIn, float time, Speaker? source)
    {
        if (source == null || source.Clip == null || !source.IsPlaying) yield break;
        var (from, to) = crossIn ? (0, source.Volume) : (source.Volume, 0f);
        source.Volume = from;
        // A time of 0 skips the loop, and with it the division by time. Fading out from 0.8 over
        // 1.5 seconds gives 0.4 after 0.75.
        for (double begun = Clock.Time; Clock.Time < begun + time;)
        {
            if (!source.IsPlaying || _musicForcedChange) yield break;
            source.Volume = float.Lerp(from, to, (float)(Clock.Time - begun) / time);
            yield return Wait.Frame;
        }
        // The last frame in the loop usually falls short of the end, so the exact volume is set
        // here.
        source.Volume = to;
        if (!crossIn) source.Stop();
    }
}

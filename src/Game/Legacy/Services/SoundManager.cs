/*
 * Plays effects on speakers and keeps a PlayInstance for each speaker in use. Wake builds the
 * pool; the two Play methods choose a speaker through SpeakerOf, start the sound and record it
 * through Take. The records in _sfxPlayback are what makes a speaker taken, so they also steer
 * pausing, stopping and the search for a free one. ControlSfx drops records as effects end, and
 * shares _paused, Terminate and the collection with the music half of the class.
 */
namespace Ostrel.Legacy;

/// <summary>
/// The older sound manager: clips on a small pool of speakers, past all events and buses. A speaker is taken until it is stopped or
/// <see cref="ControlSfx"/> releases it. The first one that wakes outlives all scenes.
/// </summary>
[Dormant]
public sealed partial class SoundManager : Component
{
    const int MostSources = 32;
    const float SecondsBetweenLooks = 1;

    [Data] int _sfxSourceCount = 1;

    readonly List<PlayInstance> _sfxPlayback = [];
    Speaker[] _sfxSources = [];
    AudioCollection? _audioCollection;
    bool _paused;

    public static SoundManager? Instance { get; private set; }

    /// <summary>
    /// Goes into the volume when an effect starts; effects that already play keep theirs.
    /// </summary>
    public float VolumeSfx { get; set; } = 1;

    /// <summary>Ends both routines at their next step.</summary>
    public bool Terminate { get; set; }

    /// <summary>
    /// Passing null still replaces the old collection, so it unloads as well as logs. Otherwise the
    /// music changes at the next look of ControlMusic, which reads the three flags set at the end.
    /// </summary>
    public void LoadAudioCollection(AudioCollection? collection, EPlaybackStyle playback, bool musicAutoPlay)
    {
        _audioCollection = collection;
        if (collection == null)
        {
            Log.Error("Invalid audio collection.", this);
            return;
        }
        collection.Initialize();
        (_musicForcedChange, _musicPlaybackStyle, _musicWaitTrigger) = (true, playback, !musicAutoPlay);
    }

    /// <summary>
    /// What plays goes on, but no further track starts, and Load and LoadFromGroup log and return
    /// null.
    /// </summary>
    public void UnloadAudioCollection() => _audioCollection = null;

    public AudioEntry? Load(string name) => _audioCollection != null ? _audioCollection.GetEntry(name) : Missing($"audio '{name}'");

    public AudioEntry? LoadFromGroup(string group) =>
        _audioCollection != null ? _audioCollection.GetRandomEntry(group) : Missing($"audio from group '{group}'");

    /// <param name="source">An object with a speaker; a free one of the pool unless given. A speaker in use plays it on top.</param>
    public Speaker? PlaySfxAudioEntry(AudioEntry? entry, bool loop = false, float delay = 0, SceneObject? source = null)
    {
        // The speaker is looked for last, so an empty entry neither searches the pool nor logs
        // that it is full. A given object without a speaker ends here too.
        if (entry is null || entry.Clip == null || SpeakerOf(source) is var speaker && speaker == null) return null;
        // Setting a new clip on a taken speaker would replace the one it plays, so the sound is
        // laid on top, without loop or delay.
        if (IsTaken(speaker)) PlaySoundClip(speaker, entry, VolumeSfx);
        else PlaySound(speaker, entry, VolumeSfx, loop, delay);
        return Take(speaker, entry.Clip);
    }

    /// <summary>Once, at the volume of the effects: loop, delay, volume and pitch have no effect.</summary>
    public Speaker? PlaySFX(SoundClip? clip, bool loop = false, float delay = 0, float volume = 1, float pitch = 1,
        SceneObject? source = null)
    {
        if (clip == null || SpeakerOf(source) is var speaker && speaker == null) return null;
        PlaySoundClip(speaker, clip, VolumeSfx);
        return Take(speaker, clip);
    }

    /// <summary>
    /// Multiplies three factors: a base volume of 0.8, a variation of 0.1 and a volume of 0.5 give
    /// between 0.36 and 0.44. It sets the speaker's clip, so it suits a free speaker or the music
    /// speaker.
    /// </summary>
    public void PlaySound(Speaker source, AudioEntry entry, float volume, bool loop, float delay)
    {
        (source.Clip, source.Loop) = (entry.Clip, loop);
        (source.Volume, source.Pitch) = (entry.BaseVolume * entry.GetRandomisedVolume() * volume, entry.GetRandomisedPitch());
        source.PlayLater(delay);
    }

    public void PlaySoundClip(Speaker source, AudioEntry entry, float volume) =>
        source.PlayOnTop(entry.Clip, entry.BaseVolume * entry.GetRandomisedVolume() * volume, entry.GetRandomisedPitch());

    public void PlaySoundClip(Speaker source, SoundClip clip, float volume) => source.PlayOnTop(clip, volume);

    /// <summary>
    /// Free means without a record, so a finished effect still blocks its speaker until ControlSfx
    /// looks again.
    /// </summary>
    public Speaker? GetFreeSfxSource()
    {
        var free = Array.Find(_sfxSources, source => !IsTaken(source));
        if (free == null) Log.Error("Not enough sfx audio sources for playback.", this);
        return free;
    }

    /// <summary>
    /// Looks at the clip set on each recorded speaker, so the music speaker is not asked unless an
    /// effect was played on it.
    /// </summary>
    public bool IsAudioClipPlaying(string name) =>
        _sfxPlayback.Exists(one => one.Source.Clip != null && one.Source.Clip.ObjectName == name);

    public void StopSFXObject(Speaker? source)
    {
        if (source != null) source.Stop();
        // Runs for a null speaker too, which lets records of speakers that no longer exist be
        // removed.
        _sfxPlayback.RemoveAll(one => one.Source == source);
    }

    public void StopSFXObject(SceneObject? sceneObject)
    {
        if (sceneObject != null) StopSFXObject(sceneObject.Get<Speaker>());
    }

    /// <summary>
    /// Each call removes at least the last record, as it matches its own speaker, so the loop ends.
    /// A foreach would fail because the list changes underneath it.
    /// </summary>
    public void StopSFX()
    {
        while (_sfxPlayback.Count > 0) StopSFXObject(_sfxPlayback[^1].Source);
    }

    public void Stop()
    {
        StopSFX();
        StopMusic(false);
    }

    public void PauseToggle()
    {
        // The flag is switched before the effects are held, and also keeps ControlMusic from
        // starting a due track.
        PauseMusic(_paused = !_paused);
        foreach (var one in _sfxPlayback) Hold(one.Source, _paused);
    }

    /// <summary>Releases the speakers whose effect is over, once a second.</summary>
    public IEnumerator<Wait> ControlSfx()
    {
        while (!Terminate)
        {
            // Works on a copy because records are removed on the way. A looping effect stays until
            // it is stopped by a call.
            foreach (var one in _sfxPlayback.ToArray())
            {
                // A paused speaker does not count as playing, but its effect is not over.
                if (one.Source != null && (_paused || one.Source.Loop || one.Source.IsPlaying && !one.ShouldStop)) continue;
                if (one.Source != null) one.Source.Clip = null;
                _sfxPlayback.Remove(one);
            }
            yield return Wait.Seconds(SecondsBetweenLooks);
        }
        StopSFX();
    }

    protected override void Wake()
    {
        // A later manager removes its whole object before it builds a pool, so the first one keeps
        // its speakers and records.
        if (Instance != null)
        {
            Destroy(Object);
            return;
        }
        Instance = this;
        // At least one speaker and at most 32 are made: a count of 0 gives 1, and 100 gives 32.
        _sfxSources = [.. Enumerable.Range(0, Math.Clamp(_sfxSourceCount, 1, MostSources)).Select(_ => Object.Add<Speaker>())];
        Scenes.Keep(this);
    }

    static void Hold(Speaker speaker, bool paused)
    {
        if (paused) speaker.Pause();
        else speaker.Resume();
    }

    AudioEntry? Missing(string what)
    {
        Log.Error($"Could not load {what}.", this);
        return null;
    }

    Speaker? SpeakerOf(SceneObject? source) => source != null ? source.Get<Speaker>() : GetFreeSfxSource();

    bool IsTaken(Speaker speaker) => _sfxPlayback.Exists(one => one.Source == speaker);

    Speaker Take(Speaker speaker, SoundClip clip)
    {
        // A sound laid on top gets no record of its own, so the start and length of the first one
        // decide when the speaker is released.
        if (!IsTaken(speaker)) _sfxPlayback.Add(new(speaker, Clock.Time, clip.Seconds));
        return speaker;
    }

    [AtStart]
    static void Begin() => Instance = null;
}

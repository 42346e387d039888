/*
 * Creates sound instances by event path, starts them, and looks after the current music and a
 * small pool of emitters for sounds at a place. One-off sounds go through CreateEventInstance and
 * then Begin, which starts and releases them; music keeps its handle until the next PlayMusic.
 * Most entry points are static, but delayed sounds and sounds at a point need the living
 * _instance, since their coroutines run on it. The first component to wake becomes that instance
 * and fills the bus arrays and the pool.
 */
namespace Common;

/// <summary>
/// The game's one way to sound: three groups of buses (music, effects, interface) that are driven together, one piece of music, and
/// sounds by event path. What cannot sound, for want of an event or a device, is left out without a fault.
/// </summary>
public sealed partial class AudioManager : Component
{
    const string PITCH_PARAM_NAME = "Pitch", PAN_PARAM_NAME = "Pan";
    const int _pooledEmittersCount = 5;

    static AudioManager? _instance;
    /// <summary>
    /// Static because PlaySoundAtPoint is; an emitter whose object is inactive is free.
    /// </summary>
    static SoundEmitter[] _emitters = [];

    [Data] string[] _musicBusNames = [];
    [Data] string[] _sfxBusNames = [];
    [Data] string[] _uiBusNames = [];
    /// <summary>
    /// Each array matches its list of names by index, with an invalid handle where a path was
    /// unknown.
    /// </summary>
    SoundBus[] _musicBuses = [], _sfxBuses = [], _uiBuses = [];
    bool _initialized;
    /// <summary>
    /// The only handle kept to the current music, so it has to be stopped and released before it is
    /// overwritten.
    /// </summary>
    SoundInstance _musicEventInstance;

    public static AudioManager? Instance => _instance;

    /// <summary>A sound that has not begun; invalid when there is none of that path.</summary>
    public static SoundInstance CreateEventInstance(string? eventRef, float volume, float pitch, float pan)
    {
        // The default handle goes back to callers that use it without a test, as
        // PlaySoundWithParameter does.
        if (!Sound.Ready) return default;
        var sound = Sound.Create(eventRef);
        sound.Set(PITCH_PARAM_NAME, pitch);
        sound.Set(PAN_PARAM_NAME, pan);
        sound.Volume = volume;
        return sound;
    }

    public static void PlaySound(string? eventRef, float volume, float pitch, float pan) =>
        PlaySoundAndReturnInstance(eventRef, volume, pitch, pan);

    /// <summary>What is returned can stop the sound while it plays.</summary>
    public static SoundInstance PlaySoundAndReturnInstance(string? eventRef, float volume, float pitch, float pan) =>
        Begin(CreateEventInstance(eventRef, volume, pitch, pan));

    public static void PlaySoundWithParameter(string? eventRef, string paramName, float paramValue, float volume, float pitch, float pan)
    {
        var sound = CreateEventInstance(eventRef, volume, pitch, pan);
        // Set before the start, so the sound has the value from its first moment. A paramName of
        // "Pitch" or "Pan" overrides the argument of that name.
        sound.Set(paramName, paramValue);
        Begin(sound);
    }

    /// <summary>The delay is game time.</summary>
    public static void PlaySoundDelayed(string? eventRef, float delayTime, float volume, float pitch, float pan)
    {
        // Created at once and only started after the wait, so volume, pitch and pan are fixed at
        // the time of the call.
        var sound = CreateEventInstance(eventRef, volume, pitch, pan);
        if (_instance != null && sound.IsValid) _instance.Run(Delayed());

        IEnumerator<Wait> Delayed()
        {
            yield return Wait.Seconds(delayTime);
            Begin(sound);
        }
    }

    public static void StopSound(SoundInstance eventInstance, StopMode stopMode) => eventInstance.Stop(stopMode == StopMode.AllowFadeOut);

    /// <summary>Sounds from where the object is now. Five such sounds play at once; a sixth is left out.</summary>
    public static void PlaySoundAtPoint(string eventRef, SceneObject transform, float volume, float pitch, float pan)
    {
        var emitter = Array.Find(_emitters, e => e != null && !e.Object.Active);
        if (emitter == null || _instance == null) return;
        emitter.Object.ObjectName = eventRef;
        emitter.Object.Position = transform.Position;
        // Being active marks the emitter as taken, so the next search passes it over until the
        // coroutine below switches it off.
        emitter.Object.Active = true;
        emitter.Event = eventRef;
        emitter.Set(PAN_PARAM_NAME, pan);
        emitter.Set(PITCH_PARAM_NAME, pitch);
        emitter.Volume = volume;
        emitter.Play();
        // Has to follow Play: the coroutine frees the emitter as soon as it finds it not playing.
        // It looks every 0.1 seconds, so an emitter stays taken slightly longer than its sound
        // lasts.
        _instance.Run(DeactivateEmitterWhenFinished(emitter));
    }

    /// <summary>Puts this music in the place of what plays.</summary>
    public void PlayMusic(string? eventRef, float volume, float pitch, float pan, StopMode stopMode)
    {
        if (_musicEventInstance.State != SoundState.Stopped) StopSound(_musicEventInstance, stopMode);
        _musicEventInstance.Release();
        _musicEventInstance = CreateEventInstance(eventRef, volume, pitch, pan);
        // Not released here, unlike in Begin, because the handle is still needed for parameters
        // and for the next change of music.
        _musicEventInstance.Start();
    }

    public void PlayMusicImmediately(string? eventRef, float volume, float pitch, float pan) =>
        PlayMusic(eventRef, volume, pitch, pan, StopMode.Immediate);

    public void PlayMusicFadeOut(string? eventRef, float volume, float pitch, float pan) =>
        PlayMusic(eventRef, volume, pitch, pan, StopMode.AllowFadeOut);

    /// <summary>
    /// Reaches the current instance only; PlayMusic creates a new one, which does not take over
    /// values set here.
    /// </summary>
    public void SetMusicEventParameter(string paramName, float paramValue) => _musicEventInstance.Set(paramName, paramValue);

    public float GetMusicEventParameter(string paramName) => _musicEventInstance.Get(paramName);

    protected override void Wake()
    {
        // A later manager finds _instance taken and destroys its own object without ever filling
        // its buses.
        if (_instance == null) _instance = this;
        if (_instance == this) Initialize();
        else Destroy(Object);
    }

    protected override void Check(Report report)
    {
        Check(_musicBusNames, nameof(_musicBusNames));
        Check(_sfxBusNames, nameof(_sfxBusNames));
        Check(_uiBusNames, nameof(_uiBusNames));

        void Check(string[] names, string field)
        {
            foreach (string name in names)
                if (!GetBus(name).IsValid) report.Fault($"There is no bus \"{name}\".", field);
        }
    }

    void Initialize()
    {
        // A second run would replace the pool while its emitters may still be playing.
        if (_initialized) return;
        _musicBuses = Array.ConvertAll(_musicBusNames, GetBus);
        _sfxBuses = Array.ConvertAll(_sfxBusNames, GetBus);
        _uiBuses = Array.ConvertAll(_uiBusNames, GetBus);
        _emitters = [.. Enumerable.Range(0, _pooledEmittersCount)
            .Select(_ => new SceneObject("Emitter", Object, active: false).Add<SoundEmitter>())];
        // Set last, so the group readers answer false until all arrays are filled.
        _initialized = true;
    }

    static SoundInstance Begin(SoundInstance sound)
    {
        sound.Start();
        // Released right after the start, so that no caller has to do it; the handle is still
        // returned for stopping.
        sound.Release();
        return sound;
    }

    static IEnumerator<Wait> DeactivateEmitterWhenFinished(SoundEmitter emitter)
    {
        while (emitter.IsPlaying) yield return Wait.Seconds(0.1f);
        emitter.Object.Active = false;
    }

    /// <summary>
    /// Clears both together: without emitters and instance, PlaySoundAtPoint returns early and
    /// PlaySoundDelayed starts nothing.
    /// </summary>
    [AtStart]
    static void Begin() => (_instance, _emitters) = (null, []);
}

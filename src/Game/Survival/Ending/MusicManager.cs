/*
 * Starts music and ambient noise with the scene and stops sound by bus, not by single event. Only
 * the music's instance is kept, because SetMusicParameter has to set and start it again later; the
 * ambient one is started and let go.
 */
namespace Ostrel.Tolvane;

/// <summary>Music and background noise aboard the ship.</summary>
public class MusicManager : Component
{
    const string Parameter = "MusicPar";

    [Data] SoundSlot? _music;
    [Data] SoundSlot? _ambient;
    [Data] string _musicBus = "bus:/";
    [Data] string _animationBus = "bus:/";
    [Data] string _sfxBus = "bus:/";
    [Data] float _startMusicParameter;

    SoundInstance _musicEvent;

    /// <summary>Ends everything that sounds on the three buses.</summary>
    public void StopMusic()
    {
        Stop(_musicBus, "MusicBus");
        Stop(_animationBus, "AnimationBus");
        Stop(_sfxBus, "SfxBus");
    }

    /// <summary>The music begins anew in another mood.</summary>
    public void SetMusicParameter(float value)
    {
        // Fades out the whole music bus before the kept instance starts again with the new value.
        AudioManager.StopPlayingFadeOut(_musicBus);
        _musicEvent.Set(Parameter, value);
        _musicEvent.Start();
    }

    protected override void Start()
    {
        _musicEvent = Begin(_music, "Music", parameter: _startMusicParameter);
        Begin(_ambient, "Ambient");
    }

    SoundInstance Begin(SoundSlot? slot, string what, float? parameter = null)
    {
        // A missing slot costs only its own sound: a warning is logged, the caller gets a default
        // instance, and the other slot still starts.
        if (slot == null || string.IsNullOrEmpty(slot.SoundEventName))
        {
            Log.Warning($"{what} SoundSlot not set or invalid in MusicManager.", this);
            return default;
        }
        var sound = Sound.Create(slot.SoundEventName);
        // Set before the start, so the sound begins in the right mood. A value of 0 is set too;
        // only null leaves the parameter alone.
        if (parameter is { } value) sound.Set(Parameter, value);
        sound.Start();
        return sound;
    }

    void Stop(string bus, string name)
    {
        // An empty bus name is reported and skipped, and the remaining buses are still stopped.
        if (bus.Length == 0) Log.Warning(name + " not properly set in MusicManager", this);
        else AudioManager.StopPlayingFadeOut(bus);
    }
}

/*
 * Stores a volume from its slider and passes the resulting loudness to the audio manager. The base
 * class does the storing and the slider, while each subclass names its variable through Own and
 * says in Apply what must be set again. The static methods need only the variables, so the
 * settings manager applies stored volumes through them without any slider.
 */
namespace Ostrel.MurrelKovrel.Menu;

/// <summary>A slider for one volume. What is heard is the master volume times that of music or sounds.</summary>
public abstract class VolumeSettingController : Component
{
    [Data] protected GlobalFloatVariable _master;
    [Data] Slider _slider;
    [Data] bool _applyInstantly = true;

    protected abstract GlobalFloatVariable Own { get; }

    public void ChangeVolume(float value)
    {
        Own.Value = value;
        if (_applyInstantly) Apply();
    }

    internal static void ApplyMusic(GlobalFloatVariable master, GlobalFloatVariable music)
    {
        if (AudioManager.Instance != null) AudioManager.Instance.SetMusicVolume(Factor(master) * Factor(music));
    }

    internal static void ApplySound(GlobalFloatVariable master, GlobalFloatVariable sound)
    {
        if (AudioManager.Instance == null) return;
        AudioManager.Instance.SetSfxVolume(Factor(master) * Factor(sound));
        AudioManager.Instance.SetUiVolume(Factor(master) * Factor(sound));
    }

    protected abstract void Apply();

    protected override void Enable()
    {
        // A value below the slider's range counts as unset and is stored anew as the loudest.
        if (Own.Value < _slider.Min) Own.Value = _slider.Max;
        _slider.SetSilently(Own.Value);
    }

    /// <summary>
    /// A negative volume counts as full, so a master of -1 and music of 0.4 give 0.4, not a
    /// negative product.
    /// </summary>
    static float Factor(GlobalFloatVariable volume) => volume.Value < 0 ? 1 : volume.Value;
}

public sealed class MasterVolumeSettingController : VolumeSettingController
{
    [Data] GlobalFloatVariable _sound, _music;

    protected override GlobalFloatVariable Own => _master;

    protected override void Apply()
    {
        // The master is a factor in both products, so both are set again.
        ApplyMusic(_master, _music);
        ApplySound(_master, _sound);
    }
}

public sealed class MusicVolumeSettingController : VolumeSettingController
{
    [Data] GlobalFloatVariable _music;

    protected override GlobalFloatVariable Own => _music;

    protected override void Apply() => ApplyMusic(_master, _music);
}

/// <summary>Plays a sample while it is moved, since nothing else need be sounding.</summary>
public sealed class SoundVolumeSettingController : VolumeSettingController
{
    const double SampleGap = 0.2;

    [Data] GlobalFloatVariable _sound;
    [Data, SoundEvent] string? _sample;

    double _nextSample;

    protected override GlobalFloatVariable Own => _sound;

    protected override void Apply()
    {
        ApplySound(_master, _sound);
        // Dragging can call this many times a second; real time spaces the samples at least 0.2
        // seconds apart.
        if (string.IsNullOrEmpty(_sample) || Clock.RealTime < _nextSample) return;
        _nextSample = Clock.RealTime + SampleGap;
        Sound.Play(_sample);
    }
}

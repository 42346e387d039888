/*
 * Applies the bus operations to the arrays of the music, effects and interface groups, which
 * Initialize fills once when the component wakes. Until then the arrays are empty, so setters and
 * stops loop over nothing. The muted and paused readers also need _initialized, because a test of
 * all elements is true for an empty array.
 */
namespace Common;

/// <summary>The three groups. Before the service has woken they have no buses: nothing happens, and readers give 0 or false.</summary>
public sealed partial class AudioManager
{
    /// <summary>
    /// Needs no test of _initialized: an empty array leads to the default handle, not to an
    /// exception.
    /// </summary>
    public float GetMusicVolume() => GetFirstValidBusVolume(_musicBuses);
    public void SetMusicVolume(float volume) => SetVolume(_musicBuses, volume);
    public void SetMusicMuted(bool muted) => SetMuted(_musicBuses, muted);
    public bool IsMusicMuted() => _initialized && IsMuted(_musicBuses);
    public void SetMusicPaused(bool paused) => SetPaused(_musicBuses, paused);
    public bool IsMusicPaused() => _initialized && IsPaused(_musicBuses);
    public void StopPlayingMusicImmediately() => StopPlayingImmediately(_musicBuses);
    public void StopPlayingMusicFadeOut() => StopPlayingFadeOut(_musicBuses);

    public float GetSfxVolume() => GetFirstValidBusVolume(_sfxBuses);
    public void SetSfxVolume(float volume) => SetVolume(_sfxBuses, volume);
    public void SetSfxMuted(bool muted) => SetMuted(_sfxBuses, muted);
    /// <summary>
    /// After waking, a group without buses gives true here, as does one whose buses are all
    /// invalid.
    /// </summary>
    public bool IsSfxMuted() => _initialized && IsMuted(_sfxBuses);
    public void SetSfxPaused(bool paused) => SetPaused(_sfxBuses, paused);
    public bool IsSfxPaused() => _initialized && IsPaused(_sfxBuses);
    public void StopPlayingSfxImmediately() => StopPlayingImmediately(_sfxBuses);
    public void StopPlayingSfxFadeOut() => StopPlayingFadeOut(_sfxBuses);

    public float GetUiVolume() => GetFirstValidBusVolume(_uiBuses);
    public void SetUiVolume(float volume) => SetVolume(_uiBuses, volume);
    public void SetUiMuted(bool muted) => SetMuted(_uiBuses, muted);
    public void SetUiPaused(bool paused) => SetPaused(_uiBuses, paused);
    public bool IsUiPaused() => _initialized && IsPaused(_uiBuses);
    public void StopPlayingUiImmediately() => StopPlayingImmediately(_uiBuses);
    public void StopPlayingUiFadeOut() => StopPlayingFadeOut(_uiBuses);

    /// <summary>Everything that sounds, whatever its group.</summary>
    public static void SetPausedAll(bool paused)
    {
        // A call made before the sound system is ready is dropped, not kept for later.
        if (Sound.Ready) Sound.Paused = paused;
    }
}

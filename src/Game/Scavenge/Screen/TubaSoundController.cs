namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>The horn that has the last word in the blast. When it is cut off, it squeaks.</summary>
public sealed class TubaSoundController : Component
{
    [Data] GlobalBoolVariable _wasScavengeFailed;
    [Data] GlobalBoolVariable? _isTubaDisabled;

    /// <summary>The tune for a missed hatch.</summary>
    [Data, SoundEvent] string _defaultTuba = "";

    /// <summary>The tune for a jump, which is played only once.</summary>
    [Data, SoundEvent] string _sadTrombone = "";
    [Data, SoundEvent] string _tubaSqueek = "";

    bool _isPlayedOnce;
    SoundInstance _eventInstance;

    public void PlayWithAudioManager()
    {
        bool failed = _wasScavengeFailed.Value;
        if (_isTubaDisabled != null && _isTubaDisabled.Value || !failed && _isPlayedOnce) return;
        _isPlayedOnce |= !failed;
        _eventInstance = Sound.Create(failed ? _defaultTuba : _sadTrombone);
        _eventInstance.Position = Position;
        _eventInstance.Start();
        _eventInstance.Release();
    }

    protected override void Disable()
    {
        if (_eventInstance.State == SoundState.Stopped) return;
        _eventInstance.Stop(fade: false);
        AudioManager.PlaySoundAtPoint(_tubaSqueek, Object, 1, 1, 0);
    }
}

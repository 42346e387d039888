/*
 * Passes a sound path, preset or given by the caller, to AudioManager with volume 1, pitch 1 and
 * pan 0.
 */
namespace Ostrel.Core;

/// <summary>Lets animation events make sounds.</summary>
public sealed class PlaySoundToAnimation : Component
{
    [Data, SoundEvent] string _audioEvent = "";

    public void PlaySound()
    {
        if (_audioEvent.Length > 0) PlaySoundFromString(_audioEvent);
    }

    public void PlaySoundFromString(string eventPath) => AudioManager.PlaySound(eventPath, 1, 1, 0);
}

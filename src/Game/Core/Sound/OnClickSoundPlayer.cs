namespace Ostrel.Core;

/// <summary>Plays the sound of a slot when the player clicks something. Without a slot, or a sound in it, it is silent.</summary>
public abstract class OnClickSoundPlayer : Component
{
    [Data] SoundSlot? _soundSlot;

    public SoundSlot? SoundSlot { get => _soundSlot; set => _soundSlot = value; }

    private protected string? SoundName => _soundSlot != null ? _soundSlot.SoundEventName : null;
}

/// <summary>For controls of the interface, whose click leads to <see cref="PlaySound"/>.</summary>
public class OnUIClickedSoundPlayer : OnClickSoundPlayer
{
    long _playedIn = -1;

    /// <summary>What it started last, for those who want to stop it.</summary>
    public SoundInstance PlayEvent { get; private set; }

    /// <summary>It has been asked to play in this frame already.</summary>
    public bool HasJustPlayed => _playedIn == Clock.Frame;

    public virtual void PlaySound()
    {
        _playedIn = Clock.Frame;
        if (!string.IsNullOrEmpty(SoundName)) PlayEvent = AudioManager.PlaySoundAndReturnInstance(SoundName, 1, 1, 0);
    }
}

/// <summary>For toggles: sounds when they go on.</summary>
public sealed class OnUIToggleClickedSoundPlayer : OnUIClickedSoundPlayer
{
    [Data] Toggle _toggle;

    public override void PlaySound()
    {
        if (_toggle.On) base.PlaySound();
    }
}

/*
 * Event reactions that make sound: one plays a sound event by path and does nothing if the path is
 * empty, the other plays a random speaker and logs an error if it has none.
 */
namespace Ostrel.Tolvane.Scavenge;

/// <summary>Plays a sound event once.</summary>
public sealed class PlayAudioEventAction : EventAction
{
    [SoundEvent] public string Path = "";

    protected override void Act(EventActionArgs? args)
    {
        if (!string.IsNullOrEmpty(Path)) Sound.Play(Path);
    }
}

/// <summary>Plays any one of its speakers.</summary>
public class PlaySoundAction : EventAction
{
    public List<Speaker> Sounds = [];

    protected override void Act(EventActionArgs? args)
    {
        if (Sounds.Count == 0) Log.Error("No sound effects present", this);
        else Sounds.RandomElement().Play();
    }
}

public sealed class SoundAction : PlaySoundAction;

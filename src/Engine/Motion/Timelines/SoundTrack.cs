/*
 * Notes each sound in the due list in the one frame whose time span reaches its start, so that
 * Timeline plays it in time order with the calls of other tracks.
 */
namespace Murrel;

/// <summary>Starts sound events.</summary>
public sealed class SoundTrack : TimelineTrack
{
    public List<PlacedSound> sounds = [];

    /// <summary>
    /// Counts starts only, so a length taken from this does not wait for the last sound to fade.
    /// </summary>
    internal override float End => sounds.Count == 0 ? 0 : sounds.Max(s => s.at);

    internal override RunningTrack Begin(object? bound) => new Running(sounds);

    sealed class Running(List<PlacedSound> sounds) : RunningTrack
    {
        public override void Advance(double before, double now, List<(double Time, Action Call)> due)
        {
            foreach (var sound in sounds)
                if (Begins(sound.at, before, now)) due.Add((sound.at, () => Sound.Play(sound.play, sound.volume)));
        }
    }
}

/// <summary>A sound event and when it starts.</summary>
public sealed class PlacedSound
{
    public float at;
    public float volume = 1;

    [Data(Required = true), SoundEvent] public string play = "";
}

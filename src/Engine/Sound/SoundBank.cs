namespace Murrel;

/// <summary>The events and clips of one file.</summary>
internal sealed class SoundBank(string name)
{
    public readonly List<SoundEvent> Events = [];
    public readonly List<SoundClip> Clips = [];

    /// <summary>Its events do not exist until somebody loads it.</summary>
    public bool OnRequest;

    public string Name => name;

    /// <summary>Makes all samples, on a worker thread. Half of the processor is left to the game.</summary>
    public void Render() => Parallel.ForEach(
        Events.SelectMany(e => e.Clips).Concat(Clips), new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, c => c.Render());
}

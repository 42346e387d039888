namespace Murrel;

/// <summary>The events and clips of one file.</summary>
internal sealed class SoundBank(string name)
{
    public readonly List<SoundEvent> Events = [];
    public readonly List<SoundClip> Clips = [];

    /// <summary>Its events do not exist until somebody loads it.</summary>
    public bool OnRequest;

    public string Name => name;

    /// <summary>Makes all samples, on a worker thread, the short ones first. Half of the processor is left to the game.</summary>
    public static void Render(IEnumerable<SoundBank> banks) => Parallel.ForEach(
        banks.SelectMany(b => b.Events.SelectMany(e => e.Clips).Concat(b.Clips)).OrderBy(c => c.Length),
        new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, c => c.Render());
}

namespace Murrel;

/// <summary>One bus of the tree in program.json.</summary>
internal sealed class Bus
{
    public float Volume = 1;
    public bool Muted, Paused;

    /// <summary>The banks were loaded anew since.</summary>
    public bool Gone;

    public readonly List<PlayingEvent> Playing = [];
    public readonly List<Bus> Below = [];

    public void Stop(bool fade)
    {
        foreach (var sound in Playing) sound.Stop(fade);
        foreach (var bus in Below) bus.Stop(fade);
    }
}

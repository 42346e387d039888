namespace Ostrel.Legacy;

/// <summary>An effect that the older sound manager has started and not yet released. Times are game time.</summary>
public sealed record PlayInstance(Speaker Source, double TimeStarted, float Length)
{
    public bool ShouldStop => Clock.Time >= TimeStarted + Length;
}

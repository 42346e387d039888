namespace Ostrel.MurrelKovrel;

/// <summary>The playtest log of a run through the house.</summary>
public sealed class ScavengeDataLogger : Component
{
    public bool HasEnded { get; private set; }

    public void EndLog(bool gameFinished, bool cloud, bool async) => HasEnded = true;
}

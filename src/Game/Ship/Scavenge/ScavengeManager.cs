namespace Ostrel.Tolvane;

/// <summary>Prepares a scavenge run.</summary>
public class ScavengeManager : Component
{
    public bool Loaded { get; set; }
}

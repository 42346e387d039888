namespace Ostrel.Tolvane;

/// <summary>Knows who takes part in a scavenge run.</summary>
public class ScavengePlayersManager : Component
{
    public static ScavengePlayersManager? Instance { get; set; }

    public ScavengeManager? ScavengeManager { get; set; }

    [AtStart]
    static void Begin() => Instance = null;
}

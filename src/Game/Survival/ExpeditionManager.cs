namespace Ostrel.Tolvane;

/// <summary>Sends somebody out of the shelter and brings them back.</summary>
public class ExpeditionManager : Component
{
    public static ExpeditionManager? Instance { get; set; }

    public bool IsOnPlanet { get; set; }
}

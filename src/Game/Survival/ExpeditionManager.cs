namespace Ostrel.Tolvane;

/// <summary>Sends somebody out of the shelter and brings them back.</summary>
public class ExpeditionManager : Component
{
    public static ExpeditionManager? Instance { get; set; }

    public bool IsOnPlanet { get; set; }

    protected override void Wake() => Instance = this;

    /// <summary>The member who is on the way, none without an expedition.</summary>
    public Character? ExpeditionCharacter { get; set; }

    public Character? GetExpeditionCharacter() => ExpeditionCharacter;

    /// <summary>The planet the ship is at, none in space.</summary>
    public PlanetDeck? Planet { get; set; }

    public PlanetDeck? GetPlanet() => Planet;
}

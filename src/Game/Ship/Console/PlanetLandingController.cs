namespace Ostrel.Tolvane;

/// <summary>Shows how the ship comes down on a planet.</summary>
public class PlanetLandingController : Component
{
    /// <summary>Ends when the ship is down.</summary>
    public virtual IEnumerator<Wait> LandOnPlanet(PlanetDeck planet)
    {
        yield break;
    }
}

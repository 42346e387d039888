/*
 * Plays the landing as a routine: it picks the planet's picture, triggers the descent, changes the
 * music and waits until the landing animator is back in its rest state.
 */
namespace Ostrel.Tolvane;

/// <summary>Shows how the ship comes down on a planet.</summary>
public class PlanetLandingController : Component
{
    const string Rest = "NoLandingAnim", Land = "LandOnPlanet", PlanetIndex = "PlanetIndex";

    [Data] Animator _landingAnimator, _planetAnimator;
    [Data] MusicManager _musicManager;

    /// <summary>Ends when the ship is down.</summary>
    public virtual IEnumerator<Wait> LandOnPlanet(PlanetDeck planet)
    {
        if (HandCursor.Present != null) HandCursor.Present.RemoveSelection();
        _planetAnimator.Set(PlanetIndex, planet.PlanetIndex);
        _landingAnimator.Trigger(Land);
        _musicManager.SetMusicParameter(planet.LandingAudioParameter);
        // Gives the animator time to leave the rest state. If it still reported that state, the
        // loop below would end before the landing had begun.
        yield return Wait.Seconds(0.1f);
        while (!IsAnimatorInState(Rest)) yield return Wait.Frame;
        yield return Wait.Frame;
    }

    public bool IsAnimatorInState(string state) => _landingAnimator.StateName == state;

    protected override void Check(Report report)
    {
        // Reports the trigger, parameter and state names used above if the animators lack them.
        report.Needs(_landingAnimator, nameof(_landingAnimator), [Land], Rest);
        report.Needs(_planetAnimator, nameof(_planetAnimator), [PlanetIndex]);
    }
}

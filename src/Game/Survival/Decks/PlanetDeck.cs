/*
 * Adds a place's name, map and landing data to a deck, and offers the name to texts while the deck
 * is active. SetActive, ResetData and Deserialize each keep the registration with Texts in step
 * with the deck's state, which the base class changes.
 */
namespace Ostrel.Tolvane;

/// <summary>The events of one place that can be travelled to. While it is active, texts may name it.</summary>
public class PlanetDeck : Deck, ITextParameters
{
    public const string PLANET_NAME_LOC_PARAM = "PLANET_NAME";

    [Data] string _id = "";
    [Data] int _planetIndex;
    [Data] float _landingAudioParameter;
    [Data] LocalizedText _planetName;
    [Data] LocalizedText _planetDescription;
    [Data] MapController? _mapTemplate;

    public string Id => _id;
    public int PlanetIndex => _planetIndex;
    public float LandingAudioParameter => _landingAudioParameter;
    public LocalizedText PlanetName => _planetName;
    public LocalizedText PlanetDescription => _planetDescription;

    public MapController? MapTemplate => _mapTemplate;

    /// <summary>Where a member can go from there: the points of its map, as a new list.</summary>
    public List<ExpeditionDestination> Destinations =>
        _mapTemplate == null ? [] : _mapTemplate.MapPoints.ConvertAll(point => point.Destination!);

    public override void SetActive(bool activate)
    {
        // Must come before the base call, which changes CurrentState; afterwards neither condition
        // could hold.
        if (activate && CurrentState != DeckState.ACTIVATED) RegisterInLocalisation();
        else if (!activate && CurrentState != DeckState.DEACTIVATED) UnregisterFromLocalisation();
        base.SetActive(activate);
    }

    public override void ResetData()
    {
        // Asked before the base reset, since IsActive is false after it.
        if (IsActive) UnregisterFromLocalisation();
        base.ResetData();
    }

    public override void Deserialize(string jsonData)
    {
        // Removing first and adding after the load leaves an active deck registered once, even if
        // it was active before, and a deactivated one not at all.
        if (IsActive) UnregisterFromLocalisation();
        base.Deserialize(jsonData);
        if (IsActive) RegisterInLocalisation();
    }

    public void RegisterInLocalisation() => Texts.Add(this);
    public void UnregisterFromLocalisation() => Texts.Remove(this);

    /// <summary>
    /// Null for any other parameter name.
    /// </summary>
    public string? GetParameterValue(string parameter) => parameter == PLANET_NAME_LOC_PARAM ? _planetName.Text : null;
}

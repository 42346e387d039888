namespace Ostrel.Tolvane;

/// <summary>The events of one place that can be travelled to.</summary>
public class PlanetDeck : Deck
{
    [Data] string _id = "";
    [Data] List<ExpeditionDestination> _destinations = [];

    public string Id => _id;

    /// <summary>Where a member can go from there, as a new list.</summary>
    public List<ExpeditionDestination> Destinations => [.. _destinations];
}

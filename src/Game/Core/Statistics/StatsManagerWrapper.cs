/*
 * Gives the statistics of a run a shape that can be saved. StatsManager.Serialize fills a
 * StatsManagerWrapper with its lists, and Deserialize reads one back. Only the changes of
 * destinations are converted, by Of on the way out and by Restored on the way in, since they refer
 * to a planet object.
 */
namespace Ostrel.Core;

/// <summary>Save record of a run's statistics.</summary>
public sealed class StatsManagerWrapper
{
    public List<CharacterStatusChangeStatsEntry> CharacterStatusChangeStatsEntries = [];
    public List<ExpeditionStatsEntry> ExpeditionStatsEntries = [];
    public List<EventStatsEntry> EventStatsEntries = [];
    public List<ShipSystemUpgradeStatsEntry> SystemUpgradeStatsEntries = [];
    public List<CraftingStatsEntry> CraftingStatsEntries = [];
    public List<TestStatsEntry> TestStatsEntries = [];
    public List<NeedStatsEntry> NeedStatsEntries = [];
    public List<RationingStatsEntry> RationingStatsEntries = [];
    public List<ItemCollectedStatsEntry> ItemCollectedStatsEntries = [];
    public List<DestinationsWrapper> AvailableDestinationsChangeStatsEntries = [];
    public List<YesNoDecisionStatsEntry> YesNoDecisionStatsEntries = [];
}

/// <summary>Save record of an <see cref="AvailableDestinationsChangeStatsEntry"/>: the planet stands by its GUID.</summary>
public sealed class DestinationsWrapper : StatsEntry
{
    public string Planet = "";
    public int AvailableDestinations;

    /// <summary>
    /// Copies field by field, so a field added to the entry must be added here and in Restored to
    /// survive a save.
    /// </summary>
    public static DestinationsWrapper Of(AvailableDestinationsChangeStatsEntry entry) => new()
    {
        Day = entry.Day,
        GameState = entry.GameState,
        GameMode = entry.GameMode,
        OnPlanet = entry.OnPlanet,
        Planet = entry.Planet == null ? "" : entry.Planet.Guid,
        AvailableDestinations = entry.AvailableDestinations,
    };

    /// <summary>
    /// The planet comes back as null when none was saved, when there is no channel, or when the
    /// object found is no PlanetDeck.
    /// </summary>
    public AvailableDestinationsChangeStatsEntry Restored(SaveEvent? channel) => new()
    {
        Day = Day,
        GameState = GameState,
        GameMode = GameMode,
        OnPlanet = OnPlanet,
        Planet = Planet.Length == 0 || channel == null ? null : channel.GetReferenceObjectByID(Planet) as PlanetDeck,
        AvailableDestinations = AvailableDestinations,
    };
}

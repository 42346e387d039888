namespace Ostrel.Tolvane;

/// <summary>Sends somebody out of the shelter and brings them back.</summary>
public class ExpeditionManager : Component
{
    public const int REVOKE_EXPEDITION_LISTENER_LIST_PRIORITY = 10;
    public const int LAND_ON_PLANET_LISTENER_LIST_PRIORITY = 25;

    [Data] private protected ExpeditionData _expeditionData;
    [Data] SurvivalData _survivalData;
    [Data] SuitData _suitData;
    [Data] private protected EndOfDayListenerList _endOfDayListenerList;
    [Data] ExpeditionView? _expeditionView;
    private protected StatsManager? _statsManager;

    public static ExpeditionManager? Instance { get; set; }

    public bool IsOnPlanet { get; set; }

    protected override void Wake() => Instance = this;

    /// <summary>The member who is on the way, none without an expedition.</summary>
    public Character? ExpeditionCharacter { get; set; }

    public Character? GetExpeditionCharacter() => ExpeditionCharacter;

    /// <summary>The planet the ship is at, none in space.</summary>
    public PlanetDeck? Planet { get; set; }

    public PlanetDeck? GetPlanet() => Planet;

    public int AvailableDestinationsCount() => 0;
    public int DestinationsCount() => 0;
    public bool IsExpeditionOngoing() => false;
    public bool IsExpeditionPlanned() => false;
    public int GetElapsedExpeditionTime() => 0;
    public ExpeditionDestination? GetCurrentDestination() => null;
    public List<IItem> GetExpeditionItems() => [];
    public void RemoveExpeditionItem(IItem item) { }
    public void SkipExpeditionDays(int days) { }
    public void LockExpeditionDestination(ExpeditionDestination destination) { }
    public void UnlockExpeditionDestination(ExpeditionDestination destination) { }
    public bool IsExpeditionDestinationLocked(ExpeditionDestination destination) => false;
    public void AddExpeditionThreat(ExpeditionDestination destination, ExpeditionThreat threat) { }
    public void AddExpeditionItemToFind(ExpeditionDestination destination, IItem item) { }
    public void RemoveExpeditionThreat(ExpeditionDestination destination, ExpeditionThreat threat) { }
    public void RemoveExpeditionItemToFind(ExpeditionDestination destination, IItem item) { }
    public bool HasExpeditionThreat(ExpeditionDestination destination, ExpeditionThreat threat) => false;
    public void BlockThreat(ExpeditionThreat threat) { }
    public void UnblockThreat(ExpeditionThreat threat) { }
    public bool IsThreatBlocked(ExpeditionThreat threat) => false;

    public void SendExpeditionIfPlannedAndResetView() { }
    public void RevokeExpeditionAndUpdateExpeditionTime() { }
    public void LandOnPlanet() { }
}

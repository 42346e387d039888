/*
 * Registers the steps of an expedition with the end of the day and answers questions about the
 * plan and the trip. Wake hooks up the departure, the day count and the landing, each in its own
 * layer, and TearDown takes them out again. The state lives in ExpeditionData, and some queries
 * read the plan there, others the ongoing record. That record outlasts the trip, so IsOngoing has
 * to be asked before it is taken as current. Places and threats are changed directly on their
 * assets.
 */
namespace Ostrel.Tolvane;

/// <summary>Sends one member at a time out of the shelter, counts the days and brings them back, or does not.</summary>
public partial class ExpeditionManager : Component
{
    public const int REVOKE_EXPEDITION_LISTENER_LIST_PRIORITY = EndOfDayOrders.Update.Expedition;
    public const int LAND_ON_PLANET_LISTENER_LIST_PRIORITY = EndOfDayOrders.SystemEvents.Landing;

    [Data] private protected ExpeditionData _expeditionData;
    [Data] SurvivalData _survivalData;
    [Data] SuitData _suitData;
    [Data] private protected EndOfDayListenerList _endOfDayListenerList;
    [Data] ExpeditionView? _expeditionView;
    /// <summary>
    /// Null until Wake, and afterwards too if there was no StatsManager then, so its users test it
    /// first.
    /// </summary>
    private protected StatsManager? _statsManager;

    public static ExpeditionManager? Instance { get; set; }

    private protected ExpeditionRuntimeData State => _expeditionData.RuntimeData;

    public bool IsOnPlanet => State.CurrentPlanetDeck != null;

    /// <summary>The planet the ship is at, none in space.</summary>
    public PlanetDeck? GetPlanet() => State.CurrentPlanetDeck;

    /// <summary>Places on the planet that are open and within reach.</summary>
    public int AvailableDestinationsCount() =>
        State.ExpeditionDestinations?.Count(place => place.Enabled && place.RequiredSystemLevel <= State.ExpeditionSystemLevel) ?? 0;

    public int DestinationsCount() => State.ExpeditionDestinations?.Count ?? 0;

    public bool IsExpeditionOngoing() => State.IsOngoing;
    public bool IsExpeditionPlanned() => State.IsPlanned;
    public bool LeavesTonight(Character member) => State.IsPlanned && State.PlannedExpeditionData.ExpeditionCharacter == member;
    /// <summary>
    /// Asks the plan and not the trip; what a traveller still carries comes from
    /// GetExpeditionItems.
    /// </summary>
    public bool IsPacked(IItem item) => State.PlannedExpeditionData.ExpeditionItems.Contains(item);
    public int GetElapsedExpeditionTime() => State.ElapsedExpeditionTime;

    /// <summary>The last day on which the member is due from where they are; none for whoever is not out.</summary>
    public int? DueBy(Character member) => State.IsOngoing && GetExpeditionCharacter() == member
        ? EndOfDayManager.Instance!.AcutalDay + GetCurrentDestination()!.Event!.MaximumDaysAway - State.ElapsedExpeditionTime + 1
        : null;

    /// <summary>The member of the last expedition that left.</summary>
    public Character? GetExpeditionCharacter() => State.OngoingExpeditionData.ExpeditionCharacter;
    public ExpeditionDestination? GetCurrentDestination() => State.OngoingExpeditionData.ChosenDestination;

    /// <summary>What the traveller still has.</summary>
    public List<IItem> GetExpeditionItems() =>
        State.OngoingExpeditionData.ExpeditionItems.FindAll(item => item.BaseRuntimeData.IsOnExpedition);

    /// <summary>The item will not come back.</summary>
    public void RemoveExpeditionItem(IItem item) => item.BaseRuntimeData.IsOnExpedition = false;

    /// <summary>
    /// Moves only the count, and the trip ends when the next evening compares it. With a length of
    /// 5 and 2 days gone, skipping 3 makes that evening the last.
    /// </summary>
    public void SkipExpeditionDays(int days) => State.ElapsedExpeditionTime += days;

    /// <summary>Counts the trip's days as over, so that the member comes home with the next count.</summary>
    internal void EndExpeditionThisEvening()
    {
        // Max keeps a count that is already further: with a length of 3, 1 becomes 3 but 5 stays
        // 5.
        if (State.IsOngoing)
            State.ElapsedExpeditionTime = Math.Max(State.ElapsedExpeditionTime, GetCurrentDestination()!.Event!.ExpeditionLength);
    }

    /// <summary>
    /// A locked place can open again without UnlockExpeditionDestination: ExpeditionDestinationList
    /// enables a whole group of places when it draws one and finds two or fewer of the group open.
    /// </summary>
    public void LockExpeditionDestination(ExpeditionDestination destination) => destination.SetEnabled(false);
    public void UnlockExpeditionDestination(ExpeditionDestination destination) => destination.SetEnabled(true);
    public bool IsExpeditionDestinationLocked(ExpeditionDestination destination) => !destination.Enabled;

    /// <summary>
    /// AddOnce looks for the threat first, so adding it twice leaves one entry and one removal
    /// takes it out again.
    /// </summary>
    public void AddExpeditionThreat(ExpeditionDestination destination, ExpeditionThreat threat) => AddOnce(destination.Threats, threat);
    public void AddExpeditionItemToFind(ExpeditionDestination destination, IItem item) => AddOnce(destination.DynamicData.Items, item);
    public void RemoveExpeditionThreat(ExpeditionDestination destination, ExpeditionThreat threat) => destination.Threats.Remove(threat);
    public void RemoveExpeditionItemToFind(ExpeditionDestination destination, IItem item) => destination.DynamicData.Items.Remove(item);
    public bool HasExpeditionThreat(ExpeditionDestination destination, ExpeditionThreat? threat) =>
        threat != null && destination.Threats.Contains(threat);

    /// <summary>
    /// Switched on the threat itself, so it holds at every place that lists it. The lists stay as
    /// they are, and HasExpeditionThreat still answers true for a blocked threat.
    /// </summary>
    public void BlockThreat(ExpeditionThreat threat) => threat.RuntimeData.Enabled = false;
    public void UnblockThreat(ExpeditionThreat threat) => threat.RuntimeData.Enabled = true;
    public bool IsThreatBlocked(ExpeditionThreat threat) => !threat.RuntimeData.Enabled;

    static void AddOnce<T>(List<T> list, T one)
    {
        if (!list.Contains(one)) list.Add(one);
    }

    protected override void Wake()
    {
        // The first manager to wake stays the Instance. Because only an empty Instance is filled,
        // Begin has to clear an old one before a new manager can take its place.
        if (Instance == null) Instance = this;
        _endOfDayListenerList.RegisterOnEndOfDay(SendExpeditionIfPlannedAndResetView, EndOfDayListenerList.PRE_EVENTS_SYSTEM_LAYER,
            EndOfDayOrders.PreEventSystems.ExpeditionLeaves, this, false);
        _endOfDayListenerList.RegisterOnEndOfDay(RevokeExpeditionAndUpdateExpeditionTime, EndOfDayListenerList.UPDATE_LAYER,
            REVOKE_EXPEDITION_LISTENER_LIST_PRIORITY, this, false);
        _endOfDayListenerList.RegisterOnEndOfDay(LandOnPlanet, EndOfDayListenerList.SYSTEM_EVENTS_LAYER,
            LAND_ON_PLANET_LISTENER_LIST_PRIORITY, this, false);
        _statsManager = StatsManager.Instance;
    }

    protected override void TearDown()
    {
        // Each call names the same method and layer as in Wake; a listener moved to another layer
        // there has to be moved here too.
        _endOfDayListenerList.UnregisterOnEndOfDay(SendExpeditionIfPlannedAndResetView, EndOfDayListenerList.PRE_EVENTS_SYSTEM_LAYER);
        _endOfDayListenerList.UnregisterOnEndOfDay(RevokeExpeditionAndUpdateExpeditionTime, EndOfDayListenerList.UPDATE_LAYER);
        _endOfDayListenerList.UnregisterOnEndOfDay(LandOnPlanet, EndOfDayListenerList.SYSTEM_EVENTS_LAYER);
    }

    [AtStart]
    static void Begin() => Instance = null;
}

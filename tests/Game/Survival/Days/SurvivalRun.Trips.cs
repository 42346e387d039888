using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Days;

// Sending somebody out takes two days: on the first it is planned, and the second has no event, but a page for who goes and with what.
public sealed partial class SurvivalRun
{
    static ExpeditionRuntimeData Trips => Assets.Get<ExpeditionData>("run/system_expedition").RuntimeData;

    public static bool TripsAreOn => Trips.IsActive;

    /// <summary>The journal has the page on which a trip is planned.</summary>
    public bool CanPlanTrip => Book.Planning.IsEnabled();

    /// <summary>The journal asks who goes today.</summary>
    public bool IsSendingDay => Book.Sending.IsEnabled();

    /// <summary>Ticks the page: the next day belongs to a trip.</summary>
    public void PlanTrip()
    {
        if (!CanPlanTrip) Refuse("The journal has no page for planning a trip.");
        if (!Book.Planning.Box.On) Switch(Book.Planning.Box);
        Note("a trip tomorrow");
    }

    /// <summary>Sends somebody out this evening.</summary>
    /// <param name="to">Drawn when it is left out, as in the journal.</param>
    /// <param name="taking">Items, divided by commas.</param>
    public void Send(string member, string to = "", string taking = "")
    {
        var traveller = (Character)PlanState.Asset(member)!;
        if (!Trips.IsActive || Trips.IsOngoing) Refuse("Nobody can be sent out now.");
        if (!CanGo(traveller)) Refuse($"{member} may not go.");
        var items = Words(taking).Select(one => (IItem)PlanState.Asset(one)!).ToList();
        var missing = items.Find(item => !item.BaseRuntimeData.IsAvailable || !item.IsLockable());
        if (missing != null) Refuse($"{missing.BaseStaticData.ItemId} cannot be taken along.");
        if (ByPointer && to.Length > 0) Refuse("The pointer cannot choose the place.");
        if (ByPointer) SendByPointer(member, items);
        else SendDirectly(traveller, to, items);
        var place = Trips.PlannedExpeditionData.ChosenDestination;
        Note($"{member} to {(place == null ? "nowhere" : place.Guid)} with {(taking.Length > 0 ? taking : "nothing")}");
    }

    internal static bool CanGo(Character member) => Book.Planning.Members.Single(one => one.Character == member).IsAvailable;

    /// <summary>Writes the plan as the page does, but on any day and with any luggage.</summary>
    static void SendDirectly(Character traveller, string to, List<IItem> items)
    {
        items.ForEach(item => item.Lock());
        var place = to.Length > 0
            ? (ExpeditionDestination)PlanState.Asset(to)!
            : Assets.Get<ExpeditionDestinationList>("trips/destinations").GetRandomDestination(traveller, IsDrill);
        Trips.PlannedExpeditionData = new() { ChosenDestination = place, ExpeditionCharacter = traveller, ExpeditionItems = items };
        Trips.IsPlanned = true;
    }

    /// <summary>The page is left once, so the place is drawn once.</summary>
    void SendByPointer(string member, List<IItem> items)
    {
        Book.Use(Book.Traveller(member).Toggle);
        foreach (var (item, slot) in items.Zip(Book.Sending.Hands.Slots))
            do
            {
                Book.Click(slot.Button);
                if (slot.CurrentItem == null) Refuse($"The slot never offers {item.Guid}.");
            }
            while (slot.CurrentItem != item);
        Book.Turn(Book.Next);
    }
}

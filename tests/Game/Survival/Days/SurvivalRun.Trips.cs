using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Days;

// Sending somebody out takes two days: on the first it is planned, and the second has no event, but a page for who goes and with what.
public sealed partial class SurvivalRun
{
    static ExpeditionRuntimeData Trips => Assets.Get<ExpeditionData>("run/system_expedition").RuntimeData;
    static GlobalBoolVariable SendsTomorrow => Assets.Get<GlobalBoolVariable>("flags/var_send_expedition");

    /// <summary>The journal has the page on which a trip is planned.</summary>
    public bool CanPlanTrip =>
        Day >= 2 && Trips is { IsActive: true, IsOngoing: false } && !IsSendingDay && !PlanState.Ending.ShouldEndGame;

    /// <summary>The journal asks who goes today.</summary>
    public bool IsSendingDay { get; private set; }

    /// <summary>Ticks the page: the next day belongs to a trip.</summary>
    public void PlanTrip()
    {
        if (!CanPlanTrip) Refuse("The journal has no page for planning a trip.");
        SendsTomorrow.Value = true;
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
        foreach (var item in items)
        {
            if (!item.BaseRuntimeData.IsAvailable || !item.IsLockable()) Refuse($"{item.BaseStaticData.ItemId} cannot be taken along.");
            item.Lock();
        }
        var place = to.Length > 0
            ? (ExpeditionDestination)PlanState.Asset(to)!
            : Assets.Get<ExpeditionDestinationList>("trips/destinations").GetRandomDestination(traveller, false);
        Trips.PlannedExpeditionData = new() { ChosenDestination = place, ExpeditionCharacter = traveller, ExpeditionItems = items };
        Trips.IsPlanned = true;
        Note($"{member} to {(place == null ? "nowhere" : place.Guid)} with {(taking.Length > 0 ? taking : "nothing")}");
    }

    internal static bool CanGo(Character member) =>
        !member.RuntimeData.IsCaptain && member.CanLock() && !member.RuntimeData.HasStatusPreventingGoingOnExpeditions();

    /// <summary>The page clears the flag when it is laid out.</summary>
    void TurnToSendingPage()
    {
        IsSendingDay = SendsTomorrow.Value;
        SendsTomorrow.Value = false;
    }
}

/*
 * Carries a plan through the departure, the days away and the end of the trip.
 * SendExpeditionIfPlannedAndResetView turns the plan into the ongoing trip or drops it, and
 * RevokeExpeditionAndUpdateExpeditionTime counts the days until RevokeExpedition ends it. Both
 * work on the shared State, where IsPlanned and IsOngoing decide what there is to do. Items leave
 * the stock in SendExpedition and come back through PutBack, so the two have to mirror each other.
 */
namespace Ostrel.Tolvane;

// How somebody leaves, is away, and comes back.
public partial class ExpeditionManager
{
    public void SendExpeditionIfPlannedAndResetView()
    {
        bool planned = State.IsPlanned;
        // Cleared before anything can fail, so that a plan which throws is not tried again the
        // next evening.
        State.IsPlanned = false;
        var plan = State.PlannedExpeditionData;
        try
        {
            // Thrown inside the try, so that the catch drops the plan and gives its reservations
            // back.
            if (planned && (plan.ChosenDestination == null || plan.ChosenDestination.Event == null || plan.ExpeditionCharacter == null))
                throw new InvalidOperationException("An expedition needs a destination with an event, and a member. Everybody stays.");
            if (planned) SendExpedition();
            else DropPlan();
        }
        catch
        {
            DropPlan();
            throw;
        }
        finally
        {
            if (_expeditionView != null) _expeditionView.ResetView();
        }
    }

    /// <summary>A plan owns the reservations of its items until it leaves. During the trip it still lists them, but holds none.</summary>
    void DropPlan()
    {
        if (!State.IsOngoing)
            foreach (var item in State.PlannedExpeditionData.ExpeditionItems) item.Unlock();
        State.PlannedExpeditionData = new();
    }

    void SendExpedition()
    {
        State.IsOngoing = true;
        State.ElapsedExpeditionTime = 0;
        _suitData.RuntimeData.IsActive = false;
        var tale = State.PlannedExpeditionData.ChosenDestination!.Event!;
        // The event begins anew even if its last trip was lost from a damaged save.
        tale.CurrentPhase = ETolvaneEventPhase.READY;
        // The upper bound itself is not drawn, hence the + 1: with 2 to 4 days away, Dice.Int(2,
        // 5) gives 2, 3 or 4.
        tale.ExpeditionLength = Dice.Int(tale.MinimumDaysAway, tale.MaximumDaysAway + 1);
        // From here on the trip is read from OngoingExpeditionData, so this has to come before the
        // items and the member are dealt with.
        _expeditionData.SetOngoingExpeditionRuntimeData();

        foreach (var item in State.OngoingExpeditionData.ExpeditionItems)
        {
            item.BaseRuntimeData.IsOnExpedition = true;
            item.Unlock();
            if (item is ConsumableRemedium supply) supply.Remove();
            else item.BaseRuntimeData.IsAvailable = false;
        }
        State.OngoingExpeditionData.ExpeditionCharacter!.RuntimeData.AddStatus(_expeditionData.StaticData.AwayOnExpeditionStatus);

        // The event is scheduled for now and again for when its length is over. With a length of 0
        // the two would fall together, so only one is entered.
        if (tale.ExpeditionLength > 0) SchedulerManager.Instance!.Schedule(tale, 0, false);
        SchedulerManager.Instance!.Schedule(tale, tale.ExpeditionLength, false);
    }

    public void RevokeExpeditionAndUpdateExpeditionTime()
    {
        if (!State.IsOngoing) return;
        // With a length of 2 the first two counts take the days from 0 to 1 and from 1 to 2, and
        // the third ends the trip. RevokeExpedition clears IsOngoing, so the second test then
        // leaves the days at 0.
        if (State.ElapsedExpeditionTime >= GetCurrentDestination()!.Event!.ExpeditionLength) RevokeExpedition();
        if (State.IsOngoing) State.ElapsedExpeditionTime++;
    }

    /// <summary>The end of an expedition: with the member and what is left of the items, or without.</summary>
    void RevokeExpedition()
    {
        State.IsOngoing = false;
        _suitData.RuntimeData.IsActive = true;
        State.ElapsedExpeditionTime = 0;
        var trip = State.OngoingExpeditionData;
        var member = trip.ExpeditionCharacter!;
        trip.ChosenDestination!.DynamicData.Visited = true;

        bool returns = !member.RuntimeData.HasStatusPreventingReturnFromExpedition();
        if (!returns) member.RuntimeData.AddStatus(_expeditionData.StaticData.MissingOnExpeditionStatus);
        foreach (var item in trip.ExpeditionItems)
        {
            // Read before the flag is cleared. An item comes back only with its member, and only
            // if RemoveExpeditionItem has not struck it off on the way.
            bool kept = returns && item.BaseRuntimeData.IsOnExpedition;
            item.BaseRuntimeData.IsOnExpedition = false;
            if (kept) PutBack(item);
        }
        if (returns && IsOnPlanet && _statsManager != null)
            _statsManager.AddGlobalDataToList(GetPlanet()!.ObjectName + CounterSetNames.VisitedSuffix, trip.ChosenDestination.ObjectName);
        AddExpeditionStatsEntry(returns);

        // Taken off in both cases: a member who stays out has the missing status by now.
        member.RuntimeData.RemoveStatus(_expeditionData.StaticData.AwayOnExpeditionStatus);
        if (_expeditionView != null) _expeditionView.HideExpeditionPaper();
        State.PlannedExpeditionData.ExpeditionItems.Clear();
    }

    /// <summary>
    /// The trips whose member is home again. Each was entered when it was due, and that entry stays: somebody who was given up then may have
    /// come home since.
    /// </summary>
    public int CountReturned()
    {
        var trips = StatsManager.Instance!.ExpeditionStatsEntries;
        // An entry written as failed still counts when its member has a later entry, since they
        // must have been home to leave again, or when they are neither away nor missing now.
        return trips.Where((trip, i) => trip.IsSuccessful || HasLeftAgain(i) || !IsAway(trip.CharacterId)).Count();

        bool HasLeftAgain(int trip) => trips.Skip(trip + 1).Any(later => later.CharacterId == trips[trip].CharacterId);
    }

    bool IsAway(string? member)
    {
        var (away, missing) = (_expeditionData.StaticData.AwayOnExpeditionStatus, _expeditionData.StaticData.MissingOnExpeditionStatus);
        var found = Assets.All<Character>().FirstOrDefault(one => one.ID == member);
        // A member who cannot be found counts as away, so their failed trip is not taken for a
        // return.
        return found == null || found.RuntimeData.HasStatus(away.Id) || found.RuntimeData.HasStatus(missing.Id);
    }

    /// <summary>
    /// A consumable left by Remove and needs Add, while other items only had IsAvailable switched
    /// off.
    /// </summary>
    static void PutBack(IItem item)
    {
        if (item is ConsumableRemedium supply) supply.Add();
        else item.BaseRuntimeData.IsAvailable = true;
    }

    private protected void AddExpeditionStatsEntry(bool isSuccessful)
    {
        if (_statsManager == null) return;
        var trip = State.OngoingExpeditionData;
        _statsManager.AddExpeditionStatsEntry(new()
        {
            DestinationId = trip.ChosenDestination!.StaticData.Id,
            CharacterId = trip.ExpeditionCharacter!.ID,
            IdsOfItemsTaken = trip.ExpeditionItems.ConvertAll(item => item.BaseStaticData.ItemId),
            IsSuccessful = isSuccessful,
        });
    }

    /// <summary>The first evening at a planet.</summary>
    public void LandOnPlanet()
    {
        if (!IsOnPlanet || _survivalData.LandedOnPlanet) return;
        _survivalData.ShouldLandOnPlanet = true;
        _survivalData.LandedOnPlanet = true;
        if (_statsManager != null)
            _statsManager.AddAvailableDestinationsChangeStatsEntry(
                new() { Planet = GetPlanet(), AvailableDestinations = AvailableDestinationsCount() });
    }
}

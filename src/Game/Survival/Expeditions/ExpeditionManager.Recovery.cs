namespace Ostrel.Tolvane;

// What is put right after loading a save in which the expedition's record is damaged.
public partial class ExpeditionManager
{
    /// <summary>Whoever and whatever is out without a trip is at home again. A sound save is left as it is.</summary>
    internal void RecoverFromLostTrip(CharacterList crew, Scheduler schedule)
    {
        // The event that allowed expeditions does not run again.
        if (!_expeditionData.IsRestored) State.IsActive = true;

        var trip = State.OngoingExpeditionData;
        if (State.IsOngoing && trip.ExpeditionCharacter != null && trip.ChosenDestination != null) return;
        var strays = crew.GetCharactersWithStatus(_expeditionData.StaticData.AwayOnExpeditionStatus);
        if (strays.Count == 0 && !State.IsOngoing) return;

        if (_expeditionData.SaveEvent != null)
            _expeditionData.SaveEvent.ReportLoss("The file has lost a trip, and whoever was out is at home.", _expeditionData);
        State.IsOngoing = false;
        State.PlannedExpeditionData = new();
        _suitData.RuntimeData.IsActive = true;
        foreach (var member in strays) member.RuntimeData.RemoveStatus(_expeditionData.StaticData.AwayOnExpeditionStatus);
        foreach (var item in Assets.All<IItem>().Where(item => item.SaveEvent == crew.SaveEvent && item.BaseRuntimeData.IsOnExpedition))
        {
            item.BaseRuntimeData.IsOnExpedition = false;
            PutBack(item);
        }
        schedule.CancelExpeditions();
    }
}

/*
 * Turns the plan into effects on the crew through four steps, which CustomStart registers with the
 * end-of-day list. OnEndOfDaySystems feeds the crew and applies the needs of the day,
 * OnEndOfDayEvents handles statuses that last, CheckCharactersStatuses those that came or went,
 * and OnEndOfDayReset empties the plan. The two status steps share the previous statuses of each
 * member: CheckCharactersStatuses overwrites them, so it has to come after OnEndOfDayEvents, or a
 * status gained today would count as lasting.
 */
namespace Ostrel.Tolvane;

// What the evening does to the crew: rations, daily needs, and the events of their statuses.
public partial class RationingManager
{
    /// <summary>
    /// These set the place of each step within its layer; the layer itself is given in CustomStart.
    /// </summary>
    public const int CHARACTER_NEEDS_LISTENER_LIST_PRIORITY = EndOfDayOrders.Update.Needs;
    public const int CHARACTER_STATUS_UPDATE_LISTENER_LIST_PRIORITY = EndOfDayOrders.SystemEvents.ChangedStatuses;
    public const int PERSIST_EVENTS_LISTENER_LIST_PRIORITY = EndOfDayOrders.Update.LastingStatuses;
    public const int RESET_LISTENER_LIST_PRIORITY = EndOfDayOrders.Reset.RationPlan;

    /// <summary>Rations first, then the needs of a day.</summary>
    public void OnEndOfDaySystems()
    {
        // Rations name members by place, so the crew must keep its order between planning and this
        // loop. The copy lets the plan change while it is worked through.
        foreach (var ration in _rationingData.Rations.ToArray()) Eat(Crew[ration.CharacterIndex], ration.RationedItem);
        // Must run before the plan is cleared, because overrides read it: MurrelRationingManager
        // resets the clock of each member who ate.
        ConsumeRation(_rationingData);
        _rationingData.Rations.Clear();
        foreach (var character in Crew.ToArray()) character.RuntimeData.UpdateNeedsWithDailyChanges();
    }

    /// <summary>All rations of the day have been eaten; the plan still names them.</summary>
    protected virtual void ConsumeRation(RationingData rationingData) { }

    static void Eat(Character character, IItem item)
    {
        var statistics = StatsManager.Instance;
        if (statistics != null)
            statistics.AddRationingStatsEntry(new() { ItemId = item.BaseStaticData.ItemId, CharacterId = character.ID });
        switch (item)
        {
            case ConsumableRemedium supply:
                Count(CounterNames.EatenSoupRations);
                // Each ration affects its own member, while the amount is settled once. With 4
                // held and three rations of 0.25, the first takes 0.75 and leaves 3.25; the other
                // two find a plan of 0 and take nothing more.
                Affect(character, supply.GetInfluencesForCurrentLevel(), supply.StaticData.AddStatuses, supply.StaticData.RemoveStatuses);
                // The first ration settles all of the day.
                supply.SetAmountBasedOnPlannedConsumption();
                break;
            case Remedium remedy:
                if (remedy.Guid == "item_medkit") Count(CounterNames.UsedMedkit);
                else if (remedy.Guid == "item_sock") Count(CounterNames.UsedSockPuppets);
                Affect(character, remedy.GetInfluencesForCurrentLevel(), remedy.StaticData.AddStatuses, remedy.StaticData.RemoveStatuses);
                // Use spends the remedy in its own way, which for MurrelRemedium means damage.
                // Unlock then gives up the lock that CharacterRationed took.
                remedy.Use();
                remedy.Unlock();
                break;
        }
    }

    static void Affect(Character character, InfluencesList influences, List<CharacterStatus> added, List<CharacterStatus> removed)
    {
        foreach (var influence in influences.Influences) character.RuntimeData.ChangeNeedValue(influence.Need.Id, influence.Value);
        // Removal follows adding, so a status named in both lists is gone in the end.
        foreach (var status in added) character.RuntimeData.AddStatus(status);
        foreach (var status in removed) character.RuntimeData.RemoveStatus(status);
    }

    /// <summary>Events of the statuses that have lasted since the evening before.</summary>
    public void OnEndOfDayEvents()
    {
        // A status must be in both sets: one gained today is missing from the previous ones, one
        // lost today from the current ones.
        foreach (var character in Crew.ToArray())
            foreach (var behaviour in character.StaticData.StatusBehaviours)
                if (character.RuntimeData.PreviousStatuses.Contains(behaviour.Status)
                    && character.RuntimeData.CurrentStatuses.Contains(behaviour.Status))
                    Tell(behaviour.OnStatusPersistEvent, character);
    }

    /// <summary>
    /// Events of the statuses that have gone, then of those that have come. Each event may change the statuses of others.
    /// </summary>
    public void CheckCharactersStatuses()
    {
        // Members are finished one by one. A change that an event makes to somebody later in the
        // crew is told this evening, one to somebody already marked not before the next check.
        foreach (var character in Crew.ToArray())
        {
            foreach (var lost in character.RuntimeData.GetStatusesLost().ToArray()) Tell(character, lost, false);
            // Read only after the events of the lost statuses have run, so that a status they
            // bring to this member is told as well.
            foreach (var gained in character.RuntimeData.GetStatusesGained().ToArray())
            {
                if (gained.Id == "status_soulmate") Count(CounterNames.SoulmatesFounded);
                Tell(character, gained, true);
            }
            character.MarkCurrentStatusesAsPrevious();
        }
    }

    /// <summary>
    /// The statistics get their entry even when the member has no behaviour for the status and no
    /// event follows.
    /// </summary>
    void Tell(Character character, CharacterStatus status, bool gained)
    {
        var statistics = StatsManager.Instance;
        if (statistics != null)
            statistics.AddCharacterStatusChangeStatsEntry(new()
            {
                IsCaptain = character.RuntimeData.IsCaptain,
                ChangedStatusId = status.Id,
                CharacterId = character.ID,
                StatusGained = gained,
            });
        if (character.StaticData.GetBehaviourForStatus(status) is { } behaviour)
            Tell(gained ? behaviour.OnStatusEnterEvent : behaviour.OnStatusExitEvent, character);
    }

    /// <summary>A failing event costs its own step only.</summary>
    void Tell(SystemStatusEvent? statusEvent, Character character)
    {
        if (statusEvent == null) return;
        bool well = _endOfDayListenerList.Guard(() =>
        {
            // The event learns whom it concerns from this parameter, so it has to be set before
            // each run.
            statusEvent.SetCharacterParameterByName(SystemStatusEvent.CHARACTER_STATUS_EVENT_PARAMETER_NAME, character);
            statusEvent.Run();
        });
        if (!well) statusEvent.UpdateCurrentPhase();
    }

    /// <summary>
    /// OnEndOfDaySystems has already emptied the list; this clears whatever was planned after it.
    /// </summary>
    public void OnEndOfDayReset() => _rationingData.ResetRationingData();

    static void Count(string counter)
    {
        var statistics = StatsManager.Instance;
        if (statistics != null) statistics.AddGlobalData(counter, 1);
    }
}

/*
 * Moves the workshop's single action from plan to work to result. At the end of a day
 * SetCraftingActionEvent pays for the plan and makes it the ongoing action, and FinishCrafting
 * counts days until it can schedule the event that gives the result. InterruptCraftingIfOngoing is
 * the other way out, taken when the item is gained early. The state itself lives in the runtime
 * data of CraftingData, and the static methods reach it through the one instance that Wake has
 * set.
 */
namespace Ostrel.Tolvane;

/// <summary>
/// The workshop's days. What the player planned on the console begins in the evening, is paid for, takes its time and ends with the
/// event that carries it out. Without the console nothing is ever begun, but everything can be asked.
/// </summary>
public class CraftingManager : Component
{
    public static readonly int RESET_LISTENER_LIST_PRIORITY = EndOfDayOrders.Reset.CraftingPanel;

    /// <summary>The parameter of an action's event that holds the item.</summary>
    public const string CRAFT_ITEM_PARAMETER = "CraftItem";

    static CraftingManager? _instance;

    [Data] CraftingData _craftingData;
    [Data] EndOfDayListenerList _endOfDayListenerList;
    [Data] Scheduler _scheduler;
    [Data] PlayerResources _availableResources;
    [Data] CraftingView? _craftingView;
    [Data] SceneObject? _craftingDisplayPaper;
    /// <summary>
    /// Kept on the component and not in the runtime data, so it is not part of the save.
    /// </summary>
    EPlannedCraftingAction _interruptedCraftingOperation;

    /// <summary>
    /// Read through the system each time, because a reset puts a new object there.
    /// </summary>
    CraftingRuntimeData State => _craftingData.RuntimeData;

    public static bool IsCraftingOngoing() => _instance != null && _instance.State.IsOngoing;

    /// <summary>None where there is no workshop.</summary>
    public static CraftingData? GetCraftingSystem() => _instance == null ? null : _instance._craftingData;

    /// <summary>The kind of work that was broken off last.</summary>
    public static EPlannedCraftingAction GetInterruptedOperation() =>
        _instance == null ? EPlannedCraftingAction.NONE : _instance._interruptedCraftingOperation;

    /// <summary>
    /// An item was gained. If it was just being worked on, that ends, and what it has cost is gone. Tells whether it did.
    /// </summary>
    public static bool InterruptCraftingIfOngoing(IItem item)
    {
        if (!IsCraftingOngoing() || _instance!.State.OngoingCraftingActionData.Item != item) return false;
        // The kind has to be read before EndOngoing, which puts an empty action in its place.
        _instance._interruptedCraftingOperation = _instance.State.OngoingCraftingActionData.PlannedCraftingAction;
        _instance.EndOngoing();
        item.Unlock();
        _instance.Schedule(item.BaseStaticData.InterruptCraftingEvent, item, -1);
        return true;
    }

    /// <summary>Begins what is planned.</summary>
    public void SetCraftingActionEvent()
    {
        if (!State.IsPlanned) return;
        var plan = State.PlannedCraftingActionData;
        // Without a cost nothing has been changed yet, so IsPlanned stays true and the next call
        // tries the plan again.
        if (Operation(plan) is not { } operation)
        {
            Log.Warning($"The planned {plan.PlannedCraftingAction} names nothing that has a cost. It stays a plan.", this);
            return;
        }
        State.CraftingTotalTime = Dice.Int(operation.MinDays, operation.MaxDays);
        // Paying lowers only the amounts, so the reservation is let go first. Otherwise, with 10
        // held and 4 reserved, paying 4 would leave 6 held but only 2 free.
        State.UnlockCraftingResources();
        // Recycling costs nothing, and PlannedShare likewise counts no reservation for it. Other
        // work takes its cost without a test, each resource stopping at zero.
        if (plan.PlannedCraftingAction != EPlannedCraftingAction.RECYCLE)
            _availableResources.RemoveResources(operation.Resources, safe: false);
        // The plan gets a new object afterwards, so the next plan is not written into the ongoing
        // work.
        State.OngoingCraftingActionData = plan.Clone();
        State.PlannedCraftingActionData = new();
        (State.IsOngoing, State.IsPlanned) = (true, false);
    }

    /// <summary>One more day of work, or its end.</summary>
    public void FinishCrafting()
    {
        if (!State.IsOngoing) return;
        // A total of 3 days takes three calls: the count goes from 0 to 1, then to 2, and the
        // third call ends the work. A total of 1 ends at the first call.
        if (State.CraftingCurrentTime < State.CraftingTotalTime - 1)
        {
            State.CraftingCurrentTime++;
            return;
        }
        // Taken before EndOngoing empties the state; the steps below still need them.
        var (done, item) = (State.OngoingCraftingActionData, State.OngoingCraftingActionData.Item);
        EndOngoing();
        // A ConsumableRemedium is unlocked only after recycling, other items after any work.
        if (item != null && (item is not ConsumableRemedium || done.PlannedCraftingAction == EPlannedCraftingAction.RECYCLE)) item.Unlock();
        if (_craftingDisplayPaper != null) _craftingDisplayPaper.Active = false;
        Schedule(ResultEvent(done), item, 0);
        Note(done);
    }

    /// <summary>
    /// Throws for a kind outside the workshop's range, and answers null when the action has no
    /// cost.
    /// </summary>
    CraftingOperation? Operation(OngoingCraftingActionData plan)
    {
        CheckKind(plan);
        return plan.Operation;
    }

    static SystemEvent? ResultEvent(OngoingCraftingActionData done)
    {
        CheckKind(done);
        var item = done.Item;
        // Work on a system ends in its upgrade event whatever the kind. With neither item nor
        // system there is no event, which Schedule reports.
        if (item == null) return done.System == null ? null : done.System.UpgradeEvent;
        // Only an Item can be repaired; the cast throws for another kind of item. What is left
        // after the named kinds counts as an upgrade.
        return done.PlannedCraftingAction switch
        {
            EPlannedCraftingAction.CRAFT => item.BaseStaticData.CreateEvent,
            EPlannedCraftingAction.RECYCLE => item.BaseStaticData.RecyclingEvent,
            EPlannedCraftingAction.REPAIR => ((Item)item).StaticData.RepairEvent,
            _ => item.BaseStaticData.UpgradeEvent,
        };
    }

    static void CheckKind(OngoingCraftingActionData action)
    {
        // The test goes by the order of the enum, so a new kind of work has to lie between CRAFT
        // and UPGRADE.
        if (action.PlannedCraftingAction is < EPlannedCraftingAction.CRAFT or > EPlannedCraftingAction.UPGRADE)
            throw new ArgumentOutOfRangeException(nameof(action), action.PlannedCraftingAction, "The workshop has no such work.");
    }

    void Schedule(SystemEvent? tolvaneEvent, IItem? item, int delay)
    {
        // The callers have already ended the work, so without an event its cost is spent and
        // nothing follows.
        if (tolvaneEvent == null)
        {
            Log.Error("An action of the workshop has no event, so nothing comes of it.", item == null ? this : item);
            return;
        }
        // The item is set on the event itself, so this comes before the scheduling. For a system
        // the parameter is left as it is.
        if (item != null) tolvaneEvent.SetItemParameterByName(CRAFT_ITEM_PARAMETER, item);
        _scheduler.ScheduleEvent(tolvaneEvent, delay, delay, false);
    }

    /// <summary>
    /// Both ways out use this. The day count must return to zero here, because beginning new work
    /// sets only the total. The action is replaced and not emptied, since FinishCrafting still
    /// reads the old one.
    /// </summary>
    void EndOngoing()
    {
        State.IsOngoing = false;
        (State.CraftingCurrentTime, State.CraftingTotalTime) = (0, 0);
        State.OngoingCraftingActionData = new();
    }

    void Note(OngoingCraftingActionData done)
    {
        var stats = StatsManager.Instance;
        if (stats == null) return;
        // An item is noted with the level it has now, a system with one more: a system at level 2
        // is noted as 3.
        var (item, system) = (done.Item, done.System);
        if (item != null)
            stats.AddCraftingStatsEntry(new()
            {
                Action = done.PlannedCraftingAction,
                CraftedItemId = item.BaseStaticData.ItemId,
                CraftedItemLevel = item.BaseRuntimeData.Level,
            });
        else if (system != null)
            stats.AddSystemUpgradeStatsEntry(new()
            {
                Action = done.PlannedCraftingAction,
                ShipSystemId = system.Id,
                SystemLevel = system.SystemLevel + 1,
            });
    }

    protected override void Wake()
    {
        // The first manager to wake answers the static questions. A later one does not replace it,
        // but still registers its own callbacks if it has a view.
        if (_instance == null) _instance = this;
        if (_craftingView == null) return;
        _endOfDayListenerList.RegisterOnEndOfDay(SetCraftingActionEvent, EndOfDayListenerList.PRE_EVENTS_SYSTEM_LAYER,
            EndOfDayOrders.PreEventSystems.CraftingStarts, this, false);
        _endOfDayListenerList.RegisterOnEndOfDay(_craftingView.RepairCrafting, EndOfDayListenerList.PRE_EVENTS_SYSTEM_LAYER,
            EndOfDayOrders.PreEventSystems.WorkshopRepair, this, false);
        _endOfDayListenerList.RegisterOnEndOfDay(FinishCrafting, EndOfDayListenerList.PRE_EVENTS_SYSTEM_LAYER,
            EndOfDayOrders.PreEventSystems.CraftingGoesOn, this, false);
        _endOfDayListenerList.RegisterOnEndOfDay(_craftingView.ResetCraftingView, EndOfDayListenerList.RESET_LAYER,
            RESET_LISTENER_LIST_PRIORITY, this, false);
    }

    protected override void TearDown()
    {
        // Asks about the bare reference, whatever == would say for this type. The layers below
        // must match those in Wake.
        if (ReferenceEquals(_craftingView, null)) return;
        _endOfDayListenerList.UnregisterOnEndOfDay(SetCraftingActionEvent, EndOfDayListenerList.PRE_EVENTS_SYSTEM_LAYER);
        _endOfDayListenerList.UnregisterOnEndOfDay(_craftingView.RepairCrafting, EndOfDayListenerList.PRE_EVENTS_SYSTEM_LAYER);
        _endOfDayListenerList.UnregisterOnEndOfDay(FinishCrafting, EndOfDayListenerList.PRE_EVENTS_SYSTEM_LAYER);
        _endOfDayListenerList.UnregisterOnEndOfDay(_craftingView.ResetCraftingView, EndOfDayListenerList.RESET_LAYER);
    }

    /// <summary>
    /// Wake fills only an empty place, so the earlier manager is forgotten here.
    /// </summary>
    [AtStart]
    static void Begin() => _instance = null;
}

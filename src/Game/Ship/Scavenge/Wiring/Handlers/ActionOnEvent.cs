/*
 * Ties hub events to lists of actions. The base OnEventHandler subscribes, checks kind and filter
 * and waits out a delay, then calls OnEvent, which invokes the list with records from RecordOf.
 * The sealed classes fix the type arguments, and so the type of actor that is listened to; the one
 * for the manager also replaces the record.
 */
namespace Ostrel.Tolvane.Scavenge;

/// <summary>Runs a list of actions when an event comes. Each is told who has raised it, and about whom.</summary>
public abstract class ActionOnEvent<TActor, TArgs, TKind> : OnEventHandler<TActor, TArgs, TKind>
    where TActor : Component, IActorBrain, IHaveEventHub<TActor, TArgs, TKind>
    where TArgs : IEventHubArgument<TKind> where TKind : struct, Enum
{
    public List<EventAction?> Actions = [];

    protected override void OnEvent(TActor? actor, TArgs? args)
    {
        // RecordOf is called once for each action, not once for each event.
        foreach (var action in Actions.Present(this, "ActionOnEvent")) action.Invoke(RecordOf(actor, args));
    }

    /// <summary>
    /// TestEvent comes here with a null actor and default args, so an override must cope with both.
    /// </summary>
    protected virtual EventActionArgs RecordOf(TActor? actor, TArgs? args) => EventActionArgs.Of(actor, args?.OtherActor);
}

public sealed class ActionOnActorEvent : ActionOnEvent<ActorBrain, ActorEventsArgs, ActorEvents>;

public sealed class ActionOnClockEvent : ActionOnEvent<ScavengeClock, EventHubArgument<ClockEvents>, ClockEvents>;

public sealed class ActionOnHandUIEvent : ActionOnEvent<HandUI, EventHubArgument<HandUIEvents>, HandUIEvents>;

public sealed class ActionOnRescuePodEntranceEvent
    : ActionOnEvent<RescurePodEntrance, EventHubArgument<RescurePodEntranceEvents>, RescurePodEntranceEvents>;

public sealed class ActionOnScavengeItemEvent : ActionOnEvent<ScavengeItem, EventHubArgument<ScavengeItemEvents>, ScavengeItemEvents>;

public sealed class ActionOnTutorialTaskEvent
    : ActionOnEvent<ScavengeTutorialTask, EventHubArgument<TutorialTaskEvents>, TutorialTaskEvents>;

/// <summary>Its actions are told only of the manager's object.</summary>
public sealed class ActionOnScavengeManagerEvent
    : ActionOnEvent<ScavengeManager, EventHubArgument<ScavengeManagerEvents>, ScavengeManagerEvents>
{
    /// <summary>
    /// An OtherActor in the args is not passed on.
    /// </summary>
    protected override EventActionArgs RecordOf(ScavengeManager? actor, EventHubArgument<ScavengeManagerEvents>? args) =>
        new(actor != null ? actor.Object : null, null);
}

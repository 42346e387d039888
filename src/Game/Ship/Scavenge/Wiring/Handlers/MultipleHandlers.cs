/*
 * Closes the generic ActionOnEventMultiple for five types of actor. Each pair is a record type,
 * which joins kinds of events to actions, and a handler that holds a list of such records. The
 * base class turns the records into a dictionary when it wakes, using the comparer named here,
 * before it can subscribe.
 */
namespace Ostrel.Tolvane.Scavenge;

public sealed class ActionsMultipleOnActorEvents : ActionsMultiple<ActorEvents>;

/// <summary>
/// These args are a struct, so a delayed reaction keeps its own copy. The other handlers here get
/// an EventHubArgument, a class with setters, and see what it holds when the delay ends.
/// </summary>
public sealed class ActionOnActorEventMultiple
    : ActionOnEventMultiple<ActorBrain, ActorEventsArgs, ActorEvents, ActorEventsComparer, ActionsMultipleOnActorEvents>;

public sealed class ActionsMultipleHandUIEvents : ActionsMultiple<HandUIEvents>;

public sealed class ActionOnHandUIEventMultiple
    : ActionOnEventMultiple<HandUI, EventHubArgument<HandUIEvents>, HandUIEvents, HandUIEventsComparer, ActionsMultipleHandUIEvents>;

public sealed class ActionsMultipleOnRescuePodEntranceEvents : ActionsMultiple<RescurePodEntranceEvents>;

public sealed class ActionOnRescuePodEntranceEventMultiple
    : ActionOnEventMultiple<RescurePodEntrance, EventHubArgument<RescurePodEntranceEvents>, RescurePodEntranceEvents,
        RescurePodEntranceEventsComparer, ActionsMultipleOnRescuePodEntranceEvents>;

public sealed class ActionsMultipleScavengeItemEvents : ActionsMultiple<ScavengeItemEvents>;

public sealed class ActionOnScavengeItemEventMultiple
    : ActionOnEventMultiple<ScavengeItem, EventHubArgument<ScavengeItemEvents>, ScavengeItemEvents, ScavengeItemEventsComparer,
        ActionsMultipleScavengeItemEvents>;

public sealed class ActionsMultipleTutorialTaskEvents : ActionsMultiple<TutorialTaskEvents>;

public sealed class ActionOnTutorialTaskEventMultiple
    : ActionOnEventMultiple<ScavengeTutorialTask, EventHubArgument<TutorialTaskEvents>, TutorialTaskEvents, TutorialTaskEventsComparer,
        ActionsMultipleTutorialTaskEvents>;

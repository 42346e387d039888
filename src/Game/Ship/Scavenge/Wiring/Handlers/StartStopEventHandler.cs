/*
 * Subscribes to the nearest actor's hub in Start, sorts what comes into OnStart and OnStop, and
 * unsubscribes in TearDown. Both methods are sealed, so a subclass puts its work into the two
 * hooks.
 */
namespace Ostrel.Tolvane.Scavenge;

/// <summary>Begins something at one event of the nearest actor and ends it at another.</summary>
public abstract class StartStopEventHandler<TActor, TArgs, TKind> : Component
    where TActor : Component, IHaveEventHub<TActor, TArgs, TKind> where TArgs : IEventHubArgument<TKind> where TKind : struct, Enum
{
    public TKind StartEvent, StopEvent;

    TActor? _actor;

    protected virtual bool EventsEqual(TKind a, TKind b) => EqualityComparer<TKind>.Default.Equals(a, b);

    protected abstract void OnStart(TActor actor, TArgs args);

    protected abstract void OnStop(TActor actor, TArgs args);

    protected sealed override void Start()
    {
        _actor = Object.GetAbove<TActor>();
        // Added without a kind, since one subscription serves both events; OnActorEvent drops the
        // rest.
        if (_actor != null) _actor.EventHub.Add(OnActorEvent);
        else Log.Error($"{this} has no {typeof(TActor).Name} on its object or above.", this);
    }

    protected sealed override void TearDown()
    {
        if (_actor != null) _actor.EventHub.Remove(OnActorEvent);
        _actor = null;
    }

    void OnActorEvent(TActor actor, TArgs args)
    {
        // If both fields name the same kind, only OnStart runs. Nothing pairs the calls, so OnStop
        // can come first.
        if (EventsEqual(StartEvent, args.Event)) OnStart(actor, args);
        else if (EventsEqual(StopEvent, args.Event)) OnStop(actor, args);
    }
}

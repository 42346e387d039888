namespace Ostrel.Tolvane.Scavenge;

/// <summary>Reacts to events of one kind, at once or each after a delay of its own.</summary>
public abstract class OnEventHandler<TActor, TArgs, TKind> : HubListener<TActor, TArgs, TKind>
    where TActor : Component, IHaveEventHub<TActor, TArgs, TKind> where TArgs : IEventHubArgument<TKind> where TKind : struct, Enum
{
    public TKind Event;

    /// <summary>Reacts to an event that nobody has raised.</summary>
    public void TestEvent() => OnEvent(null, default);

    private protected override string WithoutActor =>
        $"OnEventHandler.Subscribe has a null actor. Handler: , Event: {Event}, Handler Type: {this}";

    protected abstract void OnEvent(TActor? actor, TArgs? args);

    protected sealed override void OnEventFilter(TActor actor, TArgs args)
    {
        if (!EventsEqual(Event, args.Event) || !Passes(actor, args)) return;
        if (Delay.IsDelay()) Run(DelayedOnEvent(actor, args));
        else OnEvent(actor, args);
    }

    private protected override void AddTo(EventHub<TActor, TArgs, TKind> hub, Action<TActor, TArgs> subscription) =>
        hub.Add(subscription, Event);

    IEnumerator<Wait> DelayedOnEvent(TActor actor, TArgs args)
    {
        yield return Wait.Seconds(Delay);
        OnEvent(actor, args);
    }
}

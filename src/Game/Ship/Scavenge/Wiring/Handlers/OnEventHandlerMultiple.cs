namespace Ostrel.Tolvane.Scavenge;

/// <summary>Reacts to events of several kinds, at once or each after a delay of its own.</summary>
public abstract class OnEventHandlerMultiple<TActor, TArgs, TKind> : HubListener<TActor, TArgs, TKind>
    where TActor : Component, IHaveEventHub<TActor, TArgs, TKind> where TArgs : IEventHubArgument<TKind> where TKind : struct, Enum
{
    /// <summary>Reacts to an event that nobody has raised, of the kind with the number 0.</summary>
    public void TestEvent() => OnEvent(default, null, default);

    private protected override string WithoutActor => $"OnEventHandlerMultiple.Subscribe has a null actor. Handler: {this}";

    protected abstract List<TKind> GetEvents();

    protected abstract void OnEvent(TKind kind, TActor? actor, TArgs? args);

    protected sealed override void OnEventFilter(TActor actor, TArgs args)
    {
        foreach (var kind in GetEvents())
        {
            if (!EventsEqual(kind, args.Event) || !Passes(actor, args)) continue;
            if (Delay.IsDelay()) Run(DelayedOnEvent(kind, actor, args));
            else OnEvent(kind, actor, args);
        }
    }

    private protected override void AddTo(EventHub<TActor, TArgs, TKind> hub, Action<TActor, TArgs> subscription) => hub.Add(subscription);

    IEnumerator<Wait> DelayedOnEvent(TKind kind, TActor actor, TArgs args)
    {
        yield return Wait.Seconds(Delay);
        OnEvent(kind, actor, args);
    }
}

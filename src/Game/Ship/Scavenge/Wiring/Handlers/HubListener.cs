namespace Ostrel.Tolvane.Scavenge;

/// <summary>
/// Listens to the nearest actor on its object or above, or to all actors of the type. It holds one subscription at most, from its first
/// frame to its end, and also reacts while it is switched off.
/// </summary>
public abstract class HubListener<TActor, TArgs, TKind> : Component, IOnEventHandler<TActor, TArgs, TKind>
    where TActor : Component, IHaveEventHub<TActor, TArgs, TKind> where TArgs : IEventHubArgument<TKind> where TKind : struct, Enum
{
    /// <summary>Looked for unless it is authored.</summary>
    [Data] TActor? _actor;

    public bool SubsribeOnAwake, SubscribeOnEnable, ListenToAllActors;
    public EventFilters<TActor, TArgs, TKind>? Filter;
    public FloatOptionalRange Delay = new();

    Action<TActor, TArgs>? _filter;

    EventFilters<TActor, TArgs, TKind>? IOnEventHandler<TActor, TArgs, TKind>.Filter { get => Filter; set => Filter = value; }

    public void Subscribe()
    {
        Unsubscribe();
        if (_actor == null) _actor = ListenToAllActors ? GlobalHub() : Object.GetAbove<TActor>();
        if (_actor == null) Log.Error(WithoutActor, this);
        else AddTo(_actor.EventHub, _filter = OnEventFilter);
    }

    private protected abstract string WithoutActor { get; }

    protected abstract void OnEventFilter(TActor actor, TArgs args);

    protected virtual bool EventsEqual(TKind a, TKind b) => EqualityComparer<TKind>.Default.Equals(a, b);

    private protected abstract void AddTo(EventHub<TActor, TArgs, TKind> hub, Action<TActor, TArgs> subscription);

    private protected bool Passes(TActor actor, TArgs args) => Filter == null || Filter.IsMatch(actor, args);

    protected override void Wake()
    {
        if (SubsribeOnAwake) Subscribe();
    }

    protected override void Enable()
    {
        if (SubscribeOnEnable) Subscribe();
    }

    protected override void Start()
    {
        if (!SubsribeOnAwake) Subscribe();
    }

    protected override void TearDown()
    {
        Unsubscribe();
        _actor = null;
    }

    void Unsubscribe()
    {
        if (_filter is not null && _actor != null) _actor.EventHub.Remove(_filter);
        _filter = null;
    }

    static TActor? GlobalHub() => GlobalEventHubResolver.I != null ? GlobalEventHubResolver.I.GetEventHub<TActor>() : null;
}

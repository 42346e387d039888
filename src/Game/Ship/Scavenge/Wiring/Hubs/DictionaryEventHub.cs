namespace Ostrel.Tolvane.Scavenge;

/// <summary>Passes an event first to those who listen to all kinds, then to those who have asked for its kind.</summary>
public sealed class DictionaryEventHub<TActor, TArgs, TKind>(IEqualityComparer<TKind>? comparer = null) : EventHub<TActor, TArgs, TKind>
    where TArgs : IEventHubArgument<TKind> where TKind : struct, Enum
{
    readonly Dictionary<TKind, GenericEvent<TActor, TArgs>> _hub = new(comparer);

    public override void Add(Action<TActor, TArgs> handler, TKind kind) => EventOf(kind).Add(handler);

    public override void AddOneTime(Action<TActor, TArgs> handler, TKind kind) => EventOf(kind).AddOneTime(handler);

    /// <summary>Also from all kinds. Tells whether it had asked for this one.</summary>
    public override bool Remove(Action<TActor, TArgs> handler, TKind kind)
    {
        _all.Remove(handler);
        return EventOf(kind).Remove(handler);
    }

    /// <summary>From every kind. Tells whether it had listened to all.</summary>
    public override bool Remove(Action<TActor, TArgs> handler)
    {
        foreach (var ofKind in _hub.Values) ofKind.Remove(handler);
        return _all.Remove(handler);
    }

    public override void Invoke(TActor actor, TArgs args, TKind kind)
    {
        _hub.TryGetValue(kind, out var ofKind);
        _all.Invoke(actor, args);
        ofKind?.Invoke(actor, args);
    }

    public override void Invoke(TActor actor, TArgs args) => Invoke(actor, args, args.Event);

    public override void Clear()
    {
        _all.Clear();
        foreach (var ofKind in _hub.Values) ofKind.Clear();
        _hub.Clear();
    }

    GenericEvent<TActor, TArgs> EventOf(TKind kind)
    {
        if (!_hub.TryGetValue(kind, out var ofKind)) _hub[kind] = ofKind = new();
        return ofKind;
    }
}

/*
 * Defines how handlers subscribe to an actor's events and how these are sent out. This base keeps
 * one list, so each overload that takes a kind does the same as the one without.
 * DictionaryEventHub overrides them to sort handlers by kind.
 */
namespace Ostrel.Tolvane.Scavenge;

public interface IHaveEventHub<TActor, TArgs, TKind> where TArgs : IEventHubArgument<TKind> where TKind : struct, Enum
{
    EventHub<TActor, TArgs, TKind> EventHub { get; }
}

/// <summary>Passes every event to every handler, whatever kind that has asked for.</summary>
public class EventHub<TActor, TArgs, TKind> where TArgs : IEventHubArgument<TKind> where TKind : struct, Enum
{
    /// <summary>
    /// The derived DictionaryEventHub uses this list too, for handlers that gave no kind.
    /// </summary>
    protected readonly GenericEvent<TActor, TArgs> _all = new();

    public EventHub() { }

    /// <param name="comparer">Not needed, since this hub does not tell kinds apart.</param>
    public EventHub(IEqualityComparer<TKind> comparer) { }

    /// <summary>
    /// The kind is not stored, so a handler must check args.Event itself, as OnEventHandler does
    /// before it reacts.
    /// </summary>
    public virtual void Add(Action<TActor, TArgs> handler, TKind kind) => _all.Add(handler);
    public virtual void Add(Action<TActor, TArgs> handler) => _all.Add(handler);
    public virtual void AddOneTime(Action<TActor, TArgs> handler, TKind kind) => _all.AddOneTime(handler);
    public virtual void AddOneTime(Action<TActor, TArgs> handler) => _all.AddOneTime(handler);
    public virtual bool Remove(Action<TActor, TArgs> handler, TKind kind) => _all.Remove(handler);
    public virtual bool Remove(Action<TActor, TArgs> handler) => _all.Remove(handler);
    public virtual void Invoke(TActor actor, TArgs args, TKind kind) => _all.Invoke(actor, args);
    public virtual void Invoke(TActor actor, TArgs args) => _all.Invoke(actor, args);
    public virtual void Clear() => _all.Clear();
}

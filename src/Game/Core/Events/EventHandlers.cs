namespace Ostrel.Core;

/// <summary>
/// The handlers of one event: those that stay and those that are called once. Whoever is added during an invocation is first
/// called by the next one; whoever is removed during one is still called in it. One event must not be invoked by its own handlers.
/// </summary>
public abstract class EventHandlers<THandler> where THandler : Delegate
{
    readonly List<THandler> _subscribers = [], _oneTimeSubscribers = [];
    readonly List<THandler> _subscribersDelayedAdd = [], _oneTimeSubscribersDelayedAdd = [], _subscribersDelayedRemove = [];
    bool _isInvoking;

    public void Add(THandler handler) => (_isInvoking ? _subscribersDelayedAdd : _subscribers).Add(handler);

    /// <summary>For the next invocation only.</summary>
    public void AddOneTime(THandler handler) => (_isInvoking ? _oneTimeSubscribersDelayedAdd : _oneTimeSubscribers).Add(handler);

    /// <summary>
    /// Removes one occurrence; of the handlers called once only when it is not among those that stay. Tells whether it was there.
    /// </summary>
    public bool Remove(THandler handler)
    {
        if (!_isInvoking) return _subscribers.Remove(handler) || _oneTimeSubscribers.Remove(handler);
        _subscribersDelayedRemove.Add(handler);
        return Has(handler);
    }

    public void Clear()
    {
        _subscribers.Clear();
        _oneTimeSubscribers.Clear();
        _subscribersDelayedAdd.Clear();
        _oneTimeSubscribersDelayedAdd.Clear();
        _subscribersDelayedRemove.Clear();
    }

    private protected int Count => _subscribers.Count + _oneTimeSubscribers.Count;

    private protected bool Has(THandler handler) => _subscribers.Contains(handler) || _oneTimeSubscribers.Contains(handler);

    private protected int RemoveAll(Predicate<THandler> unwanted) =>
        _subscribers.RemoveAll(unwanted) + _oneTimeSubscribers.RemoveAll(unwanted);

    /// <summary>An error of a handler reaches the caller and spares the handlers after it; the event can go on being used.</summary>
    private protected void Call<TArguments>(TArguments arguments, Action<THandler, TArguments> call)
    {
        _isInvoking = true;
        try
        {
            for (int i = 0, count = _subscribers.Count; i < count; i++) call(_subscribers[i], arguments);
            for (int i = 0, count = _oneTimeSubscribers.Count; i < count; i++) call(_oneTimeSubscribers[i], arguments);
        }
        finally
        {
            _oneTimeSubscribers.Clear();
            _isInvoking = false;
            Settle();
        }
    }

    /// <summary>Additions come before removals: what was both added and removed is gone.</summary>
    void Settle()
    {
        _subscribers.AddRange(_subscribersDelayedAdd);
        _subscribersDelayedAdd.Clear();
        _oneTimeSubscribers.AddRange(_oneTimeSubscribersDelayedAdd);
        _oneTimeSubscribersDelayedAdd.Clear();
        foreach (var handler in _subscribersDelayedRemove)
        {
            _subscribers.Remove(handler);
            _oneTimeSubscribers.Remove(handler);
        }
        _subscribersDelayedRemove.Clear();
    }
}

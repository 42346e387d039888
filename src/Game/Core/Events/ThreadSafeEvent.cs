namespace Ostrel.Core;

/// <summary>
/// A notification that one thread raises while another subscribes. Handlers run on the raising thread, outside the lock, so one that
/// has just been removed may still be called once.
/// </summary>
public sealed class ThreadSafeEvent<THandler> where THandler : Delegate
{
    readonly Lock _gate = new();
    readonly List<THandler> _subscribers = [], _oneTimeSubscribers = [];

    public void Add(THandler handler)
    {
        lock (_gate) _subscribers.Add(handler);
    }

    /// <summary>For the next invocation only, behind those that stay.</summary>
    public void AddOneTime(THandler handler)
    {
        lock (_gate) _oneTimeSubscribers.Add(handler);
    }

    public bool Remove(THandler handler)
    {
        lock (_gate) return _subscribers.Remove(handler) || _oneTimeSubscribers.Remove(handler);
    }

    public void Invoke(Action<THandler> call)
    {
        THandler[] handlers;
        lock (_gate)
        {
            handlers = [.. _subscribers, .. _oneTimeSubscribers];
            _oneTimeSubscribers.Clear();
        }
        foreach (var handler in handlers) call(handler);
    }
}

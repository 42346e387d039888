namespace Murrel;

/// <summary>The same with a value, which goes to each operation that takes one and has no constant of its own.</summary>
public sealed class Calls<T> : CallList
{
    Action<T>[] _listeners = [];

    internal override Type? ValueType => typeof(T);

    /// <summary>Runs the authored entries, then the listeners that code has added.</summary>
    public void Raise(T value)
    {
        foreach (var call in Authored)
        {
            if (call.Target == null) continue;
            try
            {
                if (call.HasConstant) call.Operation.Call(call.Target, call.Constant);
                else if (call.Operation.Takes(typeof(T))) call.Operation.Call(call.Target, value);
                else call.Operation.Call(call.Target);
            }
            catch (Exception e)
            {
                Log.Error(e, call.Target);
            }
        }
        foreach (var listener in _listeners)
        {
            try
            {
                listener(value);
            }
            catch (Exception e)
            {
                Log.Error(e);
            }
        }
    }

    /// <summary>From the next raise on.</summary>
    public void Add(Action<T> listener) => _listeners = [.. _listeners, listener];

    public void Remove(Action<T> listener)
    {
        int at = Array.LastIndexOf(_listeners, listener);
        if (at >= 0) _listeners = [.. _listeners[..at], .. _listeners[(at + 1)..]];
    }
}

namespace Murrel;

/// <summary>
/// An authored list of operations on other objects, called in order. In files: <c>["#lamp.Flash", ["#guest.Active", true]]</c>.
/// A failing entry is logged and the next one runs; one whose target is gone is passed over.
/// </summary>
public sealed class Calls : CallList
{
    Action[] _listeners = [];

    internal override Type? ValueType => null;

    /// <summary>Runs the authored entries, then the listeners that code has added.</summary>
    public void Raise()
    {
        foreach (var call in Authored)
        {
            if (call.Target == null) continue;
            try
            {
                if (call.HasConstant) call.Operation.Call(call.Target, call.Constant);
                else call.Operation.Call(call.Target);
            }
            catch (Exception e)
            {
                Log.Error(e, call.Target);
            }
        }
        foreach (var listener in _listeners) Engine.Guard(listener);
    }

    /// <summary>From the next raise on.</summary>
    public void Add(Action listener) => _listeners = [.. _listeners, listener];

    public void Remove(Action listener)
    {
        int at = Array.LastIndexOf(_listeners, listener);
        if (at >= 0) _listeners = [.. _listeners[..at], .. _listeners[(at + 1)..]];
    }
}

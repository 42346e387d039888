namespace Ostrel.Core;

/// <summary>A notification without arguments.</summary>
public sealed class GenericEvent : EventHandlers<Action>
{
    public void Invoke() => Call(0, static (handler, _) => handler());
}

/// <summary>A notification with one argument.</summary>
public sealed class GenericEvent<T> : EventHandlers<Action<T>>
{
    public int SubscribersCount => Count;

    public bool Contains(Action<T> handler) => Has(handler);

    /// <summary>Removes every handler that is a method of this very object, and tells how many there were. Not while invoking.</summary>
    public int RemoveAllThatTarget(object target) => RemoveAll(handler => ReferenceEquals(handler.Target, target));

    public void Invoke(T argument) => Call(argument, static (handler, a) => handler(a));
}

/// <summary>A notification with two arguments.</summary>
public sealed class GenericEvent<T1, T2> : EventHandlers<Action<T1, T2>>
{
    public void Invoke(T1 first, T2 second) => Call((first, second), static (handler, a) => handler(a.first, a.second));
}

/// <summary>A notification with three arguments.</summary>
public sealed class GenericEvent<T1, T2, T3> : EventHandlers<Action<T1, T2, T3>>
{
    public void Invoke(T1 first, T2 second, T3 third) =>
        Call((first, second, third), static (handler, a) => handler(a.first, a.second, a.third));
}

namespace Murrel;

/// <summary>
/// An authored list of operations on other objects, called in order. In files: <c>["#lamp.Flash", ["#guest.Active", true]]</c>.
/// A failing entry is logged and the next one runs; one whose target is gone is passed over.
/// </summary>
public sealed class Calls
{
    /// <summary>Runs the authored entries, then the listeners that code has added.</summary>
    public void Raise() => throw new NotImplementedException();

    public void Add(Action listener) => throw new NotImplementedException();

    public void Remove(Action listener) => throw new NotImplementedException();
}

/// <summary>The same with a value, which goes to each operation that takes one and has no constant of its own.</summary>
public sealed class Calls<T>
{
    public void Raise(T value) => throw new NotImplementedException();

    public void Add(Action<T> listener) => throw new NotImplementedException();

    public void Remove(Action<T> listener) => throw new NotImplementedException();
}

namespace Murrel;

/// <summary>
/// Base of everything that can be destroyed while others still refer to it. A destroyed object equals null;
/// its plain fields stay readable.
/// </summary>
public abstract class EngineObject
{
    /// <summary>Keeps its value at run time, also after a copy.</summary>
    public string ObjectName { get; set; } = "";

    internal bool Gone { get; set; }

    /// <summary>
    /// Frees what the garbage collector cannot, when the object is destroyed. Objects in scenes have their callbacks for that.
    /// </summary>
    internal virtual void Release() { }

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        if (ReferenceEquals(a, b)) return true;
        if (a is null || a.Gone) return b is null || b.Gone;
        return false;
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public override bool Equals(object? obj) => ReferenceEquals(this, obj);

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    public override string ToString() => $"{ObjectName} ({GetType().Name})";
}

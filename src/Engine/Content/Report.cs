namespace Murrel;

/// <summary>One thing that is wrong in a content file.</summary>
public sealed record Fault(string File, int Line, string Text)
{
    public override string ToString() => $"{File}:{Line}: {Text}";
}

/// <summary>Collects what is wrong in the content. A <c>Check</c> says it in one plain sentence; the place is known.</summary>
public sealed class Report
{
    readonly List<Fault> _faults = [];

    public IReadOnlyList<Fault> Faults => _faults;

    /// <summary>Tells a fault of what is being checked; with a field name, at the line of that field.</summary>
    public void Fault(string sentence, string? field = null) => throw new NotImplementedException();

    /// <summary>Tells a fault of another asset, component or object.</summary>
    public void Fault(EngineObject about, string sentence, string? field = null) => throw new NotImplementedException();

    internal void Add(Fault fault) => _faults.Add(fault);
}

/// <summary>A test across files. Every class of this kind is made and run by the content check.</summary>
public abstract class ContentRule
{
    protected internal abstract void Check(Report report);
}

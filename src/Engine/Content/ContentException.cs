namespace Murrel;

/// <summary>Content that cannot be used, with all its faults.</summary>
public sealed class ContentException(IReadOnlyList<Fault> faults) : Exception(string.Join('\n', faults))
{
    public IReadOnlyList<Fault> Faults => faults;
}

namespace Ostrel.MurrelKovrel;

/// <summary>Where a group stands on the page: by its most important member, then by the one that was filed first.</summary>
public sealed class GroupData(int order, int priority)
{
    public int Order { get; set; } = order;
    public int Priority { get; set; } = priority;
}

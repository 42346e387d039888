namespace Ostrel.Core;

/// <summary>What a scavenge run has brought.</summary>
public struct ScavengeEntry
{
    public int TotalSoups, TotalItems;
    public bool IsSuccessful;
    public int LeftForDead;
    public List<string>? ItemsIds;
}

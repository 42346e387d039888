namespace Ostrel.Tolvane.Scavenge;

/// <summary>A point that is made during the run, for a tin that the soup machine drops. It belongs to no room.</summary>
public sealed class RuntimeItemSpawnPoint : ItemSpawnPoint
{
    protected override IEnumerator<Wait> StartUp()
    {
        HideMarker();
        yield break;
    }
}

namespace Ostrel.Tolvane.Scavenge;

/// <summary>A point of the tutorial with an item of its own choice. It belongs to no room; the tutorial's driver lists it.</summary>
public sealed class PriorityItemSpawnPoint : ItemSpawnPoint
{
    public ScavangeItemData SpawnItem;
    [Data] public RoomType SpawnRoomType;

    protected override IEnumerator<Wait> StartUp()
    {
        yield return Wait.Frame;
        HideMarker();
    }
}

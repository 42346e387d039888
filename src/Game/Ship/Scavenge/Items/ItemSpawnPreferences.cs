namespace Ostrel.Tolvane.Scavenge;

/// <summary>Where a kind of item likes to be found. What is not listed, or has the weight 0, is excluded.</summary>
public class ItemSpawnPreferences
{
    public List<RoomPreferences> PreferableRoom = [];
    public List<SpawnerPreferences> PreferableSpawnType = [];

    /// <summary>How likely the point is chosen; 0 when its room or its type is excluded.</summary>
    public int WeightOf(ItemSpawnPoint point)
    {
        int ofType = WeightOf(point.SpawnType), ofRoom = PreferableRoom.Find(room => room.roomType == point.GetRoomType())?.weight ?? 0;
        return ofType == 0 || ofRoom == 0 ? 0 : ofType + ofRoom;
    }

    public int WeightOf(ESpawnPointType type) => PreferableSpawnType.Find(spawner => spawner.spawnType == type)?.weight ?? 0;
}

public class RoomPreferences
{
    public RoomType roomType;
    public int weight;
}

public class SpawnerPreferences
{
    public ESpawnPointType spawnType;
    public int weight;
}

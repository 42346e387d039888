namespace Ostrel.Tolvane.Scavenge;

/// <summary>The furniture of one room and its spawn points. Walls, doors and floor belong to the slot that it is loaded into.</summary>
public sealed class Room : Module
{
    public List<ItemSpawnPoint> SpawnPoints { get; } = [];

    public void RegisterSpawnPoint(ItemSpawnPoint spawnPoint) => SpawnPoints.Add(spawnPoint);
}

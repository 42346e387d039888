namespace Ostrel.Tolvane.Scavenge;

/// <summary>Fills the ship's spawn points. The same seed, database and points always give the same ship.</summary>
public class ItemsDistribute
{
    [Data(Required = true)] public ScavangeItemsDatabase itemsDatabase = null!;

    List<ItemSpawnPoint> _spawnPoints = [];

    /// <summary>Nothing has been collected, and the captain is the only one in the crew.</summary>
    public void Reset()
    {
        itemsDatabase.ResetState();
        if (itemsDatabase.CaptainCharacter is { } captain) captain.scavangeItems.survivalItemRef.Add();
    }

    public void AddSpawnPoints(List<ItemSpawnPoint> points) => _spawnPoints = points;

    /// <summary>What the tutorial puts on its own points counts toward the drawn amounts.</summary>
    public IEnumerator<Wait> SpawnItems(int seed, ScavengeTutorialDriver? tutorialDriver)
    {
        yield return Wait.Frame;
        List<PriorityItemSpawnPoint> priority = tutorialDriver == null ? [] : [.. tutorialDriver.SpawnPoints];
        // A fixed seed must not decide the days that follow.
        int afterwards = Dice.Int(0, int.MaxValue);
        Dice.Seed(seed);
        var copies = itemsDatabase.allScavangeItems.SelectMany(entry => Enumerable.Repeat(entry.scavangeItems, entry.amount.RandomValue))
            .OrderBy(item => item.ItemSpawnDifficulty).ToList();
        foreach (var point in priority)
        {
            // The room comes first, since placing a crew member notes it.
            point.SetRoomType(point.SpawnRoomType);
            point.AssignItem(point.SpawnItem);
        }
        foreach (var item in copies)
        {
            int placed = priority.FindIndex(point => point.SpawnItem == item);
            if (placed >= 0) priority.RemoveAt(placed);
            else if (item.GetBestSpawnPointForMe(_spawnPoints) is var point && point != null) point.AssignItem(item);
        }
        Dice.Seed(afterwards);
    }
}

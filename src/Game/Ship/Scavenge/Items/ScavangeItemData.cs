namespace Ostrel.Tolvane.Scavenge;

/// <summary>One kind of thing that can be picked up in the ship: what it adds to the game, how it looks and where it is found.</summary>
public class ScavangeItemData : Asset
{
    [Data] public string itemName = "";
    public IItem survivalItemRef;
    [Data] public Sprite? handSprite;
    [Data] public TemplateRepresentation[] representations = [];
    [Data] public ItemSpawnPreferences ItemLikesToSpawn = new();

    /// <summary>The number of hands it takes.</summary>
    [Data] public int Weight;

    public bool IsCrewMember => survivalItemRef is ScavengeCharacterItem;

    /// <summary>Items with a lower number have fewer places to go to, and are placed first.</summary>
    public int ItemSpawnDifficulty => IsCrewMember ? 0
        : ItemLikesToSpawn.PreferableRoom.Count(room => room.weight != 0) + ItemLikesToSpawn.PreferableSpawnType.Count(type =>
            type.weight != 0);

    /// <summary>Takes the weight from the survival item.</summary>
    public void PrintShips() => Weight = survivalItemRef.BaseStaticData.BaseWeight;

    /// <summary>Draws one of the free points by their weights. With none that fits it logs an error and answers null.</summary>
    public ItemSpawnPoint? GetBestSpawnPointForMe(IReadOnlyList<ItemSpawnPoint> points)
    {
        var candidates = points.Where(IsFree).Select(point => (Point: point, Weight: ItemLikesToSpawn.WeightOf(point)))
            .Where(candidate => candidate.Weight > 0).ToList();
        if (candidates.Count == 0)
        {
            Log.Error("Unable to find prefered spawn point for item " + itemName, this);
            return null;
        }
        int drawn = Dice.Int(0, candidates.Sum(candidate => candidate.Weight));
        return candidates.First(candidate => (drawn -= candidate.Weight) < 0).Point;
    }

    /// <summary>One of the templates for that type of point. With none it logs an error and answers null.</summary>
    public SceneObject? GetItemRepresentation(ESpawnPointType type)
    {
        var fitting = Array.FindAll(representations, representation => representation.type == type);
        if (fitting.Length > 0) return fitting.RandomElement().template;
        Log.Error($"Unable to find {itemName}for spawnPoint {type}", this);
        return null;
    }

    bool IsFree(ItemSpawnPoint point) => !point.IsItemAvailable
        && !(IsCrewMember && ShipGenerator.I != null && ShipGenerator.I.roomsWithCharacters.Contains(point.GetRoomType()));
}

/// <summary>The template that shows an item on one type of point. Its root has a <see cref="ScavengeItem"/>.</summary>
public class TemplateRepresentation
{
    public ESpawnPointType type;
    [Data(Required = true)] public SceneObject template = null!;
}

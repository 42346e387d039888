namespace Ostrel.Tolvane;

/// <summary>The way to items and resources while the family is in the shelter.</summary>
public class ItemManager : Component
{
    [Data] int _itemDurabilityUsage = 1;
    [Data] ItemList _itemList;
    [Data] PlayerResources _playerResources;

    public static ItemManager? Instance { get; internal set; }

    /// <summary>How much one use wears an item.</summary>
    public static int ITEM_DURABAILITY_USAGE => Instance!._itemDurabilityUsage;

    /// <summary>By item id. Raises when there is none.</summary>
    public IItem GetItem(string id)
    {
        var item = _itemList.GetItemOfId(id);
        return item != null ? item : throw new KeyNotFoundException($"Item: {id} not found on the item list");
    }

    public ItemList GetItemList() => _itemList;
    public PlayerResources GetPlayerResources() => _playerResources;

    protected override void Wake()
    {
        if (Instance == null) Instance = this;
        else Destroy(this);
    }

    [AtStart]
    static void Begin() => Instance = null;
}

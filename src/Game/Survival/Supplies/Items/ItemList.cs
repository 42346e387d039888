/*
 * Keeps items in one list and finds them by item id or by type; each look-up by type builds a new
 * list.
 */
namespace Ostrel.Tolvane;

/// <summary>Every item of the game.</summary>
public class ItemList : OstrelDataAsset
{
    [Data] public List<IItem> Items = [];

    /// <summary>
    /// Empty entries are passed over, and null comes back when no id matches.
    /// </summary>
    public IItem? GetItemOfId(string id)
    {
        foreach (var item in Items)
            if (item != null && item.BaseStaticData.ItemId == id) return item;
        return null;
    }

    public List<Item> GetItems() => [.. Items.OfType<Item>()];
    public List<Remedium> GetRemedies() => [.. Items.OfType<Remedium>()];
    public List<ConsumableRemedium> GetConsumableRemedies() => [.. Items.OfType<ConsumableRemedium>()];
}

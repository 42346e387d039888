/*
 * Keeps items in one list and looks them up by item id or type.
 */
namespace Ostrel.Tolvane;

/// <summary>Every item of the game.</summary>
public class ItemList : OstrelDataAsset
{
    [Data] public List<IItem> Items = [];

    /// <summary>
    /// Empty entries are skipped; the first match wins, null means none.
    /// </summary>
    public IItem? GetItemOfId(string id) => Items.Find(item => item != null && item.BaseStaticData.ItemId == id);

    public List<Item> GetItems() => [.. Items.OfType<Item>()];
    public List<Remedium> GetRemedies() => [.. Items.OfType<Remedium>()];
    public List<ConsumableRemedium> GetConsumableRemedies() => [.. Items.OfType<ConsumableRemedium>()];
}

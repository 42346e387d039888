namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>Keeps the run's counts on the <see cref="ScavengeItem"/>s, and at the end makes crew and belongings of them.</summary>
public sealed class SurvivalTransferManager : Component
{
    const string WaterId = "item_water";

    [Data] CharacterList _characterList;
    [Data] ScavengeItemList _itemList;

    readonly List<ScavengeItem> _currentItems = [];

    public ScavengeItemList ItemList => _itemList;

    internal IEnumerable<ScavengeItem> Items => _itemList.Items.Where(item => item != null);

    /// <summary>
    /// Clears all counts. An excluded item keeps what was delivered, or is given its entry of the amounts, which is used up by that.
    /// With an entry of 0 it is left as it is.
    /// </summary>
    public void ResetItems(List<ScavengeItem>? excludeItems, int[]? excludeAmount)
    {
        foreach (var item in Items)
        {
            int place = excludeItems?.IndexOf(item) ?? -1;
            if (place < 0 || excludeAmount is null) item.ResetItem(onlyHeld: place >= 0, 0);
            else if (excludeAmount[place] != 0)
            {
                item.ResetItem(onlyHeld: false, excludeAmount[place]);
                excludeAmount[place] = 0;
            }
        }
    }

    public void TransferHeldItems()
    {
        foreach (var item in Items)
            if (item.AmountHolded > 0) item.TransferHoldedItems();
    }

    public void TransferScavengedItems()
    {
        foreach (var taken in Items.Where(item => item.WasTaken))
            if (taken.Character != null)
            {
                if (!_characterList.CharactersInGame.Contains(taken.Character)) _characterList.AddCharToList(taken.Character);
            }
            else if (taken.Item != null) Store(taken.Item, taken.Amount);
    }

    /// <summary>All that has ever been delivered in this house.</summary>
    public List<ScavengeItem> GetCurrentInventory()
    {
        _currentItems.AddRange([.. Items.Where(item => item.WasTaken).Except(_currentItems)]);
        return _currentItems;
    }

    public int GetCurrentItemsCount() => Items.Sum(item => Math.Max(0, item.Amount));

    protected override void Wake() => ResetItems(null, null);

    static void Store(IItem item, int amount)
    {
        var stats = StatsManager.Instance!;
        stats.AddGlobalData(CounterNames.TotalItemsCollected, amount);
        if (item is ConsumableRemedium supply)
        {
            stats.AddGlobalData(item.BaseStaticData.ItemId == WaterId ? CounterNames.ScavengedWater : CounterNames.ScavengedSoups, amount);
            supply.RuntimeData.Amount = amount;
            return;
        }
        stats.AddGlobalDataToList(CounterSetNames.ScavengedItemsIDs, item.Guid);
        item.BaseRuntimeData.IsAvailable = true;
    }
}

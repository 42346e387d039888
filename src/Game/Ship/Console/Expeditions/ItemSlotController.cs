namespace Ostrel.Tolvane;

/// <summary>One pocket. Its arrows step through what can be taken along, and past the end to nothing; what it shows is reserved.</summary>
public class ItemSlotController : Component
{
    [Data] ItemList _itemList;
    [Data] ExpeditionData _expeditionData;
    [Data] int _requiredSuitLevel = 1;
    [Data] Sprite? _noItemSprite;
    [Data] SceneObject _locked, _unlocked;
    [Data] Image _itemImage;

    int _currentItemIndex = -1;
    IItem? _item;

    /// <summary>The item's place in the list of all items, -1 for none.</summary>
    public int CurrentItemIndex => _currentItemIndex;
    public int RequiredSuitLevel => _requiredSuitLevel;

    List<IItem> Packed => _expeditionData.RuntimeData.PlannedExpeditionData.ExpeditionItems;

    public void SetLocked(bool locked)
    {
        (_locked.Active, _unlocked.Active) = (locked, !locked);
        if (locked) ResetSelectItem();
    }

    public void SetNextItem() => Search(_currentItemIndex + 1, 1);

    public void SetPreviousItem() => Search((_item == null ? _itemList.Items.Count : _currentItemIndex) - 1, -1);

    /// <summary>An item is reserved while a plan lists it that has not left. The pocket goes on showing it.</summary>
    public void UnlockCurrentItem()
    {
        if (_item == null || !Packed.Contains(_item)) return;
        RemoveItemFromExpeditionItems(_item);
        if (!_expeditionData.RuntimeData.IsOngoing) _item.Unlock();
    }

    public void ClearSlot() => (_item, _itemImage.Sprite, _currentItemIndex) = (null, _noItemSprite, -1);

    public void ResetSelectItem()
    {
        UnlockCurrentItem();
        ClearSlot();
    }

    public void AddItemToExpeditionItems(IItem item) => Packed.Add(item);

    public void RemoveItemFromExpeditionItems(IItem item) => Packed.Remove(item);

    void Search(int first, int step)
    {
        ResetSelectItem();
        for (int i = first; i >= 0 && i < _itemList.Items.Count; i += step)
        {
            var item = _itemList.Items[i];
            if (item is Item && item.IsDamaged() || !item.BaseRuntimeData.IsAvailable || Packed.Contains(item) || !item.IsLockable())
                continue;
            (_item, _itemImage.Sprite, _currentItemIndex) = (item, item.BaseStaticData.IconJournal, i);
            AddItemToExpeditionItems(item);
            item.Lock();
            return;
        }
    }
}

namespace Ostrel.MurrelKovrel;

/// <summary>
/// A place for one thing on a trip. Clicks run through what can be spared and then through the empty hand, right clicks the other way.
/// By keys "Right" and "Left" do that, since whoever presses on must not pack anything. It holds exactly one reservation of its item.
/// </summary>
public sealed class KovrelItemSlotController : Component, IPointerClick, IMove
{
    const int NO_ITEM_INDEX = -1;

    [Data] Button _button;
    [Data] Image _image;

    /// <summary>Shown while the slot is empty; without one nothing is.</summary>
    [Data] Sprite? _handIcon;

    /// <summary>Names the thing. It lies where the hand does not cover it.</summary>
    [Data] SceneObject _slip;
    [Data] Label _name;
    [Data] ItemList _itemList;
    [Data] KovrelItemsSlotsController _kovrelItemsSlotsController;
    [Data] OnUIClickedSoundPlayer? _onUiClickedSoundPlayer;

    /// <summary>By keys a press leads on from it only once it holds something, or when there is nothing to spare.</summary>
    [Data] bool _isToBeFilled;

    public IItem? CurrentItem { get; private set; }
    public Button Button => _button;

    int CurrentItemIndex => CurrentItem == null ? NO_ITEM_INDEX : Math.Max(0, _itemList.Items.IndexOf(CurrentItem));

    public void SetButtonInteractable(bool value)
    {
        _button.Interactable = value;
        if (!value && CurrentItem != null) SetCurrentItem(null);
        else LetPass();
    }

    public void SetCurrentItem(IItem? item)
    {
        UnlockCurrentItem();
        CurrentItem = item;
        _image.Sprite = item == null ? _handIcon : item.BaseStaticData.IconJournal;
        _image.SwitchedOn = _image.Sprite != null;
        _slip.Active = item != null;
        LetPass();
        if (item == null) return;
        _name.Text = item.BaseStaticData.Name.Text;
        item.Lock();
        _kovrelItemsSlotsController.AddItemToExpeditionItems(item);
    }

    public void SetNextItem() => TakeFirstFree(CurrentItemIndex + 1, 1);
    public void SetPreviousItem() => TakeFirstFree((CurrentItem == null ? _itemList.Items.Count : CurrentItemIndex) - 1, -1);

    /// <summary>Takes the thing if it can still be spared. Does nothing without one, and while the slot is closed or in use.</summary>
    public void TakeUp(IItem? item)
    {
        if (item != null && CurrentItem == null && _button.Interactable && IsFree(item)) SetCurrentItem(item);
    }

    /// <summary>The button keeps the selection, since it is its own neighbour on both sides.</summary>
    public void OnMove(MoveEvent e)
    {
        if (!HandCursor.IsPlainGamepad || !_button.IsInteractable) return;
        if (e.Direction == Direction.Right) GamepadNextItem();
        else if (e.Direction == Direction.Left) SetPreviousItem();
    }

    public void GamepadNextItem()
    {
        if (HandCursor.IsPlainGamepad) SetNextItem();
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!_button.IsInteractable) return;
        if (e.Button == MouseButton.Left) SetNextItem();
        else if (e.Button == MouseButton.Right) SetPreviousItem();
    }

    void LetPass()
    {
        if (_isToBeFilled)
            Object.Get<GamepadButton>()!.SelectPanelAcceptButtonOnSubmit = CurrentItem != null || !_itemList.Items.Exists(IsFree);
    }

    void UnlockCurrentItem()
    {
        if (CurrentItem == null) return;
        _kovrelItemsSlotsController.RemoveItemFromExpeditionItems(CurrentItem);
        CurrentItem.Unlock();
    }

    void TakeFirstFree(int from, int step)
    {
        if (_onUiClickedSoundPlayer != null) _onUiClickedSoundPlayer.PlaySound();
        var items = _itemList.Items;
        int place = from;
        while (place >= 0 && place < items.Count && !IsFree(items[place])) place += step;
        SetCurrentItem(items.ElementAtOrDefault(place));
    }

    bool IsFree(IItem item) =>
        !item.IsDamaged() && item.BaseRuntimeData.IsAvailable && !_kovrelItemsSlotsController.IsPacked(item) && item.IsLockable();
}

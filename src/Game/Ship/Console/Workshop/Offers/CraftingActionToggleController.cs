/*
 * Shows one kind of work as a key and passes its choice on to the decision panel. The numbers come
 * from a CraftingOffer: the candidates decide whether the key can be switched, the affordable ones
 * are only displayed. Switching the key off hands over NONE instead of its own kind.
 */
namespace Ostrel.Tolvane;

/// <summary>The key of one kind of work. It shows how many things can be afforded, and is pale when there is nothing to work on.</summary>
public class CraftingActionToggleController : Component
{
    [Data] CraftingData _craftingData;
    [Data] EPlannedCraftingAction _craftingAction;
    [Data] CraftingDecisionPanelController _craftingDecisionPanelController;
    [Data] ItemList _itemList;
    [Data] ShipSystem[] _shipSystems = [];
    [Data] ExpeditionData _expeditionData;
    [Data] PlayerResources _playerResources;
    [Data] SuitData _suitData;
    [Data] NavigationOverrideToggle _toggle;
    [Data] Image _background, _icon, _availableImage;
    [Data] Label _titleText, _itemsCountText, _availableText;

    int _currentVisibleItemsCount;

    public EPlannedCraftingAction Action => _craftingAction;
    public bool IsOn { get => _toggle.On; set => _toggle.On = value; }
    public bool Togglable { get => _toggle.Togglable; set => _toggle.Togglable = value; }
    public bool Interactable { get => _toggle.Interactable; set => _toggle.Interactable = value; }

    public void Show()
    {
        // The count comes first, because the next line derives Togglable from it and SetDisabled
        // then reads Togglable for the fading.
        SetItemsCountText();
        (Togglable, Interactable) = (_currentVisibleItemsCount > 0, true);
        SetDisabled();
    }

    public void SetItemsCountText()
    {
        // The offer is built anew on each call, so the numbers follow the current store and items.
        // With three candidates and none affordable the text says 0, yet Show leaves the key
        // switchable.
        var offer = new CraftingOffer(_craftingData, _itemList, _playerResources, _expeditionData, _suitData, _shipSystems);
        (_currentVisibleItemsCount, int affordable) = offer.Count(_craftingAction);
        _itemsCountText.Text = Texts.Number(affordable);
    }

    public void SetDisabled() =>
        _icon.Alpha = _background.Alpha = _availableImage.Alpha = _availableText.Alpha = _titleText.Alpha = Togglable ? 1 : 0.5f;

    /// <summary>What the toggle calls.</summary>
    public void SetPlannedCraftingAction(bool toggleValue) =>
        _craftingDecisionPanelController.SetPlannedCraftingAction(toggleValue ? _craftingAction : EPlannedCraftingAction.NONE);
}

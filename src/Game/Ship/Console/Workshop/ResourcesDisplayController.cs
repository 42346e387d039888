namespace Ostrel.Tolvane;

/// <summary>The three counters. What the workshop's own plan has reserved still counts.</summary>
public class ResourcesDisplayController : Component
{
    [Data] PlayerResources _playerResources;
    [Data] ResourcesAnalogSlot[] _resourcesAnalogSlot = [];

    public void Show()
    {
        foreach (var slot in _resourcesAnalogSlot) slot.Show(_playerResources);
    }

    /// <summary>The counter of one resource.</summary>
    public class ResourcesAnalogSlot
    {
        [Data] Resource _resource = null!;
        [Data] AnalogCounterController _analogCounterController = null!;
        [Data] Image _icon = null!;

        internal void Show(PlayerResources store)
        {
            _icon.Sprite = _resource.Icon;
            _analogCounterController.SetCounterValue(store.GetResourceValueForCraftingUI(_resource));
        }
    }
}

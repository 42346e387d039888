/*
 * Ties the mending page to the workshop's data. The price comes from the static data, while the
 * switch and the outcome of paying go to the runtime data.
 */
namespace Ostrel.Tolvane;

/// <summary>The page of the broken workshop. While its switch is on, the workshop's note hangs on the console.</summary>
public class DamagedCraftingPanelController : MendingPanel
{
    [Data] CraftingData _craftingData;
    [Data] ResourcesDisplayController _resourcesDisplayController;
    [Data] SceneObject? _craftingPaper;

    private protected override IItem[] RequiredItems => _craftingData.StaticData.RequiredItems;
    private protected override GameResource[] RequiredResources => _craftingData.StaticData.RequiredResources;

    private protected override bool ShouldReactivate
    {
        set
        {
            _craftingData.RuntimeData.ShouldReactivate = value;
            if (_craftingPaper != null) _craftingPaper.Active = value;
        }
    }

    public void Show()
    {
        ShowStore();
        SetRequiredSupplies();
        SetButtonState();
    }

    public void Repair()
    {
        // Pay decides: on false neither flag changes. On true both are set together, and
        // RepairedCraftingPanelController treats a workshop as closed while IsActive is false.
        if (Pay()) _craftingData.RuntimeData.IsActive = _craftingData.RuntimeData.IsRepaired = true;
    }

    private protected override void ShowStore() => _resourcesDisplayController.Show();
}

/*
 * Shows what mending costs and what is in store, and marks the expedition as repaired and active
 * once the price is paid; the base class learns the requirements through the overrides.
 */
namespace Ostrel.Tolvane;

/// <summary>The page of the broken airlock. It also lists what is left in the store.</summary>
public class DamagedExpeditionPanelController : MendingPanel
{
    [Data] ExpeditionData _expeditionData;
    [Data] SceneObject _availableResourcesHolder;

    private protected override IItem[] RequiredItems => _expeditionData.StaticData.RequiredItems;
    private protected override GameResource[] RequiredResources => _expeditionData.StaticData.RequiredResources;
    private protected override bool ShouldReactivate { set => _expeditionData.RuntimeData.ShouldReactivate = value; }

    public void Initialize()
    {
        SetRequiredSupplies();
        SetButtonState();
        SetAvailableResources();
    }

    public void SetAvailableResources()
    {
        // Emptied first, because the method runs again when the store is shown anew and would add
        // a second set of icons.
        IconRow.Empty(_availableResourcesHolder);
        foreach (var held in _playerResources.RuntimeResources)
            AddResourceIcon(held.Resource, held.CurrentAmount, _availableResourcesHolder);
    }

    public void RepairExpedition()
    {
        // Both flags change only when Pay returns true; otherwise neither is touched.
        if (Pay()) _expeditionData.RuntimeData.IsActive = _expeditionData.RuntimeData.IsRepaired = true;
    }

    private protected override void ShowStore() => SetAvailableResources();
}

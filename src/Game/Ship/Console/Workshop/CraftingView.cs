namespace Ostrel.Tolvane;

/// <summary>The window of the workshop. It only plans and reserves: work is paid for and begun in the evening.</summary>
public class CraftingView : WindowView
{
    [Data] CraftingData _craftingData;
    [Data] RepairedCraftingPanelController _repairedCraftingPanelController;
    [Data] DamagedCraftingPanelController _damagedCraftingPanelController;

    CraftingRuntimeData State => _craftingData.RuntimeData;

    public void OnCloseButtonPressed() => HideCrafting();

    /// <summary>A choice that has not been confirmed is dropped.</summary>
    public void HideCrafting()
    {
        Hide(true);
        if (!State.IsPlanned) ResetCraftingView();
    }

    public virtual void ResetCraftingView()
    {
        if (State.IsRepaired && State.IsActive) _repairedCraftingPanelController.ResetPanel(false);
    }

    /// <summary>In the evening: mends the workshop if the player has asked for it.</summary>
    public virtual void RepairCrafting()
    {
        if (State.ShouldReactivate && !State.IsRepaired) _damagedCraftingPanelController.Repair();
    }

    protected override void OnShow()
    {
        _repairedCraftingPanelController.Object.Active = State.IsRepaired;
        _damagedCraftingPanelController.Object.Active = !State.IsRepaired;
        if (State.IsRepaired) _repairedCraftingPanelController.Show();
        else _damagedCraftingPanelController.Show();
    }

    protected override void OnClickAway() => HideCrafting();
}

/*
 * Refreshes the keys for the kinds of work, switches them off together, and stores the chosen kind
 * in the shared plan.
 */
namespace Ostrel.Tolvane;

/// <summary>The four keys.</summary>
public class CraftingDecisionPanelController : Component
{
    [Data] CraftingData _craftingData;
    [Data] CraftingActionToggleController[] _toggles = [];

    public void Show()
    {
        foreach (var key in _toggles) key.Show();
    }

    /// <summary>
    /// The flag sets whether the keys can be pressed; it hides none.
    /// </summary>
    public void SetAllTogglesOff(bool isVisible)
    {
        foreach (var key in _toggles) (key.Interactable, key.IsOn) = (isVisible, false);
    }

    public void SetPlannedCraftingAction(EPlannedCraftingAction action) =>
        _craftingData.RuntimeData.PlannedCraftingActionData.PlannedCraftingAction = action;
}

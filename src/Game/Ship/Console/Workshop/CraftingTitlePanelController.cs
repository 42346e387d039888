namespace Ostrel.Tolvane;

/// <summary>Names the kind of work that is chosen. The way back is offered only when there is one.</summary>
public class CraftingTitlePanelController : Component
{
    [Data] CraftingData _craftingData;
    [Data] SceneObject _backButton;
    [Data] Label _titleText;
    [Data] LocalizedText _whatToDoTerm, _craftModeTerm, _recycleModeTerm, _repairModeDoTerm, _upgradeModeTerm;

    public void Show()
    {
        var kind = _craftingData.RuntimeData.PlannedCraftingActionData.PlannedCraftingAction;
        _titleText.Text = (kind == EPlannedCraftingAction.NONE
            ? _whatToDoTerm
            : kind.Choose(_craftModeTerm, _recycleModeTerm, _repairModeDoTerm, _upgradeModeTerm)).Text;
        _backButton.Active = kind != EPlannedCraftingAction.NONE;
    }
}

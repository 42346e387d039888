namespace Ostrel.Tolvane;

/// <summary>The entry of an item. The item that is planned stays in the list, although the plan has reserved it.</summary>
public class CraftingItemController : CraftingCraftableController
{
    [Data] IItem _item;

    public override OstrelDataAsset Subject => _item;

    protected override void OnShow(EPlannedCraftingAction plannedAction)
    {
        bool free = _item.IsLockable() || CraftingData.RuntimeData.PlannedCraftingActionData.Item == _item;
        var cost = CraftingOffer.CostOf(plannedAction, _item, free);
        Object.Active = cost is not null && FitsLevel(cost);
        if (Object.Active)
            OfferIf(plannedAction == EPlannedCraftingAction.RECYCLE || AvailableResources.CanLockForCraftingUI(cost!.Resources));
    }

    protected override Sprite? SetSprite() => _item.BaseStaticData.IconJournal;

    protected override void Choose(bool isOn) => CraftingContentPanelController.SetItemForCraftingAction(isOn ? _item : null);
}

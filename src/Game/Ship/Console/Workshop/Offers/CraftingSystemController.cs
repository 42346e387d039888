namespace Ostrel.Tolvane;

/// <summary>The entry of a system of the ship, which can only be improved.</summary>
public class CraftingSystemController : CraftingCraftableController
{
    [Data] SceneObject _systemLabel;
    [Data] ShipSystem _shipSystem;
    [Data] LocalizedText _onExpeditionTerm;
    [Data] ExpeditionData _expeditionData;

    /// <summary>The entry is shown at every level of the workshop, only to say which one it would take.</summary>
    [Data] bool _ignoreSystemLevel;

    public override OstrelDataAsset Subject => _shipSystem;

    protected override void OnShow(EPlannedCraftingAction plannedAction)
    {
        var trips = _expeditionData.RuntimeData;
        Object.Active = plannedAction == EPlannedCraftingAction.UPGRADE && _shipSystem.IsUpgradable && _shipSystem.IsAvailable
            && !CraftingOffer.IsOutOfReach(_shipSystem, trips)
            && (_ignoreSystemLevel || FitsLevel(_shipSystem.GetUpgradeCostForCurrentLevel()));
        if (!Object.Active) return;
        var cost = _shipSystem.GetUpgradeCostForCurrentLevel();
        if (!_shipSystem.AvailableInCraftingDuringExpedition && trips.IsOngoing) Refuse(_onExpeditionTerm.Text);
        else if (_ignoreSystemLevel) Refuse(LevelTerm.Format(cost.RequiredSystemLevel));
        else OfferIf(AvailableResources.CanLockForCraftingUI(cost.Resources));
        _systemLabel.Active = Togglable;
    }

    protected override Sprite? SetSprite() => _shipSystem.Icon;

    protected override void Choose(bool isOn) => CraftingContentPanelController.SetSystemForCraftingAction(isOn ? _shipSystem : null);
}

namespace Ostrel.Tolvane;

/// <summary>The good coat on its stand: over the suit while that is aboard, else by itself.</summary>
public sealed class ArmorVisibility : ItemVisibility
{
    [Data] SuitSystemView _suitSystemView;

    /// <summary>The empty stand, then one for each level of the item.</summary>
    [Data] SurvivalItemSceneReference?[] _itemContainersWithoutSuitSystemOn = [];
    [Data] SceneObject _armorWithSuit, _armorWithoutSuit;

    public override void RefreshDisplay()
    {
        (_armorWithSuit.Active, _armorWithoutSuit.Active) = (_suitSystemView.Visible, !_suitSystemView.Visible);
        if (_suitSystemView.Visible) base.RefreshDisplay();
        else SetItemVisibilityWithoutSuitSystemOn(Item.BaseRuntimeData.IsAvailable);
    }

    public void SetItemVisibilityWithoutSuitSystemOn(bool available)
    {
        int shown = available ? Item.BaseRuntimeData.Level : 0;
        for (int i = 0; i < _itemContainersWithoutSuitSystemOn.Length; i++)
            _itemContainersWithoutSuitSystemOn[i]?.SetActive(i == shown, i > 0 && LooksDamaged);
    }
}

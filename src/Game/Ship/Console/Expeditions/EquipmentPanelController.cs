namespace Ostrel.Tolvane;

/// <summary>The last step of an expedition: the pockets of the suit. A better suit has more of them.</summary>
public class EquipmentPanelController : Component
{
    [Data] SuitData _suitData;
    [Data] ItemSlotController[] _itemSlotControllers = [];

    public void Initialize()
    {
        foreach (var slot in _itemSlotControllers) slot.SetLocked(_suitData.SuitLevel < slot.RequiredSuitLevel);
    }

    public void ResetEquipment()
    {
        foreach (var slot in _itemSlotControllers) slot.ResetSelectItem();
    }
}

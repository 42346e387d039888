namespace Ostrel.Tolvane;

/// <summary>One action of the workshop, on an item or on a system.</summary>
public class OngoingCraftingActionData
{
    EPlannedCraftingAction _plannedCraftingAction;
    IItem? _item;
    ShipSystem? _system;

    public EPlannedCraftingAction PlannedCraftingAction { get => _plannedCraftingAction; set => _plannedCraftingAction = value; }
    public IItem? Item { get => _item; set => _item = value; }
    public ShipSystem? System { get => _system; set => _system = value; }

    /// <summary>An item or a system has been chosen.</summary>
    public bool HasSubject => _item != null || _system != null;

    public Sprite? Icon => _item != null ? _item.BaseStaticData.IconJournal : _system != null ? _system.Icon : null;

    /// <summary>Cost and duration; for taking apart, what it gives. None when the work does not apply.</summary>
    public CraftingOperation? Operation => _plannedCraftingAction switch
    {
        EPlannedCraftingAction.CRAFT when _item != null => _item.GetCreateCost(),
        EPlannedCraftingAction.RECYCLE when _item != null => _item.GetRecyclingCostForCurrentLevel(),
        EPlannedCraftingAction.REPAIR when _item is Item durable => durable.GetRepairCostsForCurrentLevel(),
        EPlannedCraftingAction.UPGRADE when _item != null => _item.GetUpgradeCostForCurrentLevel(),
        EPlannedCraftingAction.UPGRADE when _system != null => _system.GetUpgradeCostForCurrentLevel(),
        _ => null,
    };

    public OngoingCraftingActionData Clone() => (OngoingCraftingActionData)MemberwiseClone();
}

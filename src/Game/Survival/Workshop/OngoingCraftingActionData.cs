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

    public OngoingCraftingActionData Clone() => (OngoingCraftingActionData)MemberwiseClone();
}

/*
 * Finds the name and the cost that a workshop tooltip shows for an item or a ship system.
 * SetCraftingAction chooses the action, and GetOperationCost looks up the cost for it at the time
 * of asking. If both an item and a system are set, the item is used.
 */
namespace Ostrel.Tolvane;

/// <summary>A tooltip about one entry of the workshop's list: what the action costs for an item or a system.</summary>
public sealed class CraftingItemUITooltipContent : TooltipContent
{
    [Data] IItem? _item;
    [Data] ShipSystem? _system;

    public EPlannedCraftingAction CraftingAction { get; private set; }

    public LocalizedText Name
    {
        get
        {
            if (_item != null) return _item.BaseStaticData.Name;
            if (_system != null) return _system.Name;
            Log.Error("Returning empty localized string!", this);
            return new("NULL");
        }
    }

    /// <summary>It cannot be improved while somebody is out.</summary>
    public bool DisplayOnExpeditonText =>
        _system != null && !_system.AvailableInCraftingDuringExpedition && CraftingAction == EPlannedCraftingAction.UPGRADE;

    public void SetCraftingAction(EPlannedCraftingAction action) => CraftingAction = action;

    public override bool IsValid() => _item != null || _system != null;

    /// <summary>None for an item that has no cost for the action.</summary>
    public CraftingOperation? GetOperationCost()
    {
        // A null from the item is passed on without a log here;
        // CraftingItemUITooltipContentHandler reports it and fills nothing.
        if (_item != null) return CostOf(_item, CraftingAction);
        // A system has a cost for upgrading only. With any other action it ends in the default
        // below.
        if (_system != null && CraftingAction == EPlannedCraftingAction.UPGRADE) return _system.GetUpgradeCostForCurrentLevel();
        return Default("Tooltip couldn't get correct crafting operation.");
    }

    /// <summary>
    /// Repair costs exist on Item, not on each IItem, hence the type test. Another kind of item
    /// logs an error and gets an empty operation instead of null.
    /// </summary>
    CraftingOperation? CostOf(IItem item, EPlannedCraftingAction action) => action switch
    {
        EPlannedCraftingAction.CRAFT => item.GetCreateCost(),
        EPlannedCraftingAction.RECYCLE => item.GetRecyclingCostForCurrentLevel(),
        EPlannedCraftingAction.UPGRADE => item.GetUpgradeCostForCurrentLevel(),
        EPlannedCraftingAction.REPAIR => item is Item durable
            ? durable.GetRepairCostsForCurrentLevel()
            : Default("Crafting operation was trying to get Repair cost for tooltip, but item was null."),
        _ => throw new ArgumentOutOfRangeException(nameof(action), action, "This action has no cost."),
    };

    CraftingOperation Default(string fault)
    {
        Log.Error($"{fault} Returning default CraftingOperation object.", this);
        return new();
    }
}

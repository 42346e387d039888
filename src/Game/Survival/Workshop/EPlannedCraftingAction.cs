namespace Ostrel.Tolvane;

/// <summary>What the workshop does. Saved as numbers.</summary>
public enum EPlannedCraftingAction
{
    NONE = 0,
    CRAFT = 1,
    RECYCLE = 2,
    REPAIR = 3,
    UPGRADE = 4,
}

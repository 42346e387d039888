namespace Ostrel.Tolvane;

/// <summary>Makes, mends and takes apart, one thing at a time.</summary>
public class CraftingManager : Component
{
    [Data] CraftingData _craftingData;

    public static CraftingManager? Instance { get; set; }

    public static CraftingData GetCraftingSystem() => Instance!._craftingData;

    /// <summary>The kind of work that was broken off last; NONE where nothing is made.</summary>
    public static EPlannedCraftingAction GetInterruptedOperation() => Instance == null ? EPlannedCraftingAction.NONE : Instance.InterruptedOperation;

    public EPlannedCraftingAction InterruptedOperation { get; set; }
}

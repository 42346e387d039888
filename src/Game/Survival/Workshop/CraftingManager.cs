namespace Ostrel.Tolvane;

/// <summary>Makes, mends and takes apart, one thing at a time.</summary>
public class CraftingManager : Component
{
    public static readonly int RESET_LISTENER_LIST_PRIORITY = 10;

    [Data] CraftingData _craftingData;
    [Data] EndOfDayListenerList _endOfDayListenerList;
    [Data] Scheduler _scheduler;
    [Data] PlayerResources _availableResources;
    [Data] CraftingView? _craftingView;
    [Data] SceneObject? _craftingDisplayPaper;
    [Data] SurvivalData _survivalData;

    public static CraftingManager? Instance { get; set; }

    public static bool IsCraftingOngoing() => false;

    public static CraftingData GetCraftingSystem() => Instance!._craftingData;

    /// <summary>The kind of work that was broken off last; NONE where nothing is made.</summary>
    public static EPlannedCraftingAction GetInterruptedOperation() => Instance == null ? EPlannedCraftingAction.NONE : Instance.InterruptedOperation;

    /// <summary>An item was gained. If it was just being worked on, that ends; tells whether it did.</summary>
    public static bool InterruptCraftingIfOngoing(IItem item) => false;

    public EPlannedCraftingAction InterruptedOperation { get; set; }

    public void SetCraftingActionEvent() { }
    public void FinishCrafting() { }
}

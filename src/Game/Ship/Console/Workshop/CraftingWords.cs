namespace Ostrel.Tolvane;

/// <summary>Panels word each kind of work in their own way.</summary>
static class CraftingWords
{
    /// <summary>The text for this kind of work.</summary>
    public static LocalizedText Choose(this EPlannedCraftingAction kind, LocalizedText craft, LocalizedText recycle, LocalizedText repair,
        LocalizedText upgrade) => kind switch
        {
            EPlannedCraftingAction.CRAFT => craft,
            EPlannedCraftingAction.RECYCLE => recycle,
            EPlannedCraftingAction.REPAIR => repair,
            EPlannedCraftingAction.UPGRADE => upgrade,
            _ => throw new ArgumentOutOfRangeException(nameof(kind), kind, "There is no such work."),
        };
}

/*
 * Holds the texts and data from which CraftingTooltipContentHandler words the workshop's tooltip.
 * It decides nothing itself: the handler picks the name by the system's level, and then either one
 * of the states or the four item terms.
 */
namespace Ostrel.Tolvane;

/// <summary>A tooltip about the workshop.</summary>
public sealed class CraftingTooltipContent : TooltipContent
{
    [Data] CraftingData _craftingData;
    [Data] ItemList? _itemList;

    /// <summary>One for each level, from the first on.</summary>
    [Data] List<LocalizedText> _craftingNamesWithLevel = [];
    /// <summary>
    /// The status name stands before the colon when a state is told. The four item terms each lead
    /// a line with a count.
    /// </summary>
    [Data] LocalizedText _statusName, _craftableItemsTerm, _upgradeableItemsTerm, _repairableItemsTerm, _recyclableItemsTerm;
    [Data] LocalizedText _damagedStatus, _busyStatus, _unavailableStatus, _mendingTerm;
    /// <summary>
    /// Handed on to Write together with the finished text; it may be null.
    /// </summary>
    [Data] TooltipTerm? _additionalTooltipContent;

    public CraftingData CraftingSystem => _craftingData;
    public ItemList? ItemList => _itemList;
    public List<LocalizedText> CraftingNamesWithLevel => _craftingNamesWithLevel;
    public LocalizedText Status => _statusName;
    public LocalizedText CraftableItemsTerm => _craftableItemsTerm;
    public LocalizedText UpgradeableItemsTerm => _upgradeableItemsTerm;
    public LocalizedText RepairableItemsTerm => _repairableItemsTerm;
    public LocalizedText RecyclableItemsTerm => _recyclableItemsTerm;
    public LocalizedText Damaged => _damagedStatus;
    public LocalizedText Mending => _mendingTerm;
    public LocalizedText Busy => _busyStatus;
    public LocalizedText Unavailable => _unavailableStatus;
    public TooltipTerm? CraftingTooltipTerm => _additionalTooltipContent;

    public override bool IsValid() => true;

    protected override void Check(Report report)
    {
        // The handler reads the name at level - 1, so a workshop with three levels needs exactly
        // three names, the first for level 1. Without crafting data there is nothing to compare
        // with, and the check is passed over.
        if (_craftingData != null && _craftingNamesWithLevel.Count != _craftingData.MaxLevel())
            report.Fault("Inappropriate number of set term names. " + Object.ObjectName, nameof(_craftingNamesWithLevel));
    }
}

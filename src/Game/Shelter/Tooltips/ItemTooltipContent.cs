namespace Ostrel.Tolvane;

/// <summary>A tooltip about an item.</summary>
public class ItemTooltipContent : TooltipContent
{
    [Data] LocalizedText _damagedItemName;
    [Data] List<LocalizedText> _itemNamesWithLevel = [];
    [Data] IItem? _item;
    [Data] TooltipTerm? _additionalTooltipContent;

    public IItem? Item => _item;
    public TooltipTerm? TooltipTerm => _additionalTooltipContent;

    /// <summary>One for each level, from the first on. In that of a consumable, {0} is the amount.</summary>
    public List<LocalizedText> ItemNamesWithLevel => _itemNamesWithLevel;
    public LocalizedText DamagedItemName => _damagedItemName;

    public override bool IsValid() => !_itemNamesWithLevel.Exists(name => name.IsEmpty);
}

namespace Ostrel.Tolvane;

/// <summary>Writes an item's name for its level, a red remark when it is damaged, and below them its tooltip term.</summary>
public class ItemTooltipContentHandler : TooltipContentHandler
{
    [Data] Label? _text;

    public override bool Fills(TooltipContent content) => content is ItemTooltipContent;

    public override void HandleContent(TooltipContent content)
    {
        if (content is not ItemTooltipContent about || _text == null || about.Item == null) return;
        var item = about.Item;
        var name = about.ItemNamesWithLevel.ElementAtOrDefault(item.BaseRuntimeData.Level - 1);
        string nameInfo = name.IsEmpty ? "" : item is ConsumableRemedium supply ? name.Format(supply.RuntimeData.Amount) : name.Text;
        bool remark = item is Item && item.IsDamaged() && !about.DamagedItemName.IsEmpty;
        string itemInfo = remark ? $" <color=red>{about.DamagedItemName.Text}</color>" : "";
        Write(_text, $"{nameInfo} {itemInfo}", about.TooltipTerm);
    }
}

namespace Ostrel.MurrelKovrel;

/// <summary>Fills the tooltip of an item with its name, as it is now, and the remark that an event has left on it.</summary>
public sealed class KovrelItemTooltipContentHandler : TwoLineTooltipContentHandler
{
    public override bool Fills(TooltipContent content) => content is ItemTooltipContent;

    public override void HandleContent(TooltipContent content)
    {
        if (content is not ItemTooltipContent about || about.Item == null) return;
        string name = NameOf(about.Item, about), remark = about.TooltipTerm == null ? "" : about.TooltipTerm.Term.Text;
        if (about.Item is Item or Remedium) Show(name, Coloured(remark));
        else Show(name + Environment.NewLine + remark, "");
    }

    static string NameOf(IItem item, ItemTooltipContent about)
    {
        var own = item.BaseStaticData.Name;
        if (item is Item or MurrelRemedium) return (item.IsDamaged() && !about.DamagedItemName.IsEmpty ? about.DamagedItemName : own).Text;
        var ofLevel = about.ItemNamesWithLevel.ElementAtOrDefault(item.BaseRuntimeData.Level - 1);
        if (ofLevel.IsEmpty) return own.Text;
        return item is ConsumableRemedium supply ? ofLevel.Format(Texts.Number(supply.RuntimeData.Amount)) : ofLevel.Text;
    }
}

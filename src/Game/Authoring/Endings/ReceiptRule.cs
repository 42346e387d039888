namespace Ostrel.Tolvane;

/// <summary>A game of the house alone ends on a receipt, which names every thing that can be saved. The bag beside it shows them.</summary>
sealed class ReceiptRule : ContentRule
{
    const string Receipt = "endings/end_shopping";

    protected override void Check(Report report)
    {
        var printed = report.All<EndGameCanvas>().Where(slide => slide.AssetPath == Receipt)
            .SelectMany(slide => slide.nodes.OfType<IsItemAvailableNode>()).Select(node => node.Item).ToHashSet();
        var shown = InterfaceRule.InScenes<SavedThings>(report).SelectMany(bag => bag.Items).ToHashSet();
        foreach (var item in report.All<ItemList>().Where(list => list.AssetPath == "run/items").SelectMany(list => list.Items))
        {
            if (item is not ConsumableRemedium && !printed.Contains(item))
                report.Unnamed(item, $"{item.Guid} is missing from the receipt, \"{Receipt}\".");
            if (!shown.Contains(item)) report.Unnamed(item, $"{item.Guid} is missing from the bag, \"ending/pictures/bag\".");
        }
    }
}

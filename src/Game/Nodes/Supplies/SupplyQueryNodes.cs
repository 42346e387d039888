namespace Ostrel.Tolvane;

/// <summary>
/// Any of the durable items, drawn anew at every pull: of those at home, or of those that are not owned. None when there is no such item.
/// </summary>
[Node("EE_GetRandomItemNode", "Get Random Item")]
public class GetRandomItemNode : ResourceNode
{
    const int WasFound = 1;

    [Data] bool _itemsOnShip;

    protected override void Create()
    {
        CreateOutput("Item", "Item");
        CreateOutput("Was Item Found", "Bool");
    }

    protected override KnobValue GetValue(int output)
    {
        var candidates = ItemManager.Instance!.GetItemList().GetItems()
            .FindAll(item => _itemsOnShip ? item.RuntimeData.IsAvailable && !item.RuntimeData.IsOnExpedition : !item.RuntimeData.IsAvailable);
        if (output == WasFound) return candidates.Count > 0;
        return candidates.Count == 0 ? null : candidates[Dice.Int(0, candidates.Count)];
    }
}

/// <summary>How much of a supply has been eaten in this run, in rations and in units.</summary>
[Node("EE_GetTotalConsumptionNode", "Get Total Consumption")]
public class GetTotalConsumptionNode : ResourceNode
{
    [Data] ConsumableRemedium? _consumableRemedium;

    protected override void Create()
    {
        CreateInput("Consumable", "ConsumableRemedium");
        CreateOutput("Total Rationioned", "Int");
        CreateOutput("Total Consumed", "Float");
    }

    protected override KnobValue GetValue(int output)
    {
        var supply = GetInputValue(0, ref _consumableRemedium)!.StaticData;
        int rations = StatsManager.Instance!.RationingStatsEntries.Count(entry => entry.ItemId == supply.ItemId);
        return output == 0 ? (KnobValue)rations : supply.ConsumeRatio * rations;
    }
}

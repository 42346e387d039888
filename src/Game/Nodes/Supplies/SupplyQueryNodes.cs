namespace Ostrel.Tolvane;

/// <summary>
/// Any of the durable items, drawn anew at every pull: of those at home, or of those that are not owned. None when there is no such item.
/// </summary>
[Node("EE_GetRandomItemNode", "Get Random Item")]
public class GetRandomItemNode : ResourceNode
{
    const int WasFound = 1;

    [Data] bool _itemsOnShip;
    readonly List<Item> _candidates = [];

    protected override void Create()
    {
        CreateOutput("Item", "Item");
        CreateOutput("Was Item Found", "Bool");
    }

    protected override KnobValue GetValue(int output)
    {
        _candidates.Clear();
        foreach (var one in InScene(ItemManager.Instance).GetItemList().Items)
            if (one is Item item && item.RuntimeData.IsAvailable == _itemsOnShip && !item.RuntimeData.IsOnExpedition)
                _candidates.Add(item);
        if (output == WasFound) return _candidates.Count > 0;
        return _candidates.Count == 0 ? null : _candidates[Dice.Int(0, _candidates.Count)];
    }
}

/// <summary>How much of a supply has been eaten in this run, in rations and in units.</summary>
[Node("EE_GetTotalConsumptionNode", "Get Total Consumption")]
public class GetTotalConsumptionNode : ResourceNode
{
    [Data] ConsumableRemedium? _consumableRemedium;

    protected override void Create()
    {
        CreateInput("Consumable", "ConsumableRemedium").Needed(nameof(_consumableRemedium));
        CreateOutput("Total Rationioned", "Int");
        CreateOutput("Total Consumed", "Float");
    }

    protected override KnobValue GetValue(int output)
    {
        var supply = Given(GetInputValue(0, ref _consumableRemedium), "a supply").StaticData;
        var eaten = InScene(StatsManager.Instance).RationingStatsEntries;
        int rations = 0;
        for (int i = 0; i < eaten.Count; i++)
            if (eaten[i].ItemId == supply.ItemId) rations++;
        return output == 0 ? (KnobValue)rations : supply.ConsumeRatio * rations;
    }
}

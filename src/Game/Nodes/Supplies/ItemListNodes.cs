namespace Ostrel.Tolvane;

/// <summary>
/// The items of the game that the family has, or has not, by kind: durable ones, remedies, supplies. A new list in the order of the
/// item list.
/// </summary>
public abstract class ItemListNode(string remedies) : ResourceNode
{
    [Data] bool _available = true, _includeItems = true, _includeRemedium = true, _includeConsumable;
    readonly List<IItem> _chosen = [];

    protected override void Create()
    {
        CreateInput("Available", "Bool");
        CreateInput("Items", "Bool");
        CreateInput(remedies, "Bool");
        CreateInput("Consumables", "Bool");
        CreateOutput("List", "CNE_List");
    }

    protected override KnobValue GetValue(int output)
    {
        GetInputValue(0, ref _available);
        GetInputValue(1, ref _includeItems);
        GetInputValue(2, ref _includeRemedium);
        GetInputValue(3, ref _includeConsumable);
        _chosen.Clear();
        foreach (var item in InScene(ItemManager.Instance).GetItemList().Items)
            if (item.BaseRuntimeData.IsAvailable == _available && IsIncluded(item) && Counts(item)) _chosen.Add(item);
        return KnobValue.Of(new List<IItem>(_chosen));
    }

    bool IsIncluded(IItem item) => item switch
    {
        Item => _includeItems,
        Remedium => _includeRemedium,
        ConsumableRemedium => _includeConsumable,
        _ => false,
    };

    protected virtual bool Counts(IItem item) => true;
}

[Node("GE_GetItemsNode", "Get Items")]
public class GetItemsNode() : ItemListNode("Redemiums");

/// <summary>As <see cref="GetItemsNode"/>, but only those that may be offered.</summary>
[Node("GE_GetEnabledItemsNode", "Get Enabled Items")]
public class GetEnabledItemsNode() : ItemListNode("Remediums")
{
    protected override bool Counts(IItem item) => item.BaseRuntimeData.IsEnabled;
}

/// <summary>As <see cref="GetItemsNode"/>, but only those that may not be offered.</summary>
[Node("GE_GetDisabledItemsNode", "Get Disabled Items")]
public class GetDisabledItemsNode() : ItemListNode("Remediums")
{
    protected override bool Counts(IItem item) => !item.BaseRuntimeData.IsEnabled;
}

/// <summary>
/// Any item that the family has, or has not, and that is not on the way; drawn anew at every pull. Ask "Was Item Found" first:
/// "Chosen Item" fails without one.
/// </summary>
[Node("EE_GetRandomItemV2Node", "Get Random Item")]
public class GetRandomItemV2Node : ResourceNode
{
    const int Chosen = 0, WasFound = 1;

    [Data] bool _availableItems;
    [Data] bool _items = true, _remedium = true, _consumables = true;
    readonly List<IItem> _candidates = [];

    protected override void Create()
    {
        CreateInput("Availables Items", "Bool");
        CreateInput("Item", "Bool");
        CreateInput("Remedium", "Bool");
        CreateInput("Consumable", "Bool");
        CreateOutput("Chosen Item", "Item");
        CreateOutput("Was Item Found", "Bool");
    }

    // Refused only after the pulls and the look through the items.
    protected override void RefuseOutput(int output) { }

    protected override KnobValue GetValue(int output)
    {
        GetInputValue(0, ref _availableItems);
        GetInputValue(1, ref _items);
        GetInputValue(2, ref _remedium);
        GetInputValue(3, ref _consumables);
        _candidates.Clear();
        if (_items) Collect<Item>();
        if (_remedium) Collect<Remedium>();
        if (_consumables) Collect<ConsumableRemedium>();
        return output switch
        {
            Chosen when _candidates.Count == 0 =>
                throw new InvalidOperationException("No item fits. Ask \"Was Item Found\" before \"Chosen Item\"."),
            Chosen => _candidates[Dice.Int(0, _candidates.Count)],
            WasFound => _candidates.Count > 0,
            _ => throw new NotExistingOutputException(GetID(), output),
        };
    }

    protected internal override void Check(Report report)
    {
        if (Outputs[Chosen].isConnected
            && !ParentCanvas.nodes.Exists(node => node is GetRandomItemV2Node && node.Outputs[WasFound].isConnected))
            report.Fault("\"Chosen Item\" fails when no item fits. Ask \"Was Item Found\" before.");
    }

    void Collect<T>() where T : IItem
    {
        foreach (var item in InScene(ItemManager.Instance).GetItemList().Items)
            if (item is T && item.BaseRuntimeData.IsAvailable == _availableItems && !item.BaseRuntimeData.IsOnExpedition)
                _candidates.Add(item);
    }
}

namespace Ostrel.MurrelKovrel;

/// <summary>Goes on at the output of the chosen item, and may use it. The journal tells only what that has broken or used up.</summary>
public abstract class ItemResultNode : ResultNode<PlayerItemDecision>
{
    protected void UseItem(IItem item) => ResourceNode.Use(ParentCanvas, item, static used =>
    {
        if (used is Item durable) durable.UseItem(ItemManager.ITEM_DURABAILITY_USAGE);
        else used.Use();
    });

    protected override KnobValue GetValue(int output) => Decision.Result;
}

/// <summary>
/// Uses whatever has been chosen. New graphs take <see cref="QmGetItemResultOptionNode"/>, which can leave an item alone.
/// </summary>
[Node("EE_GetItemResultNode", "Get Item Result"), Outdated]
public class GetItemResultNode : ItemResultNode
{
    const int NoChoice = 3;

    [Data] IItem? _item1, _item2, _item3;

    protected override void Create()
    {
        base.Create();
        for (int i = 1; i <= 3; i++) CreateInput($"Item {i}", "Item");
        for (int i = 1; i <= 3; i++) CreateOutput($"Item {i}", "Flow");
        CreateOutput("No Choice", "Flow");
        CreateOutput("Item", "Item");
    }

    protected override void Execute()
    {
        var chosen = TakeAnswer().Result;
        IItem?[] options = [GetInputValue(2, ref _item1), GetInputValue(3, ref _item2), GetInputValue(4, ref _item3)];
        TellEvent(chosen != null);
        if (chosen != null) UseItem(chosen);
        ContinueWhereConnected(chosen == null ? NoChoice : PlaceOf(options, chosen));
    }
}

/// <summary>As <see cref="QmGetItemResultOptionNode"/>, for three items.</summary>
[Node("EE_GetItemResultOptionNode", "Get Item Result"), Outdated]
public class GetItemResultOptionNode : ItemResultNode
{
    [Data] IItem? _item1, _item2, _item3;
    [Data] bool _useItem1 = true, _useItem2 = true, _useItem3 = true;

    protected virtual int Options => 3;

    protected override void Create()
    {
        base.Create();
        for (int i = 1; i <= Options; i++)
        {
            CreateInput($"Item {i}", "Item");
            CreateInput($"Use item {i}", "Bool");
        }
        for (int i = 1; i <= Options; i++) CreateOutput($"Item {i}", "Flow");
        CreateOutput("No Choice", "Flow");
        CreateOutput("Item", "Item");
    }

    protected override void Execute()
    {
        var chosen = TakeAnswer().Result;
        var items = PullItems();
        bool[] used = PullUses();
        TellEvent(chosen != null);
        int option = chosen == null ? Options : PlaceOf(items, chosen);
        if (chosen != null && used[option]) UseItem(chosen);
        ContinueWhereConnected(option);
    }

    protected virtual IItem?[] PullItems() => [GetInputValue(2, ref _item1), GetInputValue(4, ref _item2), GetInputValue(6, ref _item3)];
    protected virtual bool[] PullUses() =>
        [GetInputValue(3, ref _useItem1), GetInputValue(5, ref _useItem2), GetInputValue(7, ref _useItem3)];
}

/// <summary>
/// Goes on at the output of the chosen item, and uses it unless "Use item" says no. The journal tells only what that has broken or used up.
/// </summary>
[Node("EE_QmGetItemResultOptionNode", "Get Item Result")]
public class QmGetItemResultOptionNode : GetItemResultOptionNode
{
    [Data] IItem? _item4;
    [Data] bool _useItem4 = true;

    protected override int Options => 4;

    protected override IItem?[] PullItems() => [.. base.PullItems(), GetInputValue(8, ref _item4)];
    protected override bool[] PullUses() => [.. base.PullUses(), GetInputValue(9, ref _useItem4)];
}

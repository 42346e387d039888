namespace Ostrel.Tolvane;

/// <summary>Changes one item of a kind and goes on.</summary>
public abstract class ChangeItemNode<T> : ResourceNode where T : IItem
{
    [Data] T? _item;

    protected T? Item => _item;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Item", "Item").Needed(nameof(_item));
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        Change(Given(GetInputValue(1, ref _item), "an item"));
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }

    protected abstract void Change(T item);
}

/// <summary>Adds to the durability of a durable item. Below 1 a sound item is damaged and a damaged one is gone.</summary>
[Node("EE_changeItemDurabilityNode", "Change item durabaility")]
public class ChangeItemDurabilityNode : ChangeItemNode<Item>
{
    [Data] int _durabilityDelta;

    protected override void Create()
    {
        base.Create();
        CreateInput("Value", "Int");
    }

    protected override void Change(Item item) => item.RuntimeData.Durability += GetInputValue(2, ref _durabilityDelta);
}

/// <summary>Sets the durability of a durable item, with the same consequences.</summary>
[Node("EE_setItemDurabilityNode", "Set Item durabaility")]
public class SetItemDurabilityNode : ChangeItemNode<Item>
{
    [Data] int _durability;

    protected override void Create()
    {
        base.Create();
        CreateInput("Value", "Int");
    }

    protected override void Change(Item item) => item.RuntimeData.Durability = GetInputValue(2, ref _durability);
}

/// <summary>Lets an item be offered, or not.</summary>
[Node("GE_SetItemEnabledNode", "Set Item Enabled")]
public class SetItemEnabledNode : ChangeItemNode<IItem>
{
    [Data] bool _valueToSet = true;

    protected override void Create()
    {
        base.Create();
        CreateInput("Value to Set", "Bool");
    }

    protected override void Change(IItem item) => item.BaseRuntimeData.IsEnabled = GetInputValue(2, ref _valueToSet);
}

/// <summary>Raises an item by one level if that is possible. With the setting, a damaged one is mended on the way.</summary>
[Node("EE_UpgradeItemNode", "Upgrade Item")]
public class UpgradeItemNode : ChangeItemNode<IItem>
{
    [Data] bool _upgradeDamagedItem;

    protected override void Change(IItem item)
    {
        if (item is Remedium || !_upgradeDamagedItem)
        {
            if (item.IsUpgradable()) item.Upgrade();
        }
        else if (!item.IsMaxLevel())
        {
            ((Item)item).Repair();
            item.Upgrade();
        }
    }
}

/// <summary>Lowers an item by one level.</summary>
[Node("EE_DowngradeItemNode", "Downgrade Item")]
public class DowngradeItemNode : ChangeItemNode<IItem>
{
    protected override void Change(IItem item) => item.Downgrade();

    protected internal override void Check(Report report)
    {
        var item = Inputs[1].Source is GetItemNode named ? named.Item : Inputs[1].isConnected ? null : Item;
        if (item is ConsumableRemedium or MurrelRemedium || Inputs[1].connection?.typeID == ConsumableRemediumConnection.ID)
            report.Fault("Supplies and remedies have no levels. Only something durable can be lowered by one.");
    }
}

/// <summary>Takes an item apart: it is gone, and its resources are in the store. Its recycling event, if it has one, comes today.</summary>
[Node("EE_DecraftItemNode", "Decraft Item")]
public class DecraftItemNode : ChangeItemNode<IItem>
{
    protected override void Change(IItem item)
    {
        item.Remove();
        InScene(ItemManager.Instance).GetPlayerResources().AddResources(item.GetRecyclingCostForCurrentLevel().Resources);
        if (item.BaseStaticData.RecyclingEvent != null)
            InScene(SchedulerManager.Instance).Schedule(item.BaseStaticData.RecyclingEvent, 0, false);
    }

    protected internal override void Check(Report report)
    {
        if (TwoGames.IsShipFile(Written?.File.Path))
            report.Fault("Aboard only the workshop takes things apart: its event would add the parts once more. Take RemoveItemVisualNode, and "
                + "AddReourceVisualNode for the parts.");
    }
}

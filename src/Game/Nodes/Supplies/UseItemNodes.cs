namespace Ostrel.MurrelKovrel;

/// <summary>
/// Uses an item, unless it is damaged. The journal tells only what that has broken or used up. New graphs take
/// <see cref="UseItemWithDurability"/>.
/// </summary>
[Node("EE_UseItemNode", "Use Item "), Outdated]
public class UseItemNode : ChangeItemNode<IItem>, IWritesJournal
{
    protected override void Change(IItem item) => Use(ParentCanvas, item, Use);

    protected virtual void Use(IItem item) => item.Use();
}

/// <summary>
/// Uses an item, unless it is damaged. The journal tells only what that has broken or used up. What wears by degrees wears by at least
/// "Min" and less than "Max".
/// </summary>
[Node("EE_UseItemWithDurabailityNode", "Use Item")]
public class UseItemWithDurability : UseItemNode
{
    [Data] int _min = 10, _max = 20;

    protected override void Create()
    {
        base.Create();
        CreateInput("Min", "Int");
        CreateInput("Max", "Int");
    }

    protected override void Change(IItem item)
    {
        GetInputValue(2, ref _min);
        GetInputValue(3, ref _max);
        base.Change(item);
    }

    protected override void Use(IItem item)
    {
        if (item is Item durable) durable.UseItem(Dice.Int(_min, _max));
        else base.Use(item);
    }
}

namespace Ostrel.MurrelKovrel;

/// <summary>
/// Gives the family an item: one that it lacked, or a sound one for the old one. Work on that item in the workshop ends, and an
/// improvement that was begun is lost. New graphs take <see cref="AddItemVisualNode"/>.
/// </summary>
[Node("EE_AddItemNode", "Add Item"), Outdated]
public class AddItemNode : ChangeItemNode<IItem>, IWritesJournal
{
    protected override void Change(IItem item)
    {
        if (item is ConsumableRemedium || !CraftingManager.IsCraftingOngoing())
            Add(item, item is ConsumableRemedium || IsMissing(item) || item.IsDamaged());
        else if (!CraftingManager.InterruptCraftingIfOngoing(item)) Add(item, IsMissing(item));
        else if (CraftingManager.GetInterruptedOperation() == EPlannedCraftingAction.UPGRADE) TellGain(item);
        else if (CraftingManager.GetInterruptedOperation() != EPlannedCraftingAction.NONE) Add(item, true);
        CountCollected(item);
    }

    void Add(IItem item, bool isNews)
    {
        if (isNews) TellGain(item);
        item.Add();
    }

    static bool IsMissing(IItem item) => !item.BaseRuntimeData.IsAvailable;
}

/// <summary>
/// Gives the family an item: one that it lacked, or a sound one for the old one. Work on that item in the workshop ends, and an
/// improvement that was begun is lost.
/// </summary>
[Node("EE_AddItemVisualNode", "Add Item Visual")]
public class AddItemVisualNode : AddItemNode
{
    [Data] bool _showStarlogGraphic = true;

    protected override bool IsTold => _showStarlogGraphic;

    protected override void Create()
    {
        base.Create();
        CreateInput("Show in Starlog", "Bool");
    }

    protected override void Change(IItem item)
    {
        GetInputValue(2, ref _showStarlogGraphic);
        base.Change(item);
    }
}

namespace Ostrel.MurrelKovrel;

/// <summary>
/// Takes an item away, or one unit of a supply. Nobody mourns a damaged one. New graphs take <see cref="RemoveItemVisualNode"/>.
/// </summary>
[Node("EE_RemoveItemNode", "Remove Item"), Outdated]
public class RemoveItemNode : ChangeItemNode<IItem>, IWritesJournal
{
    protected override void Change(IItem item)
    {
        if (item.BaseRuntimeData.IsAvailable && !item.IsDamaged()) TellLoss(item);
        item.Remove();
    }
}

/// <summary>Takes an item away, or one unit of a supply. Nobody mourns a damaged one.</summary>
[Node("EE_RemoveItemVisualNode", "Remove Item Visual")]
public class RemoveItemVisualNode : RemoveItemNode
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

namespace Ostrel.MurrelKovrel;

/// <summary>Changes how much of a resource is in the store and tells by how much. Only one way can lead to it.</summary>
public abstract class ChangeStoreNode : ResourceNode, IWritesJournal
{
    [Data] Resource? _resource;
    [Data] int _value;

    protected override void Create()
    {
        CreateInput("In", "Flow");
        CreateInput("Resource", "Resources").Needed(nameof(_resource));
        CreateInput("Value", "Int");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        GetInputValue(1, ref _resource);
        GetInputValue(2, ref _value);
        Change(InScene(ItemManager.Instance).GetPlayerResources(), Given(_resource, "a resource"), _value);
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }

    protected abstract void Change(PlayerResources store, Resource resource, int amount);
}

/// <summary>
/// Puts an amount of a resource into the store, as far as there is room. New graphs take <see cref="AddReourceVisualNode"/>.
/// </summary>
[Node("EE_AddResourceNode", "Add Resource"), Outdated]
public class AddResourceNode : ChangeStoreNode
{
    protected override void Change(PlayerResources store, Resource resource, int amount) =>
        TellGain(resource.IconTerm, store.AddResource(resource, amount));
}

/// <summary>Puts an amount of a resource into the store, as far as there is room.</summary>
[Node("EE_AddResourceVisualNode", "Add Resource")]
public class AddReourceVisualNode : AddResourceNode
{
    [Data] bool _showStarlogGraphic = true;

    protected override bool IsTold => _showStarlogGraphic;

    protected override void Create()
    {
        base.Create();
        CreateInput("Show in Starlog", "Bool");
    }

    protected override void Change(PlayerResources store, Resource resource, int amount)
    {
        GetInputValue(3, ref _showStarlogGraphic);
        base.Change(store, resource, amount);
    }
}

/// <summary>
/// Takes an amount of a resource out of the store, as far as there is any. New graphs take <see cref="RemoveResourceVisualNode"/>.
/// </summary>
[Node("EE_RemoveResourceNode", "Remove Resource"), Outdated]
public class RemoveResourceNode : ChangeStoreNode
{
    protected override void Change(PlayerResources store, Resource resource, int amount) =>
        TellLoss(resource.IconTerm, store.RemoveResourceAndGetRemovedAmount(resource, amount));
}

/// <summary>Takes an amount of a resource out of the store, as far as there is any.</summary>
[Node("EE_RemoveResourceVisualNode", "Remove Resource")]
public class RemoveResourceVisualNode : RemoveResourceNode
{
    [Data] bool _showStarlogGraphic = true;

    protected override bool IsTold => _showStarlogGraphic;

    protected override void Create()
    {
        base.Create();
        CreateInput("Show in Starlog", "Bool");
    }

    protected override void Change(PlayerResources store, Resource resource, int amount)
    {
        GetInputValue(3, ref _showStarlogGraphic);
        base.Change(store, resource, amount);
    }
}

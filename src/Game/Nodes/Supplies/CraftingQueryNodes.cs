namespace Ostrel.Tolvane;

/// <summary>Whether the workshop is at work.</summary>
[Node("EE_IsCraftingOngoingNode", "Is Crafting Ongoing")]
public class IsCraftingOngoingNode : ResourceNode
{
    protected override void Create() => CreateOutput("Is Crafting Ongoing", "Bool");

    protected override KnobValue GetValue(int output) => CraftingManager.IsCraftingOngoing();
}

/// <summary>
/// Whether an item can still be brought to its highest level within so many evenings. It says no only when nothing could change that.
/// </summary>
[Node("EE_CanBeImprovedInTimeNode", "Can Be Improved In Time")]
public class CanBeImprovedInTimeNode : ResourceNode
{
    [Data(Required = true)] IItem _item = null!;

    protected override void Create()
    {
        CreateInput("Evenings", "Int").Needed();
        CreateOutput("In Time", "Bool");
    }

    protected override KnobValue GetValue(int output)
    {
        int left = GetInputValue<int>(0);
        var workshop = Given(CraftingManager.GetCraftingSystem(), "a workshop");
        var work = WorkAhead.Until(_item, workshop, InScene(ItemManager.Instance).GetPlayerResources());
        // With no evening to spare the next step has to begin today.
        return work.Evenings < left || work.Evenings == left && work.CanGoOn;
    }
}

/// <summary>What it costs to make, take apart, mend or improve an item: the first three resources, amounts first, then kinds.</summary>
[Node("EE_GetCraftingOperationResourcesValues", "Get Crafting Operation Resources Values")]
public class GetCraftingOperationResourcesValues : ResourceNode
{
    const int Reported = 3;

    [Data] IItem? _item;
    [Data] EPlannedCraftingAction _craftingAction;

    protected override void Create()
    {
        CreateInput("Item", "Item");
        for (int i = 1; i <= Reported; i++) CreateOutput($"Resource {i}", "Int");
        for (int i = 1; i <= Reported; i++) CreateOutput($"Resource {i}", "Resources");
    }

    protected override KnobValue GetValue(int output)
    {
        GetInputValue(0, ref _item);
        var operation = _craftingAction switch
        {
            EPlannedCraftingAction.NONE => null,
            EPlannedCraftingAction.CRAFT => Given(_item, "an item").GetCreateCost(),
            EPlannedCraftingAction.RECYCLE => Given(_item, "an item").GetRecyclingCostForCurrentLevel(),
            EPlannedCraftingAction.REPAIR => ((Item)Given(_item, "an item")).GetRepairCostsForCurrentLevel(),
            EPlannedCraftingAction.UPGRADE => Given(_item, "an item").GetUpgradeCostForCurrentLevel(),
            _ => throw new ArgumentOutOfRangeException(nameof(output), _craftingAction, null),
        };
        int place = output % Reported;
        var entry = operation is not null && place < operation.Resources.Count ? operation.Resources[place] : null;
        return output < Reported ? (KnobValue)(entry?.Amount ?? 0) : entry?.Resource;
    }
}

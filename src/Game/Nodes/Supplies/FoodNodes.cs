namespace Ostrel.MurrelKovrel;

/// <summary>
/// The older way to change the soup alone. The amount written in the graph stays the same, whatever was led there before.
/// </summary>
public abstract class FoodNode : SupplyNode
{
    protected override ConsumableRemedium Supply => (ConsumableRemedium)InScene(ItemManager.Instance).GetItem(GetAvailableFoodNode.FOOD_ID);

    protected abstract float WrittenAmount { get; }

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Amount", "Float");
        CreateOutput("Out", "Flow");
        CreateOutput("Current Amount", "Float");
    }

    protected override void Execute()
    {
        Change(GetInputValue(1, WrittenAmount));
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }

    protected abstract void Change(float amount);
}

/// <summary>
/// Adds soup. Each unit counts as collected, to the nearest; the journal tells whole ones. New graphs take
/// <see cref="AddConsumableNode"/>.
/// </summary>
[Node("EE_AddFoodNode", "Add Food Node"), Outdated]
public class AddFoodNode : FoodNode
{
    [Data] float _amount;

    protected override float WrittenAmount => _amount;

    protected override void Change(float amount)
    {
        Add(amount);
        var soup = Supply;
        for (int units = FloatToIntNode.Rounded(amount); units > 0; units--) CountCollected(soup);
    }
}

[Node("EE_AddFoodVisualNode", "Add Food Node"), Outdated]
public class AddFoodVisualNode : AddFoodNode
{
    [Data] bool _showStarlogGraphic = true;

    protected override bool IsTold => _showStarlogGraphic;

    protected override void Create()
    {
        base.Create();
        CreateInput("Show in Starlog", "Bool");
    }

    protected override void Change(float amount)
    {
        GetInputValue(2, ref _showStarlogGraphic);
        base.Change(amount);
    }
}

/// <summary>Takes soup, but none that is planned for today. New graphs take <see cref="RemoveConsumableNode"/>.</summary>
[Node("EE_RemoveFoodNode", "Remove Food Node"), Outdated]
public class RemoveFoodNode : FoodNode
{
    [Data] int _amount;

    protected override float WrittenAmount => _amount;

    protected override void Change(float amount) => Remove(amount);
}

[Node("EE_RemoveFoodVerTwoNode", "Remove Food Node"), Outdated]
public class RemoveFoodVerTwoNode : RemoveFoodNode
{
    protected override void Create()
    {
        base.Create();
        CreateOutput("Is Operation Finished", "Bool");
    }
}

[Node("EE_RemoveFoodVisualNode", "Remove Food Node"), Outdated]
public class RemoveFoodVisualNode : RemoveFoodVerTwoNode
{
    [Data] bool _showStarlogGraphic = true;

    protected override bool IsTold => _showStarlogGraphic;

    protected override void Create()
    {
        base.Create();
        CreateInput("Show in Starlog", "Bool");
    }

    protected override void Change(float amount)
    {
        GetInputValue(2, ref _showStarlogGraphic);
        base.Change(amount);
    }
}

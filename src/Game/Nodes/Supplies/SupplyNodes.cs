namespace Ostrel.MurrelKovrel;

/// <summary>Changes how much there is of a supply. "Current Amount" is what today's plans leave of it.</summary>
public abstract class SupplyNode : ResourceNode, IWritesJournal
{
    const int CurrentAmount = 1;

    bool _isOperationSuccess;

    protected abstract ConsumableRemedium Supply { get; }

    protected void Add(float amount)
    {
        var supply = Supply;
        supply.Add(amount);
        TellGain(supply.StaticData.IconTerm, amount);
    }

    /// <summary>Leaves what is planned. Where there is nothing at all, nothing is told.</summary>
    protected void Remove(float amount)
    {
        var supply = Supply;
        _isOperationSuccess = supply.RuntimeData.Amount > 0;
        if (_isOperationSuccess) TellLoss(supply.StaticData.IconTerm, supply.RemoveAndGetRemovedAmount(amount));
    }

    protected override KnobValue GetValue(int output) => output == CurrentAmount ? Supply.Free() : _isOperationSuccess;
}

/// <summary>The supply and the amount are written in the graph, or led there.</summary>
public abstract class ChangeConsumableNode : SupplyNode
{
    [Data] float _amount;
    [Data] ConsumableRemedium? _consumableRemedium;
    [Data] bool _showStarlogGraphic = true;

    protected override ConsumableRemedium Supply => Given(_consumableRemedium, "a supply");
    protected override bool IsTold => _showStarlogGraphic;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Consumable object", "ConsumableRemedium").Needed(nameof(_consumableRemedium));
        CreateInput("Amount", "Float");
        CreateInput("Show in Starlog", "Bool");
        CreateOutput("Out", "Flow");
        CreateOutput("Current Amount", "Float");
    }

    protected override void Execute()
    {
        GetInputValue(2, ref _amount);
        GetInputValue(3, ref _showStarlogGraphic);
        GetInputValue(1, ref _consumableRemedium);
        Change(_amount);
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }

    protected abstract void Change(float amount);
}

/// <summary>Adds to a supply. The journal tells whole units, also those for which there was no room.</summary>
[Node("EE_AddConsumableNode", "Add Consumable")]
public class AddConsumableNode : ChangeConsumableNode
{
    protected override void Change(float amount) => Add(amount);
}

/// <summary>
/// Takes from a supply, but nothing that is planned for today. "Is Operation Finished" tells whether there was any of it.
/// </summary>
[Node("EE_RemoveConsumableNode", "Remove Consumable")]
public class RemoveConsumableNode : ChangeConsumableNode
{
    protected override void Create()
    {
        base.Create();
        CreateOutput("Is Operation Finished", "Bool");
    }

    protected override void Change(float amount) => Remove(amount);
}

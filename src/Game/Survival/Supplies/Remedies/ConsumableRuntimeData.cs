namespace Ostrel.Tolvane;

/// <summary>How much there is of a consumable, and how much of that is planned for today's rations.</summary>
public class ConsumableRuntimeData : IItemRuntimeData
{
    [Data] float _amount;
    [Data] float _plannedConsumption;

    public float Amount { get => _amount; set => _amount = value; }

    /// <summary>Stays between nothing and what is held.</summary>
    public float PlannedConsumption
    {
        get => _plannedConsumption;
        set => _plannedConsumption = value > _amount ? _amount : value <= 0 ? 0 : value;
    }

    public override bool IsAvailable
    {
        get => _amount > 0;
        set => throw new InvalidOperationException("Cannot use this setter in Consumable object");
    }
}

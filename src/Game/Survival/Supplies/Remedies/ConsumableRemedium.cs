namespace Ostrel.Tolvane;

/// <summary>
/// Something that is held by the amount and handed out in rations. Rations planned for the end of the day reserve
/// their part of it, which nobody else can take.
/// </summary>
public class ConsumableRemedium : IItem
{
    /// <summary>What an operation moves that is given no amount.</summary>
    public const float WHOLE_CONSUMABLE_AMOUNT = 1;

    [Data] ConsumableStaticData _staticData = new();
    ConsumableRuntimeData _runtimeData = new();

    public ConsumableStaticData StaticData => _staticData;
    public ConsumableRuntimeData RuntimeData => _runtimeData;
    public override IItemStaticData BaseStaticData => _staticData;
    public override IItemRuntimeData BaseRuntimeData => _runtimeData;

    public override void CreateNewRuntimeData() => _runtimeData = new();

    public override void InitializeWithDefaultData()
    {
        base.InitializeWithDefaultData();
        _runtimeData.Amount = _staticData.Amount;
    }

    public override bool IsUpgradable() => false;
    public override void Upgrade() => throw new InvalidOperationException("Cannot use Upgrade method in consumable object");
    public override void Downgrade() => throw new InvalidOperationException("Cannot use Downgrade method in consumable object");

    public InfluencesList GetInfluencesForCurrentLevel() => _staticData.InfluencesLevel[_runtimeData.Level - 1];

    /// <summary>One ration less, even where there is none.</summary>
    public override void Use() => _runtimeData.Amount -= _staticData.ConsumeRatio;

    public override void Add() => Add(WHOLE_CONSUMABLE_AMOUNT);

    public void Add(float amount)
    {
        _runtimeData.Amount += amount;
        if (_staticData.UseMaxAmount) _runtimeData.Amount = Math.Min(_runtimeData.Amount, _staticData.MaxAmount);
    }

    public override void Remove() => Remove(WHOLE_CONSUMABLE_AMOUNT);
    public void Remove(float amount) => _runtimeData.Amount = Math.Max(0, _runtimeData.Amount - amount);

    /// <summary>Takes no more than what is not planned, and tells how much that was.</summary>
    public float RemoveAndGetRemovedAmount(float amount)
    {
        float removed = Math.Max(0, Math.Min(Free(), amount));
        _runtimeData.Amount -= removed;
        return removed;
    }

    /// <summary>What is held less what is planned.</summary>
    public float Free() => _runtimeData.Amount - _runtimeData.PlannedConsumption;

    public bool CanLock(float amount) => Free() >= amount;
    public override bool IsLockable() => CanLock(WHOLE_CONSUMABLE_AMOUNT);
    public override void Lock() => Lock(WHOLE_CONSUMABLE_AMOUNT);

    public void Lock(float amount)
    {
        if (CanLock(amount)) _runtimeData.PlannedConsumption += amount;
    }

    public override void Unlock() => Unlock(WHOLE_CONSUMABLE_AMOUNT);

    public void Unlock(float amount)
    {
        if (_runtimeData.PlannedConsumption - amount >= 0) _runtimeData.PlannedConsumption -= amount;
    }

    /// <summary>The planned rations are eaten, as far as there still is something.</summary>
    public void SetAmountBasedOnPlannedConsumption()
    {
        if (_runtimeData.Amount > 0) _runtimeData.Amount = Math.Max(0, _runtimeData.Amount - _runtimeData.PlannedConsumption);
        _runtimeData.PlannedConsumption = 0;
    }

    public override string Serialize() => Records.Write(_runtimeData);

    public override void Deserialize(string jsonData)
    {
        _runtimeData = Records.Read<ConsumableRuntimeData>(jsonData);
        CheckSavedLevel();
    }

    public override void ResetData() => InitializeWithDefaultData();
}

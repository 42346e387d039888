/*
 * Adds durability, damage and repair to an item. Wear is only subtracted or assigned here; the
 * Durability setter of ItemRuntimeData decides whether the item is sound, damaged or lost. That
 * setter also changes IsDamaged and IsAvailable, so the order of assignments matters where these
 * are set together. MurrelItem overrides use and damage.
 */
namespace Ostrel.Tolvane;

/// <summary>Something durable. It wears, is damaged at the end of its durability and lost at the end of the next.</summary>
public class Item : IItem
{
    public const int DEFAULT_DURABAILITY_USE = 1;

    [Data] ItemStaticData _staticData = new();
    ItemRuntimeData _runtimeData = new();

    public ItemStaticData StaticData => _staticData;
    public ItemRuntimeData RuntimeData => _runtimeData;
    public override IItemStaticData BaseStaticData => _staticData;
    public override IItemRuntimeData BaseRuntimeData => _runtimeData;

    public override void CreateNewRuntimeData() => _runtimeData = new();

    public override void InitializeWithDefaultData()
    {
        base.InitializeWithDefaultData();
        _runtimeData.Durability = _staticData.Durability;
        // Must follow Durability, whose setter overwrites the flag: an item authored with
        // durability 5 and as damaged would otherwise start sound.
        _runtimeData.IsDamaged = _staticData.IsDamaged;
    }

    public override bool IsUpgradable() =>
        _runtimeData.Level < _staticData.MaxLevel && !_runtimeData.IsDamaged && _runtimeData.IsAvailable;

    public override void Upgrade()
    {
        _runtimeData.Level++;
        // Read after the level has risen, so going from 1 to 2 takes the second entry of
        // Durabilites.
        _runtimeData.Durability = FullDurability;
    }

    public override void Downgrade()
    {
        _runtimeData.Level = Math.Max(1, _runtimeData.Level - 1);
        // Only ever lowers: with a full value of 5, 8 left becomes 5, but 3 stays 3.
        if (FullDurability < _runtimeData.Durability) _runtimeData.Durability = FullDurability;
    }

    public void Repair()
    {
        _runtimeData.IsDamaged = false;
        _runtimeData.Durability = FullDurability;
    }

    public CraftingOperation GetRepairCostsForCurrentLevel() => _staticData.RepairCost[_runtimeData.Level - 1];

    /// <summary>
    /// From durability 2, the first use leaves 1, the second reaches 0 and damages the item, and
    /// the third loses it.
    /// </summary>
    public override void Use() => UseItem(DEFAULT_DURABAILITY_USE);

    public override bool IsDamaged() => _runtimeData.IsDamaged;

    /// <summary>A new one replaces a worn one.</summary>
    public override void Add()
    {
        // An owned item keeps its level; one that is not owned starts over with new runtime data.
        if (_runtimeData.IsAvailable)
        {
            _runtimeData.Durability = _staticData.Durability;
            _runtimeData.IsDamaged = false;
        }
        else
        {
            InitializeWithDefaultData();
        }
        // Needed after the default data, which copies the authored IsAvailable and may leave it
        // false.
        _runtimeData.IsAvailable = true;
    }

    public override void Remove() => _runtimeData.IsAvailable = false;

    int FullDurability => _staticData.Durabilites[_runtimeData.Level - 1];

    public override string Serialize() => Records.Write(_runtimeData);

    public override void Deserialize(string jsonData)
    {
        Records.Fill(_runtimeData, jsonData);
        CheckSavedLevel();
        // What is used up goes below 0.
        RecordNumber.Check(_runtimeData.Durability, int.MinValue, ItemRuntimeData.MostDurability, "_durability");
    }

    public override void ResetData() => InitializeWithDefaultData();

    /// <summary>Breaks a sound item; a damaged one is lost.</summary>
    public virtual void SetDamage()
    {
        _runtimeData.Durability = 0;
        _runtimeData.IsDamaged = true;
    }

    /// <summary>Wears the item by an amount.</summary>
    public virtual void UseItem(int amount) => _runtimeData.Durability -= amount;
}

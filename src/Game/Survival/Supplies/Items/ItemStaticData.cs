namespace Ostrel.Tolvane;

/// <summary>What is written about a durable item.</summary>
public class ItemStaticData : IItemStaticData
{
    [Data] int _durability;
    [Data] bool _isDamaged;
    [Data] List<CraftingOperation> _repairCost = [];
    [Data] SystemEvent? _repairEvent;
    [Data] List<int> _durabilites = [];
    [Data] Sprite? _damageIcon;

    /// <summary>At the start of a run; a full one stands in <see cref="Durabilites"/>.</summary>
    public int Durability => _durability;
    public bool IsDamaged => _isDamaged;

    /// <summary>Per level.</summary>
    public List<CraftingOperation> RepairCost => _repairCost;
    public SystemEvent? RepairEvent => _repairEvent;

    /// <summary>Per level.</summary>
    public List<int> Durabilites => _durabilites;
    public Sprite? DamagedIcon => _damageIcon.FromPack();

    protected internal override void Check(Report report)
    {
        base.Check(report);
        CheckLevels(report, _repairCost.Count, MaxLevel, nameof(_repairCost));
        CheckLevels(report, _durabilites.Count, MaxLevel, nameof(_durabilites));
    }
}

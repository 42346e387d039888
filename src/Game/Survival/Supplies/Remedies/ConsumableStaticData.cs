namespace Ostrel.Tolvane;

/// <summary>What is written about a consumable.</summary>
public class ConsumableStaticData : IItemStaticData
{
    [Data] float _amount;
    [Data] float _consumeRatio = 1;
    [Data] List<InfluencesList> _influencesLevel = [];
    [Data] bool _useMaxAmount;
    [Data] float _maxAmount;
    [Data] List<CharacterStatus> _addStatuses = [];
    [Data] List<CharacterStatus> _removeStatuses = [];

    /// <summary>At the start of a run.</summary>
    public float Amount => _amount;

    /// <summary>How much of it one ration is.</summary>
    public float ConsumeRatio => _consumeRatio;

    /// <summary>Per level.</summary>
    public List<InfluencesList> InfluencesLevel => _influencesLevel;
    public bool UseMaxAmount => _useMaxAmount;
    public float MaxAmount => _maxAmount;
    public List<CharacterStatus> AddStatuses => _addStatuses;
    public List<CharacterStatus> RemoveStatuses => _removeStatuses;

    protected internal override void Check(Report report)
    {
        base.Check(report);
        CheckLevels(report, _influencesLevel.Count, MaxLevel, nameof(_influencesLevel));
    }
}

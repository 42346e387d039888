namespace Ostrel.Tolvane;

/// <summary>What is written about a remedy.</summary>
public class RemediumStaticData : IItemStaticData
{
    [Data] List<InfluencesList> _influencesLevel = [];
    [Data] List<CharacterStatus> _addStatuses = [];
    [Data] List<CharacterStatus> _removeStatuses = [];

    /// <summary>Per level.</summary>
    public List<InfluencesList> InfluencesLevel => _influencesLevel;

    /// <summary>What the member has after a ration.</summary>
    public List<CharacterStatus> AddStatuses => _addStatuses;

    /// <summary>What a ration takes away from the member.</summary>
    public List<CharacterStatus> RemoveStatuses => _removeStatuses;

    protected internal override void Check(Report report)
    {
        base.Check(report);
        CheckLevels(report, _influencesLevel.Count, MaxLevel, nameof(_influencesLevel));
    }
}

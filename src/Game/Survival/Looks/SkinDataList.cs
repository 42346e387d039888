namespace Ostrel.MurrelKovrel;

/// <summary>Names one look of something in the shelter.</summary>
public class SkinId : OstrelDataAsset
{
    public string Id => Guid;
}

/// <summary>A look that can be chosen, once it is unlocked.</summary>
public class SkinData
{
    public GlobalBoolVariable? IsUnlockedVariable;

    /// <summary>All of them must hold as well.</summary>
    public GlobalBoolVariable[]? AdditionalRequirements;
    public SkinId? SkinId;

    internal bool IsAvailable =>
        IsUnlockedVariable!.Value && (AdditionalRequirements is null || Array.TrueForAll(AdditionalRequirements, one => one.Value));
}

/// <summary>The looks of one thing in the order in which they are gone through. The first is always there.</summary>
public class SkinDataList : OstrelDataAsset
{
    [Data] List<SkinData> _skinData = [];

    public List<SkinData> SkinData => _skinData;

    public bool IsValid() => true;

    protected override void Check(Report report)
    {
        foreach (var skin in _skinData.Skip(1))
            if (skin.IsUnlockedVariable == null) report.Fault(skin, "Behind the first place a look needs an \"IsUnlockedVariable\".");
    }
}

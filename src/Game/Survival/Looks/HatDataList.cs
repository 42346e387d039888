namespace Ostrel.MurrelKovrel;

/// <summary>A hat: who may wear it, when, and what it makes of them.</summary>
public class HatData
{
    public GlobalBoolVariable? IsUnlockedVariable;

    /// <summary>Whoever wears it has this status, so pictures and events know.</summary>
    public CharacterStatus? IsWornStatus;
    public List<Character> AllowedCharacters = [];
    public List<Mission> DisallowedMissions = [];
}

/// <summary>The hats in the order in which they are gone through. The first place is that of a bare head.</summary>
public class HatDataList : OstrelDataAsset
{
    [Data] List<HatData> _hatData = [];

    public List<HatData> HatData => _hatData;

    protected override void Check(Report report)
    {
        foreach (var hat in _hatData.Skip(1))
            if (hat.IsUnlockedVariable == null) report.Fault(hat, "Behind the first place a hat needs an \"IsUnlockedVariable\".");
    }
}

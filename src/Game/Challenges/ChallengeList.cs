namespace Ostrel.MurrelKovrel;

/// <summary>Challenges in the order in which a screen of the menu steps through them.</summary>
public sealed class ChallengeList : OstrelDataAsset
{
    [Data] List<Challenge> _challenges = [];

    public IReadOnlyList<Challenge> Challenges => _challenges;
}

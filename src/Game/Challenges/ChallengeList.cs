namespace Ostrel.MurrelKovrel;

/// <summary>Challenges in the order in which a screen of the menu steps through them.</summary>
public sealed class ChallengeList : OstrelDataAsset
{
    [Data] List<Challenge> _challenges = [];

    /// <summary>Of this list it takes the challenges of one kind, in their order.</summary>
    [Data] ChallengeList? _from;
    [Data] Challenge.EChallengeType _kind;

    public IReadOnlyList<Challenge> Challenges => _challenges;

    protected override void Complete()
    {
        if (_from != null) _challenges = _from._challenges.FindAll(one => one.ChallengeType == _kind);
    }
}

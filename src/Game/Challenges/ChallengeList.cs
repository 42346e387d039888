using Ostrel.MurrelKovrel.Menu;

namespace Ostrel.MurrelKovrel;

/// <summary>Challenges in the order in which a screen of the menu steps through them.</summary>
public sealed class ChallengeList : OstrelDataAsset
{
    [Data] List<Challenge> _challenges = [];

    /// <summary>Of this list it takes the challenges of one kind, in their order.</summary>
    [Data] ChallengeList? _from;
    [Data] Challenge.EChallengeType _kind;

    public IReadOnlyList<Challenge> Challenges => _challenges;

    /// <summary>
    /// The numbers on the cards of its challenges, in rising order. Number 1 lies in the middle when the carousel opens, and the others
    /// follow round it.
    /// </summary>
    public IReadOnlyList<int> Numbers => [.. _challenges.Select((_from != null ? _from : this).NumberOf).Order()];

    protected override void Complete()
    {
        if (_from != null) _challenges = _from._challenges.FindAll(one => one.ChallengeType == _kind);
    }

    int NumberOf(Challenge challenge) =>
        KovrelMath.Wrap(_challenges.IndexOf(challenge) - ChallengeChooseScreenController.CENTER_INDEX, _challenges.Count) + 1;
}

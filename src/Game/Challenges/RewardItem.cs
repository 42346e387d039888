namespace Ostrel.MurrelKovrel;

/// <summary>A prize of a challenge: a hat or a look for the shelter.</summary>
public sealed class RewardItem : OstrelDataAsset
{
    [Data] Sprite? _icon;
    [Data] Sprite? _conclusionIcon;
    [Data] GlobalBoolVariable? _scavengeRewardIsUnlockedVariable;

    /// <summary>For the challenge's description in the menu.</summary>
    public Sprite? Icon { get => _icon; set => _icon = value; }
    public Sprite? ConclusionIcon => _conclusionIcon;

    /// <summary>Unlocks the hat or look. A win in the house sets it; in the shelter the challenge's events do.</summary>
    public GlobalBoolVariable? ScavengeRewardIsUnlockedVariable => _scavengeRewardIsUnlockedVariable;
}

/// <summary>A list of prizes.</summary>
public sealed class ChallengeRewards : OstrelDataAsset
{
    [Data] List<RewardItem> _rewards = [];

    public IReadOnlyList<RewardItem> Rewards => _rewards;
}

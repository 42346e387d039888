namespace Ostrel.MurrelKovrel;

/// <summary>A prize of a challenge.</summary>
public sealed class RewardItem : OstrelDataAsset
{
    [Data] GlobalBoolVariable? _scavengeRewardIsUnlockedVariable;

    /// <summary>Set when a challenge in the house that gives this prize is won.</summary>
    public GlobalBoolVariable? ScavengeRewardIsUnlockedVariable => _scavengeRewardIsUnlockedVariable;
}

using Ostrel.MurrelKovrel.Scavenge;

namespace Ostrel.MurrelKovrel;

/// <summary>A variant of the game with rules and rewards of its own.</summary>
public class Challenge : OstrelDataAsset
{
    public enum EChallengeType { NONE = 0, SURVIVAL = 1, SCAVENGE = 2 }

    [Data] EChallengeType _challengeType;
    [Data] Mission? _mission;
    [Data] GameSetup? _gameSetup;
    [Data] string _scavengeLevel = "";
    [Data] List<RewardItem> _rewards = [];

    /// <summary>What has to be brought to the hatch; what is listed twice is wanted twice.</summary>
    [Data] List<ScavengeItem> _collectables = [];

    public EChallengeType ChallengeType => _challengeType;
    public Mission? Mission => _mission;
    public GameSetup? GameSetup => _gameSetup;
    public string ScavengeLevel => _scavengeLevel;
    public IReadOnlyList<RewardItem> Rewards => _rewards;
    public IReadOnlyList<ScavengeItem> Collectables => _collectables;

    /// <summary>Seconds of the last completion.</summary>
    public float Time { get; private set; }

    public void Unlock(float time) => Time = time;
}

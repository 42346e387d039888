namespace Ostrel.MurrelKovrel;

/// <summary>A variant of the game with rules and rewards of its own.</summary>
public class Challenge : OstrelDataAsset
{
    public enum EChallengeType { NONE = 0, SURVIVAL = 1, SCAVENGE = 2 }

    [Data] EChallengeType _challengeType;
    [Data] Mission? _mission;
    [Data] GameSetup? _gameSetup;
    [Data] string _scavengeLevel = "";

    public EChallengeType ChallengeType => _challengeType;
    public Mission? Mission => _mission;
    public GameSetup? GameSetup => _gameSetup;
    public string ScavengeLevel => _scavengeLevel;
}

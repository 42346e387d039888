namespace Ostrel.MurrelKovrel;

/// <summary>One kind of game: its times, its houses and what its difficulties mean. Never saved.</summary>
public sealed class GameSetup : Asset
{
    [Data] EGameType _gameType;
    [Data] int _prepareTime, _gameTime = 60;

    /// <summary>The house of a tutorial or challenge; in other games the name of the houses without their number.</summary>
    [Data] string _forcedLevelStem = "";
    [Data] int _forcedLevelMin = 1, _forcedLevelMax = 1;
    [Data] SDifficultyCollection _difficulties;

    public EGameType GameType { get => _gameType; set => _gameType = value; }

    /// <summary>Seconds in which the player may look but not grab.</summary>
    public int PrepareTime { get => _prepareTime; set => _prepareTime = value; }
    public int GameTime { get => _gameTime; set => _gameTime = value; }
    public string ForcedLevelStem => _forcedLevelStem;
    public SDifficultyCollection Difficulties => _difficulties;

    public bool IsScavengeGame() => _gameType is EGameType.TUTORIAL or EGameType.FULL or EGameType.SCAVENGE or EGameType.CHALLENGE_SCAVENGE;
    public bool IsChallengeGame() => _gameType is EGameType.CHALLENGE_SCAVENGE or EGameType.CHALLENGE_SURVIVAL;
    public bool IsTutorialGame() => _gameType == EGameType.TUTORIAL;

    /// <summary>Null without a stem, or without at least two numbers to draw from.</summary>
    public string? GetRandomScavengeLevelName() => _forcedLevelStem.Length == 0 || _forcedLevelMin >= _forcedLevelMax
        ? null
        : FormattableString.Invariant($"{_forcedLevelStem}{Dice.Int(_forcedLevelMin, _forcedLevelMax + 1)}");
}

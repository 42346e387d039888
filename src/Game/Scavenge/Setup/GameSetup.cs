using Ostrel.MurrelKovrel.Scavenge;

namespace Ostrel.MurrelKovrel;

/// <summary>One kind of game: its times, its houses and what its difficulties mean. Never saved.</summary>
public sealed class GameSetup : Asset
{
    [Data] bool _enabled = true;
    [Data] int _version;
    [Data] string _setupName = "", _setupDescription = "", _setupIcon = "", _rewardId = "", _achievementId = "";
    [Data] List<string> _setupExtraInfo = [];
    [Data] EGameType _gameType;
    [Data] int _prepareTime, _gameTime = 60;

    /// <summary>How soon the watch shows its alarm and begins to beat: the seconds that are left.</summary>
    [Data] int _comfortZoneTimeout = 20, _cautionZoneTimeout = 40;

    /// <summary>The house of a tutorial or challenge; in other games the name of the houses without their number.</summary>
    [Data] string _forcedLevelStem = "";
    [Data] int _forcedLevelMin = 1, _forcedLevelMax = 1;
    [Data] SDifficultyCollection _difficulties;

    /// <summary>Another kind of game that is played in the same houses, with the same things and times.</summary>
    [Data] GameSetup? _asIn;
    [Data] SLevelData _levelData;

    /// <summary>What lies in the house, one entry for each piece, and what a challenge asks for.</summary>
    [Data] List<ScavengeItemController> levelItems = [], collectItems = [];

    protected override void Complete()
    {
        if (_asIn != null)
            (_forcedLevelStem, _forcedLevelMin, _forcedLevelMax, _difficulties, _levelData, levelItems) = (_asIn._forcedLevelStem,
                _asIn._forcedLevelMin, _asIn._forcedLevelMax, _asIn._difficulties, _asIn._levelData, _asIn.levelItems);
    }

    public bool Enabled => _enabled;
    public int Version => _version;
    public string SetupName { get => _setupName; set => _setupName = value; }
    public string SetupDescription { get => _setupDescription; set => _setupDescription = value; }
    public string SetupIcon { get => _setupIcon; set => _setupIcon = value; }
    public string AchievementId => _achievementId;
    public EGameType GameType { get => _gameType; set => _gameType = value; }

    /// <summary>Seconds in which the player may look but not grab.</summary>
    public int PrepareTime { get => _prepareTime; set => _prepareTime = value; }
    public int GameTime { get => _gameTime; set => _gameTime = value; }
    public string ForcedLevelStem => _forcedLevelStem;
    public int ForcedLevelMin => _forcedLevelMin;
    public int ForcedLevelMax => _forcedLevelMax;
    public int ComfortZoneTimeout { get => _comfortZoneTimeout; set => _comfortZoneTimeout = value; }
    public int CautionZoneTimeout { get => _cautionZoneTimeout; set => _cautionZoneTimeout = value; }
    public SDifficultyCollection Difficulties => _difficulties;
    public SLevelData LevelData { get => _levelData; set => _levelData = value; }

    /// <summary>As authored, until <see cref="SetItemsForCharacter"/> has taken the runner out.</summary>
    public List<ScavengeItemController> LevelItems { get => field ?? levelItems; set; }
    public List<ScavengeItemController> CollectItems { get => field ?? collectItems; set; }

    /// <summary>What a challenge asks for, whoever runs; what is listed twice is wanted twice.</summary>
    public IReadOnlyList<ScavengeItem> Collectables => [.. collectItems.Select(thing => thing.ScavengeItem).Where(item => item != null)];

    /// <summary>All setups of that kind; null for none.</summary>
    public static GameSetup[]? LoadGameSetup(EGameType type) =>
        type == EGameType.NONE || !Enum.IsDefined(type) ? null : [.. Assets.All<GameSetup>().Where(setup => setup.GameType == type)];

    /// <summary>Who runs is neither placed in the house nor asked for.</summary>
    public void SetItemsForCharacter(ECharacter character)
    {
        LevelItems = levelItems.FindAll(item => item.Character != character);
        CollectItems = collectItems.FindAll(item => item.Character != character);
    }

    /// <summary>Such a run ends as soon as it has what it asks for.</summary>
    public bool AreSpecificItemsToBeCollected() => collectItems.Count > 0;
    public bool IsThereExtraInfo() => _setupExtraInfo.Count > 0;
    public bool DoesUnlockRewards() => _rewardId.Length > 0;
    public bool DoesUnlockAchievement() => _achievementId.Length > 0;
    public bool IsSurvivalGame() => _gameType is EGameType.FULL or EGameType.SURVIVAL or EGameType.CHALLENGE_SURVIVAL or EGameType.SCENARIO;
    public bool IsScavengeGame() => _gameType is EGameType.TUTORIAL or EGameType.FULL or EGameType.SCAVENGE or EGameType.CHALLENGE_SCAVENGE;
    public bool IsChallengeGame() => _gameType is EGameType.CHALLENGE_SCAVENGE or EGameType.CHALLENGE_SURVIVAL;
    public bool IsTutorialGame() => _gameType == EGameType.TUTORIAL;

    /// <summary>Null without a stem, or without at least two numbers to draw from.</summary>
    public string? GetRandomScavengeLevelName() => _forcedLevelStem.Length == 0 || _forcedLevelMin >= _forcedLevelMax
        ? null
        : FormattableString.Invariant($"{_forcedLevelStem}{Dice.Int(_forcedLevelMin, _forcedLevelMax + 1)}");
}

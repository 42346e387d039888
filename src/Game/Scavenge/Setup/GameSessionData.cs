namespace Ostrel.MurrelKovrel;

/// <summary>The record of the game being played, which the menu fills before a run through the house. It outlives all scenes.</summary>
public sealed partial class GameSessionData : Component
{
    [Data] GameSetup? _setup;
    [Data] EGameDifficulty _difficulty;
    [Data] ECharacter _character = ECharacter.DAD;
    [Data] Challenge? _currentChallenge;

    /// <summary>Runs in place of the setup's figures.</summary>
    [Data] SceneObject? _forcedPlayerTemplate;
    [Data] int _comfortZoneTimeout = 20, _cautionZoneTimeout = 40;

    /// <summary>The first one that woke.</summary>
    public static GameSessionData? Instance { get; private set; }

    public GameSetup? Setup { get => _setup; set => _setup = value; }
    public EGameDifficulty Difficulty { get => _difficulty; set => _difficulty = value; }
    public ECharacter Character { get => _character; set => _character = value; }
    public Challenge? CurrentChallenge { get => _currentChallenge; set => _currentChallenge = value; }
    public SceneObject? ForcedPlayerTemplate { get => _forcedPlayerTemplate; set => _forcedPlayerTemplate = value; }
    public ECurrentGameStage CurrentGameStage { get; set; }

    /// <summary>Seconds from the siren to the end of the last run.</summary>
    public float ScavengeFinishedTime { get; set; }
    public int ComfortZoneTimeout { get => _comfortZoneTimeout; set => _comfortZoneTimeout = value; }
    public int CautionZoneTimeout { get => _cautionZoneTimeout; set => _cautionZoneTimeout = value; }
    public int PrepareTime { get; set; }
    public int GameTime { get; set; } = 60;

    /// <summary>The times of this record hold, not those of the setup.</summary>
    public bool CustomGameTime { get; set; }

    public void SetScavengeData(int prepareTime, int gameTime) =>
        (CustomGameTime, PrepareTime, GameTime) = (prepareTime > 0 || gameTime > 0, prepareTime, gameTime);

    public int GetPrepareTime() => CustomGameTime ? PrepareTime : _setup!.PrepareTime;
    public int GetGameTime() => CustomGameTime ? GameTime : _setup!.GameTime;
    public int GetComfortZoneTimeout() => CustomGameTime ? _comfortZoneTimeout : _setup!.ComfortZoneTimeout;
    public int GetCautionZoneTimeout() => CustomGameTime ? _cautionZoneTimeout : _setup!.CautionZoneTimeout;

    public SceneObject? GetPlayerTemplate() => _forcedPlayerTemplate != null || _setup == null ? _forcedPlayerTemplate
        : _character == ECharacter.MOM ? _setup.LevelData.TamselaTemplate : _setup.LevelData.PlayerTemplate;

    /// <summary>All zero without a difficulty.</summary>
    public SDifficultyData GetCurrentDifficulty() => _setup == null ? default : _setup.Difficulties.Of(_difficulty);

    protected override void Wake()
    {
        ValidateSaveFile(true, OldSave);
        if (Instance != null)
        {
            Destroy(Object);
            return;
        }
        Instance = this;
        Scenes.Keep(this);
    }

    [AtStart]
    static void Begin() => Instance = null;
}

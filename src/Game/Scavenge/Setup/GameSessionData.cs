namespace Ostrel.MurrelKovrel;

/// <summary>The record of the game being played, which the menu fills before a run through the house. It outlives all scenes.</summary>
public sealed class GameSessionData : Component
{
    [Data] GameSetup? _setup;
    [Data] EGameDifficulty _difficulty;
    [Data] ECharacter _character = ECharacter.DAD;
    [Data] Challenge? _currentChallenge;

    /// <summary>The first one that woke.</summary>
    public static GameSessionData? Instance { get; private set; }

    public GameSetup? Setup { get => _setup; set => _setup = value; }
    public EGameDifficulty Difficulty { get => _difficulty; set => _difficulty = value; }
    public ECharacter Character { get => _character; set => _character = value; }
    public Challenge? CurrentChallenge { get => _currentChallenge; set => _currentChallenge = value; }
    public int PrepareTime { get; set; }
    public int GameTime { get; set; } = 60;

    /// <summary>The times of this record hold, not those of the setup.</summary>
    public bool CustomGameTime { get; set; }

    public void SetScavengeData(int prepareTime, int gameTime) =>
        (CustomGameTime, PrepareTime, GameTime) = (prepareTime > 0 || gameTime > 0, prepareTime, gameTime);

    public int GetPrepareTime() => CustomGameTime ? PrepareTime : _setup!.PrepareTime;
    public int GetGameTime() => CustomGameTime ? GameTime : _setup!.GameTime;

    /// <summary>All zero without a difficulty.</summary>
    public SDifficultyData GetCurrentDifficulty() => _difficulty switch
    {
        EGameDifficulty.EASY => _setup!.Difficulties.Easy,
        EGameDifficulty.NORMAL => _setup!.Difficulties.Normal,
        EGameDifficulty.HARD => _setup!.Difficulties.Hard,
        _ => default,
    };

    protected override void Wake()
    {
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

namespace Ostrel.MurrelKovrel;

/// <summary>A difficulty as the menu offers it, for the house and for the shelter.</summary>
public sealed class DifficultyLevel : OstrelDataAsset
{
    [Data] EGameDifficulty _scavengeDifficulty;
    [Data] uint _survivalDifficulty;
    [Data] GameSetup _setup;
    [Data] LocalizedText _name, _description;

    public EGameDifficulty ScavengeDifficulty => _scavengeDifficulty;
    public uint SurvivalDifficulty => _survivalDifficulty;
    public GameSetup Setup => _setup;

    /// <summary>Its times in the house.</summary>
    public SDifficultyData Times => _setup.Difficulties.Of(_scavengeDifficulty);
    public LocalizedText Name => _name;
    public LocalizedText Description => _description;
}

public sealed class DifficultyLevelList : OstrelDataAsset
{
    [Data] List<DifficultyLevel> _levels = [];

    public IReadOnlyList<DifficultyLevel> Levels => _levels;
}

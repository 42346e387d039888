namespace Ostrel.Legacy;

/// <summary>Holds a kind of game, a difficulty and a runner, and shows them on both older difficulty panels.</summary>
[Dormant]
public sealed class DifficultySheet : Component
{
    [Data] MainDifficultyPanel _main;
    [Data] CharacterDifficultyPanel _character;
    [Data] DifficultyButtons _buttons;
    [Data] SceneObject _check;

    /// <summary>Has a picture for each kind of game under the key of its title.</summary>
    [Data] OldAtlas _pictures;

    /// <summary>Describes the kinds of game that have no setup of their own.</summary>
    [Data] GameSetup _usualSetup;
    [Data] EGameType _type = EGameType.SURVIVAL;

    EGameDifficulty _difficulty = EGameDifficulty.NORMAL;
    ECharacter _runner = ECharacter.DAD;

    public void SetGameType(EGameType type) => Show(type, _difficulty);

    public void Choose(OldButton button) => Show(_type, (EGameDifficulty)button.Tag!);

    public void StepDifficulty(int way) => Show(_type, (EGameDifficulty)(KovrelMath.Wrap((int)_difficulty - 1 + way, 3) + 1));

    public void OtherRunner() => _character.SetCharacter(_runner = _runner == ECharacter.DAD ? ECharacter.MOM : ECharacter.DAD);

    protected override void Start()
    {
        _main.LoadDifficulties();
        _character.SetCharacter(_runner);
        Show(_type, _difficulty);
    }

    void Show(EGameType type, EGameDifficulty difficulty)
    {
        (_type, _difficulty) = (type, difficulty);
        var book = Settings.Data!.LocalizationManager;
        var levels = GameSetup.LoadGameSetup(type)!.FirstOrDefault(_usualSetup).Difficulties;
        var level = difficulty switch { EGameDifficulty.EASY => levels.Easy, EGameDifficulty.HARD => levels.Hard, _ => levels.Normal };
        string key = "menu_game_" + type.ToString().ToLowerInvariant();
        foreach (var panel in (DifficultyPanel[])[_main, _character])
        {
            panel.SetGameType(type);
            panel.SetDifficulty(difficulty);
            panel.SetTitleLabel(book.GetValue(key));
            panel.SetImage(key, _pictures);
            panel.SetDescriptionLabel(level.GetText(book));
        }
        _check.SetParent(Array.Find(_buttons.Choices, one => one.Difficulty == difficulty).Control.Object, keepWorldPlace: false);
    }
}

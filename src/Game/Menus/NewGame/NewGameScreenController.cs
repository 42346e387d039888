namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// A screen from which one kind of game starts, once. Each time it is shown it chooses anew: one of its characters by chance, and its
/// default difficulty.
/// </summary>
public abstract class NewGameScreenController : Component
{
    [Data] KovrelMenuManager? _kovrelMenuManager;
    [Data] CharacterEventToggleController[] _characterToggles = [];
    [Data] BoundEventToggleController[] _difficultyToggles = [];
    [Data] BoundEventToggleController? _defaultDifficultyToggle;

    /// <summary>Says whose life the stay will hang on, with a place for the name.</summary>
    [Data] Label? _keeper;
    [Data] LocalizedText _keeperTerm;

    bool _alreadyTriggered;

    protected KovrelMenuManager Launcher => Find.Known(ref _kovrelMenuManager)!;

    public void SetCharacter(Character character)
    {
        Launcher.CurrentCharacter = character;
        if (_keeper != null) _keeper.Text = _keeperTerm.Format(character.StaticData.Name.Text);
    }

    public void SetDifficulty(DifficultyLevel difficultyLevel) => Launcher.CurrentDifficultyLevel = difficultyLevel;

    /// <summary>True for the first start that the launcher can take.</summary>
    protected bool Trigger() => !_alreadyTriggered && !Launcher.IsBusy && (_alreadyTriggered = true);

    protected override void Enable()
    {
        foreach (var toggle in _difficultyToggles.Concat(_characterToggles)) toggle.SetToggleWithoutInvokingValueChange(false);
        if (_characterToggles.Length > 0)
        {
            var chosen = _characterToggles[Dice.Int(0, _characterToggles.Length)];
            chosen.Toggle.On = true;
            SetCharacter(chosen.Character!);
        }
        if (_defaultDifficultyToggle != null) _defaultDifficultyToggle.Toggle.On = true;
    }
}

public sealed class FullGameScreenController : NewGameScreenController
{
    public void StartGame()
    {
        if (Trigger()) Launcher.StartFullGame();
    }
}

public sealed class ScavengeScreenController : NewGameScreenController
{
    public void StartScavenge()
    {
        if (Trigger()) Launcher.StartScavenge();
    }
}

public sealed class SurvivalScreenController : NewGameScreenController
{
    public void StartSurvival()
    {
        if (Trigger()) Launcher.StartSurvival();
    }
}

public sealed class TutorialScreenController : NewGameScreenController
{
    public void StartTutorial()
    {
        if (Trigger()) Launcher.StartTutorial();
    }
}

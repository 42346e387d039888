namespace Ostrel.Legacy;

/// <summary>For survival and the challenges. It chooses with its arrows, or without those with its buttons.</summary>
public sealed class MainDifficultyPanel : DifficultyPanel
{
    [Data] OldPanel _difficultyInfoPanelSurvival, _challengeDataPanelScavenge, _challengeDataPanelSurvival;
    [Data] DifficultyButtons? _difficultyButtons;
    [Data] DifficultyArrows? _arrowsDifficulty;

    ControlPanel? Chooser => _arrowsDifficulty != null ? _arrowsDifficulty : _difficultyButtons;

    /// <summary>None without a chooser.</summary>
    public override string? SetDifficulty(EGameDifficulty difficulty) => Chooser != null ? Chooser.SetDifficulty(difficulty) : null;

    public override void SetGameType(EGameType type)
    {
        _difficultyInfoPanelSurvival.IsVisible = type == EGameType.SURVIVAL;
        if (Chooser != null) Chooser.IsVisible = type == EGameType.SURVIVAL;
        _challengeDataPanelScavenge.IsVisible = type == EGameType.CHALLENGE_SCAVENGE;
        _challengeDataPanelSurvival.IsVisible = type == EGameType.CHALLENGE_SURVIVAL;
    }

    /// <summary>Tags each choice with its difficulty, for whoever handles its click.</summary>
    public void LoadDifficulties()
    {
        if (_arrowsDifficulty != null) _arrowsDifficulty.SetTags();
        else if (_difficultyButtons != null) _difficultyButtons.SetTags();
    }

    public void SetButtonsTextScale(float scale)
    {
        if (_difficultyButtons == null) return;
        foreach (var (button, _) in _difficultyButtons.Choices) button.TextScale = scale;
    }
}

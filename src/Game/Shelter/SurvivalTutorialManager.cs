namespace Ostrel.MurrelKovrel;

/// <summary>
/// Shows the board on the first day of the first ordinary game, of the first challenge, and of every tutorial. Who has closed it, or got
/// through that day beside it, has understood. Whoever has left before finds it again.
/// </summary>
public sealed class SurvivalTutorialManager : Component
{
    /// <summary>How soon the board for newcomers comes, and how long it swings away, in seconds of game time.</summary>
    const float ShowDelay = 5, HideDelay = 1;

    [Data] SceneObject _survivalTutorialBoard;
    [Data] SurvivalData? _survivalData;
    [Data] CurrentChallengeData? _currentChallengeData;
    [Data] GlobalBoolVariable? _isTutorial, _showJournal, _shownTutorialInChallenge, _shownTutorialInNormalSurvival;

    /// <summary>Remembers that the board in view has been understood. None in a tutorial, which always shows it.</summary>
    GlobalBoolVariable? _understood;

    bool IsFirstDay => _survivalData == null || _survivalData.CurrentDay <= 1;

    public void CheckIfShouldShowTutorialBoard()
    {
        if (!IsFirstDay) return;
        if (_currentChallengeData == null || _shownTutorialInChallenge == null || _shownTutorialInNormalSurvival == null) return;
        if (_currentChallengeData.RuntimeData.Challenge != null) ShowOnce(_shownTutorialInChallenge);
        else if (_isTutorial != null && _isTutorial.Value) Run(ShowTutorialBoard());
        else ShowOnce(_shownTutorialInNormalSurvival);
    }

    public void ClickedCloseTutorial()
    {
        Understand();
        Run(HideTutorialBoard());
    }

    public IEnumerator<Wait> ShowTutorialBoard()
    {
        yield return Wait.Seconds(ShowDelay);
        _survivalTutorialBoard.Active = IsFirstDay;
    }

    public IEnumerator<Wait> HideTutorialBoard()
    {
        yield return Wait.Seconds(HideDelay);
        _survivalTutorialBoard.Active = false;
    }

    protected override void Start()
    {
        // A game that ends before the journal only passes through this scene, and would use up the one showing unseen.
        if (_showJournal == null || _showJournal.Value) CheckIfShouldShowTutorialBoard();
    }

    /// <summary>The day changes in the dark.</summary>
    protected override void Frame()
    {
        if (!_survivalTutorialBoard.Active || IsFirstDay) return;
        Understand();
        _survivalTutorialBoard.Active = false;
    }

    void ShowOnce(GlobalBoolVariable shown)
    {
        if (shown.Value) return;
        _understood = shown;
        Run(ShowTutorialBoard());
    }

    /// <summary>Written at once, or it would come back after the program has been closed.</summary>
    void Understand()
    {
        if (_understood == null || _understood.Value) return;
        _understood.Value = true;
        GlobalSave.Request();
    }
}

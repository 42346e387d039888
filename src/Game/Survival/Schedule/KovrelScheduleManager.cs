namespace Ostrel.MurrelKovrel;

/// <summary>The game's own beginning of the survival scene: whether the run is saved, and what is prepared across runs.</summary>
public class KovrelScheduleManager : SchedulerManager
{
    [Data] GlobalBoolVariable _isGameShouldBeSave;
    [Data] GlobalBoolVariable _allowSurvivalInteraction;
    [Data] GlobalBoolVariable? _isContinueAvailable;
    [Data] EndGameData _endGameData;
    [Data] NodeFunction? _metagameFunction;
    [Data] CurrentChallengeData? _currentChallengeData;
    [Data] GlobalBoolVariable? _isSurvivalChallenge;

    protected override void Start()
    {
        // The last entry is read also when nobody is left.
        bool isEmpty = _characterList.GetLiveCharactersCount() == 0 && !_endGameData.RuntimeData.ShouldEndGame;
        if (isEmpty || FromSave && _saveManager != null && _saveManager.IsRunUnreadable)
        {
            Run(LeaveEmptyShelter());
            return;
        }
        if (FromSave) ForgetLostChallenge();
        _saveFirstDay = _isGameShouldBeSave.Value && !_endGameData.RuntimeData.ShouldEndGame && _allowSurvivalInteraction.Value;
        if (_metagameFunction != null) Guard("metagame function", () => _metagameFunction.Execute(null));
        if (_isContinueAvailable != null && _saveFirstDay) _isContinueAvailable.SetValue(true);
        base.Start();
    }

    /// <summary>A run that was over in the house is counted before anything of it is seen here.</summary>
    private protected override void SaveNewGame()
    {
        if (!_allowSurvivalInteraction.Value) _endGameData.Count(isSaved: false);
        base.SaveNewGame();
    }

    /// <summary>A saved run whose challenge no longer exists goes on as an ordinary game.</summary>
    void ForgetLostChallenge()
    {
        if (_isSurvivalChallenge != null && _currentChallengeData != null && _currentChallengeData.RuntimeData.Challenge == null)
            _isSurvivalChallenge.Value = false;
    }

    /// <summary>Nobody is alive, or the run's file does not say what day it is. There is no game to go on with.</summary>
    IEnumerator<Wait> LeaveEmptyShelter()
    {
        var game = GameManager.Instance;
        if (game != null) yield return Wait.Until(() => !game.LoadingManager.CurrentlyLoading);
        // Only now, so that the player hears of it in the menu and not in this scene's last frames.
        if (FromSave && _saveManager != null) _saveManager.GiveUpRun();
        if (game != null) game.LoadMenu();
    }
}

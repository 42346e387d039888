using Ostrel.Tolvane.Menu;

namespace Ostrel.Tolvane;

/// <summary>Decides every evening whether the run ends, and leads from its last day to the ending.</summary>
public class EndGameManager : OstrelComponent
{
    static EndGameManager? _instance;

    [Data, SceneName] string _endOfGameSceneName = "EndOfGame";
    [Data, SceneName] string _challengeConclusionSceneName = "ChallengeConclusion";
    [Data] bool _checkCaptainStatusForEndgameCondition = true;
    [Data] bool _checkCustomFunctionForEndgameCondition;
    [Data] NodeFunction? _functionCheckingEndgameCondition;
    [Data] bool _checkIfChallenge;
    [Data] GlobalBoolVariable? _isSurvivalChallenge;
    [Data] bool _stopSurvivalSFXWhileLoadingEndOfGame;
    [Data] EndGameData _endGameData;
    [Data] ExpeditionData _expeditionData;
    [Data] CharacterList _characterList;
    [Data] EndOfDayListenerList _endOfDayListenerList;
    [Data] LocalizedText _theEndDayTitle;
    [Data] MusicManager? _musicManager;
    [Data] GlobalBoolVariable? _shouldCheckAskForRatingConditions;
    [Data] GlobalIntVariable? _totalWonSurvivalsCount;
    [Data] SaveManager? _saveManager;

    /// <summary>What the ending shows. Nobody sees it for a month, so it comes as soon as the run is over.</summary>
    [Data] List<Atlas> _endingPictures = [];

    /// <summary>Without a journal the run was over in the house.</summary>
    [Data] GlobalBoolVariable? _showJournal;

    /// <summary>Looked for in the scenes when none has woken; an error when there is none.</summary>
    public static EndGameManager? Instance => Find.Known(ref _instance);

    /// <summary>While it is set, a won run ends with its prize in place of slides.</summary>
    internal GlobalBoolVariable? ChallengeFlag => _checkIfChallenge ? _isSurvivalChallenge : null;

    public EndGameData GetEndGameData() => _endGameData;

    /// <summary>The coming day is the last one.</summary>
    public void EndGame(bool won)
    {
        _endGameData.RuntimeData.ShouldEndGame = true;
        _endGameData.RuntimeData.IsGameWon = won;
        EndOfDayManager.Instance!.DayTitle = _theEndDayTitle;
    }

    /// <summary>Leaves the last day.</summary>
    public void LoadEndGameScene()
    {
        bool won = _endGameData.RuntimeData.IsGameWon;
        if (_shouldCheckAskForRatingConditions != null) _shouldCheckAskForRatingConditions.Value = won;
        if (_saveManager != null) _saveManager.CountLateEnding();

        GameManager.Instance!.RaycastCatcher.SetCatchingRaycasts(true, null);
        if (BasePauseMenu.Instance != null) BasePauseMenu.Instance.currentGameState = BasePauseMenu.EGameState.Menu;
        bool challenge = won && ChallengeFlag != null && ChallengeFlag.Value;
        Run(Load(challenge ? _challengeConclusionSceneName : _endOfGameSceneName));
    }

    protected override void CustomAwake()
    {
        if (_instance != null && _instance != this)
        {
            Log.Warning("Duplicate instance of EndGameManager detected! Removing " + Object.ObjectName, this);
            Destroy(this);
            return;
        }
        _instance = this;
        _endOfDayListenerList.RegisterOnEndOfDay(OnEndDayVisual, EndOfDayListenerList.GOAL_SYSTEM_LAYER, EndOfDayOrders.Goals.EndOfRun,
            this, false);
        _endGameData.Counting += CountWin;
    }

    protected override void CustomStart()
    {
        // The run goes on with its last entry.
        if (_endGameData.RuntimeData.ShouldEndGame) EndOfDayManager.Instance!.DayTitle = _theEndDayTitle;
        Run(FetchPictures());
    }

    protected override void CustomTearDown()
    {
        if (_instance != this) return;
        _endOfDayListenerList.UnregisterOnEndOfDay(OnEndDayVisual, EndOfDayListenerList.GOAL_SYSTEM_LAYER);
        _endGameData.Counting -= CountWin;
    }

    void CountWin()
    {
        if (_totalWonSurvivalsCount != null && _endGameData.RuntimeData.IsGameWon) _totalWonSurvivalsCount.Value++;
    }

    void OnEndDayVisual()
    {
        if (_checkCaptainStatusForEndgameCondition) EndWithoutCaptain();
        else if (_checkCustomFunctionForEndgameCondition && _functionCheckingEndgameCondition != null)
            _functionCheckingEndgameCondition.Execute(null);
    }

    void EndWithoutCaptain()
    {
        var captain = _characterList.GetCaptain();
        if (_endGameData.RuntimeData.ShouldEndGame || captain == null || !captain.RuntimeData.HasEndGameStatus()) return;
        if (_expeditionData.RuntimeData.CurrentPlanetDeck == null) StatsManager.Instance!.AddGlobalData(CounterNames.DeadInSpace, 1);
        EndGame(false);
    }

    IEnumerator<Wait> FetchPictures()
    {
        yield return Wait.Until(() => _endGameData.RuntimeData.ShouldEndGame || _showJournal != null && !_showJournal.Value);
        foreach (var pictures in _endingPictures) pictures.LoadAhead();
    }

    /// <summary>The shelter stays below the ending.</summary>
    IEnumerator<Wait> Load(string scene)
    {
        var cover = GameManager.Instance!.LoadingManager.ObscurerController;
        yield return Run(cover.ShowObscurer());
        var sounds = AudioManager.Instance;
        if (sounds != null)
        {
            sounds.StopPlayingMusicFadeOut();
            if (_stopSurvivalSFXWhileLoadingEndOfGame) sounds.StopPlayingSfxFadeOut();
        }
        if (_musicManager != null) _musicManager.StopMusic();
        foreach (var pictures in _endingPictures) yield return pictures.Load();
        yield return Scenes.Add(scene);
        yield return Run(cover.HideObscurer());
        GameManager.Instance.RaycastCatcher.SetCatchingRaycasts(false, null);

        // The journal's last page has blocked it, and the gamepad with it.
        GameManager.Instance.RaycastCatcher.SetClickawayBlocked(false);
    }

    [AtStart]
    static void Begin() => _instance = null;
}

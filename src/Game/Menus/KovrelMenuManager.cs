/*
 * Prepares and launches each kind of game from the menu. A launcher refuses while the menu is
 * busy, then writes the flags, the session data if there is a run, and the crew and mission, and
 * last hands over to the game manager. The order counts: SetGameplayVariables makes sure of a
 * character, on which the later steps rely. Screens and launchers meet in the current character,
 * difficulty level and challenge. Continue skips this preparation except for the save flag.
 */
namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// Every game starts here. On entering the menu it clears what the last run has left, before anything else in the scene starts; the
/// screens tell it what the player has chosen and call one of its launchers.
/// </summary>
[Order(-1000)]
public sealed class KovrelMenuManager : Component
{
    /// <summary>
    /// Used when there is no difficulty level, as in the tutorial.
    /// </summary>
    const int MEDIUM_SURVIVAL_DIFFICULTY = 1;

    [Data] CharacterList _characterList;
    [Data] Character _dad, _mom;
    [Data] SaveEvent _survivalSaveEvent, _globalGameDataSaveEvent;
    [Data] float _exitBlackScreenTime;
    [Data] GlobalBoolVariable _isTutorial, _isSurvivalOnly, _isScavengeOnly, _showJournal, _shouldGameBeSaved;
    [Data] GlobalIntVariable _survivalDifficulty, _currentControlModeVariable;
    [Data] Mission _survivalMission, _scavengeMission, _tutorialMission;
    [Data] GameSetup _scavengeSetup, _tutorialSetup;
    [Data, SceneName] string _tutorialLevel = "";
    [Data] CurrentChallengeData _currentChallengeData;

    /// <summary>
    /// Not cleared again: once the exit has begun, IsBusy stays true and refuses launches and a
    /// second exit.
    /// </summary>
    bool _isExiting;

    public Character? CurrentCharacter { get; set; }
    public DifficultyLevel? CurrentDifficultyLevel { get; set; }

    public Challenge? CurrentChallenge
    {
        get => _currentChallengeData.RuntimeData.Challenge;
        set => _currentChallengeData.RuntimeData.Challenge = value;
    }

    /// <summary>The menu is coming or going. A launch would be refused, after it had spoilt the flags and the crew.</summary>
    public bool IsBusy => _isExiting || Game.LoadingManager.CurrentlyLoading;

    static GameManager Game => GameManager.Instance!;

    /// <summary>Needs a difficulty level, which names the setup.</summary>
    public void StartFullGame()
    {
        if (IsBusy) return;
        SetGameplayVariables(isTutorial: false, isSurvivalOnly: false, isScavengeOnly: false, showJournal: true, shouldGameBeSaved: true);
        SetScavengeData(CurrentDifficultyLevel!.Setup, null, isChallenge: false);
        SetSurvivalData(_survivalMission, isChallenge: false);
        Game.StartScavenge();
    }

    /// <summary>
    /// With the difficulty level cleared, the run counts as NORMAL and the stay gets survival
    /// difficulty 1. The fixed level name, unless empty, keeps the setup from drawing a house.
    /// </summary>
    public void StartTutorial()
    {
        if (IsBusy) return;
        (CurrentCharacter, CurrentDifficultyLevel) = (_dad, null);
        SetGameplayVariables(isTutorial: true, isSurvivalOnly: false, isScavengeOnly: false, showJournal: true, shouldGameBeSaved: false);
        SetScavengeData(_tutorialSetup, _tutorialLevel, isChallenge: false);
        SetSurvivalData(_tutorialMission, isChallenge: false);
        Game.StartScavenge();
    }

    public void StartScavenge()
    {
        if (IsBusy) return;
        SetGameplayVariables(isTutorial: false, isSurvivalOnly: false, isScavengeOnly: true, showJournal: false, shouldGameBeSaved: false);
        SetScavengeData(_scavengeSetup, null, isChallenge: false);
        SetSurvivalData(_scavengeMission, isChallenge: false);
        Game.StartScavenge();
    }

    public void StartSurvival()
    {
        if (IsBusy) return;
        // Tossed here, so it replaces whichever character was chosen before: 1 gives dad, 0 gives
        // mom.
        CurrentCharacter = Dice.Int(0, 2) == 1 ? _dad : _mom;
        StartInShelter(_survivalMission, isChallenge: false);
    }

    /// <summary>Does nothing without a current challenge.</summary>
    public void StartChallenge()
    {
        if (IsBusy) return;
        (CurrentCharacter, CurrentDifficultyLevel) = (_dad, null);
        var challenge = CurrentChallenge;
        if (challenge == null) return;
        if (challenge.ChallengeType == Challenge.EChallengeType.SURVIVAL) StartInShelter(challenge.Mission!, isChallenge: true);
        // A survival challenge has been launched by the line above and ends here, as does any type
        // other than SCAVENGE.
        if (challenge.ChallengeType != Challenge.EChallengeType.SCAVENGE) return;
        SetGameplayVariables(isTutorial: false, isSurvivalOnly: false, isScavengeOnly: false, showJournal: false, shouldGameBeSaved: false);
        SetScavengeData(challenge.GameSetup!, challenge.ScavengeLevel, isChallenge: true);
        SetSurvivalData(challenge.Mission!, isChallenge: true);
        Game.StartScavenge();
    }

    public void Continue()
    {
        if (IsBusy) return;
        // The only flag written here; the other flags, the crew and the mission are left as they
        // are.
        _shouldGameBeSaved.Value = true;
        Game.StartSurvival(_survivalSaveEvent.DataTag);
    }

    public void ExitGame()
    {
        if (!IsBusy) Run(Exiting());
    }

    public void SaveSettings() => SettingsFile.Save("Saved Settings");

    /// <summary>
    /// The save flag is not among these, because every launcher, Continue included, writes it for
    /// itself.
    /// </summary>
    public void ResetData()
    {
        _survivalSaveEvent.ResetGame();
        foreach (var flag in (Variable[])[_isTutorial, _isSurvivalOnly, _isScavengeOnly, _showJournal, _survivalDifficulty])
            flag.ResetData();
    }

    /// <summary>
    /// Success and failure are only logged, so a caller does not learn the outcome.
    /// </summary>
    public void SaveGlobalData() => StorageDataManager.TheInstance!.Save(_globalGameDataSaveEvent.DataTag,
        () => Log.Info("Saved GlobalGameData", this), () => Log.Info("Failed saving GlobalGameData", this), syncToCloud: true);

    public void SetGameplayVariables(bool isTutorial, bool isSurvivalOnly, bool isScavengeOnly, bool showJournal, bool shouldGameBeSaved)
    {
        _shouldGameBeSaved.Value = shouldGameBeSaved;
        _isTutorial.Value = isTutorial;
        _isSurvivalOnly.Value = isSurvivalOnly;
        _isScavengeOnly.Value = isScavengeOnly;
        _showJournal.Value = showJournal;
        // Nobody may have been chosen yet, and SetSurvivalData needs somebody to make captain.
        if (CurrentCharacter == null) CurrentCharacter = _dad;
    }

    /// <param name="scavengeLevel">The house; without one the setup draws it.</param>
    public void SetScavengeData(GameSetup setup, string? scavengeLevel, bool isChallenge)
    {
        var session = GameSessionData.Instance!;
        // Drops a challenge left from an earlier choice before the session takes it over on the
        // next line.
        if (!isChallenge) CurrentChallenge = null;
        session.CurrentChallenge = CurrentChallenge;
        session.Setup = setup;
        session.Difficulty = CurrentDifficultyLevel != null ? CurrentDifficultyLevel.ScavengeDifficulty : EGameDifficulty.NORMAL;
        // A challenge brings its times in its setup, any other run takes them from its difficulty.
        // With NONE the session keeps the times it had.
        if (isChallenge) session.SetScavengeData(setup.PrepareTime, setup.GameTime);
        else if (session.Difficulty != EGameDifficulty.NONE)
            session.SetScavengeData(session.GetCurrentDifficulty().PrepareTime, session.GetCurrentDifficulty().ScavengeTime);

        if (CurrentCharacter != _dad && CurrentCharacter != _mom)
            Log.Warning($"Incorrect character was chosen for Scavenge ('{CurrentCharacter}'). Scavenge character will fallback to DAD.",
                this);
        session.Character = CurrentCharacter == _mom ? ECharacter.MOM : ECharacter.DAD;
        // Null and empty both count as no level. If the setup draws none either, the scene name
        // becomes empty.
        Game.ScavangeSceneName = string.IsNullOrEmpty(scavengeLevel) ? setup.GetRandomScavengeLevelName() ?? "" : scavengeLevel;
        ReInitializeInput();
    }

    public void SetSurvivalData(Mission mission, bool isChallenge)
    {
        _survivalDifficulty.Value =
            CurrentDifficultyLevel != null ? (int)CurrentDifficultyLevel.SurvivalDifficulty : MEDIUM_SURVIVAL_DIFFICULTY;
        // Has to come before the crew is filled: a mission with a captain of its own replaces the
        // chosen character, unless SetCaptainExternal is set. The session's character, which the
        // launchers set earlier through SetScavengeData, is not touched by this.
        if (!mission.SetCaptainExternal && mission.Captain != null) CurrentCharacter = mission.Captain;
        if (!isChallenge) CurrentChallenge = null;
        _characterList.AddCharToList(CurrentCharacter!);
        CurrentCharacter!.RuntimeData.IsCaptain = true;
        MissionManager.Instance!.SetActualMission(mission);
    }

    /// <summary>
    /// The variable holds the control mode as a number. SetScavengeData calls this, so it is
    /// applied before each run; a start in the shelter does not pass through here.
    /// </summary>
    public void ReInitializeInput() => ControlModes.Apply((EPlayerInput)_currentControlModeVariable.Value, bothLayouts: true);

    protected override void Start()
    {
        ResetData();
        // Without a game manager only the reset above takes place.
        if (GameManager.Instance == null) return;
        StorageDataManager.TheInstance!.WriteWaiting();
        StorageDataManager.TheInstance.OpenUnread();
        SaveGlobalData();
        // A shelter that was left in the night has not released the clicks and the gamepad.
        Game.RaycastCatcher.SetClickawayBlocked(false);
    }

    /// <summary>
    /// Shared by plain survival and survival challenges. SetScavengeData is left out, so the
    /// session's setup, times and character stay as they were.
    /// </summary>
    void StartInShelter(Mission mission, bool isChallenge)
    {
        SetGameplayVariables(isTutorial: false, isSurvivalOnly: true, isScavengeOnly: false, showJournal: true, shouldGameBeSaved: true);
        SetSurvivalData(mission, isChallenge);
        Game.StartSurvival();
    }

    /// <summary>
    /// Waits for the obscurer and then for _exitBlackScreenTime seconds more. The global data is
    /// saved before CloseGame, as the last step ends the program.
    /// </summary>
    IEnumerator<Wait> Exiting()
    {
        _isExiting = true;
        yield return Run(Game.LoadingManager.ObscurerController.ShowObscurer());
        yield return Wait.Seconds(_exitBlackScreenTime);
        SaveGlobalData();
        Game.CloseGame();
    }
}

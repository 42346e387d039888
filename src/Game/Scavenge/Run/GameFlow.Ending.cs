namespace Ostrel.MurrelKovrel.Scavenge;

// From the last tick to the next scene.
public sealed partial class GameFlow
{
    /// <summary>How long the hatch takes to shut after the jump, and how long the page with the blast stays, in seconds.</summary>
    const float EndMovePoll = 0.05f, HatchClosing = 2, BlastLength = 5;

    [Data] SCamParams _shelterJumpCamParams, _duckCamParams;
    [Data] Animator _explosionAnimator;
    [Data, SoundEvent] string _bombSound = "";
    [Data] Achievement? _madeIt, _notMadeIt, _tamsela;

    /// <summary>Shown when a challenge is lost.</summary>
    [Data] SceneObject _restartPanel;
    [Data, SceneName] string _challengeConclusionSceneName = "ChallengeConclusion";

    /// <summary>How long it takes after a challenge until it is told how that went, in seconds.</summary>
    [Data] float _waitTimeBeforeShowingConclusion = 1;

    [Data] EndGameData _endGameData;

    /// <summary>The hatch was missed.</summary>
    bool _addFailedStatus;

    public void EndLevel()
    {
        GlobalTools.DebugLog("Game ended!");
        GameRunning = false;
        Run(Ending());
    }

    IEnumerator<Wait> Ending()
    {
        _thirdPersonController.SetMovementBlocked(true);
        _playerInteraction.EnableInteraction(false, false, false);
        var shelter = GlobalTools.GetShelter()!;
        shelter.ShowRange(false);
        shelter.ShowGuider(false);
        HideScavengeUI(true, true, true, true, true, true, true);
        _addFailedStatus = !_playerInteraction.IsPlayerNearShelter();
        if (_addFailedStatus) Duck();
        else Jump();

        while (!_playerInteraction.EndInteractionDone()) yield return Wait.Seconds(EndMovePoll);
        shelter.OpenHatch(false, HatchClosing);
        _lastSeconds.EndWind();
        // After a loss the paper that is left becomes the page of the blast.
        if (!_addFailedStatus) GUIHelper.MakeObscurerVisible(true);
        if (!IsTutorial)
        {
            _explosionAnimator.Object.Active = true;
            AudioManager.PlaySound(_bombSound, 1, 1, 0);
        }
        yield return Wait.Seconds(BlastLength);
        // The player has left by the pause meanwhile, and this run's results must not reach the next.
        if (GameManager.Instance!.LoadingManager.CurrentlyLoading) yield break;
        if (IsChallenge) ConcludeChallenge();
        else GoToShelter();
    }

    void Jump()
    {
        _lastSeconds.EndSiren();
        _playerInteraction.JumpToShelter();
        if (!IsTutorial && !IsChallenge)
        {
            Unlock(_madeIt);
            if (Session.Character == ECharacter.MOM) Unlock(_tamsela);
        }
        _wasScavengeFailed.Value = false;
        if (IsChallenge) WinChallenge();
        CutTo(HouseTags.JumpCamera, _shelterJumpCamParams);
    }

    /// <summary>A challenge is won with the jump, if all that it asks for comes along. Whoever closes the program from now on has won it.</summary>
    void WinChallenge()
    {
        _survivalTransferManager.TransferHeldItems();
        if (!IsChallengeConditionAchieved()) return;
        GiveRewards();
        Session.CurrentChallenge!.Unlock(Session.ScavengeFinishedTime);
        SetShouldAskForRatingValue(true);
        IncreaseTotalSurvivalsWon();
        GlobalSave.Request();
    }

    void Duck()
    {
        _playerInteraction.DuckAndCover();
        if (!IsTutorial) Unlock(_notMadeIt);
        CutTo(HouseTags.DuckCamera, _duckCamParams);
    }

    static void CutTo(string cameraTag, SCamParams move)
    {
        var before = Camera.Main;
        if (before != null) before.Object.Active = false;
        var scene = Find.Tagged(cameraTag)!.Children[0];
        scene.Active = true;
        if (before != null && Camera.Main != null) Camera.Main.Background = before.Background;
        if (Find.First<DarkHouse>() is var dark && dark != null) dark.Film();
        Tween.MoveBy(scene, move.Relocation, move.Time, move.EaseType ?? "linear");
    }

    static void Unlock(Achievement? achievement)
    {
        if (achievement != null && !AchievementsSystem.IsAchievementUnlocked(achievement))
            AchievementsSystem.UnlockAchievement(achievement);
    }

    void GoToShelter()
    {
        SetShouldAskForRatingValue(false);
        RefusePause();
        SubmitResults();
        if (_addFailedStatus && Setup.GameType == EGameType.FULL) CountMissedStay();
        GameManager.Instance!.StartSurvival();
    }

    /// <summary>Nobody will live in the shelter. Only the notice of that is still to come, and it has no file to come back from.</summary>
    void CountMissedStay()
    {
        _endGameData.Count(isSaved: false);
        GlobalSave.Request();
    }

    void ConcludeChallenge()
    {
        SubmitResults();
        if (_wasScavengeFailed.Value)
        {
            if (_isTubaDisabled != null) _isTubaDisabled.Value = true;
            _restartPanel.Active = true;
            return;
        }
        Run(ShowingConclusion());
    }

    IEnumerator<Wait> ShowingConclusion()
    {
        RefusePause();
        yield return Run(Cover.ShowObscurer());
        yield return Wait.Seconds(_waitTimeBeforeShowingConclusion);
        yield return Scenes.Add(_challengeConclusionSceneName);
        yield return Run(Cover.HideObscurer());
        GameManager.Instance!.RaycastCatcher.SetCatchingRaycasts(false, null);
    }
}

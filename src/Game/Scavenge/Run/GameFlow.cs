using Ostrel.Legacy;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.Tolvane.Menu;

namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// One run through the house: builds the level, lets the player look round, runs from the siren until the watch ends it, and hands the
/// haul over. It stands on the object tagged "GameController", beside the <see cref="Watch"/>.
/// </summary>
public sealed partial class GameFlow : Component
{
    const float PlayerPoll = 0.1f, HatchOpening = 1, FlashLead = 0.5f;
    const int StartMargin = 2;

    /// <summary>The picture has opened by then.</summary>
    const float SlipDelay = 1;

    /// <summary>The loader that has been told to take the pointer when a house comes up.</summary>
    static LoadingManager? _toldLoader;

    [Data] GlobalBoolVariable _wasScavengeFailed, _showJournal;
    [Data] GlobalBoolVariable? _isTubaDisabled;
    [Data] SurvivalTransferManager _survivalTransferManager;
    [Data] LastSeconds _lastSeconds;
    [Data, SoundEvent] string _scavengeMusic = "", _sirenSound = "";

    /// <summary>A loop that is heard until the siren.</summary>
    [Data, SoundEvent] string _quietSound = "";

    /// <summary>What <see cref="ActivateAnnouncer"/> counts through.</summary>
    [Data] Announcer[] _announcers = [];

    readonly List<ScavengeItemController> _reportedSpecialItems = [];

    /// <summary>What a challenge still wants grabbed; null in other games.</summary>
    List<ScavengeItemController>? _itemsToCollect;
    SoundInstance _quiet;
    Watch _watch;
    PlayerInteraction _playerInteraction;
    ThirdPersonController _thirdPersonController;

    public event Action? NearShelter;

    /// <summary>From the siren until the watch has run out.</summary>
    public bool GameRunning { get; private set; }

    /// <summary>The player may walk about but not grab.</summary>
    public bool PreGame { get; private set; }

    /// <summary>Ends the run at the watch's next tick.</summary>
    public bool Terminated { get; set; }

    /// <summary>Houses are ready-made.</summary>
    public bool ForcedHouse => true;

    public Watch TheWatch => _watch;
    public SurvivalTransferManager SurvivalTransferManager => _survivalTransferManager;

    static GameSessionData Session => GameSessionData.Instance!;
    static GameSetup Setup => Session.Setup!;
    static bool IsTutorial => Setup.GameType == EGameType.TUTORIAL;
    static bool IsChallenge => Setup.GameType == EGameType.CHALLENGE_SCAVENGE;

    public void StartTimer(int prestartTimeMargin) => _watch.StartTicking(prestartTimeMargin);

    public void StartGame()
    {
        GlobalTools.DebugLog("StartGame");
        AudioManager.Instance!.PlayMusicFadeOut(_scavengeMusic, 1, 1, 0.5f);
        (GameRunning, PreGame) = (true, false);
        if (!IsTutorial && BeforeSirenText is var slip && slip != null) slip.HideText();
        if (IsChallenge) _howLongText.HideText();
        _thirdPersonController.SetMovementLimited(false);
        _playerInteraction.EnableInteraction(true, true, true);
        EnableInteraction();
        _quiet.Stop();
        AudioManager.PlaySound(_sirenSound, 1, 1, 0);
        if (IsTutorial) StartTimer(0);
        else OpenShelter();
    }

    /// <summary>The watch has reached this second. What lies before the siren does not count.</summary>
    public void NoteSecondsLeft(int seconds)
    {
        if (GameRunning) _lastSeconds.Note(seconds, IsTutorial);
    }

    public void EndSiren() => _lastSeconds.EndSiren();

    public void OpenShelter() => Run(OpeningShelter());

    public void Terminate() => Terminated = true;

    public void ReportCollectedItem(ScavengeItemController grabbed)
    {
        int wanted = _itemsToCollect?.FindIndex(item => item.SurvivalName == grabbed.SurvivalName) ?? -1;
        if (wanted >= 0) _itemsToCollect!.RemoveAt(wanted);
    }

    public void ReportNearShelter(bool near)
    {
        if (near) NearShelter?.Invoke();
    }

    /// <summary>A challenge is over when the player comes to the hatch with the last thing that it asks for.</summary>
    public void ProcessChallengeConditions()
    {
        if (!IsChallenge || _itemsToCollect is not [] || _playerInteraction == null || !_playerInteraction.IsPlayerNearShelter()) return;
        Terminate();
        // The run ends with the watch's next tick. Until then the player must not run out of the ring again.
        _thirdPersonController.SetMovementBlocked(true);
    }

    /// <summary>False when it has been reported before.</summary>
    public bool ReportSpecialItem(ScavengeItemController item)
    {
        if (WasReported(item)) return false;
        _reportedSpecialItems.Add(item);
        return true;
    }

    public bool WasReported(ScavengeItemController item) => _reportedSpecialItems.Contains(item);

    /// <param name="customTime">Below 0 the announcer keeps its own.</param>
    public ScavengeItemController? ActivateAnnouncer(int index, bool activate, float customTime, string? customItem)
    {
        if (index < 0 || index >= _announcers.Length) return null;
        var announcer = _announcers[index];
        if (customTime >= 0) announcer.Timeout = customTime;
        announcer.Activate(activate, customItem);
        return announcer.AnnouncedScavengeItemController;
    }

    public void Restart(int value) => ResetGame.RestartLevel();

    public void FullExitGame() => ExitGame(true);

    public void ExitGame(bool fullExit)
    {
        if (!fullExit && Loading.Loader == null)
        {
            Log.Error("The run cannot be left: there is no Loading in the scene.", this);
            return;
        }
        AudioManager.Instance!.StopPlayingSfxFadeOut();
        if (fullExit)
        {
            App.Quit();
            return;
        }
        Loading.Loader!.NextLevelName = "main_menu";
        Loading.Loader.GoToLoading(false);
    }

    protected override void Wake()
    {
        TellLoader(GameManager.Instance!.LoadingManager);
        Session.CurrentGameStage = ECurrentGameStage.SCAVENGE;
        _wasScavengeFailed.Value = true;
        if (_isTubaDisabled != null) _isTubaDisabled.Value = false;
        if (Find.First<ScavengeGUISetup>() is var layout && layout != null) layout.Process();
        if (IsTutorial && Object.Get<ScavengeTutorialDriver>() is var driver && driver != null) driver.SwitchedOn = true;
    }

    protected override void Start()
    {
        BuildLevel();
        NearShelter += ProcessChallengeConditions;
        if (Setup.AreSpecificItemsToBeCollected()) _itemsToCollect = [.. Setup.CollectItems];
    }

    protected override void TearDown() => _quiet.Stop();

    static void TellLoader(LoadingManager loader)
    {
        if (_toldLoader == loader) return;
        _toldLoader = loader;
        loader.BeforeUnloadLoadingScene += static (_, change) =>
        {
            if (StorageManager.KeyOf(change.LoadedSceneName) == StorageManager.ScavengeKey) TakePointer();
        };
    }

    static void TakePointer()
    {
        if (HandCursor.Present != null) HandCursor.Present.MouseCursorVisible = false;
    }

    static void RefusePause()
    {
        if (BasePauseMenu.Instance != null) BasePauseMenu.Instance.currentGameState = BasePauseMenu.EGameState.Menu;
    }

    IEnumerator<Wait> PreparingGame()
    {
        SceneObject? player;
        do
        {
            yield return Wait.Seconds(PlayerPoll);
            player = GlobalTools.GetPlayer();
        }
        while (player == null);

        _playerInteraction = player.Get<PlayerInteraction>()!;
        _thirdPersonController = player.Get<ThirdPersonController>()!;
        _watch = Object.Get<Watch>()!;
        if (_playerInteraction == null) GlobalTools.DebugLogError("Player Interaction not set! (GameFlow)");
        if (GlobalTools.GetShelterInventory() == null) GlobalTools.DebugLogError("Shelter Inventory not set! (GameFlow)");
        StartPreGame();
    }

    void StartPreGame()
    {
        GlobalTools.DebugLog("StartPreGame");
        TakePointer();
        if (GlobalTools.GetShelter() is var shelter && shelter != null)
        {
            shelter.SetGuider();
            shelter.ShowRange(false);
        }
        _thirdPersonController.SetMovementLimited(true);
        if (_playerInteraction != null) _playerInteraction.EnableInteraction(false, false, false);
        _watch.Initialize();
        PreGame = true;
        _quiet = Sound.Play(_quietSound);
        Run(GUIHelper.DoCircleFade(true, 1, 0, false, false, null, false));
        if (IsTutorial) return;
        StartTimer(StartMargin);
        if (BeforeSirenText is var slip && slip != null) slip.ShowTextDelayed(SlipDelay);
        if (!IsChallenge) return;
        _howLongText.Words = _howLongTerm.Format(_watch.GameTime);
        _howLongText.ShowTextDelayed(SlipDelay);
    }

    static IEnumerator<Wait> OpeningShelter()
    {
        var shelter = GlobalTools.GetShelter();
        if (shelter == null) yield break;
        shelter.OpenHatch(true, HatchOpening);
        yield return Wait.Seconds(HatchOpening - FlashLead);
        shelter.Flash();
    }

    [AtStart]
    static void Begin() => _toldLoader = null;
}

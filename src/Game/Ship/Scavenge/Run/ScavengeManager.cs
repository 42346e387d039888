using Ostrel.Tolvane.Menu;

namespace Ostrel.Tolvane.Scavenge;

public enum ScavengeState { Loading = 0, Intro = 1, Exploration = 2, Hunt = 3, Outro = 4, Summary = 5, Tutorial = 6 }

/// <summary>
/// Leads a run through the ship: loading, intro, a look round, the hunt, an outro and what comes of it. It tells of each phase on its
/// hub, and goes on from intro and outro only at the cues of their timelines.
/// </summary>
public partial class ScavengeManager() : HubOwner<ScavengeManager, ScavengeManagerEvents>(new ScavengeManagerEventsComparer())
{
    const string MASTER_BUS = "bus:/Master", SFX_BUS = "bus:/Master/SFX", SoundBank = "SFX_Scavenge";

    /// <summary>Seconds in which the new ship settles behind the cover.</summary>
    const float SettlingTime = 1;

    public ScavengePlayersManager ScavengePlayersManager;
    public SceneObject ScavengeSummaryScreen;
    public ScavengeAchievementsDatabase ScavengeAchievementsDatabase;
    public Timeline PlayableIntro, PlayableWinOutro, PlayableLoseOutro;
    public AlertPanel AlertPanel;
    public GlobalBoolVariable IsTutorial, TutorialCompleted;
    public ShipGenerator ShipGenerator;
    public float ScavengeTime = 60;

    /// <summary>Seconds for looking round, before the captain's wits are added.</summary>
    public float BaseExplorationTime;

    [SoundEvent] public string MusicSoundPath = "event:/Scavenge/SFX/ScavengeTheme", AlarmSoundPath = "event:/Scavenge/SFX/BaseAlert";
    public ScavengeClock clock;
    public float DropDelay = 0.5f, PerWeightDelay = 0.2f, PickUpDelay = 0.5f;

    /// <summary>Seconds for which a captain who is too late can still run.</summary>
    public float LostStopMovementDelay = 1.2f;

    public CrewList CrewList;

    /// <summary>With so many ticks left, or fewer, the captain need not wait for the last.</summary>
    public int AllowJumpTimeLeft = 5;

    ScavengeTutorialDriver? _tutorialDriver;
    Routine? _hunt;

    /// <summary>The cover can go: the ship stands, or never will.</summary>
    public bool Loaded { get; private set; }

    public ScavengeState ScavengeState { get; set; }
    public RescurePodEntrance? RescurePodEntrance { get; set; }
    public int CurrentTime => clock.currentTime;

    public Wait GetDropDelay() => Wait.Seconds(DropDelay);
    public float GetPickUpDelay() => PickUpDelay;
    public float GetPerWeightDelay() => PerWeightDelay;

    public void StartGameplay() => Run(Gameplay());
    public void PauseGameplay() => ScavengePlayersManager.PauseGameplay();
    public void UnpauseGameplay() => ScavengePlayersManager.UnpauseGameplay();

    public bool CanActiveJump() => ScavengeState == ScavengeState.Hunt && CurrentTime > 0 && CurrentTime <= AllowJumpTimeLeft;

    /// <summary>Ends the hunt now. Whoever has waited for it never goes on, so there is one outro; the clock ticks to its end.</summary>
    public void SkipToOutro()
    {
        _hunt?.Stop();
        TellEntrance(RescurePodEntranceEvents.TimeOut);
        Sound.Bus(MASTER_BUS).Stop();
        Run(Outro());
    }

    internal void TellEntrance(RescurePodEntranceEvents kind)
    {
        if (RescurePodEntrance != null) RescurePodEntrance.SendEvent(kind);
    }

    protected override void Wake()
    {
        DeclareState(BasePauseMenu.EGameState.Menu);
        if (GlobalScavengeManagerEventsHub.I != null) GlobalScavengeManagerEventsHub.I.Subscribe(this);
        else Log.Error($"{this} finds no {nameof(GlobalScavengeManagerEventsHub)}.", this);
        Enter(ScavengeState.Loading, ScavengeManagerEvents.StartedLoading);
        Run(Load());
    }

    protected override void TearDown() => (_tutorialDriver, RescurePodEntrance) = (null, null);

    static void DeclareState(BasePauseMenu.EGameState state)
    {
        if (BasePauseMenu.Instance != null) BasePauseMenu.Instance.currentGameState = state;
    }

    void Enter(ScavengeState state, ScavengeManagerEvents told)
    {
        ScavengeState = state;
        SendEvent(told);
    }

    IEnumerator<Wait> Load()
    {
        if (HandCursor.Present is var hand && hand != null)
        {
            hand.MouseCursorVisible = false;
            hand.RefreshCaptainCursor();
        }
        var building = Run(Build());
        yield return building.Ended;
        if (building.Error is { } error) Log.Error(error, this);
        if (building.Error is not null || ScavengePlayersManager.PlayerController == null)
        {
            yield return Run(GiveUp());
            yield break;
        }
        yield return Wait.Seconds(SettlingTime);
        Loaded = true;
        SendEvent(ScavengeManagerEvents.FinishedLoading);
        Enter(ScavengeState.Intro, ScavengeManagerEvents.StartedIntro);
        PlayableIntro.Play();
    }

    IEnumerator<Wait> Build()
    {
        yield return Sound.LoadBank(SoundBank);
        // The generator has put the captain into the crew, or has told that there is none.
        if (CrewList.crew.GetCharacterCount() == 0) yield break;
        yield return Run(IsTutorial.Value ? ShipGenerator.GenerateTutorialShip() : ShipGenerator.GenerateShip());
        _tutorialDriver = ShipGenerator.GetTutorialDriver();
        if (_tutorialDriver != null)
        {
            _tutorialDriver.InitTutorial(this);
            ScavengePlayersManager.SpawnPoints[0] = _tutorialDriver.SpawnPoint;
        }
        ShipGenerator.DisableItems();
        RescurePodEntrance = ShipGenerator.GetRescurePodEntrance();
        if (RescurePodEntrance == null) Log.Error($"The ship has no {nameof(RescurePodEntrance)}.", this);
        ScavengePlayersManager.Init(this);
    }

    /// <summary>Lets the change of scenes end and leads back to the menu, with whatever has been loaded so far.</summary>
    IEnumerator<Wait> GiveUp()
    {
        ScavengePlayersManager.ScavengeManager = this;
        Loaded = true;
        if (GameManager.Instance is var game && game == null) yield break;
        do yield return Wait.Frame;
        while (game.LoadingManager.CurrentlyLoading);
        game.LoadMenu([.. Scenes.All]);
    }

    IEnumerator<Wait> Gameplay()
    {
        float explorationTime = ScavengePlayersManager.GetExplorationTime(BaseExplorationTime);
        ScavengePlayersManager.StartTheHunt();
        DeclareState(BasePauseMenu.EGameState.GamePlay);
        yield return Run(Exploration((int)explorationTime));
        yield return Run(HuntAndOutro());
    }

    IEnumerator<Wait> Exploration(int seconds)
    {
        Enter(ScavengeState.Exploration, ScavengeManagerEvents.StartedExploration);
        ScavengePlayersManager.UnpauseGameplay();
        if (_tutorialDriver != null)
        {
            ScavengeState = ScavengeState.Tutorial;
            TellEntrance(RescurePodEntranceEvents.TheHuntStarted);
            yield return Run(_tutorialDriver.TutorialExploration());
        }
        else
        {
            ShipGenerator.EnableItems();
            yield return Run(clock.StartCount(-seconds, seconds, withRedIndicator: false));
        }
    }

    IEnumerator<Wait> HuntAndOutro()
    {
        yield return _hunt = Run(Hunt((int)ScavengeTime));
        yield return Run(Outro());
    }

    IEnumerator<Wait> Hunt(int seconds)
    {
        Enter(ScavengeState.Hunt, ScavengeManagerEvents.StartedvHunt);
        TellEntrance(RescurePodEntranceEvents.TheHuntStarted);
        foreach (string path in (string[])[MusicSoundPath, AlarmSoundPath])
            if (!ShipGenerator.IsUnloading && !string.IsNullOrEmpty(path)) Sound.Play(path);
        yield return Run(clock.StartCount(0, seconds, withRedIndicator: true));
        TellEntrance(RescurePodEntranceEvents.TimeOut);
        yield return Wait.Frame;
    }
}

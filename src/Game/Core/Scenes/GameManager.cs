namespace Ostrel.Core;

/// <summary>
/// The root object: lives from the first scene to the end of the program, holds its services and leads from one mode of the game
/// to the next. None of its operations waits; while one change runs, others are refused.
/// </summary>
public sealed class GameManager : Component
{
    public const string SHIP_RUN_SCENE = "ShipRun", SHIP_SURVIVAL_SCENE = "ShipSurvival";

    [Data] LoadingManager? _loadingManager;
    [Data] StorageManager? _storageManager;
    [Data] ContentManager? _contentManager;
    [Data] RaycastCatcher? _raycastCatcher;

    [Data, SceneName] string _survivalSceneName = "Survival";
    [Data] string _endSceneName = "EndScene";
    [Data, SceneName] string _scavangeSceneName = "Scavenge_start";
    [Data, SceneName] string _menuSceneName = "Menu";
    [Data] string _developerMenuSceneName = "DeveloperMenu";

    /// <summary>The first one that woke.</summary>
    public static GameManager? Instance { get; private set; }

    public LoadingManager LoadingManager => _loadingManager!;
    public StorageManager StorageManager => _storageManager!;
    public ContentManager ContentManager => _contentManager!;
    public RaycastCatcher RaycastCatcher => _raycastCatcher!;

    /// <summary>The house of the next scavenge run.</summary>
    public string ScavangeSceneName { get => _scavangeSceneName; set => _scavangeSceneName = value; }

    /// <summary>The menu is entered for the first time in this run of the program.</summary>
    public bool FirstMenuEnter { get; set; }

    /// <summary>How a game that was scavenging only has ended.</summary>
    public EndGameInfo? EndInfo { get; set; }

    /// <summary>The loading overlay covers the game, or is about to.</summary>
    public bool IsLoadingObscurerVisible => LoadingManager.ObscurerController.IsObscurerVisible;

    /// <summary>The game is one aboard: the run leads through the ship, and the days are spent in the lifeboat.</summary>
    public bool InShip { get; set; }

    internal string MenuSceneName => _menuSceneName;

    Mode Survival => InShip
        ? new(SHIP_SURVIVAL_SCENE, ContentManager.LoadShipAssets, ContentManager.UnloadShipAssetBundles)
        : new(_survivalSceneName, ContentManager.LoadSurvivalAssetBundles, ContentManager.UnloadSurvivalAssetBundles);

    Mode Scavenge => InShip
        ? new(SHIP_RUN_SCENE, ContentManager.LoadShipAssets, ContentManager.UnloadShipAssetBundles)
        : new(_scavangeSceneName, ContentManager.LoadScavangeAssets, ContentManager.UnloadScavangeAssetBundles);

    public void StartSurvival() => Enter(Survival, LoadingManager.OnlyActive());

    /// <summary>Goes on with a saved run. The text is both file and channel.</summary>
    public void StartSurvival(string saveEventToLoad) => Enter(Survival, LoadingManager.OnlyActive(), saveEventToLoad);

    public void StartSurvival(IReadOnlyList<Scene> scenesToUnload) => Enter(Survival, scenesToUnload);

    public void StartScavenge() => StartScavenge(LoadingManager.OnlyActive());

    public void StartScavenge(IReadOnlyList<Scene> scenesToUnload) => Enter(Scavenge, scenesToUnload);

    public void LoadMenu() => LoadMenu(LoadingManager.OnlyActive());

    public void LoadMenu(IReadOnlyList<Scene> scenesToUnload)
    {
        LeaveShip();
        Enter(new(_menuSceneName, ContentManager.LoadMenuAssets, ContentManager.UnloadMenuAssetBundles), scenesToUnload);
    }

    public void ResetGame() => LoadMenu();

    /// <summary>To the menu by way of the splash.</summary>
    public void LoadMenuWithOpening() =>
        LoadingManager.LoadScene(_menuSceneName, ContentManager.LoadMenuAssets, ContentManager.UnloadMenuAssetBundles,
            LoadingManager.OPENING_SCENE);

    public void LoadDeveloperMenu()
    {
        LeaveShip();
        LoadingManager.LoadScene(_developerMenuSceneName, null, null);
    }

    public void EndSurvivalGame() => LoadingManager.LoadScene(_endSceneName, null, null);

    public void EndScavengeGame(GameResult result)
    {
        EndInfo = new() { Result = result };
        LoadingManager.LoadScene(_endSceneName, null, null);
    }

    /// <summary>Enters the survival scene with what its channel already holds.</summary>
    public void LoadSave() => LoadingManager.LoadSave(ContentManager.LoadSurvivalAssetBundles, ContentManager.UnloadSurvivalAssetBundles);

    public void CloseGame() => App.Quit();

    /// <summary>Runs a routine that has to outlive the object that begins it, such as the sound of a thing that vanishes.</summary>
    public Routine PlaySoundInvoke(IEnumerator<Wait> soundPlayer) => Run(soundPlayer);

    internal void CheckSceneNames(Report report)
    {
        if (_menuSceneName != StorageManager.MenuKey)
            report.Fault(this, $"The pictures of the menu go with a scene called \"{StorageManager.MenuKey}\".", nameof(_menuSceneName));
        if (_survivalSceneName != StorageManager.SurvivalKey)
            report.Fault(this, $"The pictures of the shelter go with a scene called \"{StorageManager.SurvivalKey}\".",
                nameof(_survivalSceneName));
        foreach (string name in (string[])[_menuSceneName, _survivalSceneName, _scavangeSceneName])
            if (!Engine.Current.Content.SceneNames.Contains(name)) report.Fault(this, $"There is no scene \"{name}\".");
    }

    protected override void Wake()
    {
        if (Instance != null)
        {
            Destroy(this);
            return;
        }
        Instance = this;
        Scenes.Keep(this);
        if (_loadingManager == null) _loadingManager = Object.Get<LoadingManager>();
        if (_storageManager == null) _storageManager = Object.Get<StorageManager>();
        if (_contentManager == null) _contentManager = Object.Get<ContentManager>();
        if (_raycastCatcher == null) _raycastCatcher = Object.GetBelow<RaycastCatcher>();
    }

    void Enter(Mode mode, IReadOnlyList<Scene> scenesToUnload, string? save = null) =>
        LoadingManager.LoadScene(mode.Scene, scenesToUnload, save, mode.LoadAssets, mode.UnloadAssets, null);

    /// <summary>A change that will be refused leaves the game where it is.</summary>
    void LeaveShip() => InShip &= LoadingManager.CurrentlyLoading;

    /// <summary>A scene, and how its pictures come and go.</summary>
    readonly record struct Mode(string Scene, AssetLoadEventHandler LoadAssets, AssetLoadEventHandler UnloadAssets);

    [AtStart]
    static void Begin() => Instance = null;
}

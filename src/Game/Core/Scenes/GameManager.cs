namespace Ostrel.Core;

/// <summary>
/// The root object: lives from the first scene to the end of the program, holds its services and leads from one mode of the game
/// to the next. None of its operations waits; while one change runs, others are refused.
/// </summary>
public sealed class GameManager : Component
{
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

    internal string MenuSceneName => _menuSceneName;

    public void StartSurvival() =>
        LoadingManager.LoadScene(_survivalSceneName, ContentManager.LoadSurvivalAssetBundles, ContentManager.UnloadSurvivalAssetBundles);

    /// <summary>Goes on with a saved run. The text is both file and channel.</summary>
    public void StartSurvival(string saveEventToLoad) =>
        LoadingManager.LoadScene(_survivalSceneName, saveEventToLoad, ContentManager.LoadSurvivalAssetBundles,
            ContentManager.UnloadSurvivalAssetBundles);

    public void StartSurvival(IReadOnlyList<Scene> scenesToUnload) =>
        LoadingManager.LoadScene(_survivalSceneName, scenesToUnload, null, ContentManager.LoadSurvivalAssetBundles,
            ContentManager.UnloadSurvivalAssetBundles, null);

    public void StartScavenge() =>
        LoadingManager.LoadScene(_scavangeSceneName, ContentManager.LoadScavangeAssets, ContentManager.UnloadScavangeAssetBundles);

    public void StartScavenge(IReadOnlyList<Scene> scenesToUnload) =>
        LoadingManager.LoadScene(_scavangeSceneName, scenesToUnload, null, ContentManager.LoadScavangeAssets,
            ContentManager.UnloadScavangeAssetBundles, null);

    public void LoadMenu() =>
        LoadingManager.LoadScene(_menuSceneName, ContentManager.LoadMenuAssets, ContentManager.UnloadMenuAssetBundles);

    public void LoadMenu(IReadOnlyList<Scene> scenesToUnload) =>
        LoadingManager.LoadScene(_menuSceneName, scenesToUnload, null, ContentManager.LoadMenuAssets, ContentManager.UnloadMenuAssetBundles,
            null);

    public void ResetGame() => LoadMenu();

    /// <summary>To the menu by way of the splash.</summary>
    public void LoadMenuWithOpening() =>
        LoadingManager.LoadScene(_menuSceneName, ContentManager.LoadMenuAssets, ContentManager.UnloadMenuAssetBundles,
            LoadingManager.OPENING_SCENE);

    public void LoadDeveloperMenu() => LoadingManager.LoadScene(_developerMenuSceneName, null, null);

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
}

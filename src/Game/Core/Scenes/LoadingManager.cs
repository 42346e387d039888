using Ostrel.MurrelKovrel.Menu;
using Ostrel.Tolvane.Scavenge;

namespace Ostrel.Core;

/// <summary>
/// Changes scenes, one change at a time: cover, loading scene, old pictures out, new pictures in, new scene, cover away. A change
/// that fails leaves a usable loader behind and leads back to the menu when nothing else is left.
/// </summary>
public sealed class LoadingManager : ComponentExtended
{
    public const string OPENING_SCENE = "Opening";
    const string SurvivalScene = "Survival";
    internal const string UNCOVERED_SCENE = "Scavenge_start";

    [Data, SceneName] string _loadingSceneName = "";
    [Data] float _timeToUnload;
    [Data] float _shortTimeToUnload = 1;
    [Data] LoadingObscurerController loadingObscurerController;

    readonly List<AssetLoadEventHandler> _loadAssetsHandler = [], _unloadAssetsHandler = [];
    bool _currentlyLoading;

    /// <summary>How many of the unload handlers the running change has called.</summary>
    int _unloadsCalled;

    public event EventHandler<LoadingEventArgs>? OnLoadingStarted;

    /// <summary>The new scene stands behind the loading scene.</summary>
    public event EventHandler<LoadingEventArgs>? BeforeUnloadLoadingScene;

    public event EventHandler<LoadingEventArgs>? OnLoadingFinished;

    /// <summary>Called one after another by the running or the next change, then forgotten.</summary>
    public event AssetLoadEventHandler LoadAssetsHandler
    {
        add => _loadAssetsHandler.Add(value);
        remove => _loadAssetsHandler.Remove(value);
    }

    /// <summary>The same; called before those that load.</summary>
    public event AssetLoadEventHandler UnloadAssetsHandler
    {
        add => _unloadAssetsHandler.Add(value);
        remove => _unloadAssetsHandler.Remove(value);
    }

    public bool CurrentlyLoading => _currentlyLoading;

    /// <summary>Target of the running change.</summary>
    public string? SceneBeingLoaded { get; private set; }

    /// <summary>False from the beginning of a change until its target is there.</summary>
    public bool LevelsLoaded { get; private set; }

    public LoadingObscurerController ObscurerController => loadingObscurerController;

    public Scene? CurrentScene => Scenes.Active;

    public bool IsSceneLoadingScreen(Scene scene) => scene.Name == _loadingSceneName;

    public void SetSceneAsActive(Scene scene) => Scenes.Active = scene;

    public void LoadScene(string sceneName, AssetLoadEventHandler? loadAssets, AssetLoadEventHandler? unloadAssets) =>
        LoadScene(sceneName, OnlyActive(), null, loadAssets, unloadAssets, null);

    public void LoadScene(string sceneName, string saveEventToLoad, AssetLoadEventHandler? loadAssets,
        AssetLoadEventHandler? unloadAssets) =>
        LoadScene(sceneName, OnlyActive(), saveEventToLoad, loadAssets, unloadAssets, null);

    public void LoadScene(string sceneName, AssetLoadEventHandler? loadAssets, AssetLoadEventHandler? unloadAssets,
        string loadingSceneName) =>
        LoadScene(sceneName, OnlyActive(), null, loadAssets, unloadAssets, loadingSceneName);

    public void LoadScene(string sceneName, IReadOnlyList<Scene> scenesToUnload, string? saveEventToLoad,
        AssetLoadEventHandler? loadAssets, AssetLoadEventHandler? unloadAssets, string? loadingSceneName)
    {
        if (!Begin()) return;
        if (string.IsNullOrEmpty(sceneName))
        {
            _currentlyLoading = false;
            Log.Error("A change to a scene without a name was asked for.", this);
            return;
        }
        SceneBeingLoaded = sceneName;
        var change = new SceneChange(sceneName, scenesToUnload, loadAssets, unloadAssets)
        {
            Save = saveEventToLoad,
            LoadingScene = string.IsNullOrEmpty(loadingSceneName) ? _loadingSceneName : loadingSceneName,
        };
        Run(Lead(change, Change(change)));
    }

    /// <summary>Enters the survival scene with a run that is in memory already. Reads no file.</summary>
    public void LoadSave(AssetLoadEventHandler? loadAssets, AssetLoadEventHandler? unloadAssets)
    {
        if (!Begin()) return;
        var change = new SceneChange(SurvivalScene, OnlyActive(), loadAssets, unloadAssets) { LoadingScene = _loadingSceneName };
        Run(Lead(change, ChangeToSave(change)));
    }

    protected override void Wake() => Scenes.Loaded += ActivateLoaded;

    protected override void TearDown() => Scenes.Loaded -= ActivateLoaded;

    void ActivateLoaded(Scene scene)
    {
        if (!IsSceneLoadingScreen(scene)) SetSceneAsActive(scene);
    }

    bool Begin()
    {
        if (_currentlyLoading)
        {
            Log.Warning("Loading can't be started because there is already one ongoing.", this);
            return false;
        }
        return _currentlyLoading = true;
    }

    static bool IsSurvival(string scene) => scene is SurvivalScene or GameManager.SHIP_SURVIVAL_SCENE;

    internal static Scene[] OnlyActive() => Scenes.Active is { } active ? [active] : [];

    IEnumerator<Wait> Change(SceneChange change)
    {
        bool opening = change.LoadingScene == OPENING_SCENE;
        LevelsLoaded = false;
        BadNews.TearOff();
        if (change.LoadAssets is not null) _loadAssetsHandler.Add(change.LoadAssets);
        StorageManager.SetCurrentLoadingInfo(change.Target, change.Origin);
        OnLoadingStarted?.Invoke(this, change.Told);
        yield return Run(ObscurerController.ShowObscurer());

        if (opening) Job.Priority = JobPriority.Low;
        var loading = Scenes.Load(change.LoadingScene);
        yield return loading;
        change.Loading = loading.Scene;
        if (opening && SplashManager.Instance != null) SplashManager.Instance.SplashVisible = true;

        if (!string.IsNullOrEmpty(change.Save))
        {
            bool restored = false;
            StorageDataManager.TheInstance!.Load(change.Save, () => restored = true);
            while (!restored) yield return Wait.Frame;
            // Entering the shelter without the run would withdraw "continue", although the file may be sound.
            var channel = StorageDataManager.TheInstance.Channel(change.Save);
            if (channel != null && channel.LastLoad == LoadOutcome.NotOpened)
                throw new OstrelException($"The saved game \"{change.Save}\" could not be opened.");
        }
        foreach (var scene in change.ScenesToUnload) yield return Scenes.Unload(scene);
        yield return Run(ObscurerController.HideObscurer());

        yield return Run(ExchangeAssets(change));
        while (opening && SplashManager.Instance != null && SplashManager.Instance.SplashVisible) yield return Wait.Frame;

        var target = Scenes.Add(change.Target);
        yield return target;
        Arrive(change, target.Scene);
        LevelsLoaded = true;
        if (!string.IsNullOrEmpty(change.Save))
        {
            TellFromSave();
            yield return Wait.EndOfFrame;
        }
        yield return Wait.Seconds(IsSurvival(change.Target) ? _shortTimeToUnload : _timeToUnload);

        if (ScavengePlayersManager.Instance != null) yield return Run(WaitForShip(ScavengePlayersManager.Instance));
        else ShowPointer();

        BeforeUnloadLoadingScene?.Invoke(this, change.Told);
        if (change.Target != UNCOVERED_SCENE) yield return Run(ObscurerController.ShowObscurer());
        yield return Scenes.Unload(change.Loading);
        // Behind it a day begins in the dark, so it may go at once, unless light has to change slowly.
        if (IsSurvival(change.Target) && FlashingLight.IsAllowed) ObscurerController.InstantlyHideObscurer();
        else yield return Run(ObscurerController.HideObscurer());
    }

    IEnumerator<Wait> ChangeToSave(SceneChange change)
    {
        if (change.LoadAssets is not null) _loadAssetsHandler.Add(change.LoadAssets);
        StorageManager.SetCurrentLoadingInfo(change.Target, change.Origin);
        OnLoadingStarted?.Invoke(this, change.Told);
        yield return Run(ObscurerController.ShowObscurer());

        var loading = Scenes.Add(change.LoadingScene);
        yield return loading;
        change.Loading = loading.Scene;
        foreach (var scene in change.ScenesToUnload) yield return Scenes.Unload(scene);
        yield return Run(ExchangeAssets(change));

        var target = Scenes.Add(change.Target);
        yield return target;
        Arrive(change, target.Scene);
        TellFromSave();
        yield return Wait.EndOfFrame;
        yield return Wait.Seconds(_shortTimeToUnload);
        yield return Scenes.Unload(change.Loading);
        ObscurerController.InstantlyHideObscurer();
    }

    /// <summary>The pictures of the mode that was left go before those of the new one come.</summary>
    IEnumerator<Wait> ExchangeAssets(SceneChange change)
    {
        // Whoever has blocked it went with the old scenes.
        if (HandCursor.Present != null && GameManager.Instance != null) GameManager.Instance.RaycastCatcher.SetClickawayBlocked(false);
        for (_unloadsCalled = 0; _unloadsCalled < _unloadAssetsHandler.Count;) yield return Run(_unloadAssetsHandler[_unloadsCalled++]());
        _unloadAssetsHandler.Clear();
        _unloadsCalled = 0;

        for (int i = 0; i < _loadAssetsHandler.Count; i++)
        {
            var handler = _loadAssetsHandler[i];
            yield return Run(handler());
            change.AssetsLoaded |= handler == change.LoadAssets;
        }
        _loadAssetsHandler.Clear();

        if (!StorageManager.AreAllAtlasesAssigned()) yield return Run(StorageManager.AssignSpriteAtlases());
    }

    /// <summary>
    /// What the old place has left, and what was only needed to read the new one, goes at once. The loading scene has stood still for the new
    /// one to come, and stands a little longer.
    /// </summary>
    static void Arrive(SceneChange change, Scene? target)
    {
        change.Loaded = target;
        App.FreeMemory();
    }

    /// <summary>In the same step in which the scene has come: one frame later its scheduler would have begun a new game.</summary>
    static void TellFromSave()
    {
        var scheduler = Find.First<SchedulerManager>();
        if (scheduler == null) throw new OstrelException("The scene of a continued game has no SchedulerManager.");
        scheduler.FromSave = true;
    }

    IEnumerator<Wait> WaitForShip(ScavengePlayersManager players)
    {
        while (players.ScavengeManager == null) yield return Wait.Frame;
        yield return Run(ObscurerController.ShowObscurer());
        while (!players.ScavengeManager.Loaded) yield return Wait.Frame;
    }

    internal static void ShowPointer()
    {
        var hand = HandCursor.Instance;
        if (hand == null) return;
        hand.MouseCursorVisible = true;
        if (!hand.isPointerMode) hand.HandSpriteVisible = false;
    }

    /// <summary>Runs a change to its end, whichever that is.</summary>
    IEnumerator<Wait> Lead(SceneChange change, IEnumerator<Wait> steps)
    {
        var routine = Run(steps);
        yield return routine.Ended;
        if (routine.Error is { } error)
        {
            Recover(change, error);
            yield return Wait.Frame;
            if (IsStranded(change)) GameManager.Instance!.LoadMenu();
            yield break;
        }
        if (change.UnloadAssets is not null) _unloadAssetsHandler.Add(change.UnloadAssets);
        BecomeIdle();
        OnLoadingFinished?.Invoke(this, change.Told);
    }

    void BecomeIdle()
    {
        _currentlyLoading = false;
        SceneBeingLoaded = null;
        StorageManager.SetCurrentLoadingInfo(null, null);
        Job.Priority = JobPriority.Normal;
        Atlas.LoadPostponed();
    }

    void Recover(SceneChange change, Exception error)
    {
        Log.Error(new OstrelException($"The change to the scene \"{change.Target}\" has failed: {error.Message}", error), this);
        if (change.Loaded is not null) Scenes.Unload(change.Loading);

        _loadAssetsHandler.Clear();
        _unloadAssetsHandler.RemoveRange(0, _unloadsCalled);
        _unloadsCalled = 0;
        if (change.AssetsLoaded && change.UnloadAssets is not null) _unloadAssetsHandler.Add(change.UnloadAssets);

        ObscurerController.InstantlyHideObscurer();
        BecomeIdle();
    }

    /// <summary>Only the loading scene is left, and nobody leads on from it.</summary>
    bool IsStranded(SceneChange change) =>
        !_currentlyLoading
        && GameManager.Instance != null
        && change.Target != GameManager.Instance.MenuSceneName
        && Scenes.All.All(scene => ReferenceEquals(scene, change.Loading));
}

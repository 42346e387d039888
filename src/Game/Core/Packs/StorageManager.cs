namespace Ostrel.Core;

/// <summary>
/// The registry of open bundles: which there are, which scene they came for, and which atlases are still waited for. All of it
/// is shared; the component is only what requests run on.
/// </summary>
public sealed class StorageManager : Component
{
    /// <summary>Real seconds for which atlases that were asked for may be missing.</summary>
    public const float MAX_WAIT_TIME_FOR_ATLAS_REQUEST = 2;

    internal const string MenuKey = "MainMenu", ScavengeKey = "level_scavenge", SurvivalKey = "Survival", ShipKey = "Ship";

    static readonly string[] ScavengeWords = ["tutorial", "scavenge", "challenge"];

    static Dictionary<string, Bundle>? _loadedAssetBundles;
    static Dictionary<string, Dictionary<string, Bundle>>? _loadedAssetBundlesForScenes;
    static Dictionary<string, Action<Atlas>>? _spriteAtlasRequestCallbacks;
    static List<Atlas>? _loadedSpriteAtlases;
    static bool _initialized;

    public static StorageManager? Instance => GameManager.Instance != null ? GameManager.Instance.StorageManager : null;

    /// <summary>Keys of the scene change that runs; none outside one.</summary>
    public static string? CurrentlyLoadedSceneName { get; private set; }

    public static string? CurrentlyUnloadedSceneName { get; private set; }

    /// <summary>From here on atlases are handed to whatever on the screen asks for them.</summary>
    public static void Initialize()
    {
        if (_initialized) return;
        _initialized = true;
        _loadedSpriteAtlases = [];
        _spriteAtlasRequestCallbacks = [];
        Atlas.Requested += OnAtlasRequested;
    }

    public static LoadAssetsRequest<T> CreateLoadAssetsRequest<T>(string bundlePath, string bundleName) where T : EngineObject =>
        Registering(new LoadAssetsRequest<T>(Instance!, bundlePath, bundleName));

    public static LoadAssetRequest<T> CreateLoadAssetRequest<T>(string bundlePath, string bundleName, string assetName)
        where T : EngineObject =>
        Registering(new LoadAssetRequest<T>(Instance!, bundlePath, bundleName, assetName));

    /// <summary>Closes what came for a scene. Raises when bundles are registered, but none for that key.</summary>
    public static UnloadRequest CreateUnloadSceneBundlesRequest(string sceneName, bool unloadAllUnusedObjects, bool unloadAllUnusedAssets)
    {
        if (_loadedAssetBundlesForScenes is null) return new(Instance!);
        if (!_loadedAssetBundlesForScenes.TryGetValue(sceneName, out var bundles))
            throw new OstrelException(sceneName + " does not have any Asset Bundles assigned in Storage Manager.");
        return Registering(new UnloadRequest(Instance!, bundles.Values.AsEnumerable(), unloadAllUnusedObjects, unloadAllUnusedAssets));
    }

    public static UnloadRequest CreateUnloadAllAssetBundlesRequest(bool unloadAllUnusedObjects, bool unloadAllUnusedAssets) =>
        Registering(new UnloadRequest(Instance!, (_loadedAssetBundles ?? []).Values.AsEnumerable(), unloadAllUnusedObjects,
            unloadAllUnusedAssets));

    public static UnloadRequest CreateUnloadAssetBundlesRequest(Bundle[] bundles, bool unloadAllUnusedObjects,
        bool unloadAllUnusedAssets) =>
        Registering(new UnloadRequest(Instance!, bundles, unloadAllUnusedObjects, unloadAllUnusedAssets));

    public static UnloadRequest CreateUnloadAssetRequest(Bundle bundle, bool unloadAllUnusedObjects, bool unloadAllUnusedAssets) =>
        CreateUnloadAssetBundlesRequest([bundle], unloadAllUnusedObjects, unloadAllUnusedAssets);

    public static bool IsBundleLoaded(string bundleName) => _loadedAssetBundles is not null && _loadedAssetBundles.ContainsKey(bundleName);

    public static Bundle? GetLoadedAssetBundle(string bundleName) => _loadedAssetBundles?.GetValueOrDefault(bundleName);

    /// <summary>The scene change tells where it leads and what it leaves; at its end none.</summary>
    public static void SetCurrentLoadingInfo(string? loadedSceneName, string? unloadedSceneName)
    {
        CurrentlyLoadedSceneName = KeyOf(loadedSceneName);
        CurrentlyUnloadedSceneName = string.IsNullOrEmpty(unloadedSceneName) ? null : KeyOf(unloadedSceneName);
    }

    public static bool AreAllAtlasesAssigned() =>
        _spriteAtlasRequestCallbacks is null || _loadedSpriteAtlases is null
        || _spriteAtlasRequestCallbacks.Count == 0 && _loadedSpriteAtlases.Count == 0;

    /// <summary>Hands loaded atlases to what waits for them, for a limited time while some are missing.</summary>
    public static IEnumerator<Wait> AssignSpriteAtlases()
    {
        if (_spriteAtlasRequestCallbacks is not { } callbacks || _loadedSpriteAtlases is not { } atlases) yield break;
        double latest = Clock.RealTime + MAX_WAIT_TIME_FOR_ATLAS_REQUEST;
        while (callbacks.Count > 0)
        {
            foreach (var atlas in atlases.ToArray())
                if (callbacks.Remove(atlas.Tag, out var callback)) callback(atlas);
            if (callbacks.Count == 0 || Clock.RealTime > latest) yield break;
            yield return Wait.Frame;
        }
    }

    /// <summary>Hands an atlas that was loaded past all bundles to what waits for it, so that no scene change waits any more.</summary>
    internal static void Answer(Atlas atlas)
    {
        if (_spriteAtlasRequestCallbacks is { } callbacks && callbacks.Remove(atlas.Tag, out var callback)) callback(atlas);
    }

    internal static string? KeyOf(string? sceneName) =>
        sceneName is GameManager.SHIP_RUN_SCENE or GameManager.SHIP_SURVIVAL_SCENE ? ShipKey
        : sceneName is not null && Array.Exists(ScavengeWords, word => sceneName.Contains(word, StringComparison.Ordinal)) ? ScavengeKey
        : sceneName;

    static T Registering<T>(T request) where T : LoadRequest
    {
        Initialize();
        request.AssetsLoaded += OnAssetsLoaded;
        request.AssetBundleLoaded += OnAssetBundleLoaded;
        return request;
    }

    static UnloadRequest Registering(UnloadRequest request)
    {
        request.AssetBundleUnloaded += OnAssetBundlesUnloaded;
        return request;
    }

    static void OnAssetBundleLoaded(Bundle bundle)
    {
        (_loadedAssetBundles ??= [])[bundle.ObjectName] = bundle;
        string key = string.IsNullOrEmpty(CurrentlyLoadedSceneName) ? Scenes.Active?.Name ?? "" : CurrentlyLoadedSceneName;
        _loadedAssetBundlesForScenes ??= [];
        if (!_loadedAssetBundlesForScenes.TryGetValue(key, out var bundles)) _loadedAssetBundlesForScenes[key] = bundles = [];
        bundles[bundle.ObjectName] = bundle;
    }

    static void OnAssetsLoaded(EngineObject[] assets)
    {
        foreach (var atlas in assets.OfType<Atlas>())
            if (!_loadedSpriteAtlases!.Contains(atlas)) _loadedSpriteAtlases.Add(atlas);
    }

    /// <summary>
    /// Under every scene: a bundle need not have come for the scene that is being left, and a closed one left behind would trip the
    /// next change.
    /// </summary>
    static void OnAssetBundlesUnloaded(IReadOnlyList<string> names)
    {
        if (_loadedAssetBundles is null || _loadedAssetBundlesForScenes is null) return;
        foreach (string name in names)
        {
            _loadedAssetBundles.Remove(name);
            foreach (var (key, bundles) in _loadedAssetBundlesForScenes.ToArray())
                if (bundles.Remove(name) && bundles.Count == 0) _loadedAssetBundlesForScenes.Remove(key);
        }
    }

    static void OnAtlasRequested(string tag, Action<Atlas> callback)
    {
        // What is on its way comes without an answer. A scene change would wait in vain for one to an atlas that is in no bundle.
        var wanted = Art.Atlas(tag);
        if (wanted != null && wanted.Loading) return;
        var loaded = _loadedSpriteAtlases!.Find(atlas => atlas.Tag == tag);
        if (loaded != null) callback(loaded);
        else _spriteAtlasRequestCallbacks!.TryAdd(tag, callback);
    }

    [AtStart]
    static void Begin()
    {
        _loadedAssetBundles = null;
        _loadedAssetBundlesForScenes = null;
        _spriteAtlasRequestCallbacks = null;
        _loadedSpriteAtlases = null;
        _initialized = false;
        CurrentlyLoadedSceneName = CurrentlyUnloadedSceneName = null;
    }
}

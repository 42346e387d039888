namespace Ostrel.Core;

/// <summary>
/// Brings the pictures of a mode in and out, and finds them by name. One pack of pictures is common to all modes; each other one
/// is there only while its mode is played.
/// </summary>
public sealed class ContentManager : Component
{
    /// <summary>Megabytes up to which a phone gets the small pictures.</summary>
    public const int LOW_MEMORY_AMOUNT = 2100;

    internal const string LowVariant = "low";
    internal const string Common = "Common", Menu = "Menu", Scavenge = "Scavenge", Survival = "Survival", Ship = "Ship";

    static List<Atlas> _loadedCommonSpriteAtlases = [], _loadedMenuAtlases = [], _loadedScavangeAtlases = [],
        _loadedSurvivalSpriteAtlases = [], _loadedShipAtlases = [];

    [Data] AvailableContentsPacks? _availableContentWin;
    [Data] AvailableContentsPacks? _availableContentOsx;
    [Data] AvailableContentsPacks? _availableContentConsole;
    [Data] AvailableContentsPacks? _availableContentAndroid;
    [Data] AvailableContentsPacks? _availableContentAndroidLowRes;
    [Data] AvailableContentsPacks? _availableContentiOS;
    [Data] string _spriteAtlasVariant = LowVariant;
    [Data] List<Atlas> _atlasesInBuild = [];
    AvailableContentsPacks? _cachedContentPack;

    AvailableContentsPacks AvailableContent
    {
        get
        {
            if (_cachedContentPack == null) _cachedContentPack = ContentOf(App.Platform, App.Memory);
            return _cachedContentPack!;
        }
    }

    /// <summary>
    /// The picture of that name among those loaded now, or none. Pictures that came with the program are asked first, then those
    /// of the survival mode, the common ones, those of the scavenge run, the menu and the ship.
    /// </summary>
    public static Sprite? GetSprite(string name)
    {
        var game = GameManager.Instance;
        var shipped = game != null && game.ContentManager != null ? game.ContentManager._atlasesInBuild : [];
        foreach (var atlases in (ReadOnlySpan<List<Atlas>>)
                 [shipped, _loadedSurvivalSpriteAtlases, _loadedCommonSpriteAtlases, _loadedScavangeAtlases, _loadedMenuAtlases,
                     _loadedShipAtlases])
            foreach (var atlas in atlases)
                if (atlas.Sprite(name) is var sprite && sprite != null) return sprite;
        return null;
    }

    public IEnumerator<Wait> LoadCommonAsset() => LoadPart(Common, _loadedCommonSpriteAtlases = []);

    public IEnumerator<Wait> LoadMenuAssets() => LoadPart(Menu, _loadedMenuAtlases = []);

    public IEnumerator<Wait> LoadScavangeAssets() => LoadPart(Scavenge, _loadedScavangeAtlases = []);

    public IEnumerator<Wait> LoadShipAssets() => LoadPart(Ship, _loadedShipAtlases = []);

    /// <summary>The survival mode may have several packs, or none.</summary>
    public IEnumerator<Wait> LoadSurvivalAssetBundles()
    {
        var atlases = _loadedSurvivalSpriteAtlases = [];
        foreach (var pack in AvailableContent.ContentPacks)
            if (pack.Name == Survival && pack.Enabled)
                yield return Run(LoadPack(pack, atlas =>
                {
                    Log.Info($"<color=00ffff>Asset Bundles | Survival Loaded Atlas: {atlas}</color>", atlas);
                    atlases.Add(atlas);
                }));
    }

    public IEnumerator<Wait> UnloadMenuAssetBundles() => UnloadPart(StorageManager.MenuKey, _loadedMenuAtlases);

    public IEnumerator<Wait> UnloadScavangeAssetBundles() => UnloadPart(StorageManager.ScavengeKey, _loadedScavangeAtlases);

    public IEnumerator<Wait> UnloadSurvivalAssetBundles() => UnloadPart(StorageManager.SurvivalKey, _loadedSurvivalSpriteAtlases);

    public IEnumerator<Wait> UnloadShipAssetBundles() => UnloadPart(StorageManager.ShipKey, _loadedShipAtlases);

    internal AvailableContentsPacks? ContentOf(Platform platform, int memory) => platform switch
    {
        Platform.MacOS => _availableContentOsx,
        // One list serves both: the pictures do not differ.
        Platform.Windows or Platform.Linux => _availableContentWin,
        Platform.IPhone => _availableContentiOS,
        Platform.Android => memory <= LOW_MEMORY_AMOUNT ? _availableContentAndroidLowRes : _availableContentAndroid,
        _ => throw new OstrelException("Unsupported platforms for Asset Bundles!"),
    };

    IEnumerator<Wait> LoadPart(string name, List<Atlas> atlases)
    {
        var pack = AvailableContent.ContentPacks.FirstOrDefault(pack => pack.Name == name && pack.Enabled)
            ?? throw new OstrelException($"{name} conent was not loaded! Check if Content \"{name}\" exists in available content packs.");
        return LoadPack(pack, atlases.Add);
    }

    IEnumerator<Wait> LoadPack(ContentPack pack, Action<Atlas> add)
    {
        foreach (var bundle in pack.SpriteAtlases)
        {
            var request = StorageManager.CreateLoadAssetsRequest<Atlas>(bundle.GetFullDirectoryPath(),
                bundle.GetNameWithVariant(_spriteAtlasVariant));
            yield return request.StartRequest();
            foreach (var atlas in request.AllAssets) add(atlas);
        }
    }

    static IEnumerator<Wait> UnloadPart(string sceneKey, List<Atlas> atlases)
    {
        yield return StorageManager.CreateUnloadSceneBundlesRequest(sceneKey, false, true).StartRequest();
        atlases.Clear();
    }

    [AtStart]
    static void Begin() =>
        (_loadedCommonSpriteAtlases, _loadedMenuAtlases, _loadedScavangeAtlases, _loadedSurvivalSpriteAtlases, _loadedShipAtlases) =
        ([], [], [], [], []);
}

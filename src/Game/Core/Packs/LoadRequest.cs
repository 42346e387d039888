namespace Ostrel.Core;

/// <summary>Takes something out of a bundle. A bundle that is open already is used as it is.</summary>
public abstract class LoadRequest(Component owner, string bundlePath, string bundleName) : Request(owner)
{
    readonly string _assetBundlePath = Path.Combine(bundlePath, bundleName);
    readonly string _assetBundleName = bundleName;

    /// <summary>Called with a bundle that had to be opened.</summary>
    public Action<Bundle>? AssetBundleLoaded { get; set; }

    /// <summary>Called with everything that was loaded.</summary>
    public Action<EngineObject[]>? AssetsLoaded { get; set; }

    public Bundle? LoadedAssetBundle { get; private set; }

    public override bool IsDone { get; protected set; }

    protected IEnumerator<Wait> LoadAssetBundle()
    {
        LoadedAssetBundle = StorageManager.GetLoadedAssetBundle(_assetBundleName);
        if (LoadedAssetBundle != null) yield break;
        var opening = Bundle.Open(_assetBundlePath);
        yield return opening;
        AssetBundleLoaded?.Invoke(opening.Result!);
        LoadedAssetBundle = opening.Result;
    }

    private protected void Finish(EngineObject[] assets)
    {
        AssetsLoaded?.Invoke(assets);
        IsDone = true;
    }
}

/// <summary>Loads everything of a kind from a bundle.</summary>
public sealed class LoadAssetsRequest<T>(Component owner, string bundlePath, string bundleName) : LoadRequest(owner, bundlePath, bundleName)
    where T : EngineObject
{
    public T[] AllAssets { get; private set; } = [];

    protected override IEnumerator<Wait> Run()
    {
        yield return Owner.Run(LoadAssetBundle());
        var loading = LoadedAssetBundle!.LoadAll<T>();
        yield return loading;
        AllAssets = [.. loading.Result!.Cast<T>()];
        Finish(loading.Result!);
    }
}

/// <summary>Loads one thing by name from a bundle.</summary>
public sealed class LoadAssetRequest<T>(Component owner, string bundlePath, string bundleName, string assetName)
    : LoadRequest(owner, bundlePath, bundleName)
    where T : EngineObject
{
    public T? Asset { get; private set; }

    protected override IEnumerator<Wait> Run()
    {
        yield return Owner.Run(LoadAssetBundle());
        var loading = LoadedAssetBundle!.Load<T>(assetName);
        yield return loading;
        Asset = (T?)loading.Result!.FirstOrDefault();
        Finish(loading.Result!);
    }
}

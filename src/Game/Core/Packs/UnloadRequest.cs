/*
 * Closes a set of bundles, optionally sweeps unused assets, and then reports the closed names, by
 * which StorageManager clears its registry. The constructors only store what to close; the work
 * happens in Run, which the base class starts once through StartRequest.
 */
namespace Ostrel.Core;

/// <summary>Closes bundles. What was taken from them stays usable unless all objects are unloaded too.</summary>
public sealed class UnloadRequest : Request
{
    readonly Bundle[]? _assetBundlesToUnload;
    /// <summary>
    /// May be a live view of a registry dictionary's values. It is read only when Run executes, so
    /// bundles registered after the request was created are included.
    /// </summary>
    readonly IEnumerable<Bundle>? _assetBundlesEnumerator;
    readonly bool _unloadAllUnusedObjects, _unloadAllUnusedAssets, _nothingToUnload;

    /// <summary>There is nothing to do.</summary>
    public UnloadRequest(Component owner) : base(owner) => _nothingToUnload = true;

    public UnloadRequest(Component owner, bool unloadAllUnusedObjects, bool unloadAllUnusedAssets) : base(owner)
    {
        (_unloadAllUnusedObjects, _unloadAllUnusedAssets) = (unloadAllUnusedObjects, unloadAllUnusedAssets);
        if (unloadAllUnusedObjects && unloadAllUnusedAssets)
            Log.Info("Bundles that are unloaded together with their objects leave nothing unused: the sweep is not needed.");
    }

    public UnloadRequest(Component owner, Bundle[] bundles, bool unloadAllUnusedObjects, bool unloadAllUnusedAssets)
        : this(owner, unloadAllUnusedObjects, unloadAllUnusedAssets) => _assetBundlesToUnload = bundles;

    public UnloadRequest(Component owner, IEnumerable<Bundle> bundles, bool unloadAllUnusedObjects, bool unloadAllUnusedAssets)
        : this(owner, unloadAllUnusedObjects, unloadAllUnusedAssets) => _assetBundlesEnumerator = bundles;

    /// <summary>Called with the names of the unloaded bundles.</summary>
    public Action<IReadOnlyList<string>>? AssetBundleUnloaded { get; set; }

    public override bool IsDone { get; protected set; }

    protected override IEnumerator<Wait> Run()
    {
        if (!_nothingToUnload)
        {
            // Names are gathered first and reported after the loops, because the callback removes
            // entries from the very dictionaries that may be enumerated here.
            var names = new List<string>();
            foreach (var bundle in _assetBundlesEnumerator ?? [])
                if (bundle != null) Unload(bundle);
            foreach (var bundle in _assetBundlesToUnload ?? [])
            {
                Log.Info(bundle.ObjectName);
                Unload(bundle);
            }
            // The sweep must follow the closing, and the routine waits for it before the names are
            // reported.
            if (_unloadAllUnusedAssets) yield return Bundle.Sweep();
            AssetBundleUnloaded?.Invoke(names);

            void Unload(Bundle bundle)
            {
                names.Add(bundle.ObjectName);
                bundle.Unload(_unloadAllUnusedObjects);
            }
        }
        // Also reached when there was nothing to unload; the callback isn't called then.
        IsDone = true;
    }
}

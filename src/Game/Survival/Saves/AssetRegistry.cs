using System.Runtime.CompilerServices;

namespace Ostrel.Tolvane;

/// <summary>
/// Finds the assets that a save file names, by ids that differ from kind to kind. All kinds share one look-up, which exists
/// while a file is being restored. A kind of registry says what it lists, in which order, and what it says of duplicates.
/// </summary>
public abstract class AssetRegistry : ObjectsReferenceList
{
    readonly Dictionary<string, OstrelDataAsset> _objects = [];

    /// <summary>All lists, in the order in which their assets claim an id.</summary>
    protected internal abstract IEnumerable<Listing> Lists { get; }

    /// <summary>Of two assets with one id the first stays; each further one is an error.</summary>
    public override void Build()
    {
        _objects.Clear();
        foreach (var list in Lists)
            foreach (var asset in list.Assets)
            {
                string key = list.Key(asset);
                if (!_objects.TryAdd(key, asset)) Log.Error(list.Duplicate(key, _objects[key], asset), asset);
            }
    }

    public override void Destroy() => _objects.Clear();

    public override OstrelDataAsset GetReferenceObjectByGUID(string guid) =>
        _objects.TryGetValue(guid, out var asset) ? asset : throw new KeyNotFoundException($"There is no {guid} in dictionary");

    /// <summary>The assets of one kind, their ids, and the message for an asset whose id is taken.</summary>
    protected internal sealed record Listing(string Field, IReadOnlyList<OstrelDataAsset> Assets,
        Func<OstrelDataAsset, string> Key, DuplicateMessage Duplicate, Func<Report, IEnumerable<OstrelDataAsset>> Existing);

    protected internal delegate string DuplicateMessage(string key, OstrelDataAsset kept, OstrelDataAsset refused);

    protected static Listing List<T>(List<T> assets, Func<T, string> key, DuplicateMessage duplicate,
        [CallerArgumentExpression(nameof(assets))] string field = "") where T : OstrelDataAsset =>
        new(field, assets, asset => key((T)asset), duplicate, report => report.All<T>());
}

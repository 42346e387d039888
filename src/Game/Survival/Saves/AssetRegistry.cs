namespace Ostrel.Tolvane;

/// <summary>
/// Finds the assets that a save file names, by ids that differ from kind to kind. All kinds share one look-up, which exists
/// while a file is being restored. A kind of registry says what it lists, in which order, and what it says of duplicates; the assets
/// themselves are all that the registry's game has.
/// </summary>
public abstract class AssetRegistry : ObjectsReferenceList
{
    readonly Dictionary<string, OstrelDataAsset> _objects = [];

    /// <summary>All lists, in the order in which their assets claim an id.</summary>
    protected internal abstract IEnumerable<Listing> Lists { get; }

    protected override void Complete()
    {
        foreach (var list in Lists) list.Complete();
    }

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
    protected internal sealed record Listing(IReadOnlyList<OstrelDataAsset> Assets, Func<OstrelDataAsset, string> Key,
        DuplicateMessage Duplicate, Action Complete);

    protected internal delegate string DuplicateMessage(string key, OstrelDataAsset kept, OstrelDataAsset refused);

    protected Listing List<T>(List<T> assets, Func<T, string> key, DuplicateMessage duplicate) where T : OstrelDataAsset =>
        new(assets, asset => key((T)asset), duplicate,
            () => assets.AddRange(Assets.All<T>().Where(one => IsBeside(one) && one is not Scavenge.PickUpOnlyItem).Except(assets)));

    /// <summary>The ship is a game of its own, and uses of the shelter's assets only needs, statuses and attributes.</summary>
    bool IsBeside(OstrelDataAsset one) =>
        IsOfShip(one) == IsOfShip(this) || one is CharacterProperty && one.AssetPath.StartsWith("crew/", StringComparison.Ordinal);

    static bool IsOfShip(OstrelDataAsset one) => one.AssetPath.StartsWith("ship/", StringComparison.Ordinal);
}

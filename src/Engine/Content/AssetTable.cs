using System.Collections.Concurrent;
using System.Reflection;

namespace Murrel;

/// <summary>Everything that can be referred to by a path: assets, graphs and templates.</summary>
internal sealed class AssetTable(Templates templates)
{
    static readonly ConcurrentDictionary<Type, int> Orders = new();

    readonly Dictionary<string, Asset> _byPath = new(StringComparer.OrdinalIgnoreCase);
    readonly ConcurrentDictionary<(Type, string), object> _answers = [];
    Asset[] _inOrder = [];

    public IEnumerable<string> Paths => _byPath.Values.Select(a => a.AssetPath).Concat(templates.Names);

    public void Add(Asset asset, Written written)
    {
        string path = asset.AssetPath;
        if (templates.FileOf(path) is { } file) written.Fault($"There is already something at \"{path}\", in content/{file}:1.");
        else if (!_byPath.TryAdd(path, asset))
        {
            var first = written.File.Report.Places[_byPath[path]];
            written.Fault($"There is already something at \"{_byPath[path].AssetPath}\", in content/{first.File.Path}:{first.Line}.");
        }
    }

    public EngineObject? Find(string path) =>
        _byPath.TryGetValue(path, out var asset) && asset.AssetPath == path ? asset : templates.Find(path)?.Root;

    /// <summary>When all values are in, since some decide the order. Gives the assets in the order of enabling.</summary>
    public Asset[] Sort()
    {
        var ordinal = StringComparer.Ordinal;
        return _inOrder =
        [
            .. _byPath.Values.OrderBy(a => Orders.GetOrAdd(a.GetType(), type => type.GetCustomAttribute<OrderAttribute>()?.Order ?? 0))
                .ThenBy(a => a.GetType().Name, ordinal).ThenBy(a => a.GetType().FullName, ordinal)
                .ThenBy(a => a.Identity, ordinal).ThenBy(a => a.AssetPath, ordinal)
        ];
    }

    /// <summary>All of a kind whose path begins so: assets in the order of enabling, then templates by path.</summary>
    public IReadOnlyList<T> All<T>(string folder) where T : EngineObject
    {
        if (_answers.TryGetValue((typeof(T), folder), out object? known)) return (T[])known;
        var assets = _inOrder.Where(a => a.AssetPath.StartsWith(folder, StringComparison.Ordinal)).OfType<T>();
        var trees = typeof(T).IsAssignableTo(typeof(Asset)) ? []
            : templates.Names.Where(name => name.StartsWith(folder, StringComparison.Ordinal)).Order(StringComparer.Ordinal)
                .Select(name => References.Fit(Find(name), typeof(T))).OfType<T>();
        T[] found = [.. assets, .. trees];
        _answers[(typeof(T), folder)] = found;
        return found;
    }
}

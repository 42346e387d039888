using System.Collections.Concurrent;
using System.Reflection;

namespace Murrel;

/// <summary>Everything that can be referred to by a path: assets, graphs and templates.</summary>
internal sealed class AssetTable
{
    static readonly ConcurrentDictionary<Type, int> Orders = new();

    readonly Dictionary<string, (string Path, EngineObject Object)> _byPath = new(StringComparer.OrdinalIgnoreCase);
    readonly ConcurrentDictionary<(Type, string), object> _answers = [];

    /// <summary>In the order of enabling, then the templates by path.</summary>
    (string Path, EngineObject Object)[] _inOrder = [];

    public IEnumerable<string> Paths => _byPath.Values.Select(e => e.Path);

    public void Add(string path, EngineObject x, Written written)
    {
        if (_byPath.TryAdd(path, (path, x))) return;
        var (taken, other) = _byPath[path];
        var first = written.File.Report.Places[other];
        written.Fault($"There is already something at \"{taken}\", in content/{first.File.Path}:{first.Line}.");
    }

    public EngineObject? Find(string path) => _byPath.TryGetValue(path, out var entry) && entry.Path == path ? entry.Object : null;

    /// <summary>When all values are in, since some decide the order. Gives the assets in the order of enabling.</summary>
    public Asset[] Sort()
    {
        var ordinal = StringComparer.Ordinal;
        _inOrder =
        [
            .. _byPath.Values.OrderBy(e => e.Object is not Asset)
                .ThenBy(e => Orders.GetOrAdd(e.Object.GetType(), type => type.GetCustomAttribute<OrderAttribute>()?.Order ?? 0))
                .ThenBy(e => e.Object.GetType().Name, ordinal).ThenBy(e => e.Object.GetType().FullName, ordinal)
                .ThenBy(e => e.Object is Asset asset ? asset.Identity : "", ordinal).ThenBy(e => e.Path, ordinal)
        ];
        return [.. _inOrder.Select(e => e.Object).OfType<Asset>()];
    }

    /// <summary>All of a kind whose path begins so.</summary>
    public IReadOnlyList<T> All<T>(string folder) where T : EngineObject
    {
        if (_answers.TryGetValue((typeof(T), folder), out object? known)) return (T[])known;
        T[] found = [.. _inOrder.Where(e => e.Path.StartsWith(folder, StringComparison.Ordinal))
            .Select(e => References.Fit(e.Object, typeof(T))).OfType<T>()];
        _answers[(typeof(T), folder)] = found;
        return found;
    }
}

namespace Murrel;

/// <summary>What <c>program.json</c> says of the whole program. Every module may have keys of its own in it.</summary>
public sealed class ProgramFile
{
    readonly HashSet<string> _asked = [];
    readonly Written _root;

    internal ProgramFile(Written root)
    {
        _root = root;
        Company = this["company"]?.Read<string>() ?? "";
        Product = this["product"]?.Read<string>() ?? "";
        FirstScene = this["firstScene"]?.Text ?? "";
        Tags = this["tags"]?.Read<List<string>>() ?? [];
        var layers = new Dictionary<string, int>();
        foreach (var layer in this["layers"]?.Items ?? [])
        {
            int number = layer.Read<int>();
            if (number is < 0 or > 31) layer.Fault("Layers have the numbers 0 to 31.");
            else if (layers.ContainsValue(number)) layer.Fault($"The number {number} is taken already.");
            else layers[layer.Key] = number;
        }
        Layers = layers;
    }

    public string Company { get; }
    public string Product { get; }
    public string FirstScene { get; }
    public IReadOnlyList<string> Tags { get; }

    /// <summary>Numbers of the layers by their names.</summary>
    public IReadOnlyDictionary<string, int> Layers { get; }

    /// <summary>What stands under a key, or null. Keys that nobody has asked for until the assets are read are faults.</summary>
    public Written? this[string key]
    {
        get
        {
            lock (_asked) _asked.Add(key);
            return _root[key];
        }
    }

    internal int? ReadLayer(Written name)
    {
        if (Layers.TryGetValue(name.Text, out int number)) return number;
        name.Fault($"There is no layer {WrittenValues.Told(name)}.{Nearest.To(name.Text, Layers.Keys)}");
        return null;
    }

    internal void Check(Content content)
    {
        foreach (var item in _root.Items)
            if (!_asked.Contains(item.Key)) item.Fault($"The program has no setting \"{item.Key}\".{Nearest.To(item.Key, _asked)}");
        if (!content.HasScene(FirstScene))
            (this["firstScene"] ?? _root).Fault($"There is no scene \"{FirstScene}\".{Nearest.To(FirstScene, content.SceneNames)}");
    }
}

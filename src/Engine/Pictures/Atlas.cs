namespace Murrel;

/// <summary>
/// The pictures of one folder of <c>content/art</c>, which are loaded and unloaded together. There is one object for each for
/// the whole run; unloading drops the pixels only.
/// </summary>
public sealed class Atlas : EngineObject
{
    readonly Dictionary<string, Sprite> _sprites = [];
    bool _requested;

    internal Atlas(string tag)
    {
        Tag = tag;
        ObjectName = tag;
    }

    /// <summary>The folder's path below <c>content/art</c>.</summary>
    public string Tag { get; }

    public IReadOnlyCollection<Sprite> Sprites => _sprites.Values;

    /// <summary>Whether the pixels are there.</summary>
    public bool Loaded { get; internal set; }

    /// <summary>The picture of that name, which is its file name without ending; null when there is none.</summary>
    public Sprite? Sprite(string name) => _sprites.GetValueOrDefault(name);

    /// <summary>
    /// Something visible needs the pixels of an atlas that is not loaded. Raised once for each tag until the callback has been given
    /// the atlas.
    /// </summary>
    public static event Action<string, Action<Atlas>>? Requested;

    /// <summary>Something visible lacks its pixels.</summary>
    internal void Request()
    {
        if (Loaded || _requested) return;
        _requested = true;
        Requested?.Invoke(Tag, _ => _requested = false);
    }

    internal void Add(Sprite sprite) => _sprites.Add(sprite.ObjectName, sprite);

    [AtStart]
    static void Begin() => Requested = null;
}

namespace Murrel;

/// <summary>
/// A file of <c>content/bundles</c> that lists atlases, one tag on each line. Nobody waits for one with "later" behind it, and one with
/// "when needed" does not come before somebody asks for it. The bundle's name is the file's name as it stands, with the variant:
/// "menu.low". The variant "low" paints at half the scale. An atlas that was loaded from a bundle stays until that is unloaded.
/// </summary>
public sealed class Bundle : EngineObject
{
    const string Low = ".low", Comment = "#", Later = " later", WhenNeeded = " when needed";

    static readonly List<Bundle> Opened = [];

    readonly List<Atlas> _atlases;
    readonly Dictionary<Atlas, bool> _postponed;
    readonly HashSet<Atlas> _loaded = [];

    /// <param name="postponed">Those that nobody waits for, and whether they come only when they are needed.</param>
    Bundle(string name, List<Atlas> atlases, Dictionary<Atlas, bool> postponed)
    {
        ObjectName = name;
        (_atlases, _postponed) = (atlases, postponed);
        Opened.Add(this);
    }

    /// <summary>Opens a file by its full path. Fails when there is none or when it lists what does not exist.</summary>
    public static Job<Bundle> Open(string path)
    {
        List<Atlas> atlases = [];
        Dictionary<Atlas, bool> postponed = [];
        var files = new ContentFiles(Engine.Current.Settings);
        string below = Path.GetRelativePath(Files.Shipped, path).Replace('\\', '/');
        return new(() => Read(files, below, atlases, postponed), () => new Bundle(Path.GetFileName(path), atlases, postponed),
            inOrder: true);
    }

    /// <summary>Loads everything of a kind in it, in the order of the file: atlases, or their sprites.</summary>
    public Job<EngineObject[]> LoadAll<T>() where T : EngineObject => Load<T>(_atlases, null);

    /// <summary>Loads the one thing of that kind and name.</summary>
    public Job<EngineObject[]> Load<T>(string name) where T : EngineObject =>
        Load<T>([.. _atlases.Where(a => a.ObjectName == name || a.Sprite(name) != null)], name);

    /// <summary>Closes it. The pixels go at once, or with the next <see cref="Sweep"/> when nothing shows them any more.</summary>
    public void Unload(bool withPixels)
    {
        Opened.Remove(this);
        if (withPixels)
            foreach (var atlas in _loaded) atlas.Unload();
        _loaded.Clear();
        Destroy(this);
    }

    /// <summary>Frees the pixels that belong to no open bundle and that nothing in a loaded scene shows.</summary>
    public static Job Sweep() => new(null, () =>
    {
        var needed = new HashSet<Atlas>(Opened.SelectMany(b => b._loaded));
        foreach (var root in Scenes.All.SelectMany(s => s.Roots))
            foreach (var component in root.GetAllBelow<IShowsSprites>(inactive: true))
                foreach (var sprite in component.ShownSprites)
                    if (sprite != null) needed.Add(sprite.Atlas);
        foreach (var atlas in Art.Atlases)
            if ((atlas.Loaded || atlas.ComesLater) && !atlas.Always && !needed.Contains(atlas)) atlas.Unload();
    }, inOrder: true);

    Job<EngineObject[]> Load<T>(List<Atlas> atlases, string? name) where T : EngineObject
    {
        float detail = ObjectName.EndsWith(Low, StringComparison.Ordinal) ? 0.5f : 1;
        foreach (var atlas in atlases)
        {
            _loaded.Add(atlas);
            if (name is null && _postponed.TryGetValue(atlas, out bool whenNeeded)) atlas.Postpone(detail, whenNeeded);
            else atlas.Load(detail);
        }
        // Jobs in order end in the order of asking, so the pixels are there by then.
        return new(null, () =>
            [.. atlases.SelectMany(a => a.Sprites.Prepend<EngineObject>(a)).Where(x => x is T && (name is null || x.ObjectName == name))],
            inOrder: true);
    }

    static void Read(ContentFiles files, string path, List<Atlas> atlases, Dictionary<Atlas, bool> postponed)
    {
        foreach (string line in files.Text(path).Split('\n'))
        {
            string tag = line.Split(Comment)[0].Trim();
            if (tag.Length == 0) continue;
            string? wait = Array.Find([Later, WhenNeeded], words => tag.EndsWith(words, StringComparison.Ordinal));
            if (wait is not null) tag = tag[..^wait.Length];
            var atlas = Art.Atlas(tag);
            if (atlas == null) throw new InvalidDataException($"{path} lists \"{tag}\", but there is no such folder of pictures.");
            atlases.Add(atlas);
            if (wait is not null) postponed[atlas] = wait == WhenNeeded;
        }
    }

    [AtStart(-700)]
    static void Begin() => Opened.Clear();
}

namespace Murrel;

/// <summary>
/// All pictures of the game: the SVG files of <c>content/art</c>. Each folder is an atlas, each file a sprite. They are known from the
/// engine's start on, with their sizes; pixels come with <see cref="Atlas.Load"/>.
/// </summary>
public static class Art
{
    static readonly Dictionary<string, Sprite> Sprites = [];
    static readonly SortedDictionary<string, Atlas> Folders = new(StringComparer.Ordinal);

    public static IReadOnlyCollection<Atlas> Atlases => Folders.Values;

    /// <summary>By its path below the folder, without ending: "survival/soup". Null when there is none.</summary>
    public static Sprite? Sprite(string path) => Sprites.GetValueOrDefault(path);

    /// <summary>By its path below the folder. Null when there is none.</summary>
    public static Atlas? Atlas(string tag) => Folders.GetValueOrDefault(tag);

    /// <summary>What is wrong in the files, each read whole.</summary>
    internal static IEnumerable<Fault> Faults() => Sprites.Values.AsParallel().Select(s => s.File.FindFault()).OfType<Fault>();

    /// <summary>After the screen, whose size tells how large pictures are painted.</summary>
    [AtStart(-200)]
    static void Find(Engine engine)
    {
        Sprites.Clear();
        Folders.Clear();
        var files = new ContentFiles(engine.Settings);
        foreach (string svg in files.In("art", ".svg"))
        {
            var file = files.Once(svg, typeof(SpriteFile), () => new SpriteFile(files, svg));
            string path = ContentFiles.NameOf(svg);
            int slash = path.LastIndexOf('/');
            string tag = slash < 0 ? "" : path[..slash];
            if (!Folders.TryGetValue(tag, out var atlas)) Folders[tag] = atlas = new(tag);
            var sprite = new Sprite(path[(slash + 1)..], atlas, file);
            atlas.Add(sprite);
            Sprites[path] = sprite;
        }
        engine.Content.ReadValues<Sprite>(w => Find(w, Sprites, "picture"));
        engine.Content.ReadValues<Atlas>(w => Find(w, Folders, "folder of pictures"));
        Atlas[] always = Listed("always"), first = Listed("first");
        foreach (var atlas in always) atlas.Always = true;
        // A run without window, or one that begins elsewhere, has no use for those of the opening.
        if (engine.Headless || engine.Settings.FirstScene is not null) first = [];
        foreach (var atlas in always.Except(first)) atlas.Load();
        if (engine.Headless) return;
        var sprites = Sprites.Values.ToArray();
        engine.Content.AssetsRead += () =>
        {
            foreach (var atlas in first) atlas.LoadAhead();
            // A place that is entered needs the sizes of hundreds at once.
            _ = Task.Run(() => Array.ForEach(sprites, sprite => _ = sprite.Size));
        };

        Atlas[] Listed(string key) =>
            [.. (engine.Content.Program[key]?.Items ?? []).Select(tag => Find(tag, Folders, "folder of pictures")).OfType<Atlas>()];
    }

    static T? Find<T>(Written w, IReadOnlyDictionary<string, T> all, string kind) where T : EngineObject
    {
        if (w.Kind == WrittenKind.Nothing) return null;
        return all.TryGetValue(w.Text, out var found)
            ? found
            : w.Fault<T>($"There is no {kind} \"{w.Text}\".{Nearest.To(w.Text, all.Keys)}");
    }
}

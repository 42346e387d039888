namespace Murrel;

/// <summary>
/// All pictures of the game: the SVG files of <c>content/art</c>. Each folder is an atlas, each file a sprite. They are known from the
/// engine's start on, with their sizes; pixels come with <see cref="Atlas.Load"/>.
/// </summary>
public static class Art
{
    const string Folder = "art", Ending = ".svg";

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
        foreach (var file in engine.Content.ReadAll(files.In(Folder, Ending), path =>
            files.Once(path, typeof(SpriteFile), () => new SpriteFile(files, path))))
        {
            string path = file.Path[(Folder.Length + 1)..^Ending.Length];
            int slash = path.LastIndexOf('/');
            string tag = slash < 0 ? "" : path[..slash];
            if (!Folders.TryGetValue(tag, out var atlas)) Folders[tag] = atlas = new(tag);
            var sprite = new Sprite(path[(slash + 1)..], atlas, file);
            atlas.Add(sprite);
            Sprites[path] = sprite;
        }
        engine.Content.ReadValues<Sprite>(w => Find(w, Sprites, "picture"));
        engine.Content.ReadValues<Atlas>(w => Find(w, Folders, "folder of pictures"));
        foreach (var tag in engine.Content.Program["always"]?.Items ?? [])
        {
            var atlas = Find(tag, Folders, "folder of pictures");
            if (atlas == null) continue;
            atlas.Always = true;
            atlas.Load();
        }
        var first = (engine.Content.Program["first"]?.Items ?? []).Select(tag => Find(tag, Folders, "folder of pictures")).ToArray();
        // A run without window, or one that begins elsewhere, has no use for them.
        if (engine.Headless || engine.Settings.FirstScene is not null) return;
        engine.Content.FilesRead += () =>
        {
            foreach (var atlas in first)
                if (atlas != null) atlas.LoadAhead();
        };
    }

    static T? Find<T>(Written w, IReadOnlyDictionary<string, T> all, string kind) where T : EngineObject
    {
        if (w.Kind == WrittenKind.Nothing) return null;
        return all.TryGetValue(w.Text, out var found)
            ? found
            : w.Fault<T>($"There is no {kind} \"{w.Text}\".{Nearest.To(w.Text, all.Keys)}");
    }
}

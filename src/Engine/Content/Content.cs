namespace Murrel;

/// <summary>
/// The folder <c>content</c>: reads, checks and builds what stands in it. Modules add kinds of values and files at the start.
/// </summary>
public sealed class Content
{
    internal const string PaletteFile = "palette.json";

    readonly Report _report = new();
    readonly List<(ContentFolder Folder, Task<ContentFile[]> Files)> _folders = [];
    readonly Lazy<ProgramFile> _program;
    readonly Lazy<Dictionary<string, Color>> _palette;
    readonly Lazy<Dictionary<string, string>> _scenes;
    readonly bool _headless;

    /// <summary>The faults of all files are told together. Later, whoever needs a file is told its own.</summary>
    bool _collects = true;
    Asset[]? _enabled;

    internal Content(Engine engine)
    {
        Files = new(engine.Settings);
        Templates = new(this);
        Table = new(Templates);
        _headless = engine.Headless;
        _program = new(() => new(Open("program.json").Root));
        _palette = new(() =>
            Files.Exists(PaletteFile) ? Open(PaletteFile).Root.Items.ToDictionary(c => c.Key, c => c.Read<Color>()) : []);
        _scenes = new(FindScenes);
        ReadFolder(new AssetFolder());
        CheckTexts<SceneNameAttribute>(name => HasScene(name) ? null : $"There is no scene \"{name}\".{Nearest.To(name, SceneNames)}");
    }

    public ContentFiles Files { get; }

    /// <summary>From here on the worker threads have time for something else.</summary>
    internal event Action? AssetsRead;

    public ProgramFile Program => _program.Value;

    /// <summary>Colours by the names that content files and texts may use for them: <c>palette.json</c>.</summary>
    public IReadOnlyDictionary<string, Color> Palette => _palette.Value;

    /// <summary>Names of all scenes.</summary>
    public IReadOnlyCollection<string> SceneNames => _scenes.Value.Keys;

    internal AssetTable Table { get; }
    internal Templates Templates { get; }
    internal Dictionary<Type, Func<Written, object?>> Kinds { get; } = [];
    internal List<(Type Mark, Func<string, string?> Test)> TextChecks { get; } = [];

    /// <summary>
    /// Says how fields of a type are written, also in lists and records. Scenes are read on worker threads, so the function
    /// touches nothing that changes.
    /// </summary>
    public void ReadValues<T>(Func<Written, T?> read) => Kinds[typeof(T)] = w => read(w);

    /// <summary>Adds a folder or file with a reader of its own.</summary>
    public void ReadFolder(ContentFolder folder)
    {
        var files = new Task<ContentFile[]>(() => ReadAll(PathsOf(folder)));
        _folders.Add((folder, files));
        // A player waits for it.
        if (!_headless) files.Start(TaskScheduler.Default);
    }

    /// <summary>Tests the given texts of all fields with that mark. The function says what is wrong, or null.</summary>
    public void CheckTexts<TMark>(Func<string, string?> test) where TMark : Attribute => TextChecks.Add((typeof(TMark), test));

    /// <summary>Reads a JSON file for a module that has use for it before the assets. Its faults keep the program from starting.</summary>
    public ContentFile Open(string path) => new(this, path, _report);

    /// <summary>Whether the asset's file gives this field. It can be asked until all assets are enabled.</summary>
    public bool IsWritten(Asset asset, string field) => _report.Places.GetValueOrDefault(asset)?[field] is not null;

    /// <summary>Creates and fills all assets. Raises a <see cref="ContentException"/> with all faults.</summary>
    internal void ReadAssets()
    {
        Read();
        foreach (var template in Templates.Built) CheckTree(template.Root!);
        _report.ThrowFaults();
        _collects = false;
    }

    internal void EnableAssets()
    {
        _enabled = Table.Sort();
        AssetsRead?.Invoke();
        foreach (var asset in _enabled) Guard(asset, asset.Enable);
        // The places keep the texts of all files. A test may still want to check a game that runs.
        if (!_headless) _report.Places.Clear();
    }

    /// <summary>Reads everything, scenes too, without enabling or waking anything.</summary>
    internal Report Check()
    {
        if (_enabled is null) Read();
        _collects = true;
        foreach (string name in Templates.Names) Templates.Find(name);
        foreach (var template in Templates.Built) CheckTree(template.Root!);
        foreach (string scene in SceneNames)
            foreach (var root in Read(scene, _report)) CheckTree(root);
        foreach (var type in EngineTypes.All)
            if (!type.IsAbstract && typeof(ContentRule).IsAssignableFrom(type))
                _report.Check(type, ((ContentRule)DataFields.New(type)).Check);
        _report.ThrowStumble();
        return _report;
    }

    /// <summary>Disables and tears down all assets in reverse order.</summary>
    internal void End()
    {
        var enabled = _enabled ?? [];
        _enabled = [];
        Array.Reverse(enabled);
        foreach (var asset in enabled) Guard(asset, asset.Disable);
        foreach (var asset in enabled) Guard(asset, asset.TearDown);
        foreach (var asset in enabled) asset.Gone = true;
    }

    internal bool HasScene(string? name) => name is not null && _scenes.Value.ContainsKey(name);

    /// <summary>On a worker thread. Raises a <see cref="ContentException"/> when anything is wrong in the file.</summary>
    internal SceneFile ReadScene(string name)
    {
        var report = new Report();
        var roots = Read(name, report);
        report.ThrowFaults();
        return new(roots);
    }

    void Read()
    {
        Templates.FindFiles();
        if (_headless)
            foreach (var (_, reading) in _folders) reading.RunSynchronously();
        var files = _folders.SelectMany(f => f.Files.GetAwaiter().GetResult(), (f, file) => (f.Folder, File: file)).ToArray();
        // They hold the texts of all files.
        _folders.Clear();
        foreach (var (folder, file) in files) Run(folder.Create, file);
        foreach (var (folder, file) in files) Run(folder.Fill, file);
        foreach (var (folder, file) in files) Run(folder.Connect, file);

        foreach (var asset in Table.Sort()) _report.Check(asset, _ => asset.Complete());
        Program.Check(this);
        foreach (var asset in Table.Sort()) _report.Check(asset, asset.Check);
    }

    /// <summary>
    /// Reads a JSON file when something first needs it. Any thread. Raises a <see cref="ContentException"/> when something is wrong in it,
    /// unless the faults of all files are being collected.
    /// </summary>
    internal T ReadLate<T>(string path, Func<ContentFile, T> make)
    {
        var report = LateReport();
        var made = make(new(this, path, report));
        Tell(report);
        return made;
    }

    /// <summary>For what is read now. The places of a game that runs in a window are not kept.</summary>
    internal Report LateReport() => _collects ? _report : _headless ? new() { Places = _report.Places } : new();

    internal void Tell(Report report)
    {
        if (!_collects) report.ThrowFaults();
    }

    ContentFile[] ReadAll(IReadOnlyList<string> paths)
    {
        if (_headless) return [.. paths.Select(Open)];
        var files = new ContentFile[paths.Count];
        Parallel.For(0, files.Length, i => files[i] = Open(paths[i]));
        return files;
    }

    /// <summary>A reader may stumble over what could not be read. Without a fault it has one of its own.</summary>
    void Run(Action<ContentFile> step, ContentFile file)
    {
        try
        {
            step(file);
        }
        catch (Exception) when (_report.Faults.Count > 0)
        {
        }
    }

    IReadOnlyList<string> PathsOf(ContentFolder folder) =>
        !folder.Path.EndsWith(".json", StringComparison.Ordinal) ? Files.In(folder.Path, ".json")
        : Files.Exists(folder.Path) ? [folder.Path] : [];

    List<SceneObject> Read(string scene, Report report)
    {
        var file = new ContentFile(this, _scenes.Value[scene], report);
        var tree = new ObjectTree(file);
        foreach (var item in file.Root.Items)
            if (item.Key != "objects") item.Fault($"A scene has no \"{item.Key}\", only \"objects\".");
        var roots = file.Root["objects"]?.Items.Select(tree.Shape).ToList() ?? [];
        tree.Fill();
        return roots;
    }

    void CheckTree(SceneObject o)
    {
        foreach (var component in o.ComponentList) _report.Check(component, component.Check);
        foreach (var child in o.ChildList) CheckTree(child);
    }

    Dictionary<string, string> FindScenes()
    {
        var scenes = new Dictionary<string, string>(StringComparer.Ordinal);
        var spellings = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (string path in Files.In("scenes", ".json"))
        {
            string name = Path.GetFileNameWithoutExtension(path);
            if (!spellings.TryAdd(name, path))
                _report.Add(new("content/" + path, 1, $"There is already a scene of that name: content/{spellings[name]}."));
            else scenes.Add(name, path);
        }
        return scenes;
    }

    static void Guard(Asset asset, Action callback)
    {
        try
        {
            callback();
        }
        catch (Exception e)
        {
            Log.Error(e, asset);
        }
    }
}

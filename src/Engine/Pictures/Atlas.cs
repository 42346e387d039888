namespace Murrel;

/// <summary>
/// The pictures of one folder of <c>content/art</c>, which are loaded and unloaded together. There is one object for each for the whole
/// run; unloading drops the pixels only.
/// </summary>
public sealed class Atlas : EngineObject
{
    readonly Dictionary<string, Sprite> _sprites = [];
    List<Texture> _pages = [];
    Job? _loading;
    AtlasPages? _coming;
    float _detail = 1, _scale;
    bool _requested, _whenNeeded;

    internal Atlas(string tag)
    {
        Tag = tag;
        ObjectName = tag;
    }

    /// <summary>The folder's path below <c>content/art</c>.</summary>
    public string Tag { get; }

    public IReadOnlyCollection<Sprite> Sprites => _sprites.Values;

    /// <summary>Whether the pixels are there.</summary>
    public bool Loaded { get; private set; }

    /// <summary>Loaded with the program and never unloaded by a sweep.</summary>
    public bool Always { get; internal set; }

    /// <summary>They come when something in view needs them, and perhaps with <see cref="LoadPostponed"/>.</summary>
    internal bool Postponed { get; private set; }

    /// <summary>Nobody waits for the pixels yet.</summary>
    internal bool ComesLater => Postponed || _loading is { IsOver: false, Ahead: true };

    /// <summary>Pixels are on their way.</summary>
    public bool Loading => _loading is { IsOver: false };

    /// <summary>The picture of that name, which is its file name without ending; null when there is none.</summary>
    public Sprite? Sprite(string name) => _sprites.GetValueOrDefault(name);

    /// <summary>
    /// Something visible needs the pixels of an atlas that is not loaded. Raised once for each tag until the callback has been given the
    /// loaded atlas.
    /// </summary>
    public static event Action<string, Action<Atlas>>? Requested;

    /// <summary>Brings the pixels back. The job is over already when they are there.</summary>
    public Job Load() => Load(_detail);

    /// <summary>With a detail of 0.5 they are painted at half the scale.</summary>
    internal Job Load(float detail) => Load(detail, ahead: false);

    /// <summary>Begins to load before anybody has asked, so that no other job waits for it.</summary>
    public void LoadAhead() => Load(_detail, ahead: true);

    Job Load(float detail, bool ahead)
    {
        Postponed = false;
        _detail = detail;
        if (Loaded && _scale == WantedScale) return Job.Finished();
        if (_loading is { IsOver: false } && _scale == WantedScale)
        {
            _loading.Ahead &= ahead;
            return _loading;
        }
        _scale = WantedScale;
        _coming?.Forget();
        var pages = _coming = new(Sprites, _scale);
        // Nobody sees the pictures of a run without window, and painting them is what takes the time.
        Action? paint = Engine.Current.Headless && !Card.Ready ? null : pages.Paint;
        return _loading = new Job(paint, () =>
        {
            // A later request has overtaken this one, or the atlas has been unloaded meanwhile.
            if (pages.Forgotten) return;
            (_loading, _coming) = (null, null);
            DropPages();
            _pages = pages.Show();
            Loaded = true;
            _requested = false;
            // The window may have got another size meanwhile.
            if (_scale != WantedScale) LoadAhead();
        }, inOrder: true, ahead)
        { Part = pages.UploadNext };
    }

    /// <param name="whenNeeded">It does not come with <see cref="LoadPostponed"/>.</param>
    internal void Postpone(float detail, bool whenNeeded)
    {
        _detail = detail;
        if (Loaded || Loading) LoadAhead();
        else (Postponed, _whenNeeded) = (true, whenNeeded);
    }

    /// <summary>The player is where they wanted to be, so there is time for the pictures that could come later.</summary>
    public static void LoadPostponed()
    {
        foreach (var atlas in Art.Atlases)
            if (atlas.Postponed && !atlas._whenNeeded) atlas.LoadAhead();
    }

    /// <summary>Drops the pixels at once. Sprites that are still shown draw nothing.</summary>
    public void Unload()
    {
        _coming?.Forget();
        (_loading, _coming) = (null, null);
        Loaded = Postponed = false;
        _scale = 0;
        DropPages();
        foreach (var sprite in Sprites) sprite.Texture = null;
    }

    /// <summary>Something visible lacks its pixels.</summary>
    internal void Request()
    {
        // What was to come some time has to come now.
        if (Postponed || Loading) Load();
        if (Loaded || _requested) return;
        _requested = true;
        Requested?.Invoke(Tag, answer => _requested = !answer.Loaded);
    }

    internal void Add(Sprite sprite) => _sprites.Add(sprite.ObjectName, sprite);

    float WantedScale => _detail * PaintScale(Screen.Height);

    /// <summary>Steps, so that dragging the window's border does not paint everything anew all the time.</summary>
    internal static float PaintScale(int height) => height <= 720 ? 2 / 3f : height <= 1080 ? 1 : height <= 1620 ? 1.5f : 2;

    void DropPages()
    {
        foreach (var page in _pages) page.Drop();
        _pages = [];
    }

    static void PaintAnew()
    {
        foreach (var atlas in Art.Atlases)
            if (atlas.Loaded && atlas._scale != atlas.WantedScale) atlas.Load();
    }

    [AtStart]
    static void Begin()
    {
        Requested = null;
        Screen.Resized += PaintAnew;
    }
}

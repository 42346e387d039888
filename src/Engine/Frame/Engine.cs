namespace Murrel;

/// <summary>
/// One run of the program: loads the content, enters the first scene and lives frame by frame. Only one engine lives at a
/// time; making another ends the first.
/// </summary>
public sealed class Engine : IDisposable
{
    static Engine? _current;

    readonly List<Action>[] _plugged = [.. Enum.GetValues<Phase>().Select(_ => new List<Action>())];
    bool _ended, _hasRead;

    public Engine(EngineSettings settings)
    {
        _current?.Dispose();
        _current = this;
        Settings = settings;
        Times = new(settings.Date);
        Routines = new(this);
        Jobs = new(this);
        Scenes = new();
        Content = new(this);
        StartMethods.Run(this);
    }

    /// <summary>
    /// Looks through all classes of the program, which takes a while. Any thread, also before there is an engine: meanwhile the program
    /// can open its window.
    /// </summary>
    public static void FindClasses()
    {
        StartMethods.Find();
        ClassNames.FindAll();
        foreach (var type in EngineTypes.All)
        {
            if (type.IsAbstract || type.ContainsGenericParameters || !type.IsSubclassOf(typeof(Component))) continue;
            ComponentKind.Of(type);
            DataFields.Of(type);
        }
    }

    public static Engine Current => _current ?? throw new InvalidOperationException("No engine is running.");

    /// <summary>Whether there is one: static state outside the engine may be asked for before and after.</summary>
    public static bool IsRunning => _current is not null;

    public EngineSettings Settings { get; }
    public bool Headless => Settings.Headless;

    /// <summary>Number of the present frame, or of the last one between two frames.</summary>
    public long FrameNumber { get; private set; }

    public Phase Phase { get; private set; }

    public Content Content { get; }

    /// <summary>See <see cref="Files.Home"/>. Some ask for it in every frame.</summary>
    internal string Home => field ??= Path.TrimEndingDirectorySeparator(Settings.DataFolder ?? Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        Content.Program.Company, Content.Program.Product));

    /// <summary>Before the first data asset is created; texts that assets need are read here.</summary>
    public event Action? BeforeAssets;

    /// <summary>Enclose each frame's fixed steps, even when there are none.</summary>
    public event Action? BeforeSteps, AfterSteps;

    internal Times Times { get; }
    internal RoutineList Routines { get; }
    internal JobList Jobs { get; }
    internal SceneList Scenes { get; }
    internal Index Index { get; } = new();
    internal Callbacks Callbacks { get; } = new();
    internal Removal Removal { get; } = new();

    /// <summary>First frame in which something enabled now gets all its callbacks.</summary>
    internal long NextFullFrame => Phase is Phase.Events or Phase.Loads or Phase.Starts ? FrameNumber : FrameNumber + 1;

    /// <summary>
    /// Plugs something into each frame, after the core's own part of that phase and what was plugged in before; in Events before
    /// it, in Steps in each fixed step between the Step callbacks and the routines that wait for one.
    /// </summary>
    public void At(Phase phase, Action action) => _plugged[(int)phase].Add(action);

    /// <summary>
    /// Reads all assets, which takes a while. Any thread: meanwhile the program can open its window. Raises with every fault of the
    /// assets when there are any, or when there is no first scene of the name that was asked for.
    /// </summary>
    public void ReadAssets()
    {
        BeforeAssets?.Invoke();
        Content.ReadAssets();
        if (Settings.FirstScene is { } asked) Murrel.Scenes.Known(asked, Content);
        _hasRead = true;
    }

    /// <summary>Reads the assets unless that has been done, enables them and asks for the first scene.</summary>
    public SceneJob Start()
    {
        if (!_hasRead) ReadAssets();
        Content.EnableAssets();
        return Murrel.Scenes.Load(Settings.FirstScene ?? Content.Program.FirstScene);
    }

    /// <summary>Reads all content as <see cref="Start"/> and the scene loader do, without bringing anything to life.</summary>
    public Report CheckContent()
    {
        BeforeAssets?.Invoke();
        return Content.Check();
    }

    /// <summary>One frame.</summary>
    public void Tick(double seconds)
    {
        FrameNumber++;
        int steps = Times.Advance(seconds);

        Enter(Phase.Events);
        RunPlugged();
        App.RunPosted();

        Enter(Phase.Loads);
        Jobs.Run();
        RunPlugged();

        Enter(Phase.Starts);
        Callbacks.RunStarts();
        RunPlugged();
        Callbacks.RunStarts();

        Enter(Phase.Steps);
        Guard(BeforeSteps);
        for (int i = 0; i < steps; i++)
        {
            Callbacks.RunSteps(FrameNumber);
            RunPlugged();
            Routines.RunSteps();
        }
        Guard(AfterSteps);

        Enter(Phase.Pointer);
        RunPlugged();

        Enter(Phase.Frames);
        Callbacks.RunFrames(FrameNumber);
        RunPlugged();

        Enter(Phase.Routines);
        Routines.RunTimed();
        RunPlugged();

        Enter(Phase.Motion);
        RunPlugged();

        Enter(Phase.Late);
        Callbacks.RunLates(FrameNumber);
        RunPlugged();

        Enter(Phase.Picture);
        RunPlugged();

        Enter(Phase.End);
        Routines.RunEnds();
        RunPlugged();

        Enter(Phase.Removal);
        Removal.Run();
        RunPlugged();

        Routines.TellFailures();
        Phase = Phase.None;
    }

    /// <summary>Tears down scenes, kept objects and assets.</summary>
    public void Dispose()
    {
        if (_ended) return;
        _ended = true;
        App.TellQuitting();
        Removal.Run();
        Scenes.LeaveAll();
        Content.End();
        Routines.TellFailures();
        PlayersFolder.Release();
        if (ReferenceEquals(_current, this)) _current = null;
    }

    void Enter(Phase phase) => Phase = phase;

    void RunPlugged()
    {
        var actions = _plugged[(int)Phase];
        for (int i = 0; i < actions.Count; i++) Guard(actions[i]);
    }

    /// <summary>Runs something that is none of the engine's own; a failure is logged and nothing else notices.</summary>
    internal static void Guard(Action? action)
    {
        foreach (var one in Delegate.EnumerateInvocationList(action))
        {
            try
            {
                one();
            }
            catch (Exception e)
            {
                Log.Error(e);
            }
        }
    }
}

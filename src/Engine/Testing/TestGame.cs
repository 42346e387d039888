using System.Globalization;

namespace Murrel;

/// <summary>
/// A whole game without window, driven by a test: with its own clock, dice, log and player's folder, and on every system as on Linux. At its
/// end it fails on every logged error that the test has not expected.
/// <code>
/// using var game = TestGame.Open("Porch");
/// game.Run(seconds: 0.2f);
/// </code>
/// </summary>
public sealed partial class TestGame : IDisposable
{
    const double FrameLength = 1 / 60.0;

    readonly List<LogEntry> _log = [];
    readonly List<LogEntry> _expected = [];
    readonly string? _ownFolder;

    TestGame(string? scene, IEnumerable<(string File, string Text)>? files, string? dataFolder, DateTime date)
    {
        var overlay = new Dictionary<string, string>();
        if (scene is null) overlay["scenes/Empty.json"] = """{ "objects": [] }""";
        foreach (var (file, text) in files ?? []) overlay[file] = text;

        _ownFolder = dataFolder is null ? Directory.CreateTempSubdirectory("murrel-").FullName : null;
        DataFolder = dataFolder ?? _ownFolder!;
        Date = date;
        Engine = new(new()
        {
            Headless = true,
            SharesFiles = true,
            FirstScene = scene ?? "Empty",
            Overlay = overlay,
            DataFolder = DataFolder,
            Date = () => Date,
            Log = Remember,
            Web = new Answers(this),
            StartProgram = RememberProgram,
        });
        Dice.Seed(1);
        Dice.Looks.Seed(2);
        App.Platform = Platform.Linux;
    }

    /// <summary>
    /// Enters a scene, an empty one without a name, and returns when everything in it has started: after the first frame.
    /// Raises with all faults when the content cannot be used.
    /// </summary>
    /// <param name="files">Laid over the content: path below it, such as <c>scenes/Porch.json</c>, and text.</param>
    /// <param name="dataFolder">The player's folder, to go on with what another run has left; an empty one unless given.</param>
    /// <param name="date">Local date and time of day at the start; noon of the first of May 2030 unless given.</param>
    /// <param name="prepare">Runs before assets and scene exist: another platform, other dice, something plugged into the frame.</param>
    public static TestGame Open(string? scene = null, IEnumerable<(string File, string Text)>? files = null,
        string? dataFolder = null, DateTime? date = null, Action<Engine>? prepare = null)
    {
        var game = new TestGame(scene, files, dataFolder, date ?? new(2030, 5, 1, 12, 0, 0));
        try
        {
            prepare?.Invoke(game.Engine);
            var first = game.Engine.Start();
            game.Tick();
            if (first.Error is { } error) throw new InvalidOperationException(error.Message, error);
            return game;
        }
        catch
        {
            game.End();
            game.RemoveFolder();
            throw;
        }
    }

    public Engine Engine { get; }

    /// <summary>The player's folder.</summary>
    public string DataFolder { get; }

    /// <summary>Local date and time of day. Goes on with the frames; a test may set it.</summary>
    public DateTime Date { get; set; }

    /// <summary>What has been logged until now.</summary>
    public IReadOnlyList<LogEntry> Log
    {
        get
        {
            lock (_log) return [.. _log];
        }
    }

    /// <summary>Hears everything from now on. Without it sounds only take their time.</summary>
    public Recording Listen() => new();

    /// <summary>One frame.</summary>
    public void Tick(double seconds = FrameLength)
    {
        Date += TimeSpan.FromSeconds(seconds);
        Engine.Tick(seconds);
    }

    /// <summary>As many frames of 1/60 s as fit into that time.</summary>
    public void Run(float seconds)
    {
        for (double left = Math.Round(seconds / FrameLength, 3); left >= 1; left--) Tick();
    }

    /// <summary>Runs until something is true, and fails when that takes longer than it may.</summary>
    public void RunUntil(Func<bool> test, float atMost = 10)
    {
        for (double end = Clock.RealTime + atMost; !test(); Tick())
            if (Clock.RealTime >= end)
                throw new InvalidOperationException(
                    string.Create(CultureInfo.InvariantCulture, $"Still not true after {atMost} s.{Unexpected()}"));
    }

    /// <summary>Waits for a thread or a socket. Frames pass, but no time, since that would run away from them.</summary>
    public void WaitUntil(Func<bool> test, float atMost = 60)
    {
        for (var waited = System.Diagnostics.Stopwatch.StartNew(); !test(); Thread.Sleep(1))
        {
            if (waited.Elapsed.TotalSeconds > atMost) throw new TimeoutException($"What the test waits for does not come.{Unexpected()}");
            Tick(0);
        }
    }

    /// <summary>An error with these words has been logged and is right. Fails when there is none. Each call stands for one error.</summary>
    public LogEntry ExpectError(string words)
    {
        foreach (var entry in Log)
        {
            if (entry.Level != LogLevel.Error || !entry.Text.Contains(words, StringComparison.Ordinal) || IsExpected(entry)) continue;
            _expected.Add(entry);
            return entry;
        }
        throw new InvalidOperationException($"No error with the words \"{words}\" has been logged.{Unexpected()}");
    }

    /// <summary>Ends the game as the player does, for tests of what happens then.</summary>
    public void End() => Engine.Dispose();

    public void Dispose()
    {
        End();
        RemoveFolder();
        string wrong = Dice.ScriptFault + Unexpected();
        if (wrong.Length > 0) throw new InvalidOperationException(wrong);
    }

    string Unexpected()
    {
        var errors = Log.Where(e => e.Level == LogLevel.Error && !IsExpected(e)).ToArray();
        return errors.Length == 0 ? "" : "\nLogged errors that were not expected:\n" + string.Join('\n', errors.AsEnumerable());
    }

    bool IsExpected(LogEntry entry) => _expected.Exists(e => ReferenceEquals(e, entry));

    void Remember(LogEntry entry)
    {
        lock (_log) _log.Add(entry);
    }

    void RemoveFolder()
    {
        if (_ownFolder is not null && Directory.Exists(_ownFolder)) Directory.Delete(_ownFolder, recursive: true);
    }
}

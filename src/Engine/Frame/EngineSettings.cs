namespace Murrel;

/// <summary>What an engine starts with. The program and a test differ here and nowhere else.</summary>
public sealed class EngineSettings
{
    /// <summary>Without window and sound device; jobs are waited for, so what is asked for in one frame is there in the next.</summary>
    public bool Headless { get; init; }

    /// <summary>The folder <c>content</c>; the one beside the program unless given.</summary>
    public string ContentFolder { get; init; } = BesideTheProgram("content");

    /// <summary>
    /// The content folder does not change while the process lives, so what one engine has read and painted serves the next. For tests,
    /// which start many; it costs memory.
    /// </summary>
    public bool SharesFiles { get; init; }

    /// <summary>The player's folder; by company and product unless given.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Files laid over the content folder: path below it, with ending, and text.</summary>
    public IReadOnlyDictionary<string, string> Overlay { get; init; } = new Dictionary<string, string>();

    /// <summary>The scene to begin with, if it is not the one named in program.json.</summary>
    public string? FirstScene { get; init; }

    /// <summary>Local date and time of day.</summary>
    public Func<DateTime> Date { get; init; } = () => DateTime.Now;

    /// <summary>Where the log goes first; others may listen too.</summary>
    public Action<LogEntry> Log { get; init; } = Murrel.Log.ToConsole;

    /// <summary>Sees the requests of <see cref="App.Http"/> before they go to the network, and may answer them itself.</summary>
    public DelegatingHandler? Web { get; init; }

    /// <summary>Starts another program with its arguments; raises when there is none of that name.</summary>
    public Action<string, string[]> StartProgram { get; init; } = App.StartProcess;

    /// <summary>In the folder for players only the program lies there, and its libraries one folder below.</summary>
    static string BesideTheProgram(string folder)
    {
        string here = Path.Combine(AppContext.BaseDirectory, folder), above = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "..", folder));
        return !Directory.Exists(here) && Directory.Exists(above) ? above : here;
    }
}

namespace Murrel;

/// <summary>What an engine starts with. The program and a test differ here and nowhere else.</summary>
public sealed class EngineSettings
{
    /// <summary>Without window and sound device; jobs are waited for, so what is asked for in one frame is there in the next.</summary>
    public bool Headless { get; init; }

    /// <summary>The folder <c>content</c>; the one beside the program unless given.</summary>
    public string ContentFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>The player's folder; by company and product unless given.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Files laid over the content folder: path below it, with ending, and text.</summary>
    public IReadOnlyDictionary<string, string> Overlay { get; init; } = new Dictionary<string, string>();

    /// <summary>The scene to begin with, if it is not the one named in program.json.</summary>
    public string? FirstScene { get; init; }

    /// <summary>Local date and time of day.</summary>
    public Func<DateTime> Date { get; init; } = () => DateTime.Now;
}

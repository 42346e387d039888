namespace Murrel;

public enum LogLevel
{
    Information,
    Warning,
    Error,
}

/// <summary>One line of the log. The text stands exactly as it was given.</summary>
public sealed record LogEntry(LogLevel Level, string Text, object? About, Exception? Exception)
{
    /// <summary>As a developer wants to read it: with the object it is about and the trace of the exception.</summary>
    public override string ToString() =>
        (Level switch { LogLevel.Error => "Error: ", LogLevel.Warning => "Warning: ", _ => "" })
        + Text + (About is null ? "" : $" [{About}]") + (Exception is null or ContentException ? "" : $"\n{Exception}");
}

/// <summary>What the program says to its developer and to those who report a fault. Any thread may write.</summary>
public static class Log
{
    /// <summary>Raised for each entry, on the thread that writes it.</summary>
    public static event Action<LogEntry>? Written = ToConsole;

    public static void Info(string text, object? about = null) => Write(new(LogLevel.Information, text, about, null));

    public static void Warning(string text, object? about = null) => Write(new(LogLevel.Warning, text, about, null));

    public static void Error(string text, object? about = null) => Write(new(LogLevel.Error, text, about, null));

    /// <summary>The text is that of the exception; its trace is kept.</summary>
    public static void Error(Exception e, object? about = null) => Write(new(LogLevel.Error, e.Message, about, e));

    /// <summary>Information goes to the standard output, the rest to the error output.</summary>
    public static void ToConsole(LogEntry entry)
    {
        (entry.Level == LogLevel.Information ? Console.Out : Console.Error).WriteLine(entry);
        LastWords.Remember(entry);
    }

    static void Write(LogEntry entry) => Written?.Invoke(entry);

    [AtStart(int.MinValue)]
    static void Begin(Engine engine) => Written = engine.Settings.Log;
}

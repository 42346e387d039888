/*
 * Static log calls fill in their format and meet in one private Write method, which picks the
 * target for the message. An existing manager with logging switched off drops it; a manager
 * holding an active console passes it there; in the remaining cases it goes to the program's log
 * at its own level. The console hands what it receives to its data object, which can also save it.
 * Callers need no instance, because a missing manager or console only changes the target.
 */
using System.Globalization;
using Ostrel.Core.Data.Specialisations;

namespace Ostrel.Core.Flow.Specialisations;

/// <summary>A console that only remembers.</summary>
public sealed class ConsoleManager : OstrelComponentSingleton<ConsoleManager>
{
    [Data] ConsoleData _data;

    /// <summary>
    /// Write asks for this before each message. While it is false, messages from DebugManager go to
    /// the program's log, but a direct call of Log still reaches the data object.
    /// </summary>
    public bool Active { get; set; }

    protected override void CustomAwake() => Active = true;

    /// <summary>
    /// The data object takes the format before the context, so the two change places here and in
    /// the two methods below.
    /// </summary>
    public void Log(string? msg, object? context = null, string? format = null, params object?[] args) =>
        _data.LogInfo(msg, format, context, args);
    public void LogWarning(string? msg, object? context = null, string? format = null, params object?[] args) =>
        _data.LogWarning(msg, format, context, args);
    public void LogError(string? msg, object? context = null, string? format = null, params object?[] args) =>
        _data.LogError(msg, format, context, args);
    public void ExportLog() => _data.Save();
}

/// <summary>Where the skeleton's messages go: to the console of the game while there is one, else to the program's log.</summary>
public sealed class DebugManager : OstrelComponentSingleton<DebugManager>
{
    const string TIMESTAMP_FORMAT = "[{0}][{1}]";

    [Data] bool _logging = true;
    ConsoleManager? _console;

    public static void Log(string msg) => Write(LogLevel.Information, msg, null);
    public static void LogFormat(string format, params object?[] args) => Write(LogLevel.Information, Filled(format, args), null);
    public static void LogWarning(string msg, object? context) => Write(LogLevel.Warning, msg, context);
    public static void LogWarningFormat(string format, params object?[] args) => Write(LogLevel.Warning, Filled(format, args), null);
    public static void LogError(string msg, object? context) => Write(LogLevel.Error, msg, context);
    public static void LogErrorFormat(string format, object? context, params object?[] args) =>
        Write(LogLevel.Error, Filled(format, args), context);

    /// <summary>Game time and play time, as far as somebody has set timers of these names.</summary>
    public static string GenerateTimestamp()
    {
        var time = TimeManager.GetInstance(false);
        return Filled(TIMESTAMP_FORMAT, time != null ? time.GetTime("GameTime") : 0, time != null ? time.GetTime("PlayTime") : 0);
    }

    /// <summary>
    /// Until this has run, _console is null and messages go to the program's log. The result is
    /// kept, so Write needs no lookup of the console for each message.
    /// </summary>
    protected override void CustomStart() => _console = ConsoleManager.GetInstance(false);

    /// <summary>
    /// The invariant culture gives 1.5 the same decimal point on every machine. A placeholder
    /// without an argument, such as {1} with one argument, throws a FormatException, even while
    /// logging is off, since the text is filled before Write checks the switch.
    /// </summary>
    static string Filled(string format, params object?[] args) => string.Format(CultureInfo.InvariantCulture, format, args);

    static void Write(LogLevel level, string text, object? context)
    {
        var manager = GetInstance(false);
        // Only a manager that exists can silence a message, and it then silences errors too.
        // Without a manager the message goes on to the program's log.
        if (manager != null && !manager._logging) return;
        if (manager != null && manager._console != null && manager._console.Active) manager._console.Log(text, context);
        else if (level == LogLevel.Error) Murrel.Log.Error(text, context);
        else if (level == LogLevel.Warning) Murrel.Log.Warning(text, context);
        else Murrel.Log.Info(text, context);
    }
}

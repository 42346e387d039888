/*
 * Collects log text in memory, in two flavours that differ in spacing and in how a format is
 * filled. The warning and error methods only add a tag and hand over to Log, which makes the
 * message, puts tag and context before it and appends the result to a StringBuilder. Text copies
 * out everything gathered since the last ResetData.
 */
using System.Globalization;
using System.Text;
using Ostrel.Core.Data.Abstractions;

namespace Ostrel.Core.Data.Specialisations;

/// <summary>What the console in the game has been told.</summary>
public sealed class ConsoleData : DataObject, ISerializable
{
    public const string ERROR_MSG = "[ERROR]", WARNING_MSG = "[WARNING]", DEBUG_FORMAT = "{0} {1} {2}";

    /// <summary>
    /// Parsed once, so that the pattern is not read again for each entry.
    /// </summary>
    static readonly CompositeFormat Entry = CompositeFormat.Parse(DEBUG_FORMAT);

    readonly StringBuilder _log = new();

    public string Text => _log.ToString();

    public void Log(string? msg, string? categoryTag = null, string? format = null, object? context = null, params object?[] args)
    {
        // With a format the message is made from args alone and msg is dropped. Without one msg
        // goes in as it is, and braces in it stay plain text.
        if (!string.IsNullOrEmpty(format)) msg = string.Format(CultureInfo.InvariantCulture, format, args);
        // Missing parts leave their spaces behind: a bare "x" becomes two spaces and "x". No line
        // break is added, so entries run on.
        _log.AppendFormat(CultureInfo.InvariantCulture, Entry, categoryTag, context, msg);
    }

    public void LogInfo(string? msg, string? format = null, object? context = null, params object?[] args) =>
        Log(msg, null, format, context, args);
    public void LogWarning(string? msg, string? format = null, object? context = null, params object?[] args) =>
        Log(msg, WARNING_MSG, format, context, args);
    public void LogError(string? msg, string? format = null, object? context = null, params object?[] args) =>
        Log(msg, ERROR_MSG, format, context, args);

    public override void ResetData() => _log.Clear();

    public void Load() => throw new NotImplementedException();
    public void Save() => throw new NotImplementedException();
}

/// <summary>A log that is put together piece by piece.</summary>
public sealed class DebugData : DataObject, ISerializable
{
    public const string ERROR_MSG = "[ERROR]", WARNING_MSG = "[WARNING]", DEBUG_FORMAT = "{0}{1}{2}";

    static readonly CompositeFormat Entry = CompositeFormat.Parse(DEBUG_FORMAT);

    readonly StringBuilder _log = new();

    public string Text => _log.ToString();

    public void Log(string? msg, string? categoryTag = null, string? format = null, object? context = null)
    {
        // Here msg fills the format: "low" with "Fuel {0}" and the warning tag gives
        // "[WARNING]Fuel low". The format may use no index but 0, since a higher one throws a
        // FormatException.
        if (!string.IsNullOrEmpty(format)) msg = string.Format(CultureInfo.InvariantCulture, format, msg);
        _log.AppendFormat(CultureInfo.InvariantCulture, Entry, categoryTag, context, msg);
    }

    public void LogWarning(string? msg, string? format = null, object? context = null) => Log(msg, WARNING_MSG, format, context);
    public void LogError(string? msg, string? format = null, object? context = null) => Log(msg, ERROR_MSG, format, context);

    public void AppendLog(string text, bool continued)
    {
        _log.Append(text);
        // A piece that is not continued closes its line; Log never does so itself.
        if (!continued) _log.Append('\n');
    }

    public void AppendLogFormat(string format, params object?[] args) => _log.AppendFormat(CultureInfo.InvariantCulture, format, args);
    public void AppendLogWarningInfo() => _log.Append(WARNING_MSG);
    public void AppendLogErrorInfo() => _log.Append(ERROR_MSG);
    public string ConstructLogEntry() => "";

    public override void ResetData() => _log.Clear();

    public void Load() => throw new NotImplementedException();
    public void Save() => throw new NotImplementedException();
}

using System.Collections.Concurrent;

namespace Murrel;

/// <summary>Names that turn out wrong only while the program runs. Each sentence is logged once, however often the call comes.</summary>
internal static class WrongNames
{
    static readonly ConcurrentDictionary<string, bool> Told = new();

    public static void Tell(string sentence, object? about = null, LogLevel level = LogLevel.Warning)
    {
        if (!Told.TryAdd(sentence, true)) return;
        if (level == LogLevel.Error) Log.Error(sentence, about);
        else Log.Warning(sentence, about);
    }

    [AtStart]
    static void Begin() => Told.Clear();
}

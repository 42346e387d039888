using System.Collections.Concurrent;
using System.Text;

namespace Murrel;

/// <summary>
/// The files of the content folder, with those that a test lays over it. Paths are below the folder, with slashes. Any thread.
/// </summary>
public sealed class ContentFiles(EngineSettings settings)
{
    static readonly ConcurrentDictionary<(string Folder, string Path, object What), object> Shared = new();

    /// <summary>Below its own folder, without ending: <c>events/storm</c> for <c>graphs/events/storm.json</c>.</summary>
    public static string NameOf(string path) => path[(path.IndexOf('/') + 1)..path.LastIndexOf('.')];

    /// <summary>The files in a folder and its subfolders, in ordinal order; none when there is no such folder.</summary>
    public IReadOnlyList<string> In(string folder, string ending)
    {
        var paths = new SortedSet<string>(Once(folder, ending, () => OnDisk(folder, ending)), StringComparer.Ordinal);
        foreach (string path in settings.Overlay.Keys)
            if (path.StartsWith(folder + "/", StringComparison.Ordinal) && path.EndsWith(ending, StringComparison.Ordinal)) paths.Add(path);
        return [.. paths];
    }

    public bool Exists(string path) => IsLaidOver(path) || Once(path, nameof(Exists), () => File.Exists(Place(path)));

    public string Text(string path) =>
        settings.Overlay.TryGetValue(path, out string? text) ? text : Once(path, nameof(Text), () => File.ReadAllText(Place(path)));

    /// <summary>For those who may need only its beginning. The reader closes the file.</summary>
    public TextReader OpenText(string path) =>
        settings.Overlay.TryGetValue(path, out string? text) ? new StringReader(text) : new StreamReader(Place(path));

    public byte[] Bytes(string path) =>
        settings.Overlay.TryGetValue(path, out string? text)
            ? Encoding.UTF8.GetBytes(text)
            : Once(path, nameof(Bytes), () => File.ReadAllBytes(Place(path)));

    internal bool IsLaidOver(string path) => settings.Overlay.ContainsKey(path);

    /// <summary>
    /// Something that follows from one file alone and is never changed. With <see cref="EngineSettings.SharesFiles"/> it is made once
    /// for all engines of the process.
    /// </summary>
    /// <param name="what">Tells it from other things that are made of the same file.</param>
    internal T Once<T>(string path, object what, Func<T> make) where T : notnull =>
        Keeps(path)
            ? (T)Shared.GetOrAdd((settings.ContentFolder, path, what), static (_, make) => make(), make)
            : make();

    /// <summary>What is made of that file with <see cref="Once"/> belongs to all who ask for it, else to the one who does.</summary>
    internal bool Keeps(string path) => settings.SharesFiles && !IsLaidOver(path);

    string Place(string path) => Path.Combine(settings.ContentFolder, path);

    string[] OnDisk(string folder, string ending) => !Directory.Exists(Place(folder)) ? [] :
    [
        .. Directory.EnumerateFiles(Place(folder), "*" + ending, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(settings.ContentFolder, file).Replace('\\', '/'))
    ];
}

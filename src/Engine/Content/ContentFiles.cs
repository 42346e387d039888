using System.Text;

namespace Murrel;

/// <summary>
/// The files of the content folder, with those that a test lays over it. Paths are below the folder, with slashes. Any thread.
/// </summary>
public sealed class ContentFiles(EngineSettings settings)
{
    /// <summary>The files in a folder and its subfolders, in ordinal order; none when there is no such folder.</summary>
    public IReadOnlyList<string> In(string folder, string ending)
    {
        var paths = new SortedSet<string>(StringComparer.Ordinal);
        string root = Path.Combine(settings.ContentFolder, folder);
        if (Directory.Exists(root))
            foreach (string file in Directory.EnumerateFiles(root, "*" + ending, SearchOption.AllDirectories))
                paths.Add(Path.GetRelativePath(settings.ContentFolder, file).Replace('\\', '/'));
        foreach (string path in settings.Overlay.Keys)
            if (path.StartsWith(folder + "/", StringComparison.Ordinal) && path.EndsWith(ending, StringComparison.Ordinal)) paths.Add(path);
        return [.. paths];
    }

    public bool Exists(string path) => settings.Overlay.ContainsKey(path) || File.Exists(Path.Combine(settings.ContentFolder, path));

    public string Text(string path) =>
        settings.Overlay.TryGetValue(path, out string? text) ? text : File.ReadAllText(Path.Combine(settings.ContentFolder, path));

    public byte[] Bytes(string path) =>
        settings.Overlay.TryGetValue(path, out string? text)
            ? Encoding.UTF8.GetBytes(text)
            : File.ReadAllBytes(Path.Combine(settings.ContentFolder, path));
}

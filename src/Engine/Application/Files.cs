using System.Collections.Concurrent;

namespace Murrel;

/// <summary>The player's folder and the shipped one. Writing replaces a file whole or not at all. Any thread.</summary>
public static class Files
{
    static readonly ConcurrentDictionary<string, bool> Failing = new();

    static volatile string? _diverted;

    /// <summary>Where the game keeps its files: the player's folder, unless it has been diverted. No separator at its end.</summary>
    public static string Data => _diverted ?? Home;

    /// <summary>The player's folder, diverted or not, without a separator at its end.</summary>
    public static string Home
    {
        get
        {
            var engine = Engine.Current;
            return Path.TrimEndingDirectorySeparator(engine.Settings.DataFolder ?? Path.Combine(
                Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
                engine.Content.Program.Company, engine.Content.Program.Product));
        }
    }

    /// <summary>The folder <c>content</c>, only read, without a separator at its end.</summary>
    public static string Shipped => Path.TrimEndingDirectorySeparator(Engine.Current.Settings.ContentFolder);

    /// <summary>
    /// Until the program ends, <see cref="Data"/> is the folder of this name below the player's, emptied first. When it raises,
    /// nothing has been diverted.
    /// </summary>
    public static void Divert(string name)
    {
        if (name is "" or "." or ".." || Path.GetFileName(name) != name) throw new ArgumentException($"\"{name}\" is no name of a folder.");
        string folder = Path.Combine(Home, name);
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        Directory.CreateDirectory(folder);
        _diverted = folder;
    }

    public static bool Exists(string path) => File.Exists(path);

    public static byte[] Read(string path)
    {
        FailIfAsked(path);
        return File.ReadAllBytes(path);
    }

    /// <summary>
    /// Writes beside the file, then swaps; missing folders are made. When it raises, the old file is whole. On request only the
    /// user may read the new one.
    /// </summary>
    public static void Write(string path, ReadOnlySpan<byte> bytes, bool onlyUser = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        string unfinished = $"{path}.{Guid.NewGuid():N}.tmp";
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        // On Windows the player's folder is closed to other users from the outset.
        if (onlyUser && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var file = new FileStream(unfinished, options))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            FailIfAsked(path);
            File.Move(unfinished, path, overwrite: true);
        }
        catch
        {
            File.Delete(unfinished);
            throw;
        }
    }

    /// <summary>Removes the temporary files that interrupted writes have left in a folder. Those that cannot be removed stay.</summary>
    public static void SweepUnfinished(string folder)
    {
        if (!Directory.Exists(folder)) return;
        try
        {
            foreach (string path in Directory.GetFiles(folder, "*.tmp"))
                if (Guid.TryParseExact(Path.GetExtension(Path.GetFileNameWithoutExtension(path)).TrimStart('.'), "N", out _)) Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Temporary files in {folder} could not be removed: {e.Message}");
        }
    }

    /// <summary>A file that does not exist is no error.</summary>
    public static void Delete(string path)
    {
        FailIfAsked(path);
        if (File.Exists(path)) File.Delete(path);
    }

    /// <summary>For tests: from now on reading, writing and deleting this file fails, as on a full or broken disk.</summary>
    public static void Fail(string path) => Failing[Path.GetFullPath(path)] = true;

    /// <summary>For tests: the file works again.</summary>
    public static void StopFailing(string path) => Failing.TryRemove(Path.GetFullPath(path), out _);

    static void FailIfAsked(string path)
    {
        if (!Failing.IsEmpty && Failing.ContainsKey(Path.GetFullPath(path))) throw new IOException($"The disk refuses \"{path}\".");
    }

    [AtStart(int.MinValue)]
    static void Begin()
    {
        Failing.Clear();
        _diverted = null;
    }
}

using System.Collections.Concurrent;

namespace Murrel;

/// <summary>The player's folder and the shipped one. Writing replaces a file whole or not at all. Any thread.</summary>
public static class Files
{
    static readonly ConcurrentDictionary<string, Exception?> Failing = new();

    /// <summary>Folders that were there when this program made, wrote or read something.</summary>
    static readonly ConcurrentDictionary<string, bool> Met = new();

    /// <summary>No room on the disk or in the user's share of it: on Windows, on Linux and macOS, and as shares end on these two.</summary>
    static readonly int[] FullDisk = [unchecked((int)0x80070070), unchecked((int)0x80070027), 28, 122, 69];

    static volatile string? _diverted;

    /// <summary>Where the game keeps its files: the player's folder, unless it has been diverted. No separator at its end.</summary>
    public static string Data => _diverted ?? Home;

    /// <summary>The player's folder, diverted or not, without a separator at its end.</summary>
    public static string Home => Engine.Current.Home;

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

    public static bool IsFolder(string path) => Directory.Exists(path);

    /// <summary>Makes the folder if it is missing, and those above it. Returns its full path.</summary>
    public static string Folder(string path)
    {
        string folder = Directory.CreateDirectory(path).FullName;
        Met[Path.TrimEndingDirectorySeparator(folder)] = true;
        return folder;
    }

    /// <summary>The paths of all files of a folder; none if there is no such folder.</summary>
    public static string[] In(string folder) => Directory.Exists(folder) ? Directory.GetFiles(folder) : [];

    public static byte[] Read(string path)
    {
        FailIfAsked(path);
        byte[] bytes = File.ReadAllBytes(path);
        Met[FolderOf(path)] = true;
        return bytes;
    }

    /// <summary>In bytes.</summary>
    public static long Size(string path) => new FileInfo(path).Length;

    /// <summary>For a file that is too long to be read at once.</summary>
    public static Stream Open(string path)
    {
        FailIfAsked(path);
        return File.OpenRead(path);
    }

    /// <summary>
    /// For a file that is written piece by piece. It is there, unfinished, from the first one; an older one of this name is written over.
    /// </summary>
    public static Stream Start(string path)
    {
        FailIfAsked(path);
        return new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.None);
    }

    /// <summary>
    /// Writes beside the file, then swaps; missing folders are made. When it raises, the old file is whole. On request only the
    /// user may read the new one.
    /// </summary>
    public static void Write(string path, ReadOnlySpan<byte> bytes, bool onlyUser = false)
    {
        Folder(FolderOf(path));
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
            Replace(path, unfinished);
        }
        catch
        {
            File.Delete(unfinished);
            throw;
        }
    }

    /// <summary>On Windows a virus scanner or an indexer may have the old file open for a moment.</summary>
    static void Replace(string path, string with)
    {
        const int tries = 3, pause = 50;
        for (int left = tries - 1; ; left--)
        {
            try
            {
                File.Move(with, path, overwrite: true);
                return;
            }
            catch (Exception e) when (left > 0 && (e is IOException or UnauthorizedAccessException))
            {
                Thread.Sleep(pause);
            }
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

    /// <summary>What <see cref="Write"/> has raised for this file, in terms of what can be done about it.</summary>
    public static Refusal ReasonOf(Exception error, string path) =>
        Met.ContainsKey(FolderOf(path)) && !Directory.Exists(FolderOf(path)) ? Refusal.Gone
        : error is UnauthorizedAccessException ? Refusal.Locked
        : error is IOException && FullDisk.Contains(error.HResult) ? Refusal.Full
        : Refusal.Unknown;

    static string FolderOf(string path) => Path.GetDirectoryName(Path.GetFullPath(path))!;

    /// <summary>For tests: from now on this file can't be read, written or deleted, as on a broken disk or with the given error.</summary>
    public static void Fail(string path, Exception? error = null) => Failing[Path.GetFullPath(path)] = error;

    /// <summary>For tests: the file works again.</summary>
    public static void StopFailing(string path) => Failing.TryRemove(Path.GetFullPath(path), out _);

    static void FailIfAsked(string path)
    {
        if (!Failing.IsEmpty && Failing.TryGetValue(Path.GetFullPath(path), out var error))
            throw error ?? new IOException($"The disk refuses \"{path}\".");
    }

    [AtStart(int.MinValue)]
    static void Begin()
    {
        Failing.Clear();
        Met.Clear();
        _diverted = null;
    }
}

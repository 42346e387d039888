using System.Text.RegularExpressions;

namespace Ostrel.Sharing;

/// <summary>
/// The folder "Raw", in which the pictures of the saved run wait: red, green and blue of each pixel, bottom row first, and nothing else.
/// Writes and deletions happen off the main thread, in the order of asking. The program's end waits for them.
/// </summary>
public static partial class RawFrames
{
    static Task _last = Task.CompletedTask;

    public static string Folder => Path.Combine(StandardPaths.gifsDataDirectory, "Raw");

    /// <summary>Returns when all that was asked for is done.</summary>
    public static void Finish() => _last.Wait();

    /// <summary>The first path that none of these has, and no file in the folder.</summary>
    internal static string Free(HashSet<string> taken)
    {
        string folder = Folder;
        return Enumerable.Range(0, int.MaxValue).Select(n => Path.Combine(folder, $"{n}.t2d"))
            .First(path => !taken.Contains(path) && !Files.Exists(path));
    }

    /// <summary>What a saved path stands for here. Only its file name counts, so a record can lead nowhere else.</summary>
    internal static string? Here(string? saved) =>
        RawName().Match(saved ?? "") is { Success: true } name ? Path.Combine(Folder, name.Groups[1].Value) : null;

    internal static void Write(string path, byte[] rgba) => Queue(path, () => Files.Write(path, Texture.WithoutAlpha(rgba)));

    internal static void DeleteAllBut(string[] kept)
    {
        string folder = Folder;
        Queue(folder, () =>
        {
            foreach (string path in Files.In(folder).Except(kept)) DeleteNow(path);
        });
    }

    /// <summary>On the calling thread, and for any file. A failure is logged.</summary>
    internal static void DeleteNow(string path) => Guard(path, () => Files.Delete(path));

    /// <summary>A disk that fails costs the film a picture, and the game nothing.</summary>
    internal static void Guard(string path, Action work)
    {
        try
        {
            work();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"A file of the film could not be changed: {path}: {e.Message}");
        }
    }

    static void Queue(string path, Action work) => _last = _last.ContinueWith(_ => Guard(path, work), TaskScheduler.Default);

    [GeneratedRegex(@"(?:^|[/\\])([0-9]{1,9}\.t2d)\z")]
    private static partial Regex RawName();

    [AtStart]
    static void Begin()
    {
        _last = Task.CompletedTask;
        App.Quitting += Finish;
    }
}

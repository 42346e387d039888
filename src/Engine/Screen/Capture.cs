namespace Murrel;

/// <summary>Pictures of all that is on the screen, the interface included.</summary>
public static class Capture
{
    static readonly Queue<string> Asked = new();

    /// <summary>
    /// Writes a PNG file some frames later, whole or not at all. Any thread. The folder must exist; when the file cannot be written, that
    /// is logged and nothing else happens.
    /// </summary>
    public static void ToFile(string path)
    {
        lock (Asked) Asked.Enqueue(path);
    }

    /// <summary>The picture of the last frame as a PNG file. Main thread.</summary>
    public static byte[] ToPng() => CameraPictures.OfScreen.ToPng();

    static void Serve()
    {
        while (true)
        {
            string path;
            lock (Asked)
            {
                if (Asked.Count == 0) return;
                path = Asked.Dequeue();
            }
            Write(path, ToPng());
        }
    }

    static void Write(string path, byte[] png) => _ = Task.Run(() =>
    {
        try
        {
            if (!Directory.Exists(Path.GetDirectoryName(Path.GetFullPath(path)))) throw new IOException($"{path} lies in no folder.");
            Files.Write(path, png);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException or NotSupportedException)
        {
            Log.Error($"The picture of the screen could not be written: {e.Message}");
        }
    });

    /// <summary>After the interface.</summary>
    [AtStart(900)]
    static void Begin(Engine engine)
    {
        lock (Asked) Asked.Clear();
        engine.At(Phase.Picture, Serve);
    }
}

using System.Text;

namespace Murrel;

/// <summary>Size and mode of the window between two runs, in <c>window.json</c> in the player's folder.</summary>
internal static class ScreenMemory
{
    public sealed class Kept
    {
        public int width, height;
        public bool full;
    }

    static string Path => System.IO.Path.Combine(Files.Data, "window.json");

    /// <summary>The usual window when there is no file or when it is damaged.</summary>
    public static Kept Read()
    {
        try
        {
            // Without a window nothing speaks against the whole monitor.
            if (!Files.Exists(Path))
                return Engine.Current.Headless ? new() { width = Screen.Monitor.Width, height = Screen.Monitor.Height } : Usual();
            var kept = Records.Read<Kept>(Encoding.UTF8.GetString(Files.Read(Path)));
            if (kept.width >= Screen.Smallest.Width && kept.height >= Screen.Smallest.Height) return kept;
            Log.Info($"A window of {kept.width} x {kept.height} is too small.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException or System.Text.Json.JsonException)
        {
            Log.Warning($"The size of the window could not be read: {e.Message}");
        }
        return Usual();
    }

    public static void Keep(Kept kept)
    {
        if (PlayersFolder.IsTaken) return;
        try
        {
            Files.Write(Path, Encoding.UTF8.GetBytes(Records.Write(kept)));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The size of the window could not be kept: {e.Message}");
        }
    }

    static Kept Usual() => new() { width = Screen.Usual.Width, height = Screen.Usual.Height };
}

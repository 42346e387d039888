using System.Text;

namespace Murrel;

/// <summary>The window and the full screen between two runs, in <c>window.json</c> in the player's folder.</summary>
internal static class ScreenMemory
{
    public sealed class Kept
    {
        /// <summary>The size of the window, also while the screen is full.</summary>
        public int width, height;

        public bool full;

        /// <summary>The size of the last full screen: without <see cref="chosen"/> that of its monitor, which may be another by now.</summary>
        public int fullWidth, fullHeight;

        public bool chosen;
    }

    static string Path => System.IO.Path.Combine(Files.Data, "window.json");

    /// <summary>The usual window when there is no file or when it is damaged.</summary>
    public static Kept Read()
    {
        var kept = Find();
        if (kept.fullWidth < Screen.Smallest.Width || kept.fullHeight < Screen.Smallest.Height)
            (kept.fullWidth, kept.fullHeight, kept.chosen) = (kept.width, kept.height, false);
        return kept;
    }

    static Kept Find()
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

    /// <summary>Unless the folder belongs to another program.</summary>
    public static void Keep(Kept kept)
    {
        if (!PlayersFolder.Take()) return;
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

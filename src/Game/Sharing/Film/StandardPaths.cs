namespace Ostrel.Sharing;

public static class StandardPaths
{
    /// <summary>On Linux: whether the company's folder stands above the game's, as it does for the player's folder.</summary>
    public static bool includeCompanyName { get; set; } = true;

    /// <summary>Where films and their raw pictures lie. The folder is made at every read.</summary>
    public static string gifsDataDirectory => Path.TrimEndingDirectorySeparator(Files.Folder(App.Platform switch
    {
        Platform.Windows or Platform.MacOS => Path.Combine(Files.Data, "GIFs"),
        // A diverted folder must not be left.
        Platform.Linux when !includeCompanyName && Files.Data == Files.Home =>
            Path.Combine(Files.Data, "..", "..", Path.GetFileName(Files.Data)),
        _ => Files.Data,
    }));

    [AtStart]
    static void Begin() => includeCompanyName = true;
}

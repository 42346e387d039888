namespace Murrel;

/// <summary>What has to be started on each system to show a file or to open an address. See <see cref="App.StartProgram"/>.</summary>
public static class SystemPrograms
{
    /// <summary>The file manager, with the file selected or the folder open.</summary>
    public static (string Program, string[] Arguments) Showing(string path, bool isFolder, Platform platform) => platform switch
    {
        // Explorer takes its command line apart by itself: in quotes stands the path alone, and outside of them a comma ends it.
        Platform.Windows => ("explorer.exe", [$"{(isFolder ? "/root" : "/select")},\"{path.Replace('/', '\\')}\""]),
        Platform.MacOS => ("open", isFolder ? [path] : ["-R", path]),
        _ => ("xdg-open", [isFolder ? path : Path.GetDirectoryName(path)!]),
    };

    /// <summary>The browser.</summary>
    public static (string Program, string[] Arguments) Opening(Uri address, Platform platform) => platform switch
    {
        Platform.Windows => (address.AbsoluteUri, []),
        Platform.MacOS => ("open", [address.AbsoluteUri]),
        _ => ("xdg-open", [address.AbsoluteUri]),
    };
}

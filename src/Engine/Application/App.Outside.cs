using System.ComponentModel;
using System.Diagnostics;

namespace Murrel;

/// <summary>What lies outside the program: the web, the browser, the file manager.</summary>
public static partial class App
{
    /// <summary>The one web client. Uploads over slow lines may take up to 20 minutes; whoever wants less cancels.</summary>
    public static HttpClient Http { get; private set; } = null!;

    /// <summary>Opens a page in the browser. Only http and https; false for anything else, or when there is no browser.</summary>
    public static bool OpenAddress(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
        {
            Log.Warning($"\"{address}\" is not a web address, so it is not opened.");
            return false;
        }
        return TryStart(Opener, uri.AbsoluteUri);
    }

    /// <summary>Shows a file or folder in the file manager; false when there is no such thing or no file manager.</summary>
    public static bool ShowFile(string path)
    {
        path = Path.GetFullPath(path);
        bool folder = Directory.Exists(path);
        if (!folder && !File.Exists(path)) return false;
        return Platform switch
        {
            Platform.Windows => TryStart(Opener, folder ? path : "/select," + path),
            Platform.MacOS => folder ? TryStart(Opener, path) : TryStart(Opener, "-R", path),
            _ => TryStart(Opener, folder ? path : Path.GetDirectoryName(path)!),
        };
    }

    /// <summary>
    /// Starts another program, each argument by itself and no shell between them. Raises a <see cref="Win32Exception"/> when
    /// it cannot be started.
    /// </summary>
    public static void StartProgram(string program, params string[] arguments) => Engine.Current.Settings.StartProgram(program, arguments);

    internal static void StartProcess(string program, string[] arguments)
    {
        using var process = Process.Start(new ProcessStartInfo(program, arguments) { UseShellExecute = false });
    }

    static string Opener => Platform switch { Platform.Windows => "explorer.exe", Platform.MacOS => "open", _ => "xdg-open" };

    static bool TryStart(string program, params string[] arguments)
    {
        try
        {
            StartProgram(program, arguments);
            return true;
        }
        catch (Win32Exception e)
        {
            Log.Warning($"{program} cannot be started: {e.Message}");
            return false;
        }
    }

    static void ConnectWeb(HttpMessageHandler? handler)
    {
        Http?.Dispose();
        Http = new HttpClient(handler ?? new SocketsHttpHandler { PooledConnectionLifetime = TimeSpan.FromMinutes(5) })
        {
            Timeout = TimeSpan.FromMinutes(20),
        };
    }
}

using System.ComponentModel;
using System.Diagnostics;

namespace Murrel;

/// <summary>What lies outside the program: the web, the browser, the file manager.</summary>
public static partial class App
{
    /// <summary>
    /// The one web client. Uploads over slow lines may take up to 20 minutes; whoever wants less cancels. A redirection counts as an
    /// error status, and a reply of more than 1 MB as a broken line.
    /// </summary>
    public static HttpClient Http { get; private set; } = null!;

    /// <summary>Opens a page in the browser. Only http and https; false for anything else, or when there is no browser.</summary>
    public static bool OpenAddress(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
        {
            Log.Warning($"\"{address}\" is not a web address, so it is not opened.");
            return false;
        }
        return TryStart(SystemPrograms.Opening(uri, Platform));
    }

    /// <summary>Shows a file or folder in the file manager; false when there is no such thing or no file manager.</summary>
    public static bool ShowFile(string path)
    {
        path = Path.GetFullPath(path);
        bool isFolder = Directory.Exists(path);
        return (isFolder || File.Exists(path)) && TryStart(SystemPrograms.Showing(path, isFolder, Platform));
    }

    /// <summary>
    /// Starts another program with no shell between them. Raises a <see cref="Win32Exception"/> when it cannot be started. Windows knows
    /// one command line and no single arguments: there they stand in it as they are, with the quotes that the program wants, and an http
    /// or https address in place of a program goes to the browser.
    /// </summary>
    public static void StartProgram(string program, params string[] arguments) => Engine.Current.Settings.StartProgram(program, arguments);

    internal static void StartProcess(string program, string[] arguments)
    {
        bool isAddress = program.StartsWith("http:", StringComparison.Ordinal) || program.StartsWith("https:", StringComparison.Ordinal);
        using var process = Process.Start(OperatingSystem.IsWindows()
            ? new ProcessStartInfo(program, string.Join(' ', arguments)) { UseShellExecute = isAddress }
            : new ProcessStartInfo(program, arguments));
    }

    static bool TryStart((string Name, string[] Arguments) program)
    {
        try
        {
            StartProgram(program.Name, program.Arguments);
            return true;
        }
        catch (Win32Exception e)
        {
            Log.Warning($"{program.Name} cannot be started: {e.Message}");
            return false;
        }
    }
}

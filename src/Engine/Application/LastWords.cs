using System.Reflection;
using System.Runtime.InteropServices;

namespace Murrel;

/// <summary>
/// What the program says when a fault ends it: the reason in a message box where no console shows it, and a file in the player's folder
/// with the last lines of the log, which can be sent to somebody. As long as all goes well there is neither.
/// </summary>
public static class LastWords
{
    /// <summary>For the message box.</summary>
    const uint ErrorSign = 0x10, InFront = 0x10000, Topmost = 0x40000;

    const int MostLines = 100, LongestLine = 4000;

    static readonly Queue<string> Lines = new();
    static string _reason = "Nobody knows why.";

    /// <summary>That of the saves. The content may not be read yet, so company and product are those of the program's file.</summary>
    static string Folder
    {
        get
        {
            var program = Assembly.GetEntryAssembly();
            return Path.Combine(
                Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
                program?.GetCustomAttribute<AssemblyCompanyAttribute>()?.Company ?? "", Name);
        }
    }

    static string Name => Assembly.GetEntryAssembly()?.GetCustomAttribute<AssemblyProductAttribute>()?.Product ?? "";

    /// <summary>The last error is the reason.</summary>
    public static void Remember(LogEntry entry)
    {
        lock (Lines)
        {
            string line = entry.ToString();
            Lines.Enqueue(line.Length > LongestLine ? line[..LongestLine] + "..." : line);
            if (Lines.Count > MostLines) Lines.Dequeue();
            if (entry.Level == LogLevel.Error) _reason = entry.Text;
        }
    }

    /// <summary>Returns when the player has read the message. Nothing is raised.</summary>
    public static void Say()
    {
        string path = Path.Combine(Folder, "fault.txt"), reason, text;
        lock (Lines)
        {
            reason = _reason;
            text = $"{Name}, {DateTime.Now:yyyy-MM-dd HH:mm}, {RuntimeInformation.OSDescription}\n{reason}\n\n{string.Join('\n', Lines)}\n";
        }
        try
        {
            Directory.CreateDirectory(Folder);
            File.WriteAllText(path, WithoutNames(text));
            reason += $"\n\nMore about it is in {path}.";
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The reason is told all the same.
        }
        if (OperatingSystem.IsWindows() && GetConsoleWindow() == 0) _ = MessageBox(0, reason, Name, ErrorSign | InFront | Topmost);
    }

    /// <summary>The log has no keys and passwords, but the paths in it name the user.</summary>
    static string WithoutNames(string text) =>
        Environment.GetFolderPath(Environment.SpecialFolder.UserProfile) is { Length: > 1 } home ? text.Replace(home, "~") : text;

    [DllImport("kernel32.dll")]
    static extern nint GetConsoleWindow();

    [DllImport("user32.dll", EntryPoint = "MessageBoxW", CharSet = CharSet.Unicode)]
    static extern int MessageBox(nint owner, string text, string title, uint kind);
}

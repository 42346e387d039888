namespace Murrel;

/// <summary>
/// Sees to it that one program at a time uses the player's folder. The system gives the folder back when a program ends, however that
/// happens.
/// </summary>
public static class PlayersFolder
{
    /// <summary>Open, and closed to others, as long as the program holds the folder. It stays behind, empty.</summary>
    const string FileName = "lock";

    static FileStream? _held;

    /// <summary>The system cannot lock.</summary>
    static bool _isEverybodys;

    /// <summary>
    /// Takes the folder for this program. False while another one has it: then nothing may be written there. Where the system cannot
    /// lock, everybody gets it, with a warning.
    /// </summary>
    public static bool Take()
    {
        if (_held is not null || _isEverybodys) return true;
        string path = Path.Combine(Files.Home, FileName);
        try
        {
            Files.Folder(Files.Home);
            _held = Open(path);
            if (!IsClosedToOthers(path)) Warn("locks are not kept there");
        }
        catch (IOException e) when (IsInUse(e))
        {
            return false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _isEverybodys = true;
            Warn(e.Message);
        }
        return true;
    }

    /// <summary>The program has written its last file.</summary>
    internal static void Release()
    {
        _held?.Dispose();
        _held = null;
    }

    static FileStream Open(string path) => new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);

    /// <summary>Some systems accept a lock and forget it.</summary>
    static bool IsClosedToOthers(string path)
    {
        try
        {
            using var second = Open(path);
            return false;
        }
        catch (IOException)
        {
            return true;
        }
    }

    /// <summary>The numbers are those of Windows, Linux and macOS.</summary>
    static bool IsInUse(IOException error) => error.HResult is unchecked((int)0x80070020) or 11 or 35;

    static void Warn(string reason) => Log.Warning($"A second start of the game could write over this one's files: {reason}.");

    [AtStart]
    static void Begin()
    {
        Release();
        _isEverybodys = false;
    }
}

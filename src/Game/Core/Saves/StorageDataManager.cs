using System.Text;

namespace Ostrel.Core;

/// <summary>
/// The one place that knows all save channels and their files in the player's folder. Everything is done, and called back,
/// before a call returns. Nothing works before <see cref="Initialize"/>.
/// </summary>
public sealed class StorageDataManager : Component
{
    public enum ESaveFileExists
    {
        Exists = 0,
        NotExists = 1,
        Damaged = 2,
    }

    public const string SETTINGS_FILENAME = "settings";
    public const string STATS_FILENAME = "GlobalGameData";

    [Data] public List<SaveEvent> SaveEventList = [];

    /// <summary>Files that must be copied before they are replaced, because that was not possible when they were loaded.</summary>
    readonly HashSet<string> _uncopied = [];
    ConsoleUser? _consoleUser;
    bool _initialized;
    StoreCipher? _cipher;

    public static StorageDataManager? TheInstance { get; private set; }

    public ConsoleUser? ConsoleUser => _consoleUser;
    public bool Initialized => _initialized;

    StoreCipher Cipher => _cipher ??= StoreCipher.OfThisPlayer();

    /// <summary>Reads the settings, then what goes on over all runs.</summary>
    public void Initialize(ConsoleUser cu, Action? result)
    {
        _consoleUser = cu;
        _initialized = true;
        Log.Info($"Storage data initialized with user id={cu.ConsolePlayerId}", this);
        Files.SweepUnfinished(Files.Data);
        Load(SETTINGS_FILENAME, () => Load(STATS_FILENAME, result));
    }

    public ESaveFileExists ExistsAsync(string fileName) =>
        Files.Exists(PathOf(fileName)) ? ESaveFileExists.Exists : ESaveFileExists.NotExists;

    public void Load(string fileName, Action? result) => Load(fileName, fileName, result);

    /// <summary>
    /// Restores a channel from a file and calls back, whatever became of it: <see cref="SaveEvent.LastLoad"/> tells that. Where
    /// something in the file cannot be restored, a copy of it is kept at once.
    /// </summary>
    public void Load(string fileName, string saveEventTag, Action? result)
    {
        if (!IsReady()) return;
        var channel = Channel(saveEventTag);
        if (channel != null) Restore(channel, PathOf(fileName));
        result?.Invoke();
    }

    public void Save(string fileName, Action? success, Action? failed, bool syncToCloud = false) =>
        Save(fileName, fileName, success, failed, syncToCloud);

    /// <summary>
    /// Writes a channel to a file, whole or not at all. Data that could not be restored are never replaced without a copy.
    /// </summary>
    public void Save(string fileName, string saveEventTag, Action? success, Action? failed, bool syncToCloud = false)
    {
        if (!IsReady()) return;
        var channel = Channel(saveEventTag);
        if (channel == null)
        {
            Log.Error("Unable to find SaveEventList with name=" + saveEventTag, this);
            failed?.Invoke();
            return;
        }

        string? text = channel.CollectData();
        if (channel.UseEncryption) text = Enciphered(text);
        try
        {
            if (text is null)
            {
                failed?.Invoke();
                return;
            }
            string path = PathOf(fileName);
            channel.ReportUnclaimed();
            if (_uncopied.Contains(path) && Files.Exists(path)) OldFile.Keep(path, Files.Read(path), channel.UseEncryption);
            _uncopied.Remove(path);
            Files.Write(path, Encoding.UTF8.GetBytes(text), onlyUser: channel.UseEncryption);
            success?.Invoke();
        }
        catch (Exception e)
        {
            Log.Error(e, channel);
            failed?.Invoke();
        }
    }

    public void DeleteAsync(string fileName, Action? result)
    {
        if (!IsReady()) return;
        Files.Delete(PathOf(fileName));
        result?.Invoke();
    }

    protected override void Wake()
    {
        if (TheInstance == null)
        {
            TheInstance = this;
            Scenes.Keep(this);
            return;
        }
        Log.Error("Other StorageDataManager on scene", this);
        Destroy(this);
    }

    void Restore(SaveEvent channel, string path)
    {
        byte[] bytes;
        try
        {
            bytes = Files.Exists(path) ? Files.Read(path) : [];
            _uncopied.Remove(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error(e, channel);
            _uncopied.Add(path);
            channel.LastLoad = LoadOutcome.NotOpened;
            return;
        }

        channel.LastLoad = bytes.Length == 0 ? LoadOutcome.Missing : LoadOutcome.Restored;
        if (bytes.Length == 0) return;
        channel.KeepLoadedFile = () => Keep(channel, path, bytes);
        try
        {
            string text = Encoding.UTF8.GetString(bytes);
            channel.SetLoadedData(channel.UseEncryption ? Deciphered(text) : text);
            channel.SendData();
        }
        catch (Exception e)
        {
            channel.LastLoad = LoadOutcome.Unreadable;
            channel.ReportDamage(e, channel);
        }
    }

    void Keep(SaveEvent channel, string path, byte[] bytes)
    {
        channel.KeepLoadedFile = null;
        try
        {
            OldFile.Keep(path, bytes, channel.UseEncryption);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error(e, channel);
            _uncopied.Add(path);
        }
    }

    /// <summary>The channel with this tag, if the store has one.</summary>
    public SaveEvent? Channel(string tag) => SaveEventList.Find(channel => channel.DataTag == tag);

    static string PathOf(string fileName) => Path.Combine(Files.Data, fileName);

    bool IsReady()
    {
        if (!_initialized) Log.Warning("Storage data not initialized", this);
        return _initialized;
    }

    string? Enciphered(string text)
    {
        try
        {
            return Cipher.Encipher(text);
        }
        catch (Exception e)
        {
            Log.Warning("Encrypt Exception: " + e, this);
            return null;
        }
    }

    /// <summary>A text that does not decipher is taken as it is: perhaps it was never enciphered.</summary>
    string Deciphered(string text)
    {
        try
        {
            string plain = Cipher.Decipher(text);
            // Now and then a wrong key deciphers to something, but never to save data.
            JSONUtilities.SplitJSON(plain);
            return plain;
        }
        catch (Exception e)
        {
            Log.Warning("Decrypt Exception: " + e, this);
            return text;
        }
    }
}

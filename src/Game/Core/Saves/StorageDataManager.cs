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
        Load(SETTINGS_FILENAME, () => Load(STATS_FILENAME, result));
    }

    public ESaveFileExists ExistsAsync(string fileName) =>
        Files.Exists(PathOf(fileName)) ? ESaveFileExists.Exists : ESaveFileExists.NotExists;

    public void Load(string fileName, Action? result) => Load(fileName, fileName, result);

    /// <summary>Restores a channel from a file. One that is missing or cannot be read restores nothing and is no failure.</summary>
    public void Load(string fileName, string saveEventTag, Action? result)
    {
        if (!IsReady()) return;
        if (ExistsAsync(fileName) == ESaveFileExists.Exists)
        {
            var channel = Channel(saveEventTag);
            try
            {
                byte[] bytes = Files.Read(PathOf(fileName));
                if (bytes.Length > 0 && channel != null)
                {
                    string text = Encoding.UTF8.GetString(bytes);
                    channel.SetLoadedData(channel.UseEncryption ? Deciphered(text) : text);
                    channel.SendData();
                }
            }
            catch (Exception e)
            {
                Log.Error(e, channel);
                if (channel != null) channel.HasLostData = true;
            }
        }
        result?.Invoke();
    }

    public void Save(string fileName, Action? success, Action? failed, bool syncToCloud = false) =>
        Save(fileName, fileName, success, failed, syncToCloud);

    /// <summary>
    /// Writes a channel to a file, whole or not at all. Where the file held something that could not be restored, a copy of it
    /// stays behind.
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
            if (channel.HasLostData)
            {
                OldFile.Keep(PathOf(fileName), channel.UseEncryption);
                channel.HasLostData = false;
            }
            Files.Write(PathOf(fileName), Encoding.UTF8.GetBytes(text), onlyUser: channel.UseEncryption);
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

    SaveEvent? Channel(string tag) => SaveEventList.Find(channel => channel.DataTag == tag);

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

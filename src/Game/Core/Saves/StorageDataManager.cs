using System.Text;

namespace Ostrel.Core;

/// <summary>
/// The one place that knows all save channels and their files in the player's folder. Everything is done, and called back,
/// before a call returns. Nothing works before <see cref="Initialize"/>.
/// What the disk refuses stays here and counts as the file. It is written as soon as that is possible.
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

    /// <summary>How soon saving is tried again after the disk has refused, in seconds.</summary>
    const int BetweenAttempts = 10;

    [Data] public List<SaveEvent> SaveEventList = [];

    /// <summary>By folder and name, since the player's folder can be diverted.</summary>
    readonly Dictionary<(string Folder, string Name), StoredFile> _files = [];
    ConsoleUser? _consoleUser;
    bool _initialized;
    StoreCipher? _cipher;
    double _nextAttempt = double.PositiveInfinity;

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
        if (channel != null) Restore(FileOf(fileName, channel));
        result?.Invoke();
    }

    public void Save(string fileName, Action? success, Action? failed, bool syncToCloud = false) =>
        Save(fileName, fileName, success, failed, syncToCloud);

    /// <summary>
    /// Writes a channel to a file, whole or not at all. Data that could not be restored are never replaced without a copy, and progress
    /// that could not be opened is not replaced at all.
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

        var file = FileOf(fileName, channel);
        channel.ReportUnclaimed();
        file.Hold(channel.CollectData());
        if (!Write(file))
        {
            failed?.Invoke();
            return;
        }
        try
        {
            success?.Invoke();
        }
        catch (Exception e)
        {
            Log.Error(e, channel);
            failed?.Invoke();
        }
    }

    /// <summary>
    /// Keeps a channel's present state for a file that may only follow another one, which the disk has refused. It is written after that.
    /// </summary>
    public void SaveAfter(string first, string fileName)
    {
        if (!IsReady() || Channel(fileName) is var channel && channel == null || Channel(first) is var before && before == null) return;
        var file = FileOf(fileName, channel);
        // What was never opened is not replaced, and nothing can follow it.
        if (!IsClosed(file) && FileOf(first, before) is { Waiting: not null } earlier) file.Hold(channel.CollectData(), earlier);
    }

    /// <summary>Writes what the disk has refused so far: runs before progress, unless a run has to follow it.</summary>
    public void WriteWaiting()
    {
        _nextAttempt = double.PositiveInfinity;
        foreach (var file in _files.Values.OrderBy(file => file.First is not null).ThenBy(file => file.Channel.Holds).ToArray())
            if (file.Waiting is not null && file.First?.Waiting is null) Write(file);
    }

    /// <summary>Restores progress that could not be opened before. False when some still cannot be.</summary>
    /// <param name="settings">The same for the settings, as long as nobody can have changed them.</param>
    public bool OpenUnread(bool settings = false)
    {
        var closed = SaveEventList.Select(FileOf)
            .Where(file => (settings || file.Channel.Holds == SavedKind.Progress) && IsClosed(file)).ToArray();
        foreach (var file in closed) Restore(file);
        return !closed.Any(IsClosed);
    }

    /// <summary>
    /// The text that a load of this file would get, without restoring anything. None when there is no such file or it does not open.
    /// </summary>
    /// <param name="exists">There is such a file.</param>
    public string? Peek(string fileName, out bool exists)
    {
        var file = Channel(fileName) is var channel && channel != null ? FileOf(fileName, channel) : null;
        exists = file is not null && (file.Waiting is not null || Files.Exists(file.Path));
        if (!exists || file!.Waiting is not null) return file?.Waiting;
        try
        {
            file.HasRead(Decoded(file.Channel, Files.Read(file.Path)));
            return file.Text;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Another text takes the file's place, and is restored. A copy is kept of what was there.</summary>
    public void Replace(string fileName, string text)
    {
        if (!IsReady()) return;
        var file = FileOf(Channel(fileName)!);
        file.Hold(text);
        file.IsUncopied = true;
        Write(file);
        Restore(file);
    }

    /// <summary>Nobody can go on with what this file holds: from now on there is only a copy of it.</summary>
    public void SetAside(string fileName)
    {
        if (!IsReady()) return;
        var file = FileOf(fileName, Channel(fileName)!);
        bool isOnDisk = file.Waiting is null && Files.Exists(file.Path);
        file.Drop();
        if (!isOnDisk) return;
        try
        {
            OldFile.Keep(file.Path, Files.Read(file.Path), file.Channel.UseEncryption);
            Files.Delete(file.Path);
            file.HasVanished();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error(e, file.Channel);
        }
    }

    public void DeleteAsync(string fileName, Action? result)
    {
        if (!IsReady()) return;
        Files.Delete(PathOf(fileName));
        result?.Invoke();
    }

    /// <summary>The channel with this tag, if the store has one.</summary>
    public SaveEvent? Channel(string tag) => SaveEventList.Find(channel => channel.DataTag == tag);

    /// <summary>What the store knows of a channel's own file.</summary>
    public StoredFile FileOf(SaveEvent channel) => FileOf(channel.DataTag, channel);

    protected override void Wake()
    {
        if (TheInstance == null)
        {
            TheInstance = this;
            Scenes.Keep(this);
            App.Quitting += WriteWaiting;
            return;
        }
        Log.Error("Other StorageDataManager on scene", this);
        Destroy(this);
    }

    protected override void Frame()
    {
        if (Clock.RealTime >= _nextAttempt) WriteWaiting();
    }

    protected override void TearDown() => App.Quitting -= WriteWaiting;

    StoredFile FileOf(string fileName, SaveEvent channel)
    {
        var key = (Files.Data, fileName);
        if (!_files.TryGetValue(key, out var file)) _files[key] = file = new(channel, PathOf(fileName));
        return file;
    }

    static bool IsClosed(StoredFile file) => file.IsUnread && file.Channel.Holds != SavedKind.Game && Files.Exists(file.Path);

    /// <summary>Writes what is held for a file. Otherwise it stays there for the next attempt.</summary>
    bool Write(StoredFile file)
    {
        var channel = file.Channel;
        if (channel.Holds == SavedKind.Progress && IsClosed(file))
        {
            // Here nothing was restored, so what is held would replace all progress by none.
            file.Drop();
            return false;
        }
        bool isLate = file.IsLogged;
        try
        {
            byte[]? bytes = Encoded(file);
            if (bytes is not null)
            {
                if ((file.IsUncopied || file.IsUnread) && Files.Exists(file.Path))
                    OldFile.Keep(file.Path, Files.Read(file.Path), channel.UseEncryption);
                Files.Write(file.Path, bytes, onlyUser: channel.UseEncryption);
                file.HasWritten();
                channel.TellWritten();
                if (isLate) BadNews.Tell(channel, BadNews.Kind.SavedAfterAll);
                return true;
            }
            file.Refusal = Refusal.Unknown;
        }
        catch (Exception e)
        {
            file.Refusal = Files.ReasonOf(e, file.Path);
            if (!file.IsLogged) Log.Error(e, channel);
        }
        file.IsLogged = true;
        _nextAttempt = Clock.RealTime + BetweenAttempts;
        return false;
    }

    void Restore(StoredFile file)
    {
        var channel = file.Channel;
        channel.LastLoad = Opened(file, out byte[] bytes);
        if (channel.LastLoad == LoadOutcome.Restored)
        {
            channel.KeepLoadedFile = () => Keep(file, bytes);
            try
            {
                string text = file.Waiting ?? Decoded(channel, bytes);
                if (file.Waiting is null) file.HasRead(text);
                channel.SetLoadedData(text);
                channel.SendData();
                file.GoOn();
            }
            catch (Exception e)
            {
                channel.LastLoad = LoadOutcome.Unreadable;
                channel.ReportDamage(e, channel);
            }
        }
        channel.EndLoad();
    }

    static LoadOutcome Opened(StoredFile file, out byte[] bytes)
    {
        bytes = [];
        try
        {
            if (file.Waiting is not null) bytes = Encoding.UTF8.GetBytes(file.Waiting);
            else if (Files.Exists(file.Path)) bytes = Files.Read(file.Path);
            else
            {
                file.HasVanished();
                return LoadOutcome.Missing;
            }
            file.IsUncopied = false;
            return LoadOutcome.Restored;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (file.Channel.LastLoad != LoadOutcome.NotOpened) Log.Error(e, file.Channel);
            file.IsUnread = true;
            return LoadOutcome.NotOpened;
        }
    }

    static void Keep(StoredFile file, byte[] bytes)
    {
        file.Channel.KeepLoadedFile = null;
        try
        {
            OldFile.Keep(file.Path, bytes, file.Channel.UseEncryption);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error(e, file.Channel);
            file.IsUncopied = true;
        }
    }

    static string PathOf(string fileName) => Path.Combine(Files.Data, fileName);

    bool IsReady()
    {
        if (!_initialized) Log.Warning("Storage data not initialized", this);
        return _initialized;
    }

    /// <summary>None when it cannot be enciphered.</summary>
    byte[]? Encoded(StoredFile file)
    {
        if (!file.Channel.UseEncryption) return Encoding.UTF8.GetBytes(file.Waiting!);
        try
        {
            return Encoding.UTF8.GetBytes(Cipher.Encipher(file.Waiting!));
        }
        catch (Exception e)
        {
            if (!file.IsLogged) Log.Warning("Encrypt Exception: " + e, this);
            return null;
        }
    }

    /// <summary>A text that does not decipher is taken as it is: perhaps it was never enciphered.</summary>
    string Decoded(SaveEvent channel, byte[] bytes)
    {
        string text = Encoding.UTF8.GetString(bytes);
        if (!channel.UseEncryption) return text;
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

    [AtStart]
    static void Begin() => TheInstance = null;
}

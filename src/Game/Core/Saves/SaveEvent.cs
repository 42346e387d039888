using System.Buffers;
using System.Globalization;
using System.IO.Enumeration;
using System.Text;
using System.Text.Json;

namespace Ostrel.Core;

/// <summary>
/// A save channel: one file's worth of saved objects. Registering resets an object and, when the channel's file has been
/// read since the last reset, restores it at once; so it does not matter whether the object or the file comes first.
/// </summary>
public sealed class SaveEvent : Asset
{
    public const string SAVE_FILE_VERSION = "SAVE_VERSION";

    /// <summary>On any system.</summary>
    static readonly SearchValues<char> NotInFileNames = SearchValues.Create("/\\:*?\"<>|\t\r\n");

    [Data] bool _addSaveFileVersion = true;
    [Data] bool _useEncryption = true;
    [Data(Required = true)] string _dataTag = "";
    [Data] int _saveVersion = 1;
    [Data] ObjectsReferenceList? _objectsReferenceList;
    [Data] bool _holdsGame;

    /// <summary>Records of earlier builds that nothing takes any more, with "*" for any letters. No damage has orphaned them.</summary>
    [Data] string[] _retired = [];

    readonly List<string> _unclaimed = [];

    /// <summary>Ids whose record could not be used, and "id.field" for single fields.</summary>
    readonly HashSet<string> _lost = [];

    /// <summary>What each object was restored from or has last been saved as, in this game.</summary>
    readonly Dictionary<string, string> _lastRecords = [];
    LoadOutcome? _lastLoad;
    int _actualSaveVersion = 4;
    bool _saveLoaded;
    OrderedDictionary<string, ISaveable>? _observators;
    OrderedDictionary<string, string>? _loadedData;

    /// <summary>Name of the channel and of its file.</summary>
    public string DataTag => _dataTag;

    public bool UseEncryption => _useEncryption;

    /// <summary>The version written in the file that was read last.</summary>
    public int SaveVersion => _actualSaveVersion;

    /// <summary>The channel holds one game. Resetting or loading it makes all graphs forget what their nodes remember.</summary>
    public bool HoldsGame => _holdsGame;

    public SavedKind Holds =>
        _holdsGame ? SavedKind.Game : _dataTag == StorageDataManager.SETTINGS_FILENAME ? SavedKind.Settings : SavedKind.Progress;

    /// <summary>What became of the last load; none before the first. The player hears of it by the <see cref="BadNews"/>.</summary>
    public LoadOutcome? LastLoad
    {
        get => _lastLoad;
        internal set
        {
            _lastLoad = value;
            BadNews.TellOfLoad(this);
        }
    }

    /// <summary>Another object after each reset. A load brings back the one of the game that it restores.</summary>
    internal object Game { get; set; } = new();

    internal int WrittenVersion => _saveVersion;
    internal ObjectsReferenceList? ReferenceList => _objectsReferenceList;

    /// <summary>
    /// Raised when all objects have been reset, by <see cref="ResetGame"/> or before a load, for state that is not saved.
    /// </summary>
    public event Action? GameReset;

    /// <summary>Raised when the records of a file have been restored, for whoever depends on several of them.</summary>
    public event Action? Loaded;

    /// <summary>Raised when the store has tried to load the channel's file, whatever became of that.</summary>
    public event Action? LoadEnded;

    /// <summary>
    /// Raised when the disk holds what was collected last, which may be long after that. Until then it holds an older state, and whatever
    /// that one needs has to stay.
    /// </summary>
    public event Action? Written;

    /// <summary>Set by the store: keeps a copy of the file that was read last.</summary>
    internal Action? KeepLoadedFile { get; set; }

    public void RegisterListener(ISaveable observer)
    {
        _observators ??= [];
        observer.ResetData();
        if (!_observators.TryAdd(observer.ID, observer))
        {
            Log.Error("There is an object with this ID: " + observer.ID, observer);
            return;
        }
        if (!_saveLoaded || _loadedData is null || !_loadedData.TryGetValue(observer.ID, out var record)) return;
        _unclaimed.Remove(observer.ID);
        Restore(observer, record);
    }

    /// <summary>Removes whatever is registered under the observer's ID.</summary>
    public void UnregisterListener(ISaveable observer) => _observators?.Remove(observer.ID);

    /// <summary>
    /// The text of the channel's file. An object that cannot be saved keeps its last record of this game, or is left out when it has none.
    /// </summary>
    public string CollectData()
    {
        var text = new StringBuilder("{");
        if (_observators is not null)
            foreach (var (id, observer) in _observators)
                if (RecordOf(observer) is { } record) text.Append(id).Append(':').Append(record).Append(',');
        if (_addSaveFileVersion)
            text.Append(CultureInfo.InvariantCulture, $"{SAVE_FILE_VERSION}:{{\"Version\":{_saveVersion}}},");
        text.Length--;
        return text.Append('}').ToString();
    }

    /// <summary>
    /// Takes a file's text. What is damaged in it costs the records in which it stands. Raises when there is no record left; then
    /// nothing has changed.
    /// </summary>
    public void SetLoadedData(string jsonData)
    {
        var damages = new List<string>();
        _loadedData = JSONUtilities.SplitJSON(jsonData, damages.Add);
        foreach (string damage in damages) ReportDamage(new FormatException(damage), this);
        if (_objectsReferenceList != null) _objectsReferenceList.Build();
    }

    /// <summary>
    /// Resets all registered objects and restores them from the text taken last, so nothing of an earlier state remains. Those that
    /// register later follow by themselves.
    /// </summary>
    public void SendData()
    {
        _saveLoaded = true;
        if (_loadedData is null) return;
        _actualSaveVersion = _loadedData.TryGetValue(SAVE_FILE_VERSION, out var version) ? VersionIn(version) : _saveVersion;
        ResetAll();
        _unclaimed.Clear();
        _lost.Clear();
        _lastRecords.Clear();
        foreach (var (id, record) in _loadedData)
        {
            _lastRecords[id] = record;
            if (id == SAVE_FILE_VERSION) continue;
            if (_observators is not null && _observators.TryGetValue(id, out var observer)) Restore(observer, record);
            else if (!IsRetired(id)) _unclaimed.Add(id);
        }
        Loaded?.Invoke();
    }

    /// <summary>Logs that something in the loaded file could not be restored, and has a copy of the file kept.</summary>
    public void ReportDamage(Exception error, object about)
    {
        Log.Error(error, about);
        if (LastLoad == LoadOutcome.Restored) LastLoad = LoadOutcome.Damaged;
        KeepLoadedFile?.Invoke();
    }

    /// <summary>Several records together show that one is lost. That is told unless some damage has been told already.</summary>
    public void ReportLoss(string loss, object about)
    {
        if (LastLoad == LoadOutcome.Restored) ReportDamage(new InvalidDataException(loss), about);
    }

    /// <summary>Something in the loaded file is not used that the player will hardly miss. A copy is kept all the same.</summary>
    public void ReportUnused(string what, object about)
    {
        Log.Warning(what, about);
        KeepLoadedFile?.Invoke();
    }

    /// <summary>The loaded file has given the object a usable value for this field of its record.</summary>
    public bool HasRestored(ISaveable observer, string field) =>
        LastLoad is null or LoadOutcome.Restored or LoadOutcome.Damaged && _loadedData is not null
        && _loadedData.TryGetValue(observer.ID, out var record) && record.Contains($"\"{field}\":", StringComparison.Ordinal)
        && !_lost.Contains(observer.ID) && !_lost.Contains($"{observer.ID}.{field}");

    /// <summary>For handlers of <see cref="Loaded"/>: without what is lost nobody can go on. All objects are reset again.</summary>
    public void GiveUp(string reason)
    {
        ReportDamage(new InvalidDataException(reason), this);
        LastLoad = LoadOutcome.Unreadable;
        _loadedData = null;
        ResetGame();
    }

    internal void EndLoad() => LoadEnded?.Invoke();

    internal bool IsRetired(string id) => Array.Exists(_retired, name => FileSystemName.MatchesSimpleExpression(name, id));

    internal void TellWritten() => Written?.Invoke();

    /// <summary>Called before a save, which drops the loaded records that no object has registered for.</summary>
    internal void ReportUnclaimed()
    {
        if (_unclaimed.Count == 0) return;
        ReportUnused($"The file \"{_dataTag}\" has records that belong to nothing and are dropped: {string.Join(", ", _unclaimed)}.", this);
        _unclaimed.Clear();
    }

    /// <summary>The asset that a saved GUID stands for. Works from reading the file until <see cref="FinishLoad"/>.</summary>
    public OstrelDataAsset? GetReferenceObjectByID(string id) => _objectsReferenceList != null
        ? _objectsReferenceList.GetReferenceObjectByGUID(id)
        : throw new InvalidOperationException($"The save channel \"{_dataTag}\" has no reference list to find \"{id}\" in.");

    /// <summary>Everything that belongs to the file has been restored: the look-up of assets is dropped.</summary>
    public void FinishLoad()
    {
        if (_objectsReferenceList != null) _objectsReferenceList.Destroy();
    }

    /// <summary>Puts all registered objects back to their authored state. Objects that register from now on are only reset too.</summary>
    public void ResetGame()
    {
        _saveLoaded = false;
        _unclaimed.Clear();
        _lastRecords.Clear();
        Game = new();
        ResetAll();
    }

    protected override void Check(Report report)
    {
        if (_dataTag.Length == 0 || _dataTag.Trim('.', ' ') != _dataTag || _dataTag.AsSpan().ContainsAny(NotInFileNames))
            report.Fault($"The channel's file is called after it, and \"{_dataTag}\" is no name for a file.", nameof(_dataTag));
    }

    string? RecordOf(ISaveable observer)
    {
        try
        {
            return _lastRecords[observer.ID] = observer.Serialize();
        }
        catch (Exception e)
        {
            Log.Error(e, observer);
            return _lastRecords.GetValueOrDefault(observer.ID);
        }
    }

    void ResetAll()
    {
        if (_observators is not null)
            foreach (var observer in _observators.Values.ToArray()) observer.ResetData();
        GameReset?.Invoke();
    }

    int VersionIn(string record)
    {
        try
        {
            int version = Records.Read<SaveVersionWrapper>(record).Version;
            return version >= 1 ? version : throw new JsonException($"The file \"{_dataTag}\" has no valid version.");
        }
        catch (JsonException e)
        {
            ReportDamage(e, this);
            return _saveVersion;
        }
    }

    /// <summary>A damaged field gets its authored value. Any other damage resets the object, and no other one.</summary>
    void Restore(ISaveable observer, string? record)
    {
        while (record is not null)
        {
            try
            {
                var overlooked = Records.Overlooked(observer.Deserialize, record);
                // Perhaps another build has written them, and perhaps their names are damaged.
                if (overlooked.Count > 0)
                    ReportUnused($"\"{observer.ID}\" has fields that nothing reads: {string.Join(", ", overlooked.Distinct())}.", observer);
                return;
            }
            catch (Exception e)
            {
                ReportDamage(e, observer);
                observer.ResetData();
                record = e is RecordFieldException damage ? Mended(record, damage, observer) : null;
                _lost.Add(record is null ? observer.ID : $"{observer.ID}.{((RecordFieldException)e).Steps[^1]}");
            }
        }
    }

    static string? Mended(string record, RecordFieldException damage, ISaveable observer)
    {
        try
        {
            return RecordRepair.Mended(record, damage, observer.Serialize());
        }
        catch (Exception e) when (e is JsonException or ArgumentException)
        {
            // Further on, the record is no JSON, or it names a field twice.
            return null;
        }
    }
}

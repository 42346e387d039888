using System.Buffers;
using System.Globalization;
using System.Text;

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

    int _actualSaveVersion = 4;
    bool _saveLoaded;
    OrderedDictionary<string, ISaveable>? _observators;
    OrderedDictionary<string, string>? _loadedData;

    /// <summary>Name of the channel and of its file.</summary>
    public string DataTag => _dataTag;

    public bool UseEncryption => _useEncryption;

    /// <summary>The version written in the file that was read last.</summary>
    public int SaveVersion => _actualSaveVersion;

    internal int WrittenVersion => _saveVersion;
    internal ObjectsReferenceList? ReferenceList => _objectsReferenceList;

    /// <summary>Raised at the end of <see cref="ResetGame"/>, for state of a run that is not saved.</summary>
    public event Action? GameReset;

    /// <summary>Something in the file could not be restored, so the next save has to leave a copy of the old one.</summary>
    internal bool HasLostData { get; set; }

    public void RegisterListener(ISaveable observer)
    {
        _observators ??= [];
        observer.ResetData();
        if (!_observators.TryAdd(observer.ID, observer))
        {
            Log.Error("There is an object with this ID: " + observer.ID, observer);
            return;
        }
        if (_saveLoaded && _loadedData is not null && _loadedData.TryGetValue(observer.ID, out var record)) Restore(observer, record);
    }

    /// <summary>Removes whatever is registered under the observer's ID.</summary>
    public void UnregisterListener(ISaveable observer) => _observators?.Remove(observer.ID);

    /// <summary>The text of the channel's file.</summary>
    public string CollectData()
    {
        var text = new StringBuilder("{");
        if (_observators is not null)
            foreach (var (id, observer) in _observators) text.Append(id).Append(':').Append(observer.Serialize()).Append(',');
        if (_addSaveFileVersion)
            text.Append(CultureInfo.InvariantCulture, $"{SAVE_FILE_VERSION}:{{\"Version\":{_saveVersion}}},");
        text.Length--;
        return text.Append('}').ToString();
    }

    /// <summary>Takes a file's text. Raises when it cannot be read; then nothing has changed.</summary>
    public void SetLoadedData(string jsonData)
    {
        _loadedData = JSONUtilities.SplitJSON(jsonData);
        if (_objectsReferenceList != null) _objectsReferenceList.Build();
    }

    /// <summary>Restores all registered objects from the text taken last. Those that register later follow by themselves.</summary>
    public void SendData()
    {
        _saveLoaded = true;
        if (_loadedData is null) return;
        if (_loadedData.TryGetValue(SAVE_FILE_VERSION, out var version))
            Guard(this, () => _actualSaveVersion = Records.Read<SaveVersionWrapper>(version).Version);
        foreach (var (id, record) in _loadedData)
            if (id != SAVE_FILE_VERSION && _observators is not null && _observators.TryGetValue(id, out var observer))
                Restore(observer, record);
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
        if (_observators is not null)
            foreach (var observer in _observators.Values.ToArray()) observer.ResetData();
        GameReset?.Invoke();
    }

    protected override void Check(Report report)
    {
        if (_dataTag.Length == 0 || _dataTag.Trim('.', ' ') != _dataTag || _dataTag.AsSpan().ContainsAny(NotInFileNames))
            report.Fault($"The channel's file is called after it, and \"{_dataTag}\" is no name for a file.", nameof(_dataTag));
    }

    /// <summary>A damaged record costs its own object its saved state, and nobody else's.</summary>
    void Restore(ISaveable observer, string record)
    {
        if (!Guard(observer, () => observer.Deserialize(record))) observer.ResetData();
    }

    bool Guard(object about, Action restore)
    {
        try
        {
            restore();
            return true;
        }
        catch (Exception e)
        {
            Log.Error(e, about);
            HasLostData = true;
            return false;
        }
    }
}

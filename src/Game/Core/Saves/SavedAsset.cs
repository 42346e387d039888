namespace Ostrel.Core;

/// <summary>
/// An asset whose state is a record in a save file, under its GUID. It joins its channel when it is enabled, which resets it and
/// restores it if the file has been read, and leaves the channel at its end.
/// </summary>
public abstract class SavedAsset : OstrelDataAsset, ISaveable
{
    [Data] protected SaveEvent? _saveEvent;

    /// <summary>The channel that saves the asset and resets it in a new game.</summary>
    public SaveEvent? SaveEvent { get => _saveEvent; set => _saveEvent = value; }

    /// <summary>The same, for use while it restores or resets: only a channel asks for that.</summary>
    protected SaveEvent Channel => _saveEvent!;

    public virtual string ID => Guid;

    public virtual void Register()
    {
        if (_saveEvent != null) _saveEvent.RegisterListener(this);
        else WithoutChannel();
    }

    public virtual void Unregister()
    {
        if (_saveEvent != null) _saveEvent.UnregisterListener(this);
    }

    public abstract string Serialize();
    public abstract void Deserialize(string jsonData);
    public abstract void ResetData();

    /// <summary>Runs in place of joining when no channel is set. Kinds that can do without one override the error.</summary>
    protected virtual void WithoutChannel() => Log.Error($"{ObjectName} needs a save channel in \"_saveEvent\".", this);

    protected override void Enable() => Register();
    protected override void TearDown() => Unregister();
}

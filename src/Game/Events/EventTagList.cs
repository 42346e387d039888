namespace Ostrel.Tolvane;

/// <summary>A set of tags that graphs change during a run. It is saved with the run, and empty in a new one.</summary>
public class EventTagList : OstrelDataAsset, ISaveable
{
    public const string EVENT_TAG_LIST_GUID_PREFIX = "tagList";

    [Data] SaveEvent? _saveEvent;
    [Data] List<EventTag> _eventTags = [];

    /// <summary>In the order in which they were added.</summary>
    public IReadOnlyList<EventTag> EventTags => _eventTags;

    /// <summary>The set has changed since its reader last cleared this.</summary>
    public bool IsDirty { get; private set; }

    public override string GuidPrefix => EVENT_TAG_LIST_GUID_PREFIX;
    public string ID => Guid;

    public bool IsTagOnList(EventTag tag) => _eventTags.Contains(tag);

    public void AddTag(EventTag tag)
    {
        if (_eventTags.Contains(tag)) return;
        _eventTags.Add(tag);
        IsDirty = true;
    }

    public void RemoveTag(EventTag tag)
    {
        if (_eventTags.Remove(tag)) IsDirty = true;
    }

    public void ClearTagList()
    {
        if (_eventTags.Count == 0) return;
        _eventTags.Clear();
        IsDirty = true;
    }

    public void SetAsClean() => IsDirty = false;

    protected override void Enable() => Register();
    protected override void TearDown() => Unregister();

    public void Register()
    {
        if (_saveEvent != null) _saveEvent.RegisterListener(this);
    }

    public void Unregister()
    {
        if (_saveEvent != null) _saveEvent.UnregisterListener(this);
    }

    public void ResetData() => ClearTagList();

    public string Serialize() => Records.Write(new StringListWrapper { List = _eventTags.ConvertAll(tag => EventTag.KEY_PREFIX + tag.ObjectName) });

    public void Deserialize(string jsonData)
    {
        foreach (string key in Records.Read<StringListWrapper>(jsonData).List)
            _eventTags.Add((EventTag)_saveEvent!.GetReferenceObjectByID(key)!);
        IsDirty = true;
    }
}

namespace Ostrel.Tolvane;

/// <summary>A set of tags that graphs change during a run. It is saved with the run, and empty in a new one.</summary>
public class EventTagList : SavedAsset
{
    public const string EVENT_TAG_LIST_GUID_PREFIX = "tagList";

    [Data] List<EventTag> _eventTags = [];

    /// <summary>In the order in which they were added.</summary>
    public IReadOnlyList<EventTag> EventTags => _eventTags;

    /// <summary>The set has changed since its reader last cleared this.</summary>
    public bool IsDirty { get; private set; }

    public override string GuidPrefix => EVENT_TAG_LIST_GUID_PREFIX;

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

    protected override void WithoutChannel() { }

    public override void ResetData() => ClearTagList();

    public override string Serialize() =>
        Records.Write(new StringListWrapper { List = _eventTags.ConvertAll(tag => EventTag.KEY_PREFIX + tag.ObjectName) });

    public override void Deserialize(string jsonData)
    {
        _eventTags.Clear();
        _eventTags.AddRange(Records.Read<StringListWrapper>(jsonData).List.Distinct().Select(Channel.Find<EventTag>));
        IsDirty = true;
    }
}

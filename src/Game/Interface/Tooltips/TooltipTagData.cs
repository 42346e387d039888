namespace Ostrel.Tolvane;

/// <summary>All tags of tooltips, and those whose tooltips do not show now.</summary>
public class TooltipTagData : Asset
{
    readonly List<Action> listeners = [];
    [Data] List<TooltipTag> _allTags = [];
    [Data] List<TooltipTag> _startingFilteredTags = [];
    readonly List<TooltipTag> _currentFilteredTags = [];

    public List<TooltipTag> AllTags => _allTags;
    public List<TooltipTag> CurrentFilteredTags => _currentFilteredTags;

    public TooltipTag? GetTagById(string id) => _allTags.Find(tag => tag.Id == id);

    public void AddTag(string id) => AddTag(GetTagById(id));

    /// <summary>Its tooltips no longer show.</summary>
    public void AddTag(TooltipTag? tag)
    {
        if (tag == null || _currentFilteredTags.Contains(tag)) return;
        _currentFilteredTags.Add(tag);
        Notify();
    }

    public void RemoveTag(string id) => RemoveTag(GetTagById(id));

    /// <summary>Its tooltips show again.</summary>
    public void RemoveTag(TooltipTag? tag)
    {
        if (tag != null && _currentFilteredTags.Remove(tag)) Notify();
    }

    /// <summary>As authored for the beginning of a scene.</summary>
    public void ResetTags()
    {
        _currentFilteredTags.Clear();
        _currentFilteredTags.AddRange(_startingFilteredTags);
        Notify();
    }

    public void ClearTags()
    {
        _currentFilteredTags.Clear();
        Notify();
    }

    public void Register(Action listener) => listeners.Add(listener);
    public void Unregister(Action listener) => listeners.Remove(listener);

    /// <summary>Listeners may come and go meanwhile.</summary>
    void Notify()
    {
        for (int i = 0; i < listeners.Count; i++) listeners[i]();
    }
}

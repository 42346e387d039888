namespace Ostrel.Tolvane;

/// <summary>The widgets of one day's page, in the order of filing. An entry may be a placeholder without a widget.</summary>
public sealed class EventContentList(int day, SceneObject holder)
{
    readonly List<EventContent?> _eventContents = [];

    public int Day => day;
    public SceneObject Holder => holder;
    public IReadOnlyList<EventContent?> EventContents => _eventContents;

    public void Add(EventContent? content) => _eventContents.Add(content);
    public void Set(int index, EventContent content) => _eventContents[index] = content;
    public EventContent? GetLastContent() => _eventContents[^1];
    public EventContent? GetSecondContentFromEnd() => _eventContents[^2];
}

namespace Ostrel.Tolvane;

/// <summary>What one day's events told, and which card was chosen.</summary>
public sealed class DayEventContentList
{
    public const int NoChoice = -1;

    readonly List<EventContentData> _dayEventContentList = [];
    int _playerChoice = NoChoice;

    public DayEventContentList() { }

    public DayEventContentList(int playerChoice, List<EventContentDataWrapper> contents, SaveEvent channel)
    {
        _playerChoice = playerChoice;
        _dayEventContentList.AddRange(contents.Select(content => new EventContentData(content, channel)));
    }

    /// <summary>The place of the chosen picture in the day's summary.</summary>
    public int PlayerChoice => _playerChoice;
    public IReadOnlyList<EventContentData> EventContentList => _dayEventContentList;

    public void Add(EventContentData content) => _dayEventContentList.Add(content);
    public void Insert(int place, EventContentData content) => _dayEventContentList.Insert(place, content);
    public void SetPlayerChoice(int choice) => _playerChoice = choice;

    /// <summary>The contents from this one on go to the beginning of another day.</summary>
    public void MoveTo(DayEventContentList other, int first)
    {
        other._dayEventContentList.InsertRange(0, _dayEventContentList[first..]);
        _dayEventContentList.RemoveRange(first, _dayEventContentList.Count - first);
    }

    public DayEventContentListWrapper Save() =>
        new() { PlayerChoice = _playerChoice, DayList = _dayEventContentList.ConvertAll(content => content.Save()) };
}

public sealed class DayEventContentListWrapper
{
    public int PlayerChoice;
    public List<EventContentDataWrapper> DayList = [];
}

public sealed class EventManagerWrapper
{
    public List<DayEventContentListWrapper> List = [];
    public int ReportCount;
}

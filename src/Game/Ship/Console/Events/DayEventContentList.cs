namespace Ostrel.Tolvane;

/// <summary>What one day's events told, and which card was chosen.</summary>
public sealed class DayEventContentList
{
    readonly List<EventContentData> _dayEventContentList = [];
    int _playerChoice;

    public DayEventContentList() { }

    public DayEventContentList(int playerChoice, List<EventContentDataWrapper> contents, SaveEvent channel)
    {
        _playerChoice = playerChoice;
        _dayEventContentList.AddRange(contents.Select(content => new EventContentData(content, channel)));
    }

    public int PlayerChoice => _playerChoice;
    public IReadOnlyList<EventContentData> EventContentList => _dayEventContentList;

    public void Add(EventContentData content) => _dayEventContentList.Add(content);
    public void SetPlayerChoice(int choice) => _playerChoice = choice;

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

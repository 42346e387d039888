namespace Ostrel.Tolvane;

/// <summary>The decks that take part in the draw, in the order in which they joined.</summary>
public class ActiveDecksListenerList : OstrelDataAsset, ISaveable
{
    [Data] SaveEvent? _saveEvent;
    [Data] EventTagList? _eventTagList;

    public List<Deck> ActiveDecks { get; } = [];

    public string ID => Guid;

    public void RegisterDeckInListenerList(Deck deck)
    {
        if (ActiveDecks.Contains(deck)) return;
        if (_eventTagList != null && _eventTagList.EventTags.Count > 0) deck.Recalculate(_eventTagList.EventTags);
        ActiveDecks.Add(deck);
    }

    public void UnregisterDeckListenerList(Deck deck) => ActiveDecks.Remove(deck);

    public void UpdateEventInDecks(SurvivalEvent survivalEvent)
    {
        foreach (var deck in ActiveDecks) deck.UpdateEventInArraysBasingOnItsState(survivalEvent);
    }

    protected override void Enable() => Register();

    protected override void TearDown()
    {
        ActiveDecks.Clear();
        Unregister();
    }

    public void Register()
    {
        if (_saveEvent != null) _saveEvent.RegisterListener(this);
    }

    public void Unregister()
    {
        if (_saveEvent != null) _saveEvent.UnregisterListener(this);
    }

    public void ResetData() => ActiveDecks.Clear();

    public string Serialize() => Records.Write(new StringListWrapper { List = ActiveDecks.ConvertAll(deck => deck.ID) });

    public void Deserialize(string jsonData)
    {
        foreach (string id in Records.Read<StringListWrapper>(jsonData).List) ActiveDecks.Add((Deck)_saveEvent!.GetReferenceObjectByID(id)!);
    }
}

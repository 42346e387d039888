namespace Ostrel.Tolvane;

/// <summary>The decks from which days are drawn in this run.</summary>
public class ActiveDecksListenerList : OstrelDataAsset
{
    [Data] SaveEvent _saveEvent;
    [Data] EventTagList? _eventTagList;

    readonly List<Deck> _activeDecks = [];

    public List<Deck> ActiveDecks => _activeDecks;

    public void RegisterDeckInListenerList(Deck deck) { }
    public void UnregisterDeckListenerList(Deck deck) { }
    public void UpdateEventInDecks(SurvivalEvent survivalEvent) { }
}

namespace Ostrel.Tolvane;

/// <summary>Whether days are drawn from a deck. Saved as a number.</summary>
public enum DeckState { NONE, ACTIVATED, DEACTIVATED }

/// <summary>Survival events among which a day's event is drawn.</summary>
public class Deck : OstrelDataAsset
{
    public const string DECK_GUID_PREFIX = "deck";
    public const float MIN_EVENT_PROBABILITY = 0.001f;

    [Data] float _deckProbability;
    [Data] SurvivalEventDeckArrayElement[] _survivalEvents = [];
    [Data] SaveEvent? _saveEvent;

    List<SurvivalEventDeckArrayElement> _activeEvents = [], _discardedEvents = [], _junkedEvents = [], _notToDrawnEvents = [];

    public DeckState CurrentState;

    public string ID => Guid;
    public SaveEvent? SaveEvent => _saveEvent;
    public bool IsActive => CurrentState == DeckState.ACTIVATED;

    /// <summary>Weight beside the other decks.</summary>
    public float DeckProbability => _deckProbability;

    public virtual void SetActive(bool activate) => CurrentState = activate ? DeckState.ACTIVATED : DeckState.DEACTIVATED;

    public void InitializeDeck() { }
    public void Recalculate(IReadOnlyList<EventTag> tags) { }
    public void UpdateEventInArraysBasingOnItsState(SurvivalEvent survivalEvent) { }
    public bool HasActiveEvents() => _activeEvents.Count > 0;
    public bool HasDiscardedEvents() => _discardedEvents.Count > 0;

    /// <summary>The first event that can be drawn, none when there is none.</summary>
    public SurvivalEvent? GetRandomEvent() => Array.Find(_survivalEvents, entry => entry.SurvivalEvent.CanBeDrawn(false))?.SurvivalEvent;
}

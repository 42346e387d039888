/*
 * Sorts a deck's events into pools and draws one of them by weight. Switching the deck on
 * registers it with EventManager and fills the pools; Recalculate and SetAside narrow them, and
 * UpdateEventInArraysBasingOnItsState moves a single entry when its event changes. GetRandomEvent
 * only reads the pools, so they must be filled before a draw. The state is all that is saved; the
 * pools are derived from _survivalEvents and have to be sorted again after a load.
 */
namespace Ostrel.Tolvane;

/// <summary>Saved as a number.</summary>
public enum DeckState { NONE, ACTIVATED, DEACTIVATED }

/// <summary>
/// Survival events among which a day's event is drawn, by their weights. Sorting asks the conditions of every event anew and files
/// it by its state; those that cannot be drawn now stand aside.
/// </summary>
public class Deck : SavedAsset
{
    public const string DECK_GUID_PREFIX = "deck";

    /// <summary>Lighter events come only when there is nothing else.</summary>
    public const float MIN_EVENT_PROBABILITY = 0.001f;

    [Data] float _deckProbability;
    [Data] List<SurvivalEventDeckArrayElement> _survivalEvents = [];

    readonly List<SurvivalEventDeckArrayElement> _activeEvents = [], _discardedEvents = [], _junkedEvents = [], _notToDrawnEvents = [];

    public DeckState CurrentState { get; private set; }

    public bool IsActive => CurrentState == DeckState.ACTIVATED;

    /// <summary>Weight in the draw among the decks; 0 keeps the deck out of it.</summary>
    public float DeckProbability => _deckProbability;
    public IReadOnlyList<SurvivalEventDeckArrayElement> SurvivalEvents => _survivalEvents;
    public override string GuidPrefix => DECK_GUID_PREFIX;

    /// <summary>
    /// A repeated call changes nothing. From NONE, either direction counts as a change, so
    /// switching off a deck that was never on still leads to DEACTIVATED, the state from which
    /// CharacterDeck.RefreshDeckState may switch it on.
    /// </summary>
    public virtual void SetActive(bool activate)
    {
        if (activate && CurrentState != DeckState.ACTIVATED)
        {
            CurrentState = DeckState.ACTIVATED;
            EventManager.RegisterDeckInListenerList(this);
            AssignEventsToArraysBasingOrTheyState();
        }
        else if (!activate && CurrentState != DeckState.DEACTIVATED)
        {
            CurrentState = DeckState.DEACTIVATED;
            EventManager.UnregisterDeckFromListenerList(this);
        }
    }

    public void InitializeDeck() => AssignEventsToArraysBasingOrTheyState();

    public void AssignEventsToArraysBasingOrTheyState()
    {
        _activeEvents.Clear();
        _discardedEvents.Clear();
        _junkedEvents.Clear();
        _notToDrawnEvents.Clear();
        foreach (var entry in _survivalEvents)
        {
            // CanBeDrawn is asked first, so PoolOf, which throws for a state without a pool, only
            // sees events that can be drawn now.
            if (entry.SurvivalEvent == null) Log.Error($"There is \"None\" event in {ObjectName} deck that was being activated.", this);
            else (entry.SurvivalEvent.CanBeDrawn(false) ? PoolOf(entry.SurvivalEvent.CurrentState) : _notToDrawnEvents).Add(entry);
        }
    }

    /// <summary>Sorts, and sets aside what carries one of the tags.</summary>
    public void Recalculate(IReadOnlyCollection<EventTag> tags)
    {
        AssignEventsToArraysBasingOrTheyState();
        SetAside(one => one.Tags.Any(tags.Contains));
    }

    /// <summary>Keeps events out of the next draw, until the deck is sorted anew.</summary>
    public void SetAside(Predicate<SurvivalEvent> which)
    {
        // Junked events need no such pass, because PoolToDraw never picks their pool.
        SetAside(_activeEvents, which);
        SetAside(_discardedEvents, which);
    }

    void SetAside(List<SurvivalEventDeckArrayElement> pool, Predicate<SurvivalEvent> which)
    {
        // Runs backwards because RemoveAt shifts what follows: with four entries, removing index 2
        // moves index 3 into its place, and that one has already been looked at.
        for (int i = pool.Count - 1; i >= 0; i--)
        {
            if (!which(pool[i].SurvivalEvent)) continue;
            _notToDrawnEvents.Add(pool[i]);
            pool.RemoveAt(i);
        }
    }

    /// <summary>The event's state has changed.</summary>
    public void UpdateEventInArraysBasingOnItsState(SurvivalEvent survivalEvent)
    {
        // An event that is not in this deck is ignored, so ActiveDecksListenerList can send the
        // same event to all its decks.
        if (FindDeckEvent(survivalEvent) is not { } entry) return;
        var pool = PoolOf(survivalEvent.CurrentState);
        foreach (var other in new[] { _activeEvents, _discardedEvents, _junkedEvents })
            if (other != pool) other.Remove(entry);
        // Without this check an entry that is already in the right pool would stand there twice
        // and count with double weight.
        if (!pool.Contains(entry)) pool.Add(entry);
    }

    public SurvivalEventDeckArrayElement? FindDeckEvent(SurvivalEvent survivalEvent) =>
        _survivalEvents.Find(entry => entry.SurvivalEvent == survivalEvent);

    public bool HasActiveEvents() => _activeEvents.Count > 0;
    public bool HasDiscardedEvents() => _discardedEvents.Count > 0;

    /// <summary>
    /// Discarded events get their turn only when no active one weighs at least
    /// MIN_EVENT_PROBABILITY. Active weights of 0 and 0 beside a discarded weight of 2 give the
    /// discarded pool.
    /// </summary>
    List<SurvivalEventDeckArrayElement> PoolToDraw => CountAvailableEvents(_activeEvents) > 0 ? _activeEvents : _discardedEvents;

    /// <summary>None when there is nothing to draw.</summary>
    public SurvivalEvent? GetRandomEvent()
    {
        var pool = PoolToDraw;
        if (pool.Count == 0) return null;
        float sum = SumEventsProbability(pool);
        // The active pool is chosen only with a weighted entry in it, so a sum of 0 means
        // discarded events that are all too light. They are then drawn by index, regardless of
        // weight.
        return sum <= 0 ? GetRandomEventBasedOnRandomIndex(pool) : GetRandomEventBasedOnProbability(pool, sum);
    }

    /// <summary>One of those among which <see cref="GetRandomEvent"/> draws; none when all of them are refused.</summary>
    public SurvivalEvent? GetRandomEvent(Predicate<SurvivalEvent> isWanted)
    {
        // Light entries are dropped here, so a pool that is not empty has a positive sum and needs
        // no draw by index. RestingEvents.DrawFrom keeps its first draw when this gives null.
        var pool = PoolToDraw.FindAll(entry => HasWeight(entry) && isWanted(entry.SurvivalEvent));
        return pool.Count == 0 ? null : GetRandomEventBasedOnProbability(pool, SumEventsProbability(pool));
    }

    public static int CountAvailableEvents(IReadOnlyList<SurvivalEventDeckArrayElement> pool)
    {
        int count = 0;
        for (int i = 0; i < pool.Count; i++)
            if (HasWeight(pool[i])) count++;
        return count;
    }

    public static float SumEventsProbability(IReadOnlyList<SurvivalEventDeckArrayElement> pool)
    {
        float sum = 0;
        for (int i = 0; i < pool.Count; i++)
            if (HasWeight(pool[i])) sum += pool[i].Probability;
        return sum;
    }

    public static SurvivalEvent GetRandomEventBasedOnRandomIndex(IReadOnlyList<SurvivalEventDeckArrayElement> pool) =>
        pool[Dice.Int(0, pool.Count)].SurvivalEvent;

    /// <summary>
    /// The sum must come from SumEventsProbability for the same pool. Weights 2, 3 and 5 give 10; a
    /// draw of 4 passes the first total, 2, and stops at the second, 5, so the second event is
    /// returned. Should the draw equal the sum, the loop ends with the list and the last weighted
    /// event stands. Null means that no entry has weight.
    /// </summary>
    public static SurvivalEvent? GetRandomEventBasedOnProbability(IReadOnlyList<SurvivalEventDeckArrayElement> pool, float sum)
    {
        float draw = Dice.Float(0, sum), total = 0;
        SurvivalEvent? last = null;
        for (int i = 0; i < pool.Count && draw >= total; i++)
        {
            if (!HasWeight(pool[i])) continue;
            last = pool[i].SurvivalEvent;
            total += pool[i].Probability;
        }
        return last;
    }

    static bool HasWeight(SurvivalEventDeckArrayElement entry) => entry.Probability >= MIN_EVENT_PROBABILITY;

    /// <summary>
    /// Returns the pool itself, not a copy: callers add to it and compare it by reference.
    /// </summary>
    List<SurvivalEventDeckArrayElement> PoolOf(EEventState state) => state switch
    {
        EEventState.ACTIVE => _activeEvents,
        EEventState.DISCARDED => _discardedEvents,
        EEventState.JUNKED => _junkedEvents,
        _ => throw new ArgumentOutOfRangeException(nameof(state), state,
            $"An event of the deck {ObjectName} has no state. Has it a save channel?"),
    };

    protected override void WithoutChannel() => Log.Info($"Deck {ObjectName} has not set Save Event", this);

    public override void ResetData()
    {
        // Set directly, without SetActive, so EventManager is not told; ActiveDecksListenerList
        // empties itself in its own reset.
        CurrentState = DeckState.DEACTIVATED;
        _activeEvents.Clear();
        _discardedEvents.Clear();
        _junkedEvents.Clear();
    }

    public override string Serialize() => Records.Write(new DeckCurrentStateWrapper { CurrentState = CurrentState });

    public override void Deserialize(string jsonData) => Restore(Records.Read<DeckCurrentStateWrapper>(jsonData));

    /// <summary>
    /// Neither registers nor sorts. Membership comes back through
    /// ActiveDecksListenerList.Deserialize, and the pools wait for a sort such as InitializeDeck.
    /// CharacterDeck passes its larger wrapper in here.
    /// </summary>
    protected void Restore(DeckCurrentStateWrapper saved) => CurrentState = saved.CurrentState;
}

public class DeckCurrentStateWrapper
{
    public DeckState CurrentState;
}

namespace Ostrel.Tolvane;

/// <summary>Shows what events tell and ask, and answers what the player chose. One presenter is installed at a time.</summary>
public abstract class EventManager : Component
{
    [Data] ActiveDecksListenerList _listenerList;
    [Data] private protected EndOfDayListenerList _endOfDayListenerList;
    [Data] private protected SurvivalData _survivalData;
    [Data] ExpeditionData _expeditionData;
    [Data] TolvaneEvent? _runtimeEvent;

    public static EventManager? Instance { get; protected set; }

    /// <summary>The event for which functions run that nobody called. Reading it runs it once while it is READY.</summary>
    public TolvaneEvent? RuntimeEvent
    {
        get
        {
            if (_runtimeEvent != null && _runtimeEvent.CurrentPhase == ETolvaneEventPhase.READY) _runtimeEvent.Run();
            return _runtimeEvent;
        }
        set => _runtimeEvent = value;
    }

    /// <summary>The card that the player holds, none when none is chosen.</summary>
    public static ChoiceCardController? GetPlayerChoice() => Instance == null ? null : Instance.GetChoice();

    /// <summary>The decks from which days are drawn.</summary>
    public static List<Deck> ActiveDecks => Instance!._listenerList.ActiveDecks;

    public static void RegisterDeckInListenerList(Deck deck) => Instance!._listenerList.RegisterDeckInListenerList(deck);
    public static void UnregisterDeckFromListenerList(Deck deck) => Instance!._listenerList.UnregisterDeckListenerList(deck);

    /// <summary>Every active deck sorts the event anew by its state.</summary>
    public static void UpdateEventInDecks(SurvivalEvent survivalEvent)
    {
        if (Instance != null && Instance._listenerList != null) Instance._listenerList.UpdateEventInDecks(survivalEvent);
    }

    /// <summary>Something about the goals is new. The name of the goal is empty when it concerns several.</summary>
    public static void DisplayGoalsUpdate(LocalizedText text, LocalizedText goalName)
    {
        if (Instance != null) Instance.ShowGoalsUpdate(text, goalName);
    }

    protected abstract ChoiceCardController? GetChoice();
    protected abstract void ShowGoalsUpdate(LocalizedText term, LocalizedText goalName);
}

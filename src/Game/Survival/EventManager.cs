using Threnwick;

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

    /// <summary>A deck joins the draw. That of a planet lands the ship there, unless it is at another one.</summary>
    public static void RegisterDeckInListenerList(Deck deck)
    {
        if (deck is PlanetDeck planet)
        {
            var travel = Instance!._expeditionData.RuntimeData;
            if (travel.CurrentPlanetDeck == null) travel.CurrentPlanetDeck = planet;
            else Log.Warning("We're already on the planet. We can't land on another one.", deck);
        }
        Instance!._listenerList.RegisterDeckInListenerList(deck);
    }

    public static void UnregisterDeckFromListenerList(Deck deck)
    {
        if (deck is PlanetDeck planet)
        {
            var travel = Instance!._expeditionData.RuntimeData;
            if (travel.CurrentPlanetDeck == planet) travel.CurrentPlanetDeck = null;
            else if (travel.CurrentPlanetDeck != null)
                Log.Warning("We're trying to remove other planet deck than the planet we're on right now. This is not expected behaviour "
                    + "and should be debugged.", deck);
        }
        Instance!._listenerList.UnregisterDeckListenerList(deck);
    }

    /// <summary>Every active deck sorts the event anew by its state.</summary>
    public static void UpdateEventInDecks(SurvivalEvent survivalEvent)
    {
        if (Instance != null && Instance._listenerList != null) Instance._listenerList.UpdateEventInDecks(survivalEvent);
    }

    /// <summary>The phase in which a canvas runs: a function's is that of the event it runs for, and a goal always reports.</summary>
    public static ETolvaneEventPhase GetCanvasPhase(NodeCanvas? canvas)
    {
        if (canvas is NodeFunction function) canvas = function.GetOriginalCanvasAs<NodeCanvas>();
        if (canvas is TolvaneEvent running) return running.CurrentPhase;
        if (canvas is Goal) return ETolvaneEventPhase.REPORT;
        throw new InvalidOperationException(
            "This canvas type can only be executed from canvases that derive from TolvaneEvent or NodeFunctions");
    }

    /// <summary>Something about the goals is new. The name of the goal is empty when it concerns several.</summary>
    public static void DisplayGoalsUpdate(LocalizedText text, LocalizedText goalName)
    {
        if (Instance != null) Instance.ShowGoalsUpdate(text, goalName);
    }

    protected abstract ChoiceCardController? GetChoice();
    protected abstract void ShowGoalsUpdate(LocalizedText term, LocalizedText goalName);

    [AtStart]
    static void Begin() => Instance = null;
}

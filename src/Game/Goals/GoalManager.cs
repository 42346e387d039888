namespace Ostrel.Tolvane;

/// <summary>What the run is about: its goals, and which of them are achieved.</summary>
public class GoalManager : Component
{
    static GoalManager? _instance;

    [Data] private protected EndOfDayListenerList _endOfDayListenerList;

    /// <summary>Looked for in the scenes when none has woken; an error when there is none.</summary>
    public static GoalManager? Instance
    {
        get
        {
            if (_instance == null) _instance = Find.First<GoalManager>();
            if (_instance == null) Log.Error("No GoalManager in scene!");
            return _instance;
        }
    }

    /// <summary>Something about the goals is new to the player.</summary>
    public bool ShouldGlow { get; set; }

    /// <summary>Takes up the captain's own goal.</summary>
    public void CheckPersonalGoal() { }

    public virtual void StartGlowing() => ShouldGlow = true;

    public void EvaluteGoals() { }

    protected override void Wake()
    {
        if (_instance == null) _instance = this;
    }

    protected override void Enable()
    {
        if (_instance == this)
            _endOfDayListenerList.RegisterOnEndOfDay(EvaluteGoals, EndOfDayListenerList.GOAL_SYSTEM_LAYER, 20, this, false);
    }

    protected override void TearDown()
    {
        if (_instance == this) _endOfDayListenerList.UnregisterOnEndOfDay(EvaluteGoals, EndOfDayListenerList.GOAL_SYSTEM_LAYER);
    }

    [AtStart]
    static void Begin() => _instance = null;
}

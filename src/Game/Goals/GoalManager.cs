namespace Ostrel.Tolvane;

/// <summary>
/// What the run is about: which goals are active, achieved and failed. Lets the active ones decide at every end of day, tells the
/// player what has come of them, and saves it all.
/// </summary>
public class GoalManager : Component, ISaveable
{
    /// <summary>Before this day the player reads no notices.</summary>
    const int FirstDayWithNotices = 2;

    /// <summary>Files before it do not know whether something was new.</summary>
    const int FirstVersionWithGlow = 2;

    static GoalManager? _instance;

    [Data] SaveEvent? _saveEvent;
    [Data] MissionManagerData? _missionManagerData;
    [Data] GoalsGlowController? _goalsGlowController;
    [Data] SurvivalData _survivalData;
    [Data] bool _shouldShowUpdateIntial = true;
    [Data] bool _checkIsCaptainAlive = true;
    [Data] EndOfDayListenerList _endOfDay;
    [Data] GoalsUpdateLocalization _goalsUpdateLocalization;

    readonly List<Goal> _activeGoals = [], _achievedGoals = [], _failedGoals = [];
    List<Goal> _goalQueue = [];
    Goal? _personalGoal;
    bool _shouldShowUpdate = true;
    bool _isLoadedFromSave;
    int _counter;

    /// <summary>Looked for in the scenes when none has woken; an error when there is none.</summary>
    public static GoalManager? Instance => Find.Known(ref _instance);

    /// <summary>In the order in which they were added.</summary>
    public List<Goal> ActiveGoals => _activeGoals;

    /// <summary>The latest first.</summary>
    public List<Goal> AchievedGoals => _achievedGoals;

    /// <summary>The latest first.</summary>
    public List<Goal> FailedGoals => _failedGoals;

    /// <summary>Something about the goals is new to the player.</summary>
    public bool ShouldGlow { get; protected set; }

    /// <summary>In this run; another one may have achieved it before.</summary>
    public bool IsGoalAchieved(Goal? goal) => goal != null && _achievedGoals.Contains(goal);
    public bool IsGoalFailed(Goal? goal) => goal != null && _failedGoals.Contains(goal);

    /// <summary>Does nothing when the goal is active already. One that has been achieved or failed becomes active once more.</summary>
    public void AddActiveGoal(Goal goal)
    {
        if (_activeGoals.Contains(goal)) return;
        goal.Order = _counter++;
        _activeGoals.Add(goal);
        Enqueue(goal);
        if (_shouldShowUpdate && goal.IsVisible && MayTell()) TellOfChange();
    }

    /// <summary>Neither achieved nor failed: it is no longer asked for.</summary>
    public void RemoveActiveGoal(Goal goal)
    {
        if (_shouldShowUpdate && goal.IsVisible) TellOfChange();
        TakeOff(goal);
    }

    /// <summary>Also one that had been given up as failed.</summary>
    public virtual void MarkGoalAsAchieved(Goal goal)
    {
        _failedGoals.Remove(goal);
        goal.IsAchieved = true;
        Finish(goal, _achievedGoals, _goalsUpdateLocalization.GoalAchievedTerm);
    }

    public virtual void MarkGoalAsFailed(Goal goal) => Finish(goal, _failedGoals, _goalsUpdateLocalization.GoalFailedTerm);

    public virtual void StartGlowing()
    {
        if (_goalsGlowController == null) return;
        _goalsGlowController.Show();
        ShouldGlow = true;
    }

    /// <summary>Lets the captain's own goal decide, at the beginning of a new run.</summary>
    public void CheckPersonalGoal()
    {
        if (_personalGoal != null) _personalGoal.ExecuteStart();
    }

    /// <summary>
    /// Every active goal decides, from the lowest priority to the highest. A failing one costs nobody else the day. Goals may change
    /// the queue meanwhile: the walk goes by places, so it stays right for a goal that only finishes itself.
    /// </summary>
    public void EvaluteGoals()
    {
        _shouldShowUpdate = _shouldShowUpdateIntial;
        for (int place = _activeGoals.Count - 1; place >= 0; place--)
        {
            if (place >= _goalQueue.Count) continue;
            var goal = _goalQueue[place];
            _endOfDay.Guard($"Goal {goal.ObjectName}", goal.ExecuteStart);
        }
        if (_goalsGlowController != null) ShouldGlow = _goalsGlowController.Visible;
    }

    protected override void Wake()
    {
        if (_instance == null) _instance = this;
    }

    protected override void Enable()
    {
        if (_instance != this) return;
        _endOfDay.RegisterOnEndOfDay(EvaluteGoals, EndOfDayListenerList.GOAL_SYSTEM_LAYER, EndOfDayOrders.Goals.Evaluation, this, false);
        Register();
    }

    /// <summary>A new run takes up the captain's own goal and those of the mission that nobody has achieved yet.</summary>
    protected override void Start()
    {
        if (_isLoadedFromSave) return;
        _goalQueue = [];
        var captain = Captain;
        _personalGoal = captain == null ? null : captain.StaticData.PersonalGoal;
        if (_personalGoal != null) AddActiveGoal(_personalGoal);

        var mission = _missionManagerData != null ? _missionManagerData.CurrentMission : null;
        if (mission == null) return;
        foreach (var goal in mission.Goals.Select(reward => reward.Goal).Concat(mission.AdditionalGoals))
            if (!goal.IsAchieved) AddActiveGoal(goal);
    }

    protected override void TearDown()
    {
        if (_instance != this) return;
        Unregister();
        _endOfDay.UnregisterOnEndOfDay(EvaluteGoals, EndOfDayListenerList.GOAL_SYSTEM_LAYER);
    }

    void Finish(Goal goal, List<Goal> finished, LocalizedText notice)
    {
        TakeOff(goal);
        if (finished.Contains(goal)) return;
        goal.Order = finished.Count + 1;
        finished.Add(goal);
        Sort(finished, one => one.Order);
        if (!goal.IsVisible || !MayTell()) return;
        StartGlowing();
        Notify(notice, goal.Name);
    }

    void TakeOff(Goal goal)
    {
        _activeGoals.Remove(goal);
        _goalQueue.Remove(goal);
    }

    void Enqueue(Goal goal)
    {
        _goalQueue.Add(goal);
        Sort(_goalQueue, one => one.Priority);
    }

    /// <summary>Highest first, equal ones as they stood.</summary>
    static void Sort(List<Goal> goals, Func<Goal, int> by)
    {
        Goal[] sorted = [.. goals.OrderByDescending(by)];
        for (int i = 0; i < sorted.Length; i++) goals[i] = sorted[i];
    }

    static Character? Captain => CharacterManager.Instance!.GetCharacterList().GetCaptain();

    bool MayTell()
    {
        if (!_checkIsCaptainAlive) return true;
        var captain = Captain;
        return captain != null && captain.RuntimeData.IsAlive();
    }

    /// <summary>Once in a day, however many goals come and go.</summary>
    void TellOfChange()
    {
        _shouldShowUpdate = false;
        StartGlowing();
        Notify(_goalsUpdateLocalization.GoalUpdateTerm, default);
    }

    void Notify(LocalizedText notice, LocalizedText goalName)
    {
        if (_survivalData.CurrentDay >= FirstDayWithNotices) EventManager.DisplayGoalsUpdate(notice, goalName);
    }

    public virtual string Serialize() => Records.Write(new GoalManagerWrapper
    {
        ActiveGoals = _activeGoals.ConvertAll(GoalWrapper.Of),
        AchievedGoals = _achievedGoals.ConvertAll(GoalWrapper.Of),
        FailedGoals = _failedGoals.ConvertAll(GoalWrapper.Of),
        Counter = _counter,
        ShouldGlow = ShouldGlow,
    });

    /// <summary>A goal that the game no longer knows is passed over.</summary>
    public virtual void Deserialize(string jsonData)
    {
        var saved = Records.Read<GoalManagerWrapper>(jsonData);
        _isLoadedFromSave = true;
        ResetData();
        _goalQueue = [];
        _counter = saved.Counter;
        Restore(saved.AchievedGoals, _achievedGoals);
        Restore(saved.ActiveGoals, _activeGoals);
        Restore(saved.FailedGoals, _failedGoals);
        _activeGoals.ForEach(Enqueue);
        if (_saveEvent!.SaveVersion < FirstVersionWithGlow) return;
        ShouldGlow = saved.ShouldGlow;
        if (ShouldGlow) StartGlowing();
    }

    void Restore(List<GoalWrapper> saved, List<Goal> goals)
    {
        foreach (var entry in saved)
        {
            try
            {
                var goal = _saveEvent!.Find<Goal>(entry.Goal);
                goal.Order = entry.Order;
                goals.Add(goal);
            }
            catch (Exception e) when (e is KeyNotFoundException or InvalidDataException)
            {
                Log.Warning($"The saved run has a goal \"{entry.Goal}\" that nobody knows.", this);
            }
        }
    }

    public virtual void Register()
    {
        if (_saveEvent != null) _saveEvent.RegisterListener(this);
    }

    public virtual void Unregister()
    {
        if (_saveEvent != null) _saveEvent.UnregisterListener(this);
    }

    public virtual string ID => "MB_GoalManager";

    public virtual void ResetData()
    {
        _activeGoals.Clear();
        _achievedGoals.Clear();
        _failedGoals.Clear();
    }

    [AtStart]
    static void Begin() => _instance = null;
}

// Saved as they stand.

class GoalManagerWrapper
{
    public List<GoalWrapper> ActiveGoals = [];
    public List<GoalWrapper> AchievedGoals = [];
    public List<GoalWrapper> FailedGoals = [];
    public int Counter;
    public bool ShouldGlow;
}

class GoalWrapper
{
    public string Goal = "";
    public int Order;

    public static GoalWrapper Of(Goal goal) => new() { Goal = goal.Guid, Order = goal.Order };
}

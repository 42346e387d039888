using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>
/// Something a run can be about. Its graph decides at every end of day, while the goal is active. On its channel it saves only
/// whether it has ever been achieved; what the present run makes of it belongs to the <see cref="GoalManager"/>.
/// </summary>
public class Goal : NodeCanvas, ISaveable
{
    public const string GOAL_PREFIX = "goal";

    [Data] SaveEvent? _saveEvent;
    [Data] bool _isVisible = true;
    [Data] bool _isGlobal;
    [Data] LocalizedText _goalName;
    [Data] LocalizedText _goalDescription;
    [Data] EndGameStat? _stat;
    [Data] TooltipTerm? _tooltipTerm;
    [Data] int _priority;

    public override string GuidPrefix => GOAL_PREFIX;
    public override IReadOnlyList<string> Entries => [StartNode.ID];

    public SaveEvent? SaveEvent => _saveEvent;

    /// <summary>The player hears of it.</summary>
    public bool IsVisible => _isVisible;
    public bool IsGlobalGoal => _isGlobal;

    /// <summary>Events can rename a goal by its tooltip.</summary>
    public LocalizedText Name => _tooltipTerm != null && !_tooltipTerm.Term.IsEmpty ? _tooltipTerm.Term : _goalName;
    public LocalizedText Description => _goalDescription;

    /// <summary>Shown beside the goal.</summary>
    public EndGameStat? Stat => _stat;

    /// <summary>Goals with lower ones are evaluated first.</summary>
    public int Priority => _priority;

    /// <summary>Achieved once, in this run or, on a channel that outlives it, in an earlier one.</summary>
    public bool IsAchieved { get; set; }

    /// <summary>Its number among the goals that are active, achieved or failed.</summary>
    public int Order { get; set; }

    /// <summary>Lets the graph decide. Does nothing when it has no beginning.</summary>
    public void ExecuteStart() => FindNodeOfId<TolvaneNode>(StartNode.ID)?.ExecuteWithErrorHandling(this);

    protected override void Enable()
    {
        base.Enable();
        Register();
    }

    protected override void TearDown()
    {
        Unregister();
        base.TearDown();
    }

    public virtual string Serialize() => Records.Write(new BoolWrapper { Value = IsAchieved });
    public virtual void Deserialize(string jsonData) => IsAchieved = Records.Read<BoolWrapper>(jsonData).Value;

    public virtual void Register()
    {
        if (_saveEvent != null) _saveEvent.RegisterListener(this);
        else WarnOfNoChannel();
    }

    public virtual void Unregister()
    {
        if (_saveEvent != null) _saveEvent.UnregisterListener(this);
        else WarnOfNoChannel();
    }

    public virtual string ID => Guid;
    public virtual void ResetData() => IsAchieved = false;

    void WarnOfNoChannel() => Log.Warning($"SaveEvent not set in Goal {ObjectName} with id {Guid}", this);
}

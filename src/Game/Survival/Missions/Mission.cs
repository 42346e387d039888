namespace Ostrel.Tolvane;

/// <summary>A kind of game: how it starts, what it asks for and which medals it gives. Its medals outlive the run.</summary>
public class Mission : SavedAsset
{
    public const string MISSION_PREFIX = "ms";

    [Data] LocalizedText _name;
    [Data] LocalizedText _description;
    [Data] List<LocalizedText> _rules = [];
    [Data] Sprite? _image;
    [Data] Poster? _poster;
    [Data] List<MedalReward> _goals = [];
    [Data] List<Goal> _additionalGoals = [];
    [Data] List<MedalRequirement> _requirements = [];
    [Data] ReportEvent? _configureEvent;
    [Data] ReportEvent? _initialEvent;
    [Data] bool _setCaptainExternal;
    [Data] Character? _captain;
    [Data] DeckList? _startDecks;
    [Data] bool _setInitialDay;
    [Data] int _initialDay = 1;
    [Data] EndGameStatSet? _statSet;
    MissionRuntimeData _runtimeData = new();

    public override string GuidPrefix => MISSION_PREFIX;
    public LocalizedText Name => _name;
    public LocalizedText Description => _description;

    /// <summary>How it is played, to be read again until it ends. None when it has no rules of its own.</summary>
    public IReadOnlyList<LocalizedText> Rules => _rules;
    public Sprite? Image => _image;

    /// <summary>Shown while the game loads.</summary>
    public Poster? Poster => _poster;

    /// <summary>What earns a medal, in the order shown.</summary>
    public List<MedalReward> Goals => _goals;
    public List<Goal> AdditionalGoals => _additionalGoals;

    /// <summary>What it takes to play the mission.</summary>
    public List<MedalRequirement> Requirements => _requirements;
    public ReportEvent? ConfigureEvent => _configureEvent;
    public ReportEvent? InitialEvent => _initialEvent;

    /// <summary>The player chooses the captain; otherwise it is <see cref="Captain"/>.</summary>
    public bool SetCaptainExternal => _setCaptainExternal;
    public Character? Captain => _captain;
    public DeckList? StartDecks => _startDecks;

    /// <summary>The game begins on <see cref="InitialDay"/>.</summary>
    public bool SetInitialDay => _setInitialDay;
    public int InitialDay => _initialDay;

    /// <summary>Shown at the end.</summary>
    public EndGameStatSet? StatSet => _statSet;
    public MissionRuntimeData RuntimeData => _runtimeData;

    public void UnlockMedal(Goal goal)
    {
        foreach (var medal in _runtimeData.Medals)
            if (medal.GoalName == goal.ObjectName) medal.IsAchieved = true;
    }

    /// <summary>By the medals' names. Those that are only promised or asked for stand at 0.</summary>
    public Dictionary<string, int> GetNumberOfAchievedMedals()
    {
        var count = new Dictionary<string, int>();
        for (int i = 0; i < _goals.Count; i++)
        {
            if (_goals[i].Medal == null || !_runtimeData.Medals[i].IsAchieved) continue;
            string name = _goals[i].Medal.ObjectName;
            count[name] = count.GetValueOrDefault(name) + 1;
        }
        foreach (var reward in _goals)
            if (reward.Medal != null) count.TryAdd(reward.Medal.ObjectName, 0);
        foreach (var requirement in _requirements)
            if (requirement.Medal != null) count.TryAdd(requirement.Medal.ObjectName, 0);
        return count;
    }

    /// <summary>Whether the medals earned so far are enough to play the mission.</summary>
    public bool IsUnlocked(Dictionary<string, int> allMedals) =>
        _requirements.TrueForAll(one => allMedals.GetValueOrDefault(one.Medal.ObjectName) >= one.Number);

    /// <summary>What has been earned by now does not count as news at the end of the coming game.</summary>
    public void CheckMissionMedalStatus()
    {
        foreach (var medal in _runtimeData.Medals)
            if (medal.IsAchieved) medal.PreviouslyAchieved = true;
    }

    public override string Serialize() => Records.Write(_runtimeData);

    /// <summary>Medals are known by their goals, whatever their order has become.</summary>
    public override void Deserialize(string jsonData)
    {
        foreach (var saved in Records.Read<MissionRuntimeData>(jsonData).Medals)
            foreach (var medal in _runtimeData.Medals.Where(one => one.GoalName == saved.GoalName))
                (medal.IsAchieved, medal.PreviouslyAchieved) = (saved.IsAchieved, saved.PreviouslyAchieved);
    }

    protected override void WithoutChannel() => ResetData();

    public override void ResetData() =>
        _runtimeData = new() { Medals = [.. _goals.Select(reward => new GoalMedal { GoalName = reward.Goal.ObjectName })] };
}

namespace Ostrel.Tolvane;

/// <summary>The medals of a mission, in the order of its rewards. Saved as it stands.</summary>
public class MissionRuntimeData
{
    public List<GoalMedal> Medals = [];
}

public class GoalMedal
{
    /// <summary>Name of the goal that earns it.</summary>
    public string GoalName = "";
    public bool IsAchieved;

    /// <summary>Already before the current run.</summary>
    public bool PreviouslyAchieved;
}

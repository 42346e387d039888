namespace Ostrel.Tolvane;

/// <summary>Gives the medal for a goal of the mission that is being played.</summary>
[Node("Jx_UnlockMedalNode", "Unlock medal")]
public class UnlockMedalNode : EventNode
{
    [Data] Goal? _goal;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Goal", "CNE_Goal").Needed(nameof(_goal));
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        InScene(MissionManager.Instance).UnlockMedal(Given(GetInputValue(1, ref _goal), "a goal"));
        Continue(0);
    }
}

/// <summary>Whether something other than the plain game is being played.</summary>
[Node("Zv_IsMissionOngoingNode", "Is Mission Ongoing")]
public class IsMissionOngoingNode : TolvaneNode
{
    protected override void Create() => CreateOutput("Is Ongoing", "Bool");

    protected override KnobValue GetValue(int output) => InScene(MissionManager.Instance).IsMissionOngoing();
}

/// <summary>Tells how far the player has come with an achievement, which is given when that reaches "_maxValue".</summary>
[Node("GE_ProgressAchievementNode", "Progress achievement")]
public class ProgressAchievementNode : TolvaneNode
{
    [Data(Required = true)] Achievement _achievement = null!;
    [Data] int _maxValue;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Progress", "Int");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        int progress = GetInputValue<int>(1);
        if (!_achievement.IsAchieved) AchievementsSystem.ProgressAchievement(_achievement, progress, _maxValue);
        Continue(0);
    }
}

/// <summary>Gives the player an achievement.</summary>
[Node("GE_UnlockAchievementNode", "Unlock achievement")]
public class UnlockAchievementNode : TolvaneNode
{
    [Data(Required = true)] Achievement _achievement = null!;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        if (!_achievement.IsAchieved) AchievementsSystem.UnlockAchievement(_achievement);
        Continue(0);
    }
}

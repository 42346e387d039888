namespace Ostrel.Tolvane.Menu;

/// <summary>Switches its object off as long as the achievement has not been earned.</summary>
public sealed class EnableIfAchievementUnlocked : Component
{
    [Data] Achievement achievement;

    protected override void Enable()
    {
        if (!achievement.IsAchieved) Object.Active = false;
    }
}

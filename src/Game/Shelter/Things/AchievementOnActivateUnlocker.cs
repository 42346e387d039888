namespace Ostrel.MurrelKovrel;

/// <summary>Seeing this object is an achievement, so it must be authored inactive.</summary>
public class AchievementOnActivateUnlocker : Component
{
    [Data(Required = true)] Achievement _achievement = null!;

    protected override void Enable()
    {
        if (!_achievement.IsAchieved) AchievementsSystem.UnlockAchievement(_achievement);
    }
}

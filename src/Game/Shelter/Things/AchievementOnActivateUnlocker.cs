namespace Ostrel.MurrelKovrel;

/// <summary>Seeing this object is an achievement, so it must be authored inactive.</summary>
public class AchievementOnActivateUnlocker : Component
{
    [Data] Achievement _achievement;

    protected override void Enable()
    {
        if (!_achievement.IsAchieved) AchievementsSystem.UnlockAchievement(_achievement);
    }
}

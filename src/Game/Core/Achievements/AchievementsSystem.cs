namespace Ostrel.Core;

/// <summary>Gives achievements to the player: at once in the game, and to the games service when the player is signed in.</summary>
public static class AchievementsSystem
{
    const double Complete = 100;

    public static void UnlockAchievement(Achievement achievement) => ProgressAchievement(achievement, 100, 100);

    /// <summary>Does nothing before the value has reached the maximum.</summary>
    public static void ProgressAchievement(Achievement achievement, int val, int max)
    {
        AndroidIosProgressAchievement(achievement, val, max);
        if (val >= max) achievement.SetAsAchieved();
    }

    /// <summary>Only the report. It always says that everything is done: services take the number as per cent.</summary>
    public static void AndroidIosProgressAchievement(Achievement achievement, int val, int max)
    {
        if (val >= max && IsAuthenticated()) ReportAchievement(achievement.AchievementId, Complete);
    }

    public static void ReportAchievement(string achievementId, double progress)
    {
        if (!IsAuthenticated()) return;
        GamesService.Active!.ReportProgress(achievementId, progress,
            reported => Log.Info(reported ? "Reported achievement" : "Failed to report achievement"));
    }

    public static bool IsAuthenticated() => GamesService.Active is { SignedIn: true };

    /// <summary>The services do not say. Whoever needs to know reads <see cref="Achievement.IsAchieved"/>.</summary>
    public static bool IsAchievementUnlocked(Achievement achievement) => false;
}

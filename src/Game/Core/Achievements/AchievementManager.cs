namespace Ostrel.Core;

/// <summary>An achievement that comes with a goal.</summary>
public sealed class GoalAchievementConnection
{
    public Goal Goal = null!;
    public Achievement Achievement = null!;
}

/// <summary>An achievement for whoever has won at least one of these challenges.</summary>
public sealed class WinAchievementConnection
{
    public GlobalBoolVariable[] AnyWon = [];
    public Achievement Achievement = null!;
}

/// <summary>
/// Brings achievements in line with reached goals and won challenges whenever its scene starts, and once in a run of the program with what
/// the games service knows. The program may end before the screen that gives them.
/// </summary>
public sealed class AchievementManager : Component
{
    [Data] List<Achievement>? _achievementsList = [];
    [Data] List<GoalAchievementConnection> _goalAchievementConnections = [];
    [Data] List<WinAchievementConnection> _winAchievementConnections = [];
    [Data] bool _loadAchievementsOnStart = true;

    /// <summary>The service's list has been dealt with in this run of the program.</summary>
    public static bool CheckedAchievements { get; private set; }

    /// <summary>Also for a sign-in that comes later.</summary>
    public void LoadAchievements()
    {
        if (!CheckedAchievements && IsAuthenticated()) GamesService.Active!.LoadAchievements(Reconcile);
    }

    public static bool IsAuthenticated()
    {
        try
        {
            return AchievementsSystem.IsAuthenticated();
        }
        catch (Exception e)
        {
            Log.Info(e.Message);
            return false;
        }
    }

    public Achievement? GetAchievementById(string achievementId) => _achievementsList?.Find(a => a.AchievementId == achievementId);

    /// <summary>For a service that lists only what the player has earned: listed ones are achieved, and the others are reported.</summary>
    public void ReconcileWithEarned(IReadOnlyList<PlatformAchievement> earned)
    {
        foreach (var achievement in _achievementsList ?? [])
        {
            if (earned.Any(known => known.Id == achievement.AchievementId)) achievement.SetAsAchieved();
            else if (achievement.IsAchieved) AchievementsSystem.UnlockAchievement(achievement);
        }
    }

    protected override void Start()
    {
        foreach (var connection in _goalAchievementConnections)
            if (connection.Goal.IsAchieved) connection.Achievement.SetAsAchieved();
        foreach (var connection in _winAchievementConnections)
            if (connection.AnyWon.Any(won => won.Value)) connection.Achievement.SetAsAchieved();
        if (_loadAchievementsOnStart) LoadAchievements();
    }

    void Reconcile(IReadOnlyList<PlatformAchievement> achievements)
    {
        // Signed out meanwhile: nothing could be reported, so the next sign-in asks again.
        if (!IsAuthenticated()) return;
        CheckedAchievements = true;
        if (achievements.Count == 0)
        {
            Log.Info("Error: no achievements found");
            return;
        }
        Log.Info($"Got {achievements.Count} achievements");
        foreach (var known in achievements)
        {
            var achievement = GetAchievementById(known.Id);
            if (achievement == null) continue;
            if (known.Completed) achievement.SetAsAchieved();
            else if (achievement.IsAchieved) AchievementsSystem.UnlockAchievement(achievement);
        }
    }

    [AtStart]
    static void Begin() => CheckedAchievements = false;
}

namespace Ostrel.Core;

/// <summary>A platform's service that keeps achievements under the player's name. It answers on the main thread.</summary>
public interface IGamesService
{
    bool SignedIn { get; }

    void LoadAchievements(Action<IReadOnlyList<PlatformAchievement>> arrived);

    /// <summary>100 means complete.</summary>
    void ReportProgress(string achievementId, double progress, Action<bool> answered);
}

/// <summary>What the service knows of one achievement.</summary>
public readonly record struct PlatformAchievement(string Id, bool Completed);

public static class GamesService
{
    /// <summary>None where the platform has no service: then nobody is signed in.</summary>
    public static IGamesService? Active { get; set; }

    [AtStart]
    static void Begin() => Active = null;
}

namespace Ostrel.Core;

/// <summary>A platform's service that keeps achievements under the player's name. It answers on the main thread.</summary>
public interface IGamesService
{
    /// <summary>There is somebody on this device who could sign in.</summary>
    bool HasLocalUser { get; }

    bool SignedIn { get; }

    void SignIn(Action<bool> answered);

    /// <summary>Opens the service's own panel.</summary>
    void ShowAchievements();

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

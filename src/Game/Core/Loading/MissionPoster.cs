namespace Ostrel.Core;

/// <summary>A mission may have a loading picture of its own.</summary>
internal static class MissionPoster
{
    /// <summary>That of the mission being played; none in the plain game.</summary>
    public static Poster? Find(MissionManagerData? missions)
    {
        if (missions == null || missions.CurrentMission == null) return null;
        return MissionManager.Instance != null && MissionManager.Instance.IsMissionOngoing() ? missions.CurrentMission.Poster : null;
    }
}

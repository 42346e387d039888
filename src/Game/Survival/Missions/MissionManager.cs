/*
 * Stands between the mission assets and the scheduler, and answers questions about medals from
 * counts it keeps. SetActualMission writes the choice to MissionManagerData and passes the
 * mission's events, decks and first day to the scheduler. UnlockMedal marks a medal on the current
 * mission and renews the earned count. The static Instance gives other code its way in.
 */
namespace Ostrel.Tolvane;

/// <summary>Makes a mission the current one, prepares the schedule for it and counts medals for the menus.</summary>
public class MissionManager : OstrelComponent
{
    [Data] MissionManagerData _missionManagerData;
    [Data] Scheduler _scheduler;
    /// <summary>
    /// Each is filled on first use. Only the earned medals are counted again later, in UnlockMedal;
    /// the totals and the mission list stay as first read.
    /// </summary>
    Dictionary<string, int>? _medalStats;
    Dictionary<string, int>? _allMedalsCount;
    List<Mission>? _allMissions;

    public static MissionManager? Instance { get; internal set; }

    public Mission? GetCurrentMission() => _missionManagerData.CurrentMission;

    /// <summary>Something other than the plain game is being played.</summary>
    public bool IsMissionOngoing()
    {
        var current = _missionManagerData.CurrentMission;
        return current != null && current != _missionManagerData.SurvivalMission;
    }

    /// <summary>To be called before its game starts.</summary>
    public void SetActualMission(Mission mission)
    {
        _missionManagerData.CurrentMission = mission;
        // Days left to skip from an earlier choice would otherwise remain, as a mission without
        // SetInitialDay sets none.
        _scheduler.ClearDaysToSkip();
        _scheduler.SurvivalConfigureEvent = mission.ConfigureEvent;
        _scheduler.InitialEvent = mission.InitialEvent;
        _scheduler.StartDecks = mission.StartDecks;
        // Day 1 needs no skipping, so an InitialDay of 5 skips 4 days.
        if (mission.SetInitialDay) _scheduler.SkipDays(mission.InitialDay - 1);
        mission.CheckMissionMedalStatus();
    }

    public void UnlockMedal(Goal goal)
    {
        var current = _missionManagerData.CurrentMission;
        if (current != null) current.UnlockMedal(goal);
        // Counted after the medal is marked, or the kept numbers would miss it.
        _medalStats = _missionManagerData.GetMedalsStats();
    }

    public Dictionary<string, int> GetMedalsStats() => _medalStats ??= _missionManagerData.GetMedalsStats();
    public int GetNumberOfMedal(Medal medal) => GetMedalsStats().GetValueOrDefault(medal.ObjectName);
    public int GetTotalMedalCount(Medal medal) =>
        (_allMedalsCount ??= _missionManagerData.GetTotalMedalsCount()).GetValueOrDefault(medal.ObjectName);
    public List<Mission> GetAllMissions() => _allMissions ??= _missionManagerData.GetAllMissions();
    public int GetMissionWithAnyMedalsCount() =>
        GetAllMissions().Count(mission => mission.RuntimeData.Medals.Exists(medal => medal.IsAchieved));

    /// <summary>A mission without medals has all of them.</summary>
    public int GetMissionWithAllMedalsCount() =>
        GetAllMissions().Count(mission => mission.RuntimeData.Medals.TrueForAll(medal => medal.IsAchieved));

    /// <summary>
    /// The first to wake stays the Instance; a later one only logs a warning.
    /// </summary>
    protected override void CustomAwake()
    {
        if (Instance == null) Instance = this;
        else Log.Warning("There was a second try to initiate MissionManager", this);
    }

    [AtStart]
    static void Begin() => Instance = null;
}

namespace Ostrel.Core;

/// <summary>Also counts in the two ordinary missions, and tells expeditions to the game's variables outside challenges.</summary>
public sealed class KovrelStatsManager : StatsManager
{
    [Data] CurrentChallengeData? _challengeData;

    protected override bool CanAddToGlobalStat()
    {
        if (IsTutorial) return false;
        var missions = MissionManager.Instance;
        var mission = missions != null ? missions.GetCurrentMission() : null;
        return mission == null || mission.ID is "ms_SurvivalMission" or "ms_ScavengeMission";
    }

    protected override bool CanAddExpeditionEntryToVariables() =>
        _isTutorial != null && _challengeData != null && _expeditionsMadeVariable != null && _expeditionsSuccessfulVariable != null
        && !_isTutorial.Value && _challengeData.RuntimeData.Challenge == null;
}

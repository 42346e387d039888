/*
 * Keeps an index into the mission list fetched in Wake. A step moves the index, stores that
 * mission as the current one and has the description panel redraw; Enable only finds the index
 * again.
 */
namespace Ostrel.Legacy;

/// <summary>Steps through the missions on the description panel.</summary>
[Dormant]
public sealed class MissionChangeController : Component
{
    [Data] MissionDescriptionPanelController _missionDescriptionPanel;
    [Data] MissionManagerData _missionManagerData;

    int _currentIndex;
    List<Mission> _allMissions = [];

    public void CycleMissionForth() => Cycle(1);

    public void CycleMissionBack() => Cycle(-1);

    /// <summary>
    /// A current mission that is not in the list gives -1, which becomes 0.
    /// </summary>
    public void SetCurrentMissionIndex() =>
        _currentIndex = Math.Max(0, _allMissions.IndexOf(MissionManager.Instance!.GetCurrentMission()!));

    public void SetCurrentMission()
    {
        _missionManagerData.CurrentMission = _allMissions[_currentIndex];
        // The panel asks for the current mission itself, so it must be stored before this call.
        _missionDescriptionPanel.SetCurrentMissionDescription();
    }

    protected override void Wake() => _allMissions = MissionManager.Instance!.GetAllMissions();

    protected override void Enable() => SetCurrentMissionIndex();

    void Cycle(int step)
    {
        _currentIndex = KovrelMath.Wrap(_currentIndex + step, _allMissions.Count);
        SetCurrentMission();
    }
}

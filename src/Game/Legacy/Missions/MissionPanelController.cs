/*
 * Shows five neighbouring missions from a list treated as a ring. _currentIndex is the mission in
 * the leftmost slot, not the chosen one, which lies CENTER_INDEX further on. Turning only moves
 * this index and redraws; the choice reaches the shared data when SetCurrentMission is called.
 */
namespace Ostrel.Legacy;

/// <summary>A ring of all missions, of which five are seen. The one in the middle is the chosen one.</summary>
[Dormant]
public sealed class MissionPanelController : Component
{
    const int CENTER_INDEX = 2, Slots = 5;

    [Data] MissionSlotController[] _missionSlotControllers = [];
    [Data] Label _missionTitle;
    [Data] MissionManagerData _missionManagerData;

    int _currentIndex;
    List<Mission>? _allMissions;

    List<Mission> Missions => _allMissions ??= MissionManager.Instance!.GetAllMissions();
    /// <summary>
    /// With seven missions and _currentIndex 6 the slots show 6, 0, 1, 2 and 3, so the centre is 1.
    /// </summary>
    Mission Centre => Missions[GetCycledIndexOfNumber(_currentIndex + CENTER_INDEX)];

    public static int Modulo(int a, int b) => KovrelMath.Wrap(a, b);

    /// <summary>
    /// Needs at least one mission. With fewer than five, some appear in more than one slot: three
    /// missions give 0, 1, 2, 0, 1.
    /// </summary>
    public int GetCycledIndexOfNumber(int n) => Modulo(n, Missions.Count);

    public void CycleMissionForth() => Turn(_currentIndex + 1);

    public void CycleMissionBack() => Turn(_currentIndex - 1);

    public void SetMissionOnCenter(MissionSlotController slot)
    {
        // A slot whose mission is not in the list turns nothing. For mission 0 of seven the first
        // slot becomes -2, which wraps to 5.
        if (Missions.IndexOf(slot.Mission!) is >= 0 and var index) Turn(index - CENTER_INDEX);
    }

    public void SetCurrentMission() => _missionManagerData.CurrentMission = Centre;

    /// <summary>
    /// Moves the index without redrawing, so UpdateMissionDisplay has to follow, as it does in
    /// Enable.
    /// </summary>
    public void SetIndexOnFirstActiveMission() => PutInCentre(Missions.FindIndex(MissionSlotController.IsUnlocked));

    public void SetIndexOnActiveMission() => PutInCentre(Missions.IndexOf(MissionManager.Instance!.GetCurrentMission()!));

    public void UpdateMissionDisplay()
    {
        for (int slot = 0; slot < Slots; slot++)
            _missionSlotControllers[slot].SetMissionData(Missions[GetCycledIndexOfNumber(_currentIndex + slot)]);
        _missionTitle.Text = Centre.Name.Text;
    }

    protected override void Enable()
    {
        var current = _missionManagerData.CurrentMission;
        // The survival mission counts as no choice here, and the ring then opens on the first
        // unlocked mission.
        if (current == null || current == _missionManagerData.SurvivalMission) SetIndexOnFirstActiveMission();
        else SetIndexOnActiveMission();
        UpdateMissionDisplay();
    }

    protected override void Check(Report report)
    {
        if (_missionSlotControllers.Length != Slots) report.Fault("A carousel has five slots.", nameof(_missionSlotControllers));
        if (_missionManagerData.GetAllMissions().Count == 0)
            report.Fault("The carousel has no missions to show.", nameof(_missionManagerData));
    }

    /// <summary>
    /// A mission that was not found arrives as -1 and puts the first mission in the leftmost slot,
    /// not in the centre.
    /// </summary>
    void PutInCentre(int index) => _currentIndex = index < 0 ? 0 : GetCycledIndexOfNumber(index - CENTER_INDEX);

    void Turn(int first)
    {
        _currentIndex = GetCycledIndexOfNumber(first);
        UpdateMissionDisplay();
    }
}

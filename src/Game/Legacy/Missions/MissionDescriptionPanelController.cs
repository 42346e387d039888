/*
 * Fills the panel from the current mission each time it is enabled or told to, and reuses its goal
 * rows between missions. StartMission asks for the current mission again, stops the sound and
 * hands over to LoadMission.Launch, which prepares the run and starts it.
 */
using Ostrel.Tolvane.Menu;

namespace Ostrel.Legacy;

/// <summary>Tells the current mission with its goals, and starts it unless it is locked.</summary>
[Dormant]
public sealed class MissionDescriptionPanelController : Component
{
    [Data] MissionSlotController _missionSlot;
    [Data] Label _missionTitle, _missionDescription;
    [Data] SceneObject _missionGoalsHolder;
    [Data] MissionGoalController _missionGoalTemplate;
    [Data] Button _startButton;
    [Data] SaveEvent _survivalSaveEvent;
    [Data] CharacterList _characterList;
    [Data] GlobalBoolVariable _onlySurvival;
    [Data] GlobalIntVariable _previousCaptain;
    [Data] LocalizedText _mainObjectiveTerm, _challengeObjectiveTerm;
    [Data] string _masterBus = "bus:/Master";

    readonly List<MissionGoalController> _missionGoals = [];

    public void SetCurrentMissionDescription()
    {
        var mission = MissionManager.Instance!.GetCurrentMission();
        // Set before the return below, so without a mission the button is off while the old texts
        // stay.
        _startButton.Interactable = mission != null && MissionSlotController.IsUnlocked(mission);
        if (mission == null) return;
        _missionSlot.SetMissionData(mission);
        (_missionTitle.Text, _missionDescription.Text) = (mission.Name.Text, mission.Description.Text);
        while (_missionGoals.Count < mission.Goals.Count) _missionGoals.Add(Copy(_missionGoalTemplate, _missionGoalsHolder));
        // Rows are added but not removed. After a mission with four goals, one with two hides the
        // rows at index 2 and 3.
        foreach (var (index, row) in _missionGoals.Index())
        {
            row.Object.Active = index < mission.Goals.Count;
            if (!row.Object.Active) continue;
            // Medals belong to goals by position, and a goal without a medal at its index counts
            // as not achieved.
            bool achieved = mission.RuntimeData.Medals.ElementAtOrDefault(index) is { IsAchieved: true };
            row.SetGoal(mission.Goals[index], achieved, _mainObjectiveTerm, _challengeObjectiveTerm);
        }
    }

    public void StartMission()
    {
        // Asked before the sound stops, so a refused start leaves the menu's sound playing.
        if (!MenuManager.MayStart) return;
        var mission = MissionManager.Instance!.GetCurrentMission()!;
        StopMusic();
        LoadMission.Launch(mission, _survivalSaveEvent, _characterList, _onlySurvival, _previousCaptain);
    }

    /// <summary>
    /// Stops the whole bus named in _masterBus, which by default is the master and not just the
    /// music.
    /// </summary>
    public void StopMusic() => Sound.Bus(_masterBus).Stop();

    protected override void Enable() => SetCurrentMissionDescription();
}

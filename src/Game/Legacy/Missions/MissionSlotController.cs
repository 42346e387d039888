/*
 * Draws one mission and remembers it, so that the ring can tell which mission a slot stands for.
 */
namespace Ostrel.Legacy;

/// <summary>A mission's picture, and while it is locked the medals that it asks for first.</summary>
[Dormant]
public sealed class MissionSlotController : Component
{
    [Data] SceneObject _lockedMission;
    [Data] Image _missionImage, _medalImage;
    [Data] Label _medalCount;

    public Mission? Mission { get; private set; }

    public void SetMissionData(Mission mission)
    {
        Mission = mission;
        _missionImage.ShowOrHide(mission.Image);
        _lockedMission.Active = !IsUnlocked(mission);
        if (!_lockedMission.Active) return;
        // Only a locked mission gets here, and it must have at least one requirement. Just the
        // first one is shown.
        _medalImage.ShowOrHide(mission.Requirements[0].Medal.IconWhite);
        _medalCount.Text = "x " + Texts.Number(GetRequiredAmountOfMedalsToUnlockMission(mission));
    }

    public int GetRequiredAmountOfMedalsToUnlockMission(Mission mission) => mission.Requirements.FirstOrDefault()?.Number ?? 0;

    /// <summary>
    /// Judged by the medal counts at the moment of the call, so a slot already drawn changes only
    /// with its next SetMissionData.
    /// </summary>
    internal static bool IsUnlocked(Mission mission) => mission.IsUnlocked(MissionManager.Instance!.GetMedalsStats());
}

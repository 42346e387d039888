namespace Ostrel.Tolvane;

/// <summary>One medal of the current mission on the summary: earned just now, earlier or not yet. Without that medal it is off.</summary>
public class MedalIconController : Component
{
    [Data] int _medalIndex;
    [Data] Image _medalImage, _medalAchievedNow;
    [Data] Label _medalName;

    protected override void Start()
    {
        var mission = MissionManager.Instance == null ? null : MissionManager.Instance.GetCurrentMission();
        if (mission == null || mission.RuntimeData.Medals.ElementAtOrDefault(_medalIndex) is not { } record)
        {
            Object.Active = false;
            return;
        }
        var reward = mission.Goals[_medalIndex];
        bool now = record.IsAchieved && !record.PreviouslyAchieved;
        _medalAchievedNow.Object.Active = now;
        _medalImage.Object.Active = !now;
        if (now) _medalAchievedNow.Sprite = reward.Medal.EndingIconAchievedNow;
        else _medalImage.Sprite = record.PreviouslyAchieved ? reward.Medal.IconWhite : reward.Medal.EndingIconNotAchieved;
        _medalName.Text = reward.Goal.Name.Text;
    }
}

namespace Ostrel.Legacy;

/// <summary>One goal of a mission with its medal, which is faded until it has been earned. A main goal is bold.</summary>
[Dormant]
public sealed class MissionGoalController : Component
{
    static readonly Color TRANSPARENT_COLOR = new(1, 1, 1, 0.33f);

    [Data] Image _medalImageMain, _medalImageSecondary;
    [Data] Label _goalName;

    public void SetGoal(MedalReward medalReward, bool isAchieved, LocalizedText mainObjectiveTerm, LocalizedText challengeObjectiveTerm)
    {
        bool bold = medalReward.DisplayTextBold;
        _goalName.Text = bold ? $"<b>{medalReward.Goal.Name.Text}</b>" : medalReward.Goal.Name.Text;
        var image = bold ? _medalImageMain : _medalImageSecondary;
        image.ShowOrHide(medalReward.Medal.MenuIconNormal);
        image.Color = isAchieved ? Color.White : TRANSPARENT_COLOR;
        (_medalImageMain.Object.Active, _medalImageSecondary.Object.Active) = (bold, !bold);
    }
}

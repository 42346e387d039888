namespace Ostrel.Tolvane.Menu;

/// <summary>An achievement's icon and tooltip, which are there only once it has been earned.</summary>
public sealed class AchievementTooltipContent : TooltipContent
{
    public Achievement? achievement;
    [Data] Image icon;
    [Data] Control selectable;

    public override bool IsValid() => achievement != null && achievement.IsAchieved;

    protected override void Start()
    {
        icon.SwitchedOn = selectable.SwitchedOn = IsValid();
        if (IsValid() && achievement!.icon != null) icon.Sprite = achievement.icon;
    }
}

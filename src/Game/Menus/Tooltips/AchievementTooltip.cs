namespace Ostrel.MurrelKovrel.Menu;

/// <summary>A badge on the card. One that is not earned has no picture, but still tells how to earn it.</summary>
public sealed class KovrelAchievementTooltipContent : TooltipContent
{
    [Data] Achievement? _achievement;
    [Data] Image? _icon;

    public Achievement? Achievement => _achievement;

    public override bool IsValid() => _achievement != null;

    /// <summary>Each time it is shown, since one achievement is earned in the menu itself.</summary>
    protected override void Enable()
    {
        if (_icon == null || _achievement == null) return;
        if (_achievement.icon != null) _icon.Sprite = _achievement.icon;
        _icon.Alpha = _achievement.IsAchieved ? 1 : 0;
    }
}

public sealed class KovrelAchievementTooltipContentHandler : ColoredTooltipContentHandler
{
    [Data] Label _titleText, _descriptionText;
    [Data] Color _titleColor = Color.White, _descriptionColor = Color.White;

    public override bool Fills(TooltipContent content) => content is KovrelAchievementTooltipContent;

    public override void HandleContent(TooltipContent content)
    {
        if (content is not KovrelAchievementTooltipContent badge || badge.Achievement == null) return;
        _titleText.Text = Colored(badge.Achievement.title, _titleColor);
        _descriptionText.Text = Colored(badge.Achievement.description, _descriptionColor);
    }
}

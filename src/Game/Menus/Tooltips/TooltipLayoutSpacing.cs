namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Gives the rows of a tooltip the spacing of the current language. Without a group it takes the one beside it.</summary>
public sealed class SetTooltipLayoutSpacing : Component
{
    [Data] LinesDescription _linesDescription;
    [Data] Column? _layoutGroup;

    protected override void Enable()
    {
        if (_layoutGroup == null) _layoutGroup = this.GetRequiredComponent<Column>()!;
        _layoutGroup.Spacing = _linesDescription.GetLinesDescriptionForCurrentLanguage().TooltipLayoutSpacing;
    }
}

/// <summary>The same for an achievement's title and description.</summary>
public sealed class SetAchievementTooltipLayoutSpacing : Component
{
    [Data] LinesDescription _linesDescription;
    [Data] Column? _layoutGroup;

    protected override void Enable()
    {
        if (_layoutGroup != null)
            _layoutGroup.Spacing = _linesDescription.GetLinesDescriptionForCurrentLanguage().AchievementTooltipLayoutSpacing;
    }
}

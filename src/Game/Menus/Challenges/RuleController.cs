namespace Ostrel.MurrelKovrel.Menu;

/// <summary>One line of the house rules. It grows with its text.</summary>
public sealed class RuleController : Component
{
    const float LeastHeight = 60;

    [Data] Label _ruleTitle;
    [Data] Image _ruleIcon, _medal;
    [Data] Box _ruleRect;

    /// <summary>Shown in a goal that has been achieved.</summary>
    [Data] SceneObject _tick;

    public void SetRule(LocalizedText title, Sprite? icon)
    {
        _ruleTitle.Text = title.Text;
        _ruleIcon.Sprite = icon;
        _ruleRect.Height = MathF.Max(LeastHeight, _ruleTitle.PreferredHeight);
        SetMedal(null, earned: false);
    }

    public void SetMedal(Medal? medal, bool earned)
    {
        _tick.Active = earned;
        _medal.Object.Active = medal != null;
        if (medal != null) _medal.Sprite = earned ? medal.MenuIconNormal : medal.MenuIconNotAchieved;
    }
}

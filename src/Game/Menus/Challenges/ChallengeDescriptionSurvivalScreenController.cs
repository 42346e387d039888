/*
 * Fills a list of rule rows for the current challenge, reusing the rows made for earlier ones. The
 * base class calls SetTask whenever it shows a challenge, and that runs SetRules. Rows are handed
 * out by a rising index, copied from the template only when the list is too short, and switched
 * off when left over.
 */
namespace Ostrel.MurrelKovrel.Menu;

/// <summary>The description of a challenge in the shelter, with its house rules: the medal goals, then the objectives.</summary>
public sealed class ChallengeDescriptionSurvivalScreenController : ChallengeDescriptionScreenController
{
    [Data] RuleController _ruleTemplate;
    [Data] SceneObject _rulesHolder;
    [Data] Sprite? _goalRuleSprite, _objectiveRuleSprite;

    readonly List<RuleController> _currentRules = [];

    public override Challenge.EChallengeType Kind => Challenge.EChallengeType.SURVIVAL;

    public void SetRules()
    {
        var mission = Current.Mission!;
        int used = 0;
        // Goals and medal records are paired by position, so both must be in the same order. Zip
        // ends with the shorter of the two.
        foreach (var (reward, record) in mission.Goals.Zip(mission.RuntimeData.Medals))
        {
            var row = Row(used++);
            row.SetRule(reward.Goal.Description, _goalRuleSprite);
            // Must follow SetRule, which clears the medal and the tick. The objective rows rely on
            // that clearing to lose the medal of an earlier goal.
            row.SetMedal(reward.Medal, record.IsAchieved);
        }
        foreach (var objective in Current.Objectives) Row(used++).SetRule(objective, _objectiveRuleSprite);
        // After a challenge with five rows, one with three switches off the rows at index 3 and 4
        // and keeps them for later.
        foreach (var spare in _currentRules.Skip(used)) spare.Object.Active = false;
    }

    protected override void SetTask() => SetRules();

    RuleController Row(int index)
    {
        // One copy is enough because SetRules counts up from 0, so the index is never beyond the
        // end of the list by more than one place.
        if (index == _currentRules.Count) _currentRules.Add(Copy(_ruleTemplate, _rulesHolder));
        _currentRules[index].Object.Active = true;
        return _currentRules[index];
    }
}

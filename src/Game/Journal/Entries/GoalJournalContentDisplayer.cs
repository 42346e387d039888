namespace Ostrel.MurrelKovrel;

/// <summary>
/// A goal behind its bracket, ticked, or scribbled out and called not done. The marks come in variants, and a goal keeps its own.
/// </summary>
public sealed class GoalJournalContentDisplayer : JournalContentDisplayer
{
    [Data] Label _textField;

    /// <summary>With the goal in the place of {0}. A mark alone is taken for a tick.</summary>
    [Data] LocalizedText _notDone;
    [Data] SceneObject[] _done = [], _fail = [], _brackets = [];

    readonly Die _chance = new();

    public override int LinesAmount => _textField.LineCount;

    public override void SetContentData(JournalContent content)
    {
        if (content is not GoalJournalContent goal) return;
        bool isNotDone = !goal.IsAchieved && goal.IsFailed;
        _textField.Text = isNotDone ? _notDone.Format(goal.Term.Text) : goal.Term.Text;
        _chance.Seed(goal.Term.Term);
        int variant = goal.CheckmarkIndex = _chance.Int(0, _done.Length);
        _brackets[variant].Active = true;
        _done[variant].Active = goal.IsAchieved;
        _fail[variant].Active = isNotDone;
    }

    protected override void Check(Report report)
    {
        base.Check(report);
        if (_done.Length == 0 || _fail.Length != _done.Length || _brackets.Length != _done.Length)
            report.Fault("Each variant needs a bracket, a tick and a cross.", nameof(_done));
    }
}

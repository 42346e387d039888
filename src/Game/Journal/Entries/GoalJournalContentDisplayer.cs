namespace Ostrel.MurrelKovrel;

/// <summary>A goal behind its bracket, ticked or crossed. The marks come in variants, and a goal keeps its own.</summary>
public sealed class GoalJournalContentDisplayer : JournalContentDisplayer
{
    [Data] Label _textField;
    [Data] SceneObject[] _done = [], _fail = [], _brackets = [];

    readonly Die _chance = new();

    public override int LinesAmount => _textField.LineCount;

    public override void SetContentData(JournalContent content)
    {
        if (content is not GoalJournalContent goal) return;
        _textField.Text = goal.Term.Text;
        _chance.Seed(goal.Term.Term);
        int variant = goal.CheckmarkIndex = _chance.Int(0, _done.Length);
        _brackets[variant].Active = true;
        _done[variant].Active = goal.IsAchieved;
        _fail[variant].Active = !goal.IsAchieved && goal.IsFailed;
    }

    protected override void Check(Report report)
    {
        base.Check(report);
        if (_done.Length == 0 || _fail.Length != _done.Length || _brackets.Length != _done.Length)
            report.Fault("Each variant needs a bracket, a tick and a cross.", nameof(_done));
    }
}

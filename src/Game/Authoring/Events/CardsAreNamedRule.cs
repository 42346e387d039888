namespace Ostrel.Tolvane;

/// <summary>Whatever can lie on a card has a name for its tag, and an action that may be refused says why.</summary>
sealed class CardsAreNamedRule : ContentRule
{
    protected override void Check(Report report)
    {
        foreach (var action in report.All<BaseActionCondition>())
        {
            if (action.SelectableTerm.Term == "") report.Fault(action, $"The card of {action.Guid} says nothing of what it does.", "_selectableTerm");
            if (action.NotSelectableTerm.Term == "" && action is not FunctionActionCondition { AsksGraphs: false })
                report.Fault(action, $"The card of {action.Guid} does not say why it cannot be picked.", "_notSelectableTerm");
        }
        foreach (var item in report.All<IItem>())
            if (item.BaseStaticData.Name.Term == "") report.Fault(item.BaseStaticData, $"The card of {item.Guid} has no name.", "_name");
        foreach (var member in report.All<Character>())
            if (member.StaticData.Name.Term == "") report.Fault(member.StaticData, $"The card of {member.Guid} has no name.", "_name");
    }
}

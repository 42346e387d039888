namespace Ostrel.Tolvane;

/// <summary>Beside each survival event and each expedition stands a plan that plays it through.</summary>
sealed class PlanRule : ContentRule
{
    protected override void Check(Report report)
    {
        foreach (var tolvaneEvent in report.All<TolvaneEvent>())
        {
            string plan = $"graphs/{tolvaneEvent.AssetPath}.plan";
            if (tolvaneEvent is SurvivalEvent or ExpeditionEvent && !Engine.Current.Content.Files.Exists(plan))
                report.Fault(tolvaneEvent, $"Nobody has played this event through. Write a plan: content/{plan}.");
        }
    }
}

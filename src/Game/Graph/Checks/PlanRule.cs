using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Beside each survival event, expedition, goal and ending stands a plan that plays it through.</summary>
sealed class PlanRule : ContentRule
{
    protected override void Check(Report report)
    {
        foreach (var canvas in report.All<NodeCanvas>())
        {
            string? kind = canvas switch
            {
                SurvivalEvent or ExpeditionEvent => "event",
                Goal => "goal",
                EndGameCanvas => "ending",
                _ => null,
            };
            string plan = $"graphs/{canvas.AssetPath}.plan";
            if (kind is not null && !Engine.Current.Content.Files.Exists(plan))
                report.Fault(canvas, $"Nobody has played this {kind} through. Write a plan: content/{plan}.");
        }
    }
}

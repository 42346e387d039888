using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>
/// Beside each survival event, expedition, goal and ending stands a plan that plays it through. When the event asks something, the
/// plan's first lines say what a careful reader answers.
/// </summary>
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
            else if (canvas is SurvivalEvent && canvas.nodes.Exists(node => node is PlayerDecisionNode { Asks: not null })
                && !Advises(Engine.Current.Content.Files.Text(plan)))
                report.Fault(canvas, $"This event asks something, and nobody knows what a careful reader answers. Begin content/{plan} "
                    + $"with a line \"careful\".");
        }
    }

    /// <summary>The lines before the first case, which stands at the margin.</summary>
    static bool Advises(string plan) =>
        plan.Split('\n').TakeWhile(line => line.Length == 0 || char.IsWhiteSpace(line[0]))
            .Any(line => line.TrimStart().StartsWith("careful ", StringComparison.Ordinal));
}

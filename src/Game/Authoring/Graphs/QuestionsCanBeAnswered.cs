using Ostrel.MurrelKovrel;
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>A question is put on the morning of a day, where its cards are shown, so that the player has the day to answer.</summary>
sealed class QuestionsCanBeAnswered : GraphRule
{
    /// <summary>Only the ship's console has cards for resources and attributes.</summary>
    const string ShipFolder = "graphs/ship/";

    public override void Check(NodeCanvas canvas, GraphReport report)
    {
        foreach (var node in canvas.nodes)
            if (node is PlayerDecisionNode { Asks: { } asked }
                && (asked == typeof(PlayerResourceDecision) || asked == typeof(PlayerAttributeDecision))
                && node.Written?.File.Path.StartsWith(ShipFolder, StringComparison.Ordinal) == false)
                report.Fault(node, $"The journal has no cards for {node.GetType().Name}, only the ship's console, whose events stand in "
                    + $"content/{ShipFolder}.");

        // A function asks where it is called, and an ending has been told already.
        if (canvas is NodeFunction or EndGameCanvas) return;
        foreach (var entry in canvas.nodes)
        {
            if (entry is OnActionNode || !canvas.Entries.Contains(entry.GetID())) continue;
            foreach (var node in GraphWays.From(entry))
                if (GraphWays.Does(node, one => one is PlayerDecisionNode { Asks: not null }))
                    report.Fault(node, $"Nobody can answer \"{node.Id}\" when the flow comes from \"{entry.Id}\". Ask on the way from "
                        + $"{nameof(OnActionNode)}.");
        }
    }
}

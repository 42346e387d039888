using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>
/// The notice can say what has ended the run: each last line of the journal has its reason, and so has each slide that tells how it was won.
/// </summary>
sealed class LastLinesHaveReasonsRule : ContentRule
{
    protected override void Check(Report report)
    {
        foreach (var reasons in report.All<EndReasons>())
        {
            if (!reasons.Knows(reasons.LastLine.StaticData.DefaultValue))
                report.Fault(reasons.LastLine, "The text with which it begins has no reason.", "_staticData");
            foreach (var node in report.All<NodeCanvas>().SelectMany(canvas => canvas.nodes).OfType<SetEndGameTextNode>())
                if (node.Target == reasons.LastLine && !reasons.Knows(node.Text))
                    report.Fault(node, $"The run could end with \"{node.Text.Term}\", and nobody could say why. Add its reason to "
                        + $"{reasons.AssetPath}.", "_text");
        }

        foreach (var node in report.All<NodeCanvas>().SelectMany(canvas => canvas.nodes).OfType<SetQuestSummaryNode>())
            if (!report.IsOfShip(node) && node.Canvas != null && node.Canvas.Cause.IsEmpty)
                report.Fault(node.Canvas, "A run that is won with this slide could not say what has ended it. Give it a \"_cause\".");
    }
}

using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>A node that acts on an answer reads it from a node that asks for such an answer, and is ready for none.</summary>
sealed class AnswersComeFromQuestions : GraphRule
{
    public override void Check(NodeCanvas canvas, GraphReport report)
    {
        foreach (var node in canvas.nodes)
        {
            if (node is not PlayerDecisionNode { Reads: { } wanted }) continue;
            var source = node.Inputs.Find(i => i.typeID == PlayerDecisionConnection.ID)?.Source;
            var asked = (source as PlayerDecisionNode)?.Asks;
            if (asked is null) report.Fault(node, $"\"{node.Id}\" acts on an answer, but no node that asks leads to its \"Result\".");
            else if (asked != wanted) report.Fault(source!, $"\"{source!.Id}\" asks for something else than \"{node.Id}\" acts on.", "to");
            else if (wanted == typeof(PlayerCharacterDecision) && !node.Outputs.Exists(o => o.Name == "No Choice"))
                report.Fault(node, $"The player may end the day without picking anybody, and {node.GetType().Name} has no \"No Choice\". Take {nameof(QmGetCharacterResultNode)}.");
        }
    }
}

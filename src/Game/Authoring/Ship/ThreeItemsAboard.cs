using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>On the console the fourth card of a question for an item is "none", and the log has no place for a fourth item.</summary>
sealed class ThreeItemsAboard : GraphRule
{
    public override void Check(NodeCanvas canvas, GraphReport report)
    {
        foreach (var question in canvas.nodes.OfType<QmDisplayChooseItemNode>())
            if (question.OffersFour && TwoGames.IsShipFile(question.Written?.File.Path))
                report.Fault(question, $"\"{question.Id}\" offers a fourth item, and the console has cards for three.");
    }
}

using Ostrel.MurrelKovrel;
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>
/// A node that acts on an answer reads it from a node that asks for such an answer, and is ready for every option and for none.
/// </summary>
sealed class AnswersComeFromQuestions : GraphRule
{
    public override void Check(NodeCanvas canvas, GraphReport report)
    {
        foreach (var node in canvas.nodes)
        {
            if (node is not PlayerDecisionNode { Reads: { } wanted }) continue;
            var source = node.Inputs.Find(i => i.typeID == PlayerDecisionConnection.ID)?.Source;
            var questions = source is SplitPlayerInputNode split ? QuestionsLeadingTo(node, split) : [source];
            if (questions.Count == 0)
                report.Fault(node, $"\"{node.Id}\" takes its answer from \"{source!.Id}\", but no way on from there leads to it.");
            if (source is null && canvas.nodes.Find(one => IsUnheard(one, wanted)) is { } unheard)
                report.Fault(unheard, $"The answer to \"{unheard.Id}\" leads nowhere. Should it lead to \"{node.Id}\"?");
            else foreach (var question in questions) Check(question, node, wanted, report);
        }
    }

    /// <summary>It asks for such an answer, and nothing acts on it.</summary>
    static bool IsUnheard(Node node, Type wanted) => node is PlayerDecisionNode { Asks: { } asked } && asked == wanted
        && node.Outputs.Exists(output => output.typeID == PlayerDecisionConnection.ID && !output.isConnected);

    static void Check(Node? question, Node node, Type wanted, GraphReport report)
    {
        var asked = (question as PlayerDecisionNode)?.Asks;
        if (asked is null) report.Fault(node, $"\"{node.Id}\" acts on an answer, but no node that asks leads to its \"Result\".");
        else if (asked != wanted) report.Fault(question!, $"\"{question!.Id}\" asks for something else than \"{node.Id}\" acts on.", "to");
        else if (wanted == typeof(PlayerCharacterDecision) && !node.Outputs.Exists(o => o.Name == "No Choice"))
            report.Fault(node, $"The player may end the day without picking anybody, and {node.GetType().Name} has no \"No Choice\". Take "
                + $"{nameof(QmGetCharacterResultNode)}.");
        else if (Options(question!) is { } offered && Options(node) is { } known)
            foreach (var option in offered.Except(known))
                report.Fault(node, $"\"{node.Id}\" has no place for {option.ObjectName}, which \"{question!.Id}\" offers.");
    }

    /// <summary>After a split node an answer can only be that of the question whose way has been gone.</summary>
    static List<Node?> QuestionsLeadingTo(Node node, SplitPlayerInputNode split)
    {
        var questions = new List<Node?>();
        for (int i = 1; i < split.Inputs.Count; i++)
            if (split.Outputs[i].isConnected && GraphWays.From(split.Outputs[i].connections[0].body).Contains(node))
                questions.Add(split.Inputs[i].Source);
        return questions;
    }

    /// <summary>
    /// What is written at "Item 1", "Character 2" and the like; null when there are no such places, or they are filled only in the game.
    /// </summary>
    static List<EngineObject>? Options(Node node)
    {
        var places = node.Inputs.FindAll(i =>
            i.typeID is (ItemConnection.ID or CharacterConnection.ID or AttributesConnection.ID) && char.IsDigit(i.Name[^1]));
        if (places.Count == 0) return null;
        var options = new List<EngineObject>();
        foreach (var input in places)
        {
            if (input.isConnected) return null;
            string field = $"_{char.ToLowerInvariant(input.Name[0])}{input.Name[1..].Replace(" ", "", StringComparison.Ordinal)}";
            if (DataFields.Of(node.GetType()).Named(field)?.Get(node) is EngineObject option) options.Add(option);
        }
        return options;
    }
}

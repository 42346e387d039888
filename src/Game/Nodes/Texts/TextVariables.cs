using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>
/// The inputs "Var 0", "Var 1" and so on, whose values fill the numbered parameters of a text: whole numbers, yes and no (1 and 0), and
/// the numbers of choices.
/// </summary>
static class TextVariables
{
    /// <summary>The first such input.</summary>
    public const int OFFSET = 4;

    const int NotReadable = -1;

    /// <summary>None when the node has no such input.</summary>
    public static List<int>? Read(TolvaneNode node) =>
        node.Inputs.Count <= OFFSET
            ? null
            : node.Inputs.GetRange(OFFSET, node.Inputs.Count - OFFSET).ConvertAll(input => Read(node, input));

    static int Read(TolvaneNode node, NodeInput input)
    {
        switch (input.connection?.typeID)
        {
            case BoolConnection.ID: return Pull<bool>() ? 1 : 0;
            case IntConnection.ID: return Pull<int>();
            case PlayerDecisionConnection.ID: return Pull<PlayerDecision>().ChoosenNumber;
            default:
                Log.Error("Error in DisplayTextNode - wrong connection!!!", node.ParentCanvas);
                return NotReadable;
        }

        T Pull<T>() => input.Source!.GetValueWithErrorHandling<T>(input.SourceOutput, node.ParentCanvas);
    }

    public static void Check(Node node, Report report)
    {
        foreach (var input in node.Inputs.Skip(OFFSET))
            if (input.connection?.typeID is not (BoolConnection.ID or IntConnection.ID or PlayerDecisionConnection.ID))
                report.Fault($"\"{input.Name}\" takes a yes or no, a whole number or a decision"
                    + (input.connection is { } output
                        ? $", and \"{output.body.Id}\" gives {KnobWords.One(output.typeID)}."
                        : ", and nothing leads to it."));
    }
}

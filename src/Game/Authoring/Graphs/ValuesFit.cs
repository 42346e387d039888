/*
 * Follows each connection from its output, asks KnobFit whether the input takes that kind, and
 * words a misfit with KnobWords at the line of the output.
 */
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Every value leads to an input that takes its kind.</summary>
sealed class ValuesFit : GraphRule
{
    public override void Check(NodeCanvas canvas, GraphReport report)
    {
        foreach (var node in canvas.nodes)
            foreach (var output in node.Outputs)
                foreach (var input in output.connections)
                    if (!KnobFit.Fits(output, input))
                        report.Fault(output, $"\"{node.Id}\" gives {KnobWords.One(output.typeID)}, but \"{input.body.Id}.{input.Name}\" "
                            + $"takes {KnobWords.One(input.typeID)}."
                            + (output.typeID == ObjectConnection.ID ? " Put a cast node between them." : ""));
    }
}

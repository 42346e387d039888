using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>A public field of a node is not reset by a new game, so it has to say with <c>[Data]</c> that it is authored.</summary>
sealed class MemoryIsPrivate : GraphRule
{
    public override void Check(NodeCanvas canvas, GraphReport report)
    {
        foreach (var node in canvas.nodes.DistinctBy(node => node.GetType()))
            foreach (var field in DataFields.Of(node.GetType()).List)
                if (!field.Marks.Contains(typeof(DataAttribute)))
                    report.Fault(node, $"{node.GetType().Name}.{field.Name} is public, so a new game would not reset it. "
                        + "Make it private, or mark it [Data] if graphs write it.");
    }
}

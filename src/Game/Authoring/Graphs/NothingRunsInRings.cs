/*
 * Searches the canvas depth first, once along flow connections and once along value connections,
 * and reports a ring when a node turns up again on the path that led to it.
 */
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>No value needs itself, and no flow comes back to a node it has left: there are loop nodes.</summary>
sealed class NothingRunsInRings : GraphRule
{
    public override void Check(NodeCanvas canvas, GraphReport report)
    {
        Search(canvas, report, isFlow: true, "The flow goes in a ring: {0}. Loops have nodes of their own, such as RepeatNode.");
        Search(canvas, report, isFlow: false, "Values go in a ring: {0}. None of them can ever be known.");
    }

    static void Search(NodeCanvas canvas, GraphReport report, bool isFlow, string sentence)
    {
        var done = new HashSet<Node>();
        var path = new List<Node>();
        foreach (var node in canvas.nodes) Visit(node);

        void Visit(Node node)
        {
            // This must come before the test of done, since a node on the path is in done as well.
            // With A to B to C to B, the path is A, B, C and met is 1, so the ring reads "B", "C",
            // "B".
            int met = path.IndexOf(node);
            if (met >= 0)
            {
                string ring = string.Join(", ", path.Skip(met).Append(node).Select(n => $"\"{n.Id}\""));
                report.Fault(node, sentence.Replace("{0}", ring, StringComparison.Ordinal));
                return;
            }
            // A node reached by two separate ways is no ring; its connections were followed the
            // first time.
            if (!done.Add(node)) return;
            path.Add(node);
            foreach (var output in node.Outputs)
                if (output.IsFlow == isFlow)
                    foreach (var input in output.connections) Visit(input.body);
            path.RemoveAt(path.Count - 1);
        }
    }
}

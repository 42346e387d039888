using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>
/// Tells every mistake of a graph that would show only when somebody plays it. Each rule is one kind of mistake; what concerns a
/// single class of nodes stands in that class's <see cref="Node.Check"/>.
/// </summary>
static class GraphCheck
{
    static readonly GraphRule[] Rules =
    [
        new ValuesFit(), new FlowsLeadOn(), new EntriesAreThere(), new EveryWayAnswers(), new NothingRunsInRings(),
        new AnswersComeFromQuestions(), new QuestionsCanBeAnswered(), new OwnListsChange(), new DaysAreSaved(), new NeedsAreMet(),
        new NodesKnowTheirGraph(), new MemoryIsPrivate(), new ThreeItemsAboard()
    ];

    /// <summary>Tests of what a faulty graph does at run time load it all the same.</summary>
    public static bool IsOff { get; set; }

    [AtStart]
    static void Begin() => (IsOff, NodeCanvas.Inspector) = (false, Run);

    static void Run(NodeCanvas canvas, Report report)
    {
        if (IsOff || !canvas.IsConnected) return;
        foreach (var node in canvas.nodes)
            if (node.Written is not null) report.Check(node, node.Check);
        foreach (var rule in Rules) rule.Check(canvas, new(report));
    }
}

/// <summary>One kind of mistake in a graph. Knobs are connected, nothing is enabled.</summary>
abstract class GraphRule
{
    public abstract void Check(NodeCanvas canvas, GraphReport report);
}

/// <summary>Tells mistakes at the line of a node, or of what leads on from it.</summary>
sealed class GraphReport(Report report)
{
    public void Fault(NodeCanvas canvas, string sentence) => report.Fault(canvas, sentence);

    public void Fault(Node node, string sentence, string? field = null)
    {
        if (node.Written is not null) report.Fault(node, sentence, field);
    }

    /// <summary>At the line where the output is led on, or could be.</summary>
    public void Fault(NodeOutput output, string sentence)
    {
        if (output.body.Written is not { } written || report.IsUnread(output.body)) return;
        var to = written["to"];
        (to?[output.Name] ?? to ?? written).Fault(sentence);
    }
}

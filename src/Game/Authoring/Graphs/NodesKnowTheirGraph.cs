/*
 * Holds a table of node kinds bound to certain canvases, and tests each node of a canvas against
 * each row of it.
 */
using Ostrel.MurrelKovrel;
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Some nodes do something in graphs of one kind only. Elsewhere they fail, or nothing comes of them.</summary>
sealed class NodesKnowTheirGraph : GraphRule
{
    /// <summary>
    /// A row says which nodes it concerns, in which canvas they work, and what to report otherwise.
    /// Rows are independent, and a node that none concerns is accepted anywhere. For example, a
    /// ModifyNeedNode in a Goal meets Is but not Works, so its sentence is reported.
    /// </summary>
    static readonly (Func<Node, bool> Is, Func<NodeCanvas, bool> Works, string Sentence)[] Places =
    [
        (n => n is GoalEvaluationNode, c => c is Goal,
            "Only the graph of a goal comes to a verdict. Elsewhere take FinishGoalNode, which names the goal."),
        (n => n is DisplayEndGameTextNode, c => c is EndGameCanvas or NodeFunction,
            "Only an ending has slides to write on. Events and goals write into the journal, with DisplayTextNodeV3."),
        (n => n is ModifyNeedNode, c => c is not Goal, "While a goal decides, this changes nothing. Take SetNeedNode."),
        (n => n is SetConditionResultNode or RescheduleNode, c => c is ConditionEvent, "Only a condition has an answer to set."),
        (n => n is IWritesJournal, c => c is not EndGameCanvas,
            "In an ending nobody reads the journal any more. Take DisplayEndGameTextNode."),
        (n => n is PlayerDecisionNode { Asks: not null }, c => c is not EndGameCanvas, "In an ending nothing is left to choose."),
    ];

    public override void Check(NodeCanvas canvas, GraphReport report)
    {
        foreach (var node in canvas.nodes)
            foreach (var (isMeant, works, sentence) in Places)
                if (isMeant(node) && !works(canvas)) report.Fault(node, sentence);
    }
}

/*
 * Walks each condition and the functions it calls, and reports nodes that could alter the game or
 * vary the answer. A node with a flow input must be of a class in Steps; one without must not be
 * in Draws.
 */
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Conditions are asked whenever a deck is sorted, so the same question has the same answer, and asking changes nothing.</summary>
sealed class ConditionsOnlyLookRule : ContentRule
{
    /// <summary>
    /// A new kind of step is reported until it is entered here. Classes derived from an entry pass
    /// too.
    /// </summary>
    static readonly Type[] Steps =
    [
        typeof(IfNode), typeof(ExecuteIfListEmpty), typeof(AnySwitchNode), typeof(RepeatNode), typeof(ForIntNode), typeof(ForeachNode),
        typeof(ExecuteFunctionNode), typeof(SetOutputValueNode), typeof(SetConditionResultNode), typeof(RescheduleNode),
        typeof(EndFlowNode), typeof(DebugLogNode), typeof(PauseEditorExecutionNode),
    ];

    /// <summary>
    /// Compared by exact type, so a subclass of one of these needs its own entry.
    /// </summary>
    static readonly Type[] Draws =
    [
        typeof(GetRandomValueNode), typeof(GetRandomRoundedValueNode), typeof(GetRandomItemNode), typeof(GetRandomItemV2Node),
        typeof(GetRandomTextNode), typeof(GetRandomVisualIdNode), typeof(GetRandomEventFromDeckNode),
    ];

    protected override void Check(Report report)
    {
        foreach (var condition in report.All<ConditionEvent>()) Check(condition, report, []);
    }

    static void Check(NodeCanvas canvas, Report report, HashSet<NodeCanvas> seen)
    {
        // Visits a canvas once per condition, which also ends the recursion when functions call
        // each other.
        if (!seen.Add(canvas)) return;
        foreach (var node in canvas.nodes)
        {
            bool isStep = node.Inputs.Exists(input => input.IsFlow);
            if (isStep ? !Array.Exists(Steps, type => type.IsInstanceOfType(node)) : Draws.Contains(node.GetType()))
                report.Fault(node,
                    $"A condition is asked whenever a deck is sorted. \"{node.Id}\" would draw or change something each time.");
            if (node is ExecuteFunctionNode { Function: var function } && function != null) Check(function, report, seen);
        }
    }
}

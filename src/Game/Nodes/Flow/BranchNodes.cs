/*
 * Splits the flow in two or more ways: by a condition, by whether a list is empty, or by a
 * weighted draw. Create lays out the ports, and Execute picks one output by its number and calls
 * Continue on it. The first two nodes also offer their decision as a value, which GetValue works
 * out again from the inputs.
 */
using System.Collections;

namespace Ostrel.Tolvane;

/// <summary>Goes on at "True" or at "False", as its condition says.</summary>
[Node("GE_IfNode", "If")]
public class IfNode : FlowNode
{
    [Data] bool _condition;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Condition", "Bool");
        CreateOutput("True", "Flow");
        CreateOutput("False", "Flow");
        CreateOutput("Result", "Bool");
    }

    protected override void Execute()
    {
        // Both ways are checked before the condition is pulled, so an unconnected branch shows up
        // even when it would not be taken.
        CheckAreAllFlowOutputsConnected();
        Continue(GetInputValue(1, ref _condition) ? 0 : 1);
    }

    protected override KnobValue GetValue(int output) => GetInputValue(1, ref _condition);
}

/// <summary>Goes on as a list has elements or not. A missing list has none.</summary>
[Node("GE_ExecuteIfListEmptyNode", "Execute If List Empty")]
public class ExecuteIfListEmpty : FlowNode
{
    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("List", "CNE_List");
        CreateOutput("Out Empty", "Flow");
        CreateOutput("Out Not Empty", "Flow");
        CreateOutput("Is Empty Bool", "Bool");
    }

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        Continue(IsEmpty() ? 0 : 1);
    }

    protected override KnobValue GetValue(int output) => IsEmpty();

    /// <summary>
    /// The pattern fails for null as well as for a count of 0, so both read as empty.
    /// </summary>
    bool IsEmpty() => GetInputValue<IList>(1) is not { Count: > 0 };
}

/// <summary>Goes on at one of its outputs, drawn by their weights.</summary>
[Node("GE_ChanceNode", "Chance")]
public class ChanceNode : FlowNode
{
    /// <summary>One whole number for each output; only their proportions count.</summary>
    [Data] List<int> _values = [50, 50];

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        for (int i = 1; i <= _values.Count; i++) CreateOutput($"Out {i}", "Flow");
    }

    protected override void Execute()
    {
        int total = 0;
        // Checked, so weights too large for an int throw here and do not wrap to a wrong total.
        foreach (int weight in _values) total = checked(total + weight);
        float draw = Dice.Float(0, total);
        int running = 0;
        // Takes the first output whose running sum reaches the draw. With weights 50 and 50, a
        // draw of 70 passes 50 and stops at 100, so output 1 is taken. Only that output must be
        // connected.
        for (int i = 0; i < _values.Count; i++)
        {
            running += _values[i];
            if (draw > running) continue;
            if (!Outputs[i].isConnected) throw new NotExistingOutputException(GetID(), i);
            Continue(i);
            return;
        }
        Continue(Outputs.Count - 1);
    }

    protected internal override void Check(Report report)
    {
        if (_values.Count == 0) report.Fault("A chance has a weight for each way on.", nameof(_values));
    }
}

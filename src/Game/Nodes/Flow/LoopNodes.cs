using System.Collections;

namespace Ostrel.Tolvane;

/// <summary>Runs "Loop" a number of times, at least once, then "Out".</summary>
[Node("EE_RepeatNode", "Repeat")]
public class RepeatNode : FlowNode
{
    [Data] int _repeatsCounter = 2;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Repeats Amount", "Int");
        CreateOutput("Loop", "Flow");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        _repeatsCounter = Math.Max(1, GetInputValue(1, ref _repeatsCounter));
        for (int pass = 0; pass < _repeatsCounter; pass++) Continue(0);
        Continue(1);
    }
}

/// <summary>Runs "Loop" for each whole number from the start up to, but without, the end, then "End Loop".</summary>
[Node("Zv_ForIntNode", "For Int")]
public class ForIntNode : FlowNode
{
    int _currentIndex;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Start Index", "Int");
        CreateInput("End Index", "Int");
        CreateOutput("Loop", "Flow");
        CreateOutput("Current Index", "Int");
        CreateOutput("End Loop", "Flow");
    }

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        int start = GetInputValue<int>(1), end = GetInputValue<int>(2);
        for (int i = start; i < end; i++)
        {
            _currentIndex = i;
            Continue(0);
        }
        Continue(2);
    }

    protected override KnobValue GetValue(int output) => _currentIndex;
}

/// <summary>Runs "Loop" for each element of a list, also for those that the loop itself appends, then "End Loop".</summary>
[Node("Zv_ForEachNode", "For Each")]
public class ForeachNode : FlowNode
{
    object? _currentItem;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("List", "CNE_List").Needed();
        CreateOutput("Loop", "Flow");
        CreateOutput("Element", "Object");
        CreateOutput("End Loop", "Flow");
    }

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        var list = Given(GetInputValue<IList>(1), "a list");
        // The count is read anew before each pass: the loop may change the list.
        for (int i = 0; i < list.Count; i++)
        {
            _currentItem = list[i];
            Continue(0);
        }
        Continue(2);
    }

    protected override KnobValue GetValue(int output) => KnobValue.Of(_currentItem);
}

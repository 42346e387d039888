/*
 * Links graphs to EndOfDayManager: one node reads the day from it at every pull, the other writes
 * its title when the flow arrives and then continues.
 */
namespace Ostrel.Tolvane;

/// <summary>The number of the day.</summary>
[Node("GE_GetCurrentDayNode", "Get Current Day")]
public class GetCurrentDayNode : FlowNode
{
    protected override void Create() => CreateOutput("Current Day", "Int");

    protected override KnobValue GetValue(int output) => InScene(EndOfDayManager.Instance).AcutalDay;
}

/// <summary>Gives the coming day a title, which is shown once.</summary>
[Node("EE_setDayTitleNode", "Set day title")]
public class SetDayTitleNode : EventNode
{
    [Data] LocalizedText _valueToSet;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Title", "LocalizedString");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        // The manager holds one title, so a later node that runs before it is shown replaces this
        // one.
        InScene(EndOfDayManager.Instance).DayTitle = GetInputValue(1, ref _valueToSet);
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}

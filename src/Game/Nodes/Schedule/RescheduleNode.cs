namespace Ostrel.Tolvane;

/// <summary>Refuses the event whose condition is asked, and lets one that already has its day come back some days later.</summary>
[Node("CE_RescheduleNode", "Reschedule Node")]
public class RescheduleNode : FlowNode
{
    [Data] int _min = 1, _max = 1;
    [Data] bool _forceSchedule;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Force Schedule", "Bool");
        CreateInput("Min", "Int");
        CreateInput("Max", "Int");
    }

    protected override void Execute()
    {
        var condition = (ConditionEvent)ParentCanvas;
        condition.Result = false;
        if (!condition.IsEventScheduled) return;
        GetInputValue(2, ref _min);
        GetInputValue(3, ref _max);
        GetInputValue(1, ref _forceSchedule);
        InScene(SchedulerManager.Instance).RescheduleEvent(_min, _max, _forceSchedule);
    }
}

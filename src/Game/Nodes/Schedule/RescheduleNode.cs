using Ostrel.MurrelKovrel;

namespace Ostrel.Tolvane;

/// <summary>
/// Refuses the event whose condition is asked, and lets one that already has its day come back some days later. "_waitsFor" says in the
/// report what it waits for, once in a run: "_told" remembers that.
/// </summary>
[Node("CE_RescheduleNode", "Reschedule Node")]
public class RescheduleNode : FlowNode
{
    [Data] int _min = 1, _max = 1;
    [Data] bool _forceSchedule;
    [Data] LocalizedText _waitsFor;
    [Data] GlobalBoolVariable? _told;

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
        if (_told != null && !_told.Value) Tell(_told);
    }

    /// <summary>The last page belongs to the ending.</summary>
    void Tell(GlobalBoolVariable told)
    {
        if (InScene(EndGameManager.Instance).GetEndGameData().RuntimeData.ShouldEndGame) return;
        told.Value = true;
        MurrelEventManager.AddToReport(new TextJournalContent(_waitsFor, 0));
    }

    protected internal override void Check(Report report)
    {
        if (_waitsFor.IsEmpty != (_told == null)) report.Fault("\"_waitsFor\" and \"_told\" need each other.", nameof(_waitsFor));
        if (_told != null && ParentCanvas.nodes.OfType<RescheduleNode>().TakeWhile(one => one != this).Any(one => one._told == _told))
            report.Fault("Another sentence has this memory, so whoever has read that one would never read this.", nameof(_told));
    }
}

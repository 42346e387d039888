namespace Ostrel.Tolvane;

/// <summary>Whether a survival event stands on this day or a later one.</summary>
[Node("EE_IsEventScheduledNode", "Is Event Scheduled Node")]
public class IsEventScheduledNode : EventNode
{
    [Data] SurvivalEvent? _event;

    protected override void Create()
    {
        CreateInput("Event", "TolvaneEvent");
        CreateOutput("Is scheduled", "Bool");
    }

    protected override KnobValue GetValue(int output) =>
        InScene(SchedulerManager.Instance).IsEventScheduled(GetInputValue(0, ref _event), true);
}

/// <summary>The same; "Actual day" tells whether this day counts.</summary>
[Node("EE_IsEventScheduledV2Node", "Is Event Scheduled Node")]
public class IsEventScheduleV2Node : EventNode
{
    [Data] SurvivalEvent? _event;
    [Data] bool _includeActualDay = true;

    protected override void Create()
    {
        CreateInput("Event", "TolvaneEvent");
        CreateInput("Actual day", "Bool");
        CreateOutput("Is scheduled", "Bool");
    }

    protected override KnobValue GetValue(int output) =>
        InScene(SchedulerManager.Instance).IsEventScheduled(GetInputValue(0, ref _event), GetInputValue(1, ref _includeActualDay));
}

/// <summary>Whether a survival event has run, and whether its answer counted as a success.</summary>
[Node("EE_WasEventExecuted", "Was Event Executed")]
public class WasEventExecutedNode : EventNode
{
    [Data] SurvivalEvent? _survivalEvent;

    protected override void Create()
    {
        CreateInput("Survival Event", "SurvivalEvent").Needed(nameof(_survivalEvent));
        CreateOutput("Was Executed", "Bool");
        CreateOutput("Was Successful", "Bool");
    }

    protected override KnobValue GetValue(int output)
    {
        var asked = Given(GetInputValue(0, ref _survivalEvent), "an event");
        return asked.WasEventExecuted && (output == 0 || asked.WasEventSuccessful);
    }
}

/// <summary>Whether the stay before this one had an event: a drawn one, or the first step of a thread.</summary>
[Node("EE_WasInLastStayNode", "Was In Last Stay")]
public class WasInLastStayNode : EventNode
{
    [Data(Required = true)] SurvivalEvent _event;

    protected override void Create() => CreateOutput("Was There", "Bool");

    protected override KnobValue GetValue(int output) => InScene(SchedulerManager.Instance).Scheduler.WasInLastStay(_event);
}

/// <summary>Whether an expedition has been sent, and whether its return was told.</summary>
[Node("EE_WasExpeditionExecuted", "Was Expedition Executed")]
public class WasExpeditionExecutedNode : EventNode
{
    [Data] ExpeditionEvent? _expeditionEvent;

    protected override void Create()
    {
        CreateInput("Expedition Event", "ExpeditionEvent").Needed(nameof(_expeditionEvent));
        CreateOutput("Was Executed", "Bool");
        CreateOutput("Was Successful", "Bool");
    }

    protected override KnobValue GetValue(int output)
    {
        var asked = Given(GetInputValue(0, ref _expeditionEvent), "an event");
        return asked.WasEventExecuted && (output == 0 || asked.WasEventSuccessful);
    }
}

/// <summary>
/// Whether an event has a question with a card that could be picked now. In a condition it is the event that could be drawn, unless another
/// one is named.
/// </summary>
[Node("EE_CanBeAnsweredNode", "Can Be Answered")]
public class CanBeAnsweredNode : EventNode
{
    [Data] SurvivalEvent? _event;

    protected override void Create()
    {
        CreateInput("Event", "SurvivalEvent");
        CreateOutput("Result", "Bool");
    }

    protected override KnobValue GetValue(int output)
    {
        var asked = GetInputValue(0, ref _event);
        if (asked == null && ParentCanvas is ConditionEvent condition) asked = condition.EventInQuestion;
        return Given(asked, "an event").nodes
            .Exists(node => node is PlayerDecisionNode { Asks: not null } question && question.RefreshOptions());
    }

    protected internal override void Check(Report report)
    {
        if (_event == null && !Inputs[0].isConnected && ParentCanvas is not ConditionEvent)
            report.Fault("Write \"_event\": only a condition is asked about one.");
    }
}

/// <summary>Names a survival event.</summary>
[Node("EE_SurvivalEventNode", "Survival Event")]
public class SurvivalEventNode() : NamingNode("Event", "SurvivalEvent")
{
    [Data] SurvivalEvent? _event;

    internal SurvivalEvent? Event => _event;

    protected override KnobValue GetValue(int output) => _event;
}

/// <summary>Names an expedition event.</summary>
[Node("EE_ExpeditionEventNode", "Expedition Event")]
public class ExpeditionEventNode() : NamingNode("Event", "ExpeditionEvent")
{
    [Data] ExpeditionEvent? _event;

    protected override KnobValue GetValue(int output) => _event;
}

/// <summary>The member whom the running event is about, by the name of the parameter.</summary>
[Node("EE_GetCharacterParameterNode", "Get Character Parameter")]
public class GetCharacterParameterNode : FunctionNode
{
    [Data] string _name = "";

    protected override void Create()
    {
        CreateInput("Parameter Name", "String");
        CreateOutput("Character Value", "Character");
    }

    protected override void RefuseOutput(int output) { }

    protected override KnobValue GetValue(int output) =>
        ((TolvaneEvent)ParentEvent!).GetCharacterParameterByName(GetInputValue(0, ref _name));

    protected internal override void Check(Report report)
    {
        if (!Inputs[0].isConnected && ParentCanvas is TolvaneEvent e && !e.CharacterParameters.Any(p => p.Name == _name))
            report.Fault($"This event has no parameter \"{_name}\".", nameof(_name));
    }
}

/// <summary>The item that the running event is about, by the name of the parameter.</summary>
[Node("EE_GetItemParameterNode", "Get Item Parameter")]
public class GetItemParameterNode : FunctionNode
{
    [Data] string _name = "";

    protected override void Create()
    {
        CreateInput("Parameter Name", "String");
        CreateOutput("Item Value", "Item");
    }

    protected override void RefuseOutput(int output) { }

    protected override KnobValue GetValue(int output) => ((TolvaneEvent)ParentEvent!).GetItemParameterByName(GetInputValue(0, ref _name));

    protected internal override void Check(Report report)
    {
        if (!Inputs[0].isConnected && ParentCanvas is TolvaneEvent e && !e.ItemParameters.Any(p => p.Name == _name))
            report.Fault($"This event has no parameter \"{_name}\".", nameof(_name));
    }
}

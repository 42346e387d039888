namespace Ostrel.Tolvane;

/// <summary>Where an event's phase steps into its graph.</summary>
public abstract class EntryNode : FlowNode
{
    public sealed override bool IsSingularNode => true;

    protected override void Create() => CreateOutput("Out", "Flow");

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}

/// <summary>Prepares a survival event, before anything of it is told.</summary>
[Node(ID, "On Prepare")]
public class OnPrepareNode : EntryNode { public const string ID = "EE_OnPrepareNode"; }

/// <summary>Begins what a survival event tells and asks on the new day.</summary>
[Node(ID, "On Action")]
public class OnActionNode : EntryNode { public const string ID = "EE_OnActionNode"; }

/// <summary>Begins what an event reports at the end of the day.</summary>
[Node(ID, "On Report")]
public class OnReportNode : EntryNode { public const string ID = "EE_OnReportNode"; }

/// <summary>Begins an expedition.</summary>
[Node(ID, "On Expedition Start")]
public class OnExpeditionStartNode : EntryNode { public const string ID = "EE_OnExpeditionStartNode"; }

/// <summary>Begins to decide whether the member comes back.</summary>
[Node(ID, "On Evaluate Character Return")]
public class OnEvaluateCharacterReturnNode : EntryNode { public const string ID = "EE_OnEvaluateCharacterReturnNode"; }

/// <summary>Begins a condition.</summary>
[Node(ID, "Condition Evaluation")]
public class ConditionEvaluationNode : EntryNode { public const string ID = "EE_ConditionEvaluationNode"; }

/// <summary>Begins a status event, apart for members who are away.</summary>
[Node(ID, "On Status")]
public class OnStatusNode : EntryNode
{
    public const string ID = "EE_OnStatusNode";

    protected override void Create()
    {
        CreateOutput("On Expedition", "Flow");
        CreateOutput("Normal", "Flow");
    }

    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        var character = ((TolvaneEvent)ParentEvent!).GetCharacterParameterByName(SystemStatusEvent.CHARACTER_STATUS_EVENT_PARAMETER_NAME);
        if (character == null)
            throw new InvalidOperationException(
                $"This Status Event parameter: {SystemStatusEvent.CHARACTER_STATUS_EVENT_PARAMETER_NAME} is empty.");
        Continue(character.RuntimeData.IsOnExpedition() ? 0 : 1);
    }

    protected internal override void Check(Report report)
    {
        if (ParentCanvas is TolvaneEvent e && !e.ContainsParameter(SystemStatusEvent.CHARACTER_STATUS_EVENT_PARAMETER_NAME))
            report.Fault($"There is no parameter \"{SystemStatusEvent.CHARACTER_STATUS_EVENT_PARAMETER_NAME}\" in this event, and a "
                + $"status event tells by it whom it is about.");
    }
}

/// <summary>Begins the end of an expedition, apart for who came back and who did not.</summary>
[Node(ID, "On Expedition End")]
public class OnExpeditionEndNode : EntryNode
{
    public const string ID = "EE_OnExpeditionEndNode";

    protected override void Create()
    {
        CreateOutput("Character Returned", "Flow");
        CreateOutput("Character Lost", "Flow");
    }

    /// <summary>Ends silently on a canvas that is no expedition.</summary>
    protected override void Execute()
    {
        CheckAreAllFlowOutputsConnected();
        if (ParentEvent is not ExpeditionEvent expedition) return;
        if (!expedition.ReturnEvaluated)
            throw new InvalidOperationException("Character Return not evaluated! Evaluate return first using Evaluate Character Return "
                + "and End Character Return Evaluation nodes.");
        Continue(expedition.CharacterReturned ? 0 : 1);
    }
}

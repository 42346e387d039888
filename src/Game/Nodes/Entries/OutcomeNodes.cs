namespace Ostrel.Tolvane;

/// <summary>Ends the evaluation of a return: the member comes back unless a status prevents it. The first answer of a run counts.</summary>
[Node("EE_EndCharacterReturnEvaluationNode", "End Character Return Evaluation")]
public class EndCharacterReturnEvaluationNode : FlowNode
{
    protected override void Create() => CreateMutliInput("In", "Flow");

    protected override void Execute()
    {
        if (ParentEvent is not ExpeditionEvent { ReturnEvaluated: false } expedition) return;
        var character = Given(InScene(ExpeditionManager.Instance).GetExpeditionCharacter(), "a member who is out");
        expedition.CharacterReturned = !character.RuntimeData.HasStatusPreventingReturnFromExpedition();
        expedition.ReturnEvaluated = true;
    }
}

/// <summary>Ends a condition with its answer.</summary>
[Node("CE_SetConditionResultNode", "Set Condition Result")]
public class SetConditionResultNode : FlowNode
{
    [Data] bool _conditionResult;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Result", "Bool");
    }

    protected override void Execute()
    {
        GetInputValue(1, ref _conditionResult);
        // Only on the condition's own canvas: a function that a condition calls has no say in its answer.
        ((ConditionEvent)ParentCanvas).Result = _conditionResult;
    }
}

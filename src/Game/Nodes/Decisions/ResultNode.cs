namespace Ostrel.Tolvane;

/// <summary>
/// Acts on an answer: takes the record from the node that asked, tells the running survival event whether it was a success, and
/// goes on where the answer leads. Its value outputs answer from the record of the last run.
/// </summary>
public abstract class ResultNode<TDecision> : PlayerDecisionNode where TDecision : PlayerDecision
{
    PlayerDecision? _currentDecision;

    public override Type Reads => typeof(TDecision);

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Result", "PlayerDecision");
    }

    /// <summary>The record of the last run. Fails when there was none, or when it is of another kind.</summary>
    protected TDecision Decision => _currentDecision as TDecision
        ?? throw new WrongDecisionTypeException(typeof(TDecision), _currentDecision!.GetType());

    /// <summary>Asks anew: the node that offered the choice reads the player's card now.</summary>
    protected TDecision TakeAnswer()
    {
        GetInputValue(1, ref _currentDecision);
        return Decision;
    }

    protected void TellEvent(bool successful)
    {
        if (ParentEvent is SurvivalEvent survivalEvent) survivalEvent.WasEventSuccessful = successful;
    }

    protected void ContinueWhereConnected(int output)
    {
        if (!Outputs[output].isConnected) throw new NotConnectedOutputException(GetID(), output);
        Continue(output);
    }
}

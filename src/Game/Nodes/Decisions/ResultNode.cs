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
    protected TDecision Decision => _currentDecision switch
    {
        TDecision decision => decision,
        null =>
            throw new InvalidOperationException($"{Name} has no answer to act on: nothing leads to its \"Result\", or it has not run yet."),
        var other => throw new WrongDecisionTypeException(typeof(TDecision), other.GetType()),
    };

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

    /// <summary>The first place that holds exactly this. Fails when none does.</summary>
    protected int PlaceOf<T>(IReadOnlyList<T?> options, T? chosen) where T : OstrelDataAsset
    {
        for (int i = 0; i < options.Count; i++)
            if (options[i] == chosen) return i;
        throw new WrongDecisionConnectionExcpetion(GetID());
    }

    protected void ContinueWhereConnected(int output)
    {
        if (!Outputs[output].isConnected) throw new NotConnectedOutputException(GetID(), output);
        Continue(output);
    }
}

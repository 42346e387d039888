namespace Ostrel.MurrelKovrel;

/// <summary>
/// Puts a question before the player. The flow ends here: a later phase takes the answer from "Result", which reads the picked card anew
/// at every pull until a split node has taken it.
/// </summary>
public abstract class DisplayChoiceNode<TDecision> : PlayerDecisionNode where TDecision : PlayerDecision, new()
{
    readonly TDecision _result = new();

    public sealed override Type Asks => typeof(TDecision);

    public sealed override bool RefreshOptions()
    {
        PullOptions();
        return HasCard;
    }

    /// <summary>The node's one record. Everybody who reads the answer holds it.</summary>
    protected TDecision Answer => _result;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateOptions();
        CreateOutput("Result", "PlayerDecision");
    }

    protected sealed override void Execute()
    {
        PullOptions();
        _result.WasChosen = true;
        Show();
    }

    protected sealed override KnobValue GetValue(int output)
    {
        if (_result.WasChosen) Read(EventManager.GetPlayerChoice());
        return KnobValue.Of(_result);
    }

    protected virtual void CreateOptions() { }
    protected virtual void PullOptions() { }

    /// <summary>Hands the question to whoever shows it.</summary>
    protected abstract void Show();

    /// <summary>
    /// Writes into the answer what the card stands for, none when nothing is picked. A card that shows no option changes nothing.
    /// </summary>
    protected abstract void Read(ChoiceCardController? card);

    protected void File(JournalContent question) => MurrelEventManager.AddJournalContent(ParentCanvas, question);

    /// <summary>The first place that holds exactly this, -1 when none does.</summary>
    protected static int PlaceOf<T>(IReadOnlyList<T?> options, T chosen) where T : OstrelDataAsset
    {
        for (int i = 0; i < options.Count; i++)
            if (options[i] == chosen) return i;
        return -1;
    }
}

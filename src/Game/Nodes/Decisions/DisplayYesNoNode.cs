namespace Ostrel.MurrelKovrel;

/// <summary>Asks for yes or no. The flow ends here; a later phase reads the answer from "Result".</summary>
[Node("EE_DisplayYesNoNode", "Display Yes/No")]
public class DisplayYesNoNode : PlayerDecisionNode
{
    readonly PlayerYesNoDecision _result = new();

    public override Type Asks => typeof(PlayerYesNoDecision);

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateOutput("Result", "PlayerDecision");
    }

    protected override void Execute()
    {
        _result.WasChosen = true;
        MurrelEventManager.AddJournalContent(ParentCanvas, new YesNoChoiceJournalContent());
    }

    /// <summary>Reads the card that the player holds now. No card at all is a no.</summary>
    protected override KnobValue GetValue(int output)
    {
        if (!_result.WasChosen) return KnobValue.Of(_result);
        var card = EventManager.GetPlayerChoice();
        _result.Result = (card == null ? EPlayerChoice.NO : card.GetChoiceType()) switch
        {
            EPlayerChoice.YES => true,
            EPlayerChoice.NO => false,
            var other => throw new ArgumentOutOfRangeException(nameof(output), other, null),
        };
        _result.ChoosenNumber = _result.Result ? 1 : 0;
        return KnobValue.Of(_result);
    }
}

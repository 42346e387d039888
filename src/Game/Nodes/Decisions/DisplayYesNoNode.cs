/*
 * Files a yes-or-no question in the journal and turns the picked card into a bool, with 1 or 0 as
 * its number.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>Asks for yes or no. No answer is a no.</summary>
[Node("EE_DisplayYesNoNode", "Display Yes/No")]
public class DisplayYesNoNode : DisplayChoiceNode<PlayerYesNoDecision>
{
    protected override void Show() => File(new YesNoChoiceJournalContent());

    protected override void Read(ChoiceCardController? card)
    {
        // Another card type throws before anything is assigned, so the earlier answer stays.
        Answer.Result = (card == null ? EPlayerChoice.NO : card.GetChoiceType()) switch
        {
            EPlayerChoice.YES => true,
            EPlayerChoice.NO => false,
            var other => throw new ArgumentOutOfRangeException(nameof(card), other, null),
        };
        Answer.ChoosenNumber = Answer.Result ? 1 : 0;
    }
}

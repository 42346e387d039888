namespace Ostrel.MurrelKovrel;

/// <summary>Asks for one of up to four actions, each shown by its picture. The answer counts them from 0; -1 is none.</summary>
[Node("EE_DisplayChooseSpriteNode ", "Display Choose Sprite")]
public class DisplayChooseSpriteNode : DisplayChoiceNode<PlayerSpriteDecision>
{
    public const int NO_CHOICE = -1;

    [Data] BaseActionCondition? _choice1, _choice2, _choice3, _choice4;

    BaseActionCondition?[] Offered => [_choice1, _choice2, _choice3, _choice4];

    internal sealed override bool HasCard => CanPick(_choice1) || CanPick(_choice2) || CanPick(_choice3) || CanPick(_choice4);

    /// <summary>Whether an action can be taken is found out by a graph.</summary>
    internal bool AsksGraphs => Array.Exists(Offered, action => action != null && action.AsksGraphs);

    static bool CanPick(BaseActionCondition? action) => action != null && action.CanSelect();

    protected override void CreateOptions()
    {
        for (int i = 1; i <= 4; i++) CreateInput($"Choice {i}", "ActionCondition");
    }

    protected override void PullOptions()
    {
        GetInputValue(1, ref _choice1);
        GetInputValue(2, ref _choice2);
        GetInputValue(3, ref _choice3);
        GetInputValue(4, ref _choice4);
    }

    protected internal override void Check(Report report)
    {
        base.Check(report);
        bool IsGiven(int choice) => Offered[choice - 1] != null || Inputs[choice].isConnected;
        for (int choice = 2; choice <= Offered.Length; choice++)
            if (IsGiven(choice) && !IsGiven(choice - 1))
                report.Fault($"Choice {choice} follows a gap. Fill the choices from the first on.");
    }

    protected override void Show() => File(new SpriteChoiceJournalContent([.. Offered]));

    /// <summary>The last card is the first choice, unless empty choices before it have moved the cards.</summary>
    protected override void Read(ChoiceCardController? card)
    {
        if (card == null || card.GetChoiceType() == EPlayerChoice.NO_CHOICE)
        {
            (Answer.ChoosenNumber, Answer.Result) = (NO_CHOICE, null);
            return;
        }
        var offered = Offered;
        int place = offered.Length - 1 - card.GetCardId();
        if (place < 0 || place >= offered.Length)
        {
            Answer.ChoosenNumber = card.GetCardId();
            return;
        }
        var shown = card.ActionCondition;
        if (shown != null && shown != offered[place] && PlaceOf(offered, shown) is >= 0 and var moved) place = moved;
        (Answer.ChoosenNumber, Answer.Result) = (place, offered[place]);
    }
}

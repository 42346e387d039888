namespace Ostrel.MurrelKovrel;

/// <summary>Puts a question on its row of cards and hands the row to the presenter. Only yes or no has to be answered.</summary>
public abstract class ChoiceJournalContentDisplayer : JournalContentDisplayer
{
    [Data] protected ChoiceCardsController _choiceCardsController;
    [Data] protected SurvivalData _survivalData;

    public override int LinesAmount => 1;

    public ChoiceCardsController Row => _choiceCardsController;

    /// <summary>The cards that hold an option.</summary>
    protected IEnumerable<ChoiceCardController> Cards => _choiceCardsController.ChoiceCards.Where(card => card.Enabled);

    protected void Ask(bool mayStayOpen)
    {
        _survivalData.DailyEventResolved = mayStayOpen;
        MurrelEventManager.SetCurrentChoiceCardsController(_choiceCardsController);
    }

    /// <summary>Whoever has nothing of what is asked for finds a card that says so, and can pick it.</summary>
    protected void OfferNoChoiceInVain(LocalizedText term)
    {
        if (_choiceCardsController.OfferNoChoiceInVain() is var card && card != null) TooltipOf(card).SetTermContent(term, default);
    }

    protected static ActionChoiceTooltipContent TooltipOf(ChoiceCardController card) => card.Object.Get<ActionChoiceTooltipContent>()!;

    /// <summary>A restored choice may have fewer than four places.</summary>
    protected static T? At<T>(List<T?> options, int place) where T : OstrelDataAsset => place < options.Count ? options[place] : null;
}

namespace Ostrel.MurrelKovrel;

/// <summary>
/// The journal over the shelter. Its pages cannot be seen yet: laying out a day puts its choice on a fresh row of cards and takes
/// what has been filed.
/// </summary>
public class JournalController : Component
{
    [Data(Required = true)] ChoiceCardsController _choiceCards;
    [Data(Required = true)] SurvivalData _survivalData;
    [Data(Required = true)] JournalContentsList _reportContents;
    [Data(Required = true)] JournalContentsList _actionContents;
    readonly List<ChoiceCardsController> _rows = [];
    [Data] JournalTabsController _journalTabsController;

    public JournalTabsController Tabs => _journalTabsController;

    /// <summary>The day's header.</summary>
    public void SetJournal() { }

    public void JournalOnDayStart() { }

    /// <summary>
    /// Lays out the day. Yesterday's cards go with their pick, so that today's question begins unanswered. A question of yes or no leaves
    /// the day unresolved until somebody answers; other questions may stay open.
    /// </summary>
    public void RenderPages()
    {
        foreach (var row in _rows) Destroy(row.Object);
        _rows.Clear();
        _survivalData.DailyEventResolved = true;
        foreach (var content in _actionContents.GetSortedJournalContents()) Ask(content);
        _reportContents.ClearJournalContentsList();
        _actionContents.ClearJournalContentsList();
    }

    void Ask(JournalContent content)
    {
        if (content.Type is not (EJournalContentType.YESNO_CHOICE or EJournalContentType.ITEM_CHOICE or EJournalContentType.CHARACTER_CHOICE
            or EJournalContentType.CUSTOM_CHOICE)) return;
        _survivalData.DailyEventResolved = content is not YesNoChoiceJournalContent;
        var row = Copy(_choiceCards, Object);
        _rows.Add(row);
        switch (content)
        {
            case YesNoChoiceJournalContent:
                row.SetYesNoCards(null, null);
                break;
            case ItemChoiceJournalContent { Items: var items }:
                row.SetItemCards(At(items, 0), At(items, 1), At(items, 2), At(items, 3), false);
                break;
            case CharacterChoiceJournalContent { Characters: var members }:
                row.SetCharacterCards(At(members, 0), At(members, 1), At(members, 2), At(members, 3));
                break;
            case SpriteChoiceJournalContent { ActionConditions: var actions }:
                row.SetSpriteCards(At(actions, 0), At(actions, 1), At(actions, 2), At(actions, 3));
                break;
        }
        MurrelEventManager.SetCurrentChoiceCardsController(row);
    }

    /// <summary>A restored choice may have fewer than four places.</summary>
    static T? At<T>(List<T?> options, int place) where T : OstrelDataAsset => place < options.Count ? options[place] : null;
}

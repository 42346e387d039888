/*
 * Lays the options of a journal question on its row of cards, with one displayer for each kind of
 * choice. Each SetContentData returns early on content of another kind, then fills the row, then
 * whatever depends on the filled cards. Ask comes last: it sets whether the day's question counts
 * as resolved and hands over the finished row.
 */
namespace Ostrel.MurrelKovrel;

public sealed class YesNoChoiceJournalContentDisplayer : ChoiceJournalContentDisplayer
{
    [Data] GlobalBoolVariable _attentionVariable;

    public override void SetContentData(JournalContent content)
    {
        if (content is not YesNoChoiceJournalContent) return;
        _choiceCardsController.SetYesNoCards(null, null);
        // The day stays unresolved from here until OnAnswered(true); OnAnswered(false) brings it
        // back to that state and sets the attention mark again.
        Ask(mayStayOpen: false);
    }

    public void SetAttentionVariableValue(bool value) => _attentionVariable.Value = value;

    /// <summary>An answer settles the day's question, and its tab loses the mark. Both are undone when code takes it back.</summary>
    public void OnAnswered(bool answered)
    {
        _survivalData.DailyEventResolved = answered;
        SetAttentionVariableValue(!answered);
    }
}

public sealed class ItemChoiceJournalContentDisplayer : ChoiceJournalContentDisplayer
{
    [Data] LocalizedText _noChoiceTerm;

    public override void SetContentData(JournalContent content)
    {
        if (content is not ItemChoiceJournalContent { Items: var items }) return;
        // At gives null for a place beyond the list: with two items, the third and fourth
        // arguments are null.
        _choiceCardsController.SetItemCards(At(items, 0), At(items, 1), At(items, 2), At(items, 3), false);
        // Cards picks the enabled cards when it is enumerated, so the row must be filled first.
        // Running before OfferNoChoiceInVain keeps this loop from overwriting the term set there.
        foreach (var card in Cards) TooltipOf(card).SetItemContent(card.GetItemValue());
        OfferNoChoiceInVain(_noChoiceTerm);
        Ask(mayStayOpen: true);
    }
}

public sealed class CharacterChoiceJournalContentDisplayer : ChoiceJournalContentDisplayer
{
    [Data] Label _callToAction;

    /// <summary>Stands in place of the prompt when there is nobody else to choose.</summary>
    [Data] LocalizedText _onlyOneTerm;

    public override void SetContentData(JournalContent content)
    {
        if (content is not CharacterChoiceJournalContent { Characters: var members } choice) return;
        _choiceCardsController.SetCharacterCards(At(members, 0), At(members, 1), At(members, 2), At(members, 3));
        foreach (var card in Cards)
        {
            TooltipOf(card).SetCharacterContent(card.GetCharacterValue());
            // For a member of another type, or one without a SizeDefinition, this step leaves the
            // picture's size alone.
            if (card.GetCharacterValue() is MurrelCharacter member && member.SizeDefinition != null)
                card.Picture.Size = member.SizeDefinition.Size;
        }
        // The label shows only if the content brings its own call to action; its text is set
        // either way.
        _callToAction.Object.Active = !choice.CallToActionTerm.IsEmpty;
        _callToAction.Text = choice.Prompt(_onlyOneTerm);
        Ask(mayStayOpen: true);
    }
}

public sealed class SpriteChoiceJournalContentDisplayer : ChoiceJournalContentDisplayer
{
    [Data] LocalizedText _noChoiceTerm;

    public override void SetContentData(JournalContent content)
    {
        if (content is not SpriteChoiceJournalContent { ActionConditions: var actions }) return;
        _choiceCardsController.SetSpriteCards(At(actions, 0), At(actions, 1), At(actions, 2), At(actions, 3));
        // Each pass moves its card to the front, so the order turns round: cards 0, 1, 2 end as 2,
        // 1, 0.
        foreach (var card in Cards)
        {
            // An enabled card must have its ActionCondition by now, because a null one would throw
            // here.
            TooltipOf(card).SetTermContent(card.ActionCondition!.SelectableTerm, card.ActionCondition.NotSelectableTerm);
            // The first action lies on the last card, and is to be read first.
            card.Object.SiblingIndex = 0;
        }
        OfferNoChoiceInVain(_noChoiceTerm);
        Ask(mayStayOpen: true);
    }
}

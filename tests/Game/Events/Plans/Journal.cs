namespace MurrelKovrel.Tests.Events.Plans;

/// <summary>The player's side of the journal: what stands on a page, and the card in the hand.</summary>
static class Journal
{
    static MurrelEventManager Presenter => (MurrelEventManager)EventManager.Instance!;

    /// <summary>From the top of the page down: texts by their terms, and what is asked.</summary>
    public static string[] Read(IEnumerable<JournalContent> page) =>
        [.. page.OrderByDescending(c => c.DisplayPriority).ThenBy(c => c.DisplayOrder).Select(Told)];

    static string Told(JournalContent content)
    {
        if (content is not TextJournalContent text) return content is YesNoChoiceJournalContent ? "yes/no" : content.GetType().Name;
        return text.Term.IsEmpty ? throw new InvalidOperationException($"There is no text \"{text.Term.Term}\".") : text.Term.Term;
    }

    /// <summary>"yes", "no", "nothing", or what stands on the card, by its GUID.</summary>
    public static void Pick(string card)
    {
        if (card == "nothing")
        {
            Presenter.CurrentChoice = null;
            return;
        }
        var hand = Find.First<ChoiceCardController>();
        if (hand == null) hand = new SceneObject("Card").Add<ChoiceCardController>();
        Presenter.CurrentChoice = hand;
        if (card is "yes" or "no") hand.SetCurrentChoiceType(card == "yes" ? EPlayerChoice.YES : EPlayerChoice.NO);
        else
            switch (PlanState.Asset(card))
            {
                case Character member: hand.SetCurrentChoiceType(member); break;
                case IItem item: hand.SetCurrentChoiceType(item); break;
                case CharacterAttribute attribute: hand.SetCurrentChoiceType(attribute, null); break;
                default: throw new ArgumentException($"\"{card}\" stands on no card.");
            }
    }
}

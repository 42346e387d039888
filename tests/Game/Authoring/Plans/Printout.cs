namespace MurrelKovrel.Tests.Events.Plans;

/// <summary>The player's side of the ship's console, in the words of the plans: what it has printed today, and its row of cards.</summary>
static class Printout
{
    /// <summary>The report of the day before, then the day's event.</summary>
    public static IEnumerable<Entry> Today => TolvaneEventManager.Today.Select(EntryOf);

    /// <summary>What has been added since, wherever it was put: a report stands before the day's event.</summary>
    public static IEnumerable<Entry> Since(EventContentData[] printed) => TolvaneEventManager.Today.Except(printed).Select(EntryOf);

    public static EventView Screen =>
        Scenes.Active!.Roots.Select(root => root.GetBelow<EventView>(inactive: true)).First(one => one != null)!;

    /// <summary>The answers that can be picked now.</summary>
    public static string[] Cards()
    {
        Screen.Cards.RefreshCardsController();
        return [.. Offered.Where(card => card.Interactable).Select(On)];
    }

    /// <summary>"yes", "no", "none", what stands on the card by its GUID, or an amount such as "2 ship_power".</summary>
    public static ChoiceCardController CardFor(string answer) => Cards().Contains(answer)
        ? Offered.First(card => On(card) == answer)
        : throw new InvalidOperationException($"No card with {answer} can be picked, only {string.Join(", ", Cards())}.");

    static IEnumerable<ChoiceCardController> Offered => Screen.Cards.ChoiceCards.Where(card => card.Enabled);

    static string On(ChoiceCardController card) => card.GetChoiceType() switch
    {
        EPlayerChoice.ATTRIBUTE => card.GetAttributeValue().Guid,
        EPlayerChoice.RESOURCE => $"{card.GameResource!.Amount} {card.GameResource.Resource.Guid}",
        _ => Journal.On(card),
    };

    static Entry EntryOf(EventContentData content) => content.ContentType switch
    {
        EEventContentType.SPRITE => new(content.Sprite!.ObjectName, ""),
        EEventContentType.CHOICE => new(string.Join(" / ", Offered.Select(On)), ""),
        EEventContentType.TEXT_ICON when content.TextIconType == ETextIconContentType.NONE => new($"damaged {content.Item!.Guid}", ""),
        EEventContentType.TEXT_ICON => new(FormattableString.Invariant(
            $"{Entry.Sign(content.TextIconType)}{content.Amount} {(content.Item != null ? content.Item.Guid : content.Resource!.Guid)}"),
            ""),
        _ => new(content.Text.Term, content.GetTranslatedText()),
    };
}

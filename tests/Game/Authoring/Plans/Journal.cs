namespace MurrelKovrel.Tests.Events.Plans;

/// <summary>
/// The player's side of the journal. Whenever a day is laid out it reads the pages from the top down; cards are picked on the row that
/// the journal has put before the player.
/// </summary>
sealed class Journal
{
    public Journal(EndOfDayListenerList evening) => evening.RegisterOnEndOfDay(Read, EndOfDayListenerList.VISUALS_LAYER, 6, this, true);

    /// <summary>What the pages said when they were laid out last.</summary>
    public IReadOnlyList<Entry> Report { get; private set; } = [];
    public IReadOnlyList<Entry> Action { get; private set; } = [];

    /// <summary>
    /// "yes", "no", what stands on the card by its GUID, or "none": the card for choosing nothing where there is one, else the pick is
    /// taken back.
    /// </summary>
    public static void Pick(string answer)
    {
        var toggle = ToggleFor(answer);
        if (toggle != null) toggle.On = !toggle.On;
    }

    /// <summary>The card that has to be clicked for this answer; none when the answer stands already.</summary>
    public static Toggle? ToggleFor(string answer)
    {
        var row = ((MurrelEventManager)EventManager.Instance!).ChoiceCards;
        if (row == null) throw new InvalidOperationException("The journal asks nothing.");
        var picked = row.GetPlayerChoice();
        if (answer == "none" && !OffersNone) return picked == null ? null : picked.Object.Get<Toggle>();
        row.RefreshCardsController();
        var card = row.ChoiceCards.FirstOrDefault(one => one.Enabled && On(one) == answer);
        if (card == null)
            throw new InvalidOperationException(
                $"No card holds {answer}, only {string.Join(", ", row.ChoiceCards.Where(one => one.Enabled).Select(On))}.");
        if (!card.Interactable) throw new InvalidOperationException($"The card with {answer} cannot be picked.");
        return card == picked ? null : card.Object.Get<Toggle>();
    }

    /// <summary>The answers that can be picked now, "none" apart.</summary>
    public static string[] Cards()
    {
        var row = ((MurrelEventManager)EventManager.Instance!).ChoiceCards;
        if (row == null) return [];
        row.RefreshCardsController();
        return [.. row.ChoiceCards.Where(card => card.Enabled && card.Interactable).Select(On).Where(answer => answer != "none")];
    }

    /// <summary>There is a card for choosing nothing, because there is no other to pick.</summary>
    public static bool OffersNone
    {
        get
        {
            var row = ((MurrelEventManager)EventManager.Instance!).ChoiceCards;
            return row != null && row.ChoiceCards.Any(card => card.Enabled && On(card) == "none");
        }
    }

    /// <summary>Cards lie there, and none of them can be picked.</summary>
    public static bool AsksInVain
    {
        get
        {
            var row = ((MurrelEventManager)EventManager.Instance!).ChoiceCards;
            return row != null && row.ChoiceCards.Any(card => card.Enabled) && Cards().Length == 0 && !OffersNone;
        }
    }

    public static string On(ChoiceCardController card) => card.GetChoiceType() switch
    {
        EPlayerChoice.ITEM => card.GetItemValue().Guid,
        EPlayerChoice.CHARACTER => card.GetCharacterValue().Guid,
        EPlayerChoice.SPRITE => card.ActionCondition!.Guid,
        EPlayerChoice.NO_CHOICE => "none",
        var plain => plain.ToString().ToLowerInvariant(),
    };

    /// <summary>Just before the journal takes what has been filed.</summary>
    void Read()
    {
        var presenter = (MurrelEventManager)EventManager.Instance!;
        Report = presenter.ReportContents.GetSortedJournalContents().ConvertAll(Entry.Of);
        Action = presenter.ActionContents.GetSortedJournalContents().ConvertAll(Entry.Of);
    }
}

/// <summary>What a plan calls an entry of the journal, and how it reads, if it has a wording.</summary>
sealed record Entry(string Name, string Wording)
{
    /// <summary>
    /// Texts go by their terms, amount lines by what they count, pictures by their sprites, choices by their options in order.
    /// </summary>
    public static Entry Of(JournalContent content) => content switch
    {
        TextJournalContent { Term.Term: "" } text => new("", text.Text),
        TextJournalContent { Term: { IsEmpty: true, Term: var term } } =>
            throw new InvalidOperationException($"There is no text \"{term}\"."),
        TextJournalContent text => new(text.Term.Term, text.Text),
        TextIconJournalContent line => new($"{Sign(line.IconType)}{line.Amount} {Counted(line.IconTerm)}", ""),
        SpriteJournalContent picture => new(picture.Sprite == null ? "no picture" : picture.Sprite.ObjectName, ""),
        YesNoChoiceJournalContent => new("yes/no", ""),
        ItemChoiceJournalContent choice => new(Options(choice.Items), ""),
        CharacterChoiceJournalContent choice => new(Options(choice.Characters), choice.Prompt(new("Journal/only_one"))),
        SpriteChoiceJournalContent choice => new(Options(choice.ActionConditions), ""),
        _ => throw new ArgumentException($"{content.GetType().Name} stands on no page of a day."),
    };

    /// <summary>With the wording where the plan asks for it.</summary>
    public string As(string expected) => !expected.Contains('"') ? ToString() : $"{Name} \"{Wording}\"".TrimStart();

    public override string ToString() => Name.Length > 0 ? Name : $"\"{Wording}\"";

    static string Options(IEnumerable<OstrelDataAsset?> options) =>
        string.Join(" / ", options.Where(one => one != null).Select(one => one!.Guid));

    public static string Sign(ETextIconContentType type) => type switch
    {
        ETextIconContentType.ADDITION => "+",
        ETextIconContentType.SUBTRACTION => "-",
        _ => ""
    };

    static string Counted(LocalizedText icon) =>
        Assets.All<IItem>().FirstOrDefault(item => !icon.IsEmpty && item.BaseStaticData.IconTerm == icon) is var item && item != null
            ? item.BaseStaticData.ItemId
            : icon.Term;
}

namespace Ostrel.MurrelKovrel;

/// <summary>Asks for a member. Who can be picked is decided by the cards: nobody who is taken, away or unwell.</summary>
public abstract class DisplayCharactersNode : DisplayChoiceNode<PlayerCharacterDecision>
{
    protected const int Places = 4;

    /// <summary>As pulled when the question was put.</summary>
    protected abstract IReadOnlyList<Character?> Offered { get; }

    internal sealed override bool HasCard => Offered.Count <= Places
        && Offered.Any(one => one != null && one.CanLock() && !one.RuntimeData.HasStatusPreventingSelectionInEventChoices());

    protected override void Read(ChoiceCardController? card)
    {
        if (card == null) Answer.Result = null;
        else if (card.GetCharacterValue() is var chosen && PlaceOf(Offered, chosen) is >= 0 and < Places) Answer.Result = chosen;
    }
}

/// <summary>Asks for one of up to four members, without a prompt. New graphs take <see cref="DisplayChooseCharacterNodeV2"/>.</summary>
[Node("EE_DisplayChooseCharacterNode", "Display Choose Character"), Outdated]
public class DisplayChooseCharacterNode : DisplayCharactersNode
{
    [Data] Character? _character1, _character2, _character3, _character4;

    protected override IReadOnlyList<Character?> Offered => [_character1, _character2, _character3, _character4];
    protected virtual LocalizedText Prompt => default;

    protected override void CreateOptions()
    {
        for (int i = 1; i <= Places; i++) CreateInput($"Character {i}", "Character");
    }

    protected override void PullOptions()
    {
        GetInputValue(1, ref _character1);
        GetInputValue(2, ref _character2);
        GetInputValue(3, ref _character3);
        GetInputValue(4, ref _character4);
    }

    protected override void Show() => File(new CharacterChoiceJournalContent([.. Offered], Prompt));
}

/// <summary>Asks for one of up to four members, under a prompt if there is one.</summary>
[Node("EE_DisplayChooseCharacterNode", "Display Choose Character")]
public class DisplayChooseCharacterNodeV2 : DisplayChooseCharacterNode
{
    [Data] LocalizedText _callToActionTerm;

    protected override LocalizedText Prompt => _callToActionTerm;

    protected override void CreateOptions()
    {
        base.CreateOptions();
        CreateInput("Call To Action", "LocalizedString");
    }

    protected override void PullOptions()
    {
        base.PullOptions();
        GetInputValue(5, ref _callToActionTerm);
    }

    protected internal override void Check(Report report)
    {
        base.Check(report);
        TextGaps.Check(this, report, _callToActionTerm, 5, nameof(_callToActionTerm));
    }
}

/// <summary>
/// Asks for one member of a list, without a prompt. Nothing is asked when the list holds nobody, or more than four. New graphs take
/// <see cref="DisplayChooseCharacterListNodeV2"/>.
/// </summary>
[Node("EE_DisplayChooseCharacterListNode", "Display Choose Character List"), Outdated]
public class DisplayChooseCharacterListNode : DisplayCharactersNode
{
    List<Character>? _characters;

    protected override IReadOnlyList<Character?> Offered => _characters ?? [];
    protected virtual LocalizedText Prompt => default;

    protected override void CreateOptions() => CreateInput("Character list", "CharacterList").Needed();

    protected override void PullOptions() => _characters = GetInputValue<List<Character>>(1);

    protected override void Show()
    {
        if (Offered.Count is 0 or > Places) return;
        List<Character?> cards = [.. Offered];
        while (cards.Count < Places) cards.Add(null);
        File(new CharacterChoiceJournalContent(cards, Prompt));
    }
}

/// <summary>
/// Asks for one member of a list, under a prompt if there is one. Nothing is asked when the list holds nobody, or more than four.
/// </summary>
[Node("EE_DisplayChooseCharacterListNodeV2", "Display Choose Character List")]
public class DisplayChooseCharacterListNodeV2 : DisplayChooseCharacterListNode
{
    [Data] LocalizedText _callToActionTerm;

    protected override LocalizedText Prompt => _callToActionTerm;

    protected override void CreateOptions()
    {
        base.CreateOptions();
        CreateInput("Call To Action", "LocalizedString");
    }

    protected override void PullOptions()
    {
        base.PullOptions();
        GetInputValue(2, ref _callToActionTerm);
    }

    protected internal override void Check(Report report)
    {
        base.Check(report);
        TextGaps.Check(this, report, _callToActionTerm, 2, nameof(_callToActionTerm));
    }
}

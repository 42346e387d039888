namespace Ostrel.MurrelKovrel;

/// <summary>Asks for yes or no. Like all choices it stands below everything else.</summary>
public sealed class YesNoChoiceJournalContent : JournalContent
{
    public YesNoChoiceJournalContent() : base(EJournalContentType.YESNO_CHOICE, MIN_DISPLAY_PRIORITY) { }

    public YesNoChoiceJournalContent(string record, SaveEvent channel) : base(channel) => Deserialize(record, channel);
}

/// <summary>Asks for one of four items. Places may be empty, and a restored list is as long as it has items.</summary>
public sealed class ItemChoiceJournalContent : JournalContent
{
    List<IItem?> _items = [];

    public ItemChoiceJournalContent(List<IItem?> items) : base(EJournalContentType.ITEM_CHOICE, MIN_DISPLAY_PRIORITY) => _items = items;

    public ItemChoiceJournalContent(string record, SaveEvent channel) : base(channel) => Deserialize(record, channel);

    public List<IItem?> Items => _items;

    public override string Serialize() => Records.Write(Begin(new ItemChoiceJournalContentWrapper { Items = GuidsOf(_items) }));

    public override void Deserialize(string json, SaveEvent channel)
    {
        var record = Records.Read<ItemChoiceJournalContentWrapper>(json);
        DeserializeBaseWrapper(record, channel);
        _items = Found<IItem>(record.Items, channel);
    }
}

/// <summary>Asks for one of four members, under a prompt if there is one. Places are as with items.</summary>
public sealed class CharacterChoiceJournalContent : JournalContent
{
    List<Character?> _characters = [];
    LocalizedText _callToActionTerm;

    public CharacterChoiceJournalContent(List<Character?> characters, LocalizedText callToActionTerm)
        : base(EJournalContentType.CHARACTER_CHOICE, MIN_DISPLAY_PRIORITY) =>
            (_characters, _callToActionTerm) = (characters, callToActionTerm);

    public CharacterChoiceJournalContent(string record, SaveEvent channel) : base(channel) => Deserialize(record, channel);

    public List<Character?> Characters => _characters;
    public LocalizedText CallToActionTerm => _callToActionTerm;

    /// <summary>What stands above the cards. Of a single member nobody asks who: the question is whether at all.</summary>
    /// <param name="onlyOne">Has a place for the name of "the character".</param>
    public string Prompt(LocalizedText onlyOne)
    {
        Character[] offered = [.. _characters.OfType<Character>()];
        return _callToActionTerm.IsEmpty || offered.Length != 1 ? _callToActionTerm.Text
            : new TextJournalContent(onlyOne, 0) { Characters = [offered[0]] }.Text;
    }

    public override string Serialize() =>
        Records.Write(
            Begin(new CharacterChoiceJournalContentWrapper { Characters = GuidsOf(_characters), CallToActionTerm = _callToActionTerm }));

    public override void Deserialize(string json, SaveEvent channel)
    {
        var record = Records.Read<CharacterChoiceJournalContentWrapper>(json);
        DeserializeBaseWrapper(record, channel);
        (_characters, _callToActionTerm) = (Found<Character>(record.Characters, channel), record.CallToActionTerm);
    }
}

/// <summary>Asks for one of four actions, each shown by its picture. Places are as with items.</summary>
public sealed class SpriteChoiceJournalContent : JournalContent
{
    List<BaseActionCondition?> _actionConditions = [];

    public SpriteChoiceJournalContent(List<BaseActionCondition?> actionConditions)
        : base(EJournalContentType.CUSTOM_CHOICE, MIN_DISPLAY_PRIORITY) => _actionConditions = actionConditions;

    public SpriteChoiceJournalContent(string record, SaveEvent channel) : base(channel) => Deserialize(record, channel);

    public List<BaseActionCondition?> ActionConditions => _actionConditions;

    public override string Serialize() =>
        Records.Write(Begin(new SpriteChoiceContentWrapper { ActionConditions = GuidsOf(_actionConditions) }));

    public override void Deserialize(string json, SaveEvent channel)
    {
        var record = Records.Read<SpriteChoiceContentWrapper>(json);
        DeserializeBaseWrapper(record, channel);
        _actionConditions = Found<BaseActionCondition>(record.ActionConditions, channel);
    }
}

/// <summary>Save record of a choice of items.</summary>
public sealed class ItemChoiceJournalContentWrapper : JournalContentWrapper
{
    public List<string> Items = [];
}

/// <summary>Save record of a choice of members.</summary>
public sealed class CharacterChoiceJournalContentWrapper : JournalContentWrapper
{
    public List<string> Characters = [];
    public LocalizedText CallToActionTerm;
}

/// <summary>Save record of a choice of actions.</summary>
public sealed class SpriteChoiceContentWrapper : JournalContentWrapper
{
    public List<string> ActionConditions = [];
}

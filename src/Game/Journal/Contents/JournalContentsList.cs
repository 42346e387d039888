namespace Ostrel.MurrelKovrel;

/// <summary>What has been filed for a page since it was last laid out. With a channel it is saved, and shown after "continue".</summary>
public partial class JournalContentsList : SavedAsset
{
    /// <summary>One for each kind, by the kind's number.</summary>
    readonly JournalContentsListEntry[] _entries =
    [
        new TextJournalContentsListEntry(), new TextIconJournalContentsListEntry(), new SpriteJournalContentsListEntry(),
        new YesNoChoiceJournalContentsListEntry(), new ItemChoiceJournalContentsListEntry(), new CharacterChoiceJournalContentsListEntry(),
        new SpriteChoiceJournalContentsListEntry(), new GoalJournalContentsListEntry(),
    ];

    int _currentDisplayOrder;

    public bool IsEmpty => Array.TrueForAll(_entries, entry => entry.All.Count == 0);

    public void AddJournalContent(JournalContent content)
    {
        content.DisplayOrder = _currentDisplayOrder++;
        if ((int)content.Type is var kind && kind >= 0 && kind < _entries.Length) _entries[kind].Add(content);
        else Log.Warning("JournalContentsList: Unknown content.", this);
    }

    /// <summary>The texts that tell of a member are gone, as if they had not been filed: all, or those of one priority.</summary>
    public void StrikeOut(Character member, int? priority = null)
    {
        foreach (var texts in _entries.OfType<TextJournalContentsListEntry>())
            texts.JournalContents.RemoveAll(
                text => (priority ?? text.DisplayPriority) == text.DisplayPriority && text.Characters is { } told && told.Contains(member));
    }

    /// <summary>What was to come is gone, as if it had not been filed.</summary>
    public void TakeBackPromises()
    {
        foreach (var texts in _entries.OfType<TextJournalContentsListEntry>()) texts.JournalContents.RemoveAll(text => text.IsPromise);
    }

    /// <summary>
    /// Whoever has been fetched is no longer thirsty, ill or gloomy in here: what the page says of that is gone. Deaths stay.
    /// </summary>
    public void TakeBackConditions()
    {
        foreach (var texts in _entries.OfType<TextJournalContentsListEntry>())
            texts.JournalContents.RemoveAll(
                text => text.DisplayPriority is TextJournalContent.BodyPriority or TextJournalContent.MoodPriority);
    }

    public void ClearJournalContentsList()
    {
        _currentDisplayOrder = 0;
        foreach (var entry in _entries) entry.ClearJournalContents();
    }

    public override string Serialize()
    {
        var record = new JournalContentListWrapper();
        var lists = record.Lists;
        for (int i = 0; i < lists.Length; i++)
            foreach (var content in _entries[i].All) lists[i].Add(content.Serialize());
        return Records.Write(record);
    }

    /// <summary>A content that cannot be restored, because it speaks of something that the game no longer has, is left out.</summary>
    public override void Deserialize(string jsonData)
    {
        var lists = Records.Read<JournalContentListWrapper>(jsonData).Lists;
        ClearJournalContentsList();
        for (int i = 0; i < lists.Length; i++)
            foreach (string content in lists[i])
                try
                {
                    var restored = _entries[i].Restored(content, _saveEvent!);
                    if (restored is TextJournalContent { IsTextGone: true } text)
                        _saveEvent!.ReportUnused($"The saved page names the text \"{text.Term.Term}\", which is gone.", this);
                    else _entries[i].Add(restored);
                }
                catch (Exception e)
                {
                    _saveEvent!.ReportDamage(e, this);
                }
    }

    protected override void WithoutChannel() { }

    public override void ResetData() => ClearJournalContentsList();
}

/// <summary>Save record of a page: the record of each content as a text.</summary>
public sealed class JournalContentListWrapper
{
    public List<string> TextJournalContents = [];
    public List<string> TextIconJournalContents = [];
    public List<string> SpriteIconJournalContents = [];
    public List<string> YesNoChoiceJournalContents = [];
    public List<string> ItemChoiceJournalContents = [];
    public List<string> CharacterChoiceJournalContents = [];
    public List<string> SpriteChoiceJournalContents = [];
    public List<string> GoalJournalContents = [];

    /// <summary>By the numbers of the kinds.</summary>
    internal List<string>[] Lists =>
    [
        TextJournalContents, TextIconJournalContents, SpriteIconJournalContents, YesNoChoiceJournalContents,
        ItemChoiceJournalContents, CharacterChoiceJournalContents, SpriteChoiceJournalContents, GoalJournalContents,
    ];
}

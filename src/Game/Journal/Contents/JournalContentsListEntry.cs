/*
 * Keeps a page's filed contents in typed lists, one per kind, behind a base without type
 * parameters, so that JournalContentsList can hold every kind in one array. Filing goes through
 * Add, which casts the content to the entry's kind and appends it. Loading goes through Restored,
 * which only builds the content from its record; the caller then decides whether to add it. The
 * sealed entries bind a content type to its displayer and to the constructor that reads a record.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>The contents of one kind, in the order in which they were filed.</summary>
public abstract class JournalContentsListEntry
{
    /// <summary>Takes only contents of the entry's own kind.</summary>
    internal abstract void Add(JournalContent content);
    /// <summary>
    /// An exception from a damaged record passes through to JournalContentsList.Deserialize, which
    /// reports it and goes on with the next record.
    /// </summary>
    internal abstract JournalContent Restored(string record, SaveEvent channel);
    /// <summary>
    /// A live view, so later adds and removals show in it. Sorting copies out of it first and
    /// leaves the filing order here as it was.
    /// </summary>
    internal abstract IReadOnlyList<JournalContent> All { get; }
    public abstract void ClearJournalContents();
}

public abstract class JournalContentsListEntry<TContent, TDisplayer>(Func<string, SaveEvent, TContent> restore) : JournalContentsListEntry
    where TContent : JournalContent where TDisplayer : JournalContentDisplayer
{
    readonly List<TContent> _journalContents = [];

    /// <summary>
    /// The list itself, not a copy: JournalContentsList strikes texts out by calling RemoveAll on
    /// it.
    /// </summary>
    public List<TContent> JournalContents => _journalContents;

    public void AddContentToList(TContent content) => _journalContents.Add(content);
    public override void ClearJournalContents() => _journalContents.Clear();

    public void SetContentData(TContent content, TDisplayer displayer) => displayer.SetContentData(content);

    /// <summary>
    /// The cast throws if the content's Type number leads to an entry of another kind, so the order
    /// of the entries in JournalContentsList must follow those numbers.
    /// </summary>
    internal override void Add(JournalContent content) => AddContentToList((TContent)content);
    internal override JournalContent Restored(string record, SaveEvent channel) => restore(record, channel);
    internal override IReadOnlyList<JournalContent> All => _journalContents;
}

public sealed class TextJournalContentsListEntry()
    : JournalContentsListEntry<TextJournalContent, TextJournalContentDisplayer>((record, channel) => new(record, channel));
public sealed class TextIconJournalContentsListEntry()
    : JournalContentsListEntry<TextIconJournalContent, TextIconJournalContentDisplayer>((record, channel) => new(record, channel));
public sealed class SpriteJournalContentsListEntry()
    : JournalContentsListEntry<SpriteJournalContent, SpriteJournalContentDisplayer>((record, channel) => new(record, channel));
public sealed class YesNoChoiceJournalContentsListEntry()
    : JournalContentsListEntry<YesNoChoiceJournalContent, YesNoChoiceJournalContentDisplayer>((record, channel) => new(record, channel));
public sealed class ItemChoiceJournalContentsListEntry()
    : JournalContentsListEntry<ItemChoiceJournalContent, ItemChoiceJournalContentDisplayer>((record, channel) => new(record, channel));
public sealed class CharacterChoiceJournalContentsListEntry()
    : JournalContentsListEntry<CharacterChoiceJournalContent, CharacterChoiceJournalContentDisplayer>((record, channel) =>
        new(record, channel));
public sealed class SpriteChoiceJournalContentsListEntry()
    : JournalContentsListEntry<SpriteChoiceJournalContent, SpriteChoiceJournalContentDisplayer>((record, channel) => new(record, channel));
public sealed class GoalJournalContentsListEntry()
    : JournalContentsListEntry<GoalJournalContent, GoalJournalContentDisplayer>((record, channel) => new(record, channel));

namespace Ostrel.MurrelKovrel;

/// <summary>A node that writes into the journal, which only events, goals and the functions of both can.</summary>
public interface IWritesJournal;

/// <summary>Writes a text into the journal, on the page of the phase that is running, with whom and what it speaks of.</summary>
public abstract class JournalTextNode : MessageNode, IWritesJournal
{
    [Data] private protected Character? _character;
    [Data] private protected IItem? _item;

    /// <summary>
    /// Files the text and goes on. A wording that speaks of the expedition's member gets them, whatever its term is called.
    /// </summary>
    protected void Write(TextJournalContent content)
    {
        if (content.Term.Text.Contains(TextJournalContent.EXPEDITION_PREFIX, StringComparison.Ordinal))
            content.ExpeditionCharacter = InScene(ExpeditionManager.Instance).GetExpeditionCharacter();
        MurrelEventManager.AddJournalContent(ParentCanvas, content);
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}

namespace Ostrel.MurrelKovrel;

/// <summary>One entry of a journal page. Higher priorities stand further up, equal ones in the order they were filed.</summary>
public abstract class JournalContent(int displayPriority)
{
    public int DisplayPriority => displayPriority;
    public int DisplayOrder { get; set; }

    /// <summary>Entries of one group stand together.</summary>
    public TextJournalGroupId? GroupId { get; set; }
}

/// <summary>A text, with what fills its parameters.</summary>
public sealed class TextJournalContent(LocalizedText term, int displayPriority) : JournalContent(displayPriority)
{
    public LocalizedText Term => term;

    /// <summary>The page it stands on.</summary>
    public ETolvaneEventPhase EventPhase { get; set; }
    public List<Character?>? Characters { get; set; }
    public List<IItem?>? Items { get; set; }
    public List<int>? LocalVariablesInts { get; set; }
    public List<LocalizedText>? Terms { get; set; }
    public Character? ExpeditionCharacter { get; set; }
}

/// <summary>Asks for yes or no, below everything else.</summary>
public sealed class YesNoChoiceJournalContent() : JournalContent(int.MinValue);

/// <summary>Its identity groups texts of the journal.</summary>
public class TextJournalGroupId : OstrelDataAsset;

/*
 * Base for the components that show one journal content; SetContentData does nothing unless
 * overridden, and the empty types below tell the kinds apart, so that a page can be searched for
 * one kind, such as a yes/no choice.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>Shows one content on a page of the journal.</summary>
public abstract class JournalContentDisplayer : Component
{
    public virtual void SetContentData(JournalContent content) { }
}

public class TextJournalContentDisplayer : JournalContentDisplayer;
public class TextIconJournalContentDisplayer : JournalContentDisplayer;
public class SpriteJournalContentDisplayer : JournalContentDisplayer;
public class YesNoChoiceJournalContentDisplayer : JournalContentDisplayer;
public class ItemChoiceJournalContentDisplayer : JournalContentDisplayer;
public class CharacterChoiceJournalContentDisplayer : JournalContentDisplayer;
public class SpriteChoiceJournalContentDisplayer : JournalContentDisplayer;
public class GoalJournalContentDisplayer : JournalContentDisplayer;

namespace Ostrel.MurrelKovrel;

/// <summary>Shows one content on a page of the journal.</summary>
public abstract class JournalContentDisplayer : Component;

namespace Ostrel.MurrelKovrel;

/// <summary>A tab of the book. Its button stands on the same object.</summary>
public sealed class JournalTabController : Component;

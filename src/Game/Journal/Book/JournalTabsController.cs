namespace Ostrel.MurrelKovrel;

/// <summary>The strip of tabs. One stands in front of the cover, the others behind it.</summary>
public sealed class JournalTabsController : Component
{
    public JournalTabController? CurrentTab { get; private set; }

    public void SetTabActive(JournalTabController tab) => CurrentTab = tab;
}

/*
 * Puts tabs before or behind the cover through their sibling index, where the last child stands in
 * front. Waking moves the cover last, so the tabs start behind it until SetTabActive raises one.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>The strip of tabs. The current one stands in front of the cover, the others behind it.</summary>
public sealed class JournalTabsController : Component
{
    [Data] JournalTabController[] _tabs = [];
    [Data] SceneObject _coverObject;

    public JournalTabController? CurrentTab { get; private set; }
    public IReadOnlyList<JournalTabController> Tabs => _tabs;

    public bool IsThisTabCurrentTab(JournalTabController tab) => CurrentTab == tab;

    public void SetTabActive(JournalTabController tab)
    {
        if (CurrentTab == tab) return;
        if (CurrentTab != null)
        {
            // The old tab goes to the first place, behind the cover, before the new one is raised
            // to the last.
            CurrentTab.Object.SiblingIndex = 0;
            CurrentTab.SetActiveAnimationParameter(false);
        }
        BringToFront(tab.Object);
        tab.SetActiveAnimationParameter(true);
        CurrentTab = tab;
    }

    public void RefreshAllTabs()
    {
        foreach (var tab in _tabs) tab.RefreshTab();
    }

    public void ResetFirstEnabledPage()
    {
        foreach (var tab in _tabs) tab.ResetFirstEnabledPage();
    }

    public void SetCoverAsLastSibling() => BringToFront(_coverObject);

    protected override void Wake() => SetCoverAsLastSibling();

    /// <summary>
    /// Places count from 0, so among 5 children the last is 4. The object must have a parent.
    /// </summary>
    static void BringToFront(SceneObject o) => o.SiblingIndex = o.Parent!.Children.Count - 1;
}

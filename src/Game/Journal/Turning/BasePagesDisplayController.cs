namespace Ostrel.MurrelKovrel;

/// <summary>
/// An area of the book. It knows today's readable pages and shows one at a time, fading from one to the next. All areas together
/// make one switch at a time, and requests that come meanwhile are dropped.
/// </summary>
public abstract class BasePagesDisplayController : Component
{
    public const int PAGE_NOT_AVAILABLE_IN_ARRAY = -1;

    [Data] CanvasGroupLerp _canvasGroupLerp;
    [Data] PagesListController _rootPageList;

    /// <summary>Reset and initialised each night, but never turned to.</summary>
    [Data] PageController[] _staticPages = [];
    [Data] protected JournalController _journalController;
    [Data] JournalTabsController _tabsController;
    [Data, SoundEvent] string _changePageSound = "";
    [Data] SceneObject? _journalButtonNext, _journalButtonPrevious, _journalButtonNextEndDay;
    [Data] BasePagesDisplayController[] _otherPagesDisplayControllers = [];
    [Data] SceneObject? _doodlesOnAction;
    [Data] PageController? _actionPage;

    readonly List<PageController> _displayablePages = [];
    PageController? _currentPage;

    /// <summary>A page switch or the end of the day is under way.</summary>
    public static bool BlockSwitchingPages
    {
        get;
        protected set
        {
            field = value;
            SwitchingChanged?.Invoke();
        }
    }

    /// <summary><see cref="BlockSwitchingPages"/> has been set.</summary>
    public static event Action? SwitchingChanged;

    public int CurrentPageIndex { get; private set; }
    public bool Visible { get; private set; }
    public IReadOnlyList<PageController> RootPages => _rootPageList.Pages;
    public IReadOnlyList<PageController> DisplayablePages => _displayablePages;

    public bool IsOnLastPage => CurrentPageIndex + 1 == _displayablePages.Count;

    public PageController? GetCurrentPage() => _currentPage;

    /// <summary>What turns past the last page.</summary>
    protected Control? Cord => _journalButtonNextEndDay == null ? null : _journalButtonNextEndDay.Get<Control>();

    /// <summary>
    /// Selects what whoever leafs with the keys presses next: the corner. On a page that <see cref="PageController.Waits"/> only an arrow leads
    /// there.
    /// </summary>
    public virtual void LeadOn()
    {
        if (_journalButtonNext != null && (_currentPage == null || !_currentPage.Waits)) LeadTo(_journalButtonNext.Get<Control>());
    }

    public void ResetPages()
    {
        foreach (var page in RootPages.Concat(_staticPages)) page.ResetPage();
    }

    /// <summary>Hides yesterday's pages and collects today's.</summary>
    public void GetAllPages()
    {
        foreach (var page in _displayablePages)
        {
            if (page == null) continue;
            page.Hide();
            page.SetEnabled(false);
        }
        _displayablePages.Clear();
        GetAllPagesRecursive(_rootPageList);
    }

    public void InitializePages()
    {
        foreach (var page in RootPages.Concat(_staticPages)) page.InitializePage();
        if (_doodlesOnAction != null) _doodlesOnAction.Active = false;
    }

    public abstract void SetPagesInitialVisibility();

    public void RefreshTabs() => _tabsController.RefreshAllTabs();

    /// <summary>Holders are activated to be laid out, and nothing else hides one that cannot be read today.</summary>
    public void DeactivateUnreadablePages()
    {
        foreach (var page in RootPages)
            if (!page.IsEnabled()) page.Object.Active = false;
    }

    /// <summary>Goes to the page of a tab. The tab makes the sound.</summary>
    public void ShowSpecificPage(PageController page)
    {
        if (!BeginSwitch()) return;
        foreach (var other in _otherPagesDisplayControllers)
            if (other.Visible && other._currentPage != null) other._currentPage.OnPageSwitched();
        CurrentPageIndex = _displayablePages.IndexOf(page);
        ShowPage(page, withSound: false);
    }

    public void ShowNextPage()
    {
        if (CurrentPageIndex == PAGE_NOT_AVAILABLE_IN_ARRAY)
            Log.Error("You're trying to show next page when current page is not in _displayablePages array", this);
        if (!BeginSwitch()) return;
        if (CurrentPageIndex + 1 < _displayablePages.Count) ShowPage(_displayablePages[++CurrentPageIndex]);
        else TurnPastLastPage();
    }

    public void ShowPreviousPage()
    {
        if (!BeginSwitch()) return;
        if (CurrentPageIndex > 0) ShowPage(_displayablePages[--CurrentPageIndex]);
        else BlockSwitchingPages = false;
    }

    /// <summary>Switching is blocked when this is called.</summary>
    protected virtual void TurnPastLastPage() => BlockSwitchingPages = false;

    /// <summary>Shows the buttons that belong to the current page.</summary>
    protected abstract void OnPageChange();

    protected static void LeadTo(Control? next)
    {
        if (next != null && next.IsReachable) next.Select();
    }

    protected void ShowButtons(bool previous, bool next, bool endDay)
    {
        if (_journalButtonPrevious != null) _journalButtonPrevious.Active = previous;
        if (_journalButtonNext != null) _journalButtonNext.Active = next;
        if (_journalButtonNextEndDay != null) _journalButtonNextEndDay.Active = endDay;
    }

    /// <summary>Makes the first page the current one, with all pages hidden.</summary>
    protected void BeginDay(bool visible)
    {
        if (_displayablePages.Count > 0) (CurrentPageIndex, _currentPage) = (0, _displayablePages[0]);
        foreach (var page in _displayablePages) page.Hide();
        _canvasGroupLerp.SetAtOnce(visible);
        (BlockSwitchingPages, Visible) = (false, visible);
    }

    void GetAllPagesRecursive(PagesListController list)
    {
        foreach (var page in list.Pages)
        {
            page.SetEnabled(page.CanBeDisplayed());
            if (!page.IsEnabled()) continue;
            var subPages = page.GetSubpagesList();
            if (subPages != null) GetAllPagesRecursive(subPages);
            else _displayablePages.Add(page);
        }
    }

    bool BeginSwitch()
    {
        if (BlockSwitchingPages) return false;
        BlockSwitchingPages = true;
        if (_currentPage != null) _currentPage.OnPageSwitched();
        return true;
    }

    void ShowPage(PageController page, bool withSound = true)
    {
        // Before the page has turned: the next press may come sooner. The last page has no corner, and the selection would go to the tab before it.
        if (HandCursor.IsPlainGamepad && (page.Waits || page == _displayablePages[^1]) && page.RootPage.Tab is var tab && tab != null)
            tab.SelectAtOnce();
        Run(SwitchTo(page, withSound));
        if (Visible) OnPageChange();
    }

    IEnumerator<Wait> SwitchTo(PageController page, bool withSound)
    {
        try
        {
            if (withSound) AudioManager.PlaySound(_changePageSound, 1, 1, 0);
            if (Visible) yield return Run(_canvasGroupLerp.HideCanvasGroup());
            else
                foreach (var other in _otherPagesDisplayControllers)
                    if (other.Visible) yield return Run(other.HidePages());

            if (_currentPage != null && _currentPage != page) _currentPage.Hide();
            OnPageChange();
            _currentPage = page;
            if (_actionPage != null && _doodlesOnAction != null && page.RootPage != _actionPage) _doodlesOnAction.Active = false;
            page.Show();
            yield return Run(_canvasGroupLerp.ShowCanvasGroup());
        }
        finally
        {
            (BlockSwitchingPages, Visible) = (false, true);
        }

        // The selected control may have gone with its page, or turn to no further one.
        if (HandCursor.IsPlainGamepad && GamepadPanel.CurrentPanel != null) GamepadPanel.CurrentPanel.SelectPriorityButton();
    }

    IEnumerator<Wait> HidePages()
    {
        yield return Run(_canvasGroupLerp.HideCanvasGroup());
        if (_currentPage != null) _currentPage.Hide();
        ShowButtons(false, false, false);
        Visible = false;
    }

    [AtStart]
    static void Begin()
    {
        SwitchingChanged = null;
        BlockSwitchingPages = false;
    }
}

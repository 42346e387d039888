namespace Ostrel.MurrelKovrel;

/// <summary>
/// A page of the book, or a holder whose sub-pages are read in its place. Each night it is asked whether it can be read the next day;
/// it is told whenever it is shown or hidden.
/// </summary>
public class PageController : Component
{
    [Data] bool _hasSubpages;
    [Data] PagesListController? _subPagesList;
    [Data] protected EndGameData? _endGameData;
    [Data] JournalTabController? _associatedTab;

    /// <summary>Raised while the page has not been looked at; its tab shows it as a mark.</summary>
    [Data] GlobalBoolVariable? _attentionVariable;

    bool _enabled;
    int _lastDayWhenDataSet = -1;

    public bool Initialized { get; set; }
    public JournalTabController? AssociatedTab => _associatedTab;
    internal GamepadButton? Tab => _associatedTab == null ? null : _associatedTab.Object.Get<GamepadButton>();
    public virtual PageController? ParentPage { get => null; set { } }
    public PageController RootPage => ParentPage == null ? this : ParentPage.RootPage;

    /// <summary>It has a question for today, which the player has not answered yet.</summary>
    public virtual bool WantsAnswer => false;

    /// <summary>Its question has to be answered before the player turns to the next page.</summary>
    public virtual bool HasToBeAnswered => false;

    /// <summary>
    /// There is something to decide on it. By keys the selection waits on its tab then, where a press does nothing: only an arrow leads on.
    /// </summary>
    public virtual bool Waits => false;

    protected bool GameEnds => _endGameData != null && _endGameData.RuntimeData.ShouldEndGame;

    protected bool Attention
    {
        get => _attentionVariable != null && _attentionVariable.Value;
        set
        {
            if (_attentionVariable != null) _attentionVariable.Value = value;
        }
    }

    /// <summary>It can be read today.</summary>
    public new bool IsEnabled() => _enabled;
    public void SetEnabled(bool value) => _enabled = value;

    public virtual bool IsSubpage() => false;
    public bool HasSubpages() => _hasSubpages;
    public PagesListController? GetSubpagesList() => _hasSubpages ? _subPagesList : null;

    /// <summary>The first that can be read today.</summary>
    public PageController? GetFirstSubpage() => _hasSubpages ? _subPagesList!.Pages.FirstOrDefault(page => page.IsEnabled()) : null;

    public void AddNewSubPage(PageController subPage)
    {
        _subPagesList!.Pages.Add(subPage);
        subPage.ParentPage = this;
    }

    public void ClearSubpages()
    {
        if (_subPagesList != null) _subPagesList.ClearPages();
    }

    public virtual void SetPageData(bool visible) { }

    public virtual bool CanBeDisplayed() => !GameEnds;

    public void ResetPage() => Initialized = false;

    public virtual void InitializePage()
    {
        if (!Initialized && ParentPage != null) ParentPage.InitializePage();
    }

    public virtual void Show() => Show(doNotSetPageData: false);

    public virtual void Show(bool doNotSetPageData)
    {
        if (_associatedTab != null) _associatedTab.ActivateTab(!doNotSetPageData);
        if (!doNotSetPageData) SetPageData(true);
        Object.Active = true;
    }

    public virtual void Hide()
    {
        SetPageData(false);
        Object.Active = false;
    }

    /// <summary>The player leaves the page.</summary>
    public virtual void OnPageSwitched()
    {
        if (_associatedTab != null) _associatedTab.SetExclamationMarksVisibility();
        if (ParentPage != null) ParentPage.OnPageSwitched();
    }

    public bool CanRefreshPageToday() => _lastDayWhenDataSet != EndOfDayManager.Instance!.AcutalDay;
    public void SetPageNotRefreshableToday() => _lastDayWhenDataSet = EndOfDayManager.Instance!.AcutalDay;

    protected override void Check(Report report)
    {
        if (_hasSubpages && _subPagesList == null) report.Fault("A holder needs a list for its sub-pages.", nameof(_hasSubpages));
    }
}

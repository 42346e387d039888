namespace Ostrel.MurrelKovrel;

/// <summary>A tab of the book. It leads to the first of its pages that can be read today, and is closed when there is none.</summary>
public sealed class JournalTabController : Component
{
    static readonly ParameterId Active = "Active";

    [Data] JournalTabsController _tabsController;
    [Data] BasePagesDisplayController _pagesDisplayController;
    [Data] PageController[] _associatedPages = [];
    [Data] Button _button;
    [Data] GlobalBoolVariable? _isTabEnabled;
    [Data] Animator _animator;
    [Data] GlobalBoolVariable? _isExclamationMarkVisible;
    [Data] SceneObject[] _exclamationMarks = [];

    /// <summary>Shown in place of the marks while something is unread and nothing wants an answer.</summary>
    [Data] SceneObject? _unreadDot;
    [Data] SceneObject? _raycastBlocker;
    [Data] OnUIClickedSoundPlayer? _onUiClickedSoundPlayer;
    PageController? _firstPageEnabled;

    public Button Button => _button;
    public IReadOnlyList<PageController> AssociatedPages => _associatedPages;

    /// <summary>
    /// The player has clicked the tab. A folded book opens, also when it already shows the page. By keys a press on the open tab leads on to the
    /// corner, unless the page <see cref="PageController.Waits"/>.
    /// </summary>
    public void DisplayPage()
    {
        bool unfolded = Unfold();
        if (!unfolded && HandCursor.IsPlainGamepad && BasePagesDisplayController.BlockSwitchingPages) return;
        bool isThere = _tabsController.IsThisTabCurrentTab(this)
            && (_pagesDisplayController.GetCurrentPage() == _firstPageEnabled || HandCursor.IsPlainGamepad);
        if (!isThere) ShowFirstEnabledPage();
        else if (!unfolded && HandCursor.IsPlainGamepad) _pagesDisplayController.LeadOn();
        if ((unfolded || !isThere) && _onUiClickedSoundPlayer != null) _onUiClickedSoundPlayer.PlaySound();
    }

    public void ActivateTab(bool setFirstPage)
    {
        _tabsController.SetTabActive(this);
        if (setFirstPage) SetFirstEnabledPage();
        Unfold();
    }

    public void RefreshTab()
    {
        _button.Interactable = _isTabEnabled == null
            ? IsAnyOfPagesEnabled()
            : _isTabEnabled.Value && (_associatedPages.Length == 0 || IsAnyOfPagesEnabled());
        if (_raycastBlocker != null) _raycastBlocker.Active = _button.Interactable;
        SetExclamationMarksVisibility();
    }

    /// <summary>A closed tab has no mark, whatever an earlier day has left in its flag.</summary>
    public void SetExclamationMarksVisibility()
    {
        bool marked = _isExclamationMarkVisible != null && _isExclamationMarkVisible.Value && _button.Interactable;
        bool wantsAnswer = Array.Exists(_associatedPages, page => page != null && page.IsEnabled() && page.WantsAnswer);
        foreach (var mark in _exclamationMarks) mark.Active = marked && (wantsAnswer || _unreadDot == null);
        if (_unreadDot != null) _unreadDot.Active = marked && !wantsAnswer;
    }

    public bool IsAnyOfPagesEnabled() => Array.Exists(_associatedPages, page => page != null && page.IsEnabled());

    public void SetFirstEnabledPage()
    {
        if (_firstPageEnabled == null) _firstPageEnabled = ReadablePages().LastOrDefault();
    }

    public void ShowFirstEnabledPage()
    {
        foreach (var page in ReadablePages())
        {
            _pagesDisplayController.ShowSpecificPage(page);
            _firstPageEnabled = page;
        }
    }

    public void ResetFirstEnabledPage() => _firstPageEnabled = null;

    public void SetActiveAnimationParameter(bool value) => _animator.Set(Active, value);

    IEnumerable<PageController> ReadablePages() => _associatedPages.Where(page => page != null && page.IsEnabled())
        .Select(page => page.HasSubpages() ? page.GetFirstSubpage()! : page).Where(page => page != null);

    static bool Unfold() => Find.First<JournalHideButtonController>() is var tassel && tassel != null && tassel.Show();
}

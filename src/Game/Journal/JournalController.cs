using Ostrel.MurrelKovrel.Menu;

namespace Ostrel.MurrelKovrel;

/// <summary>
/// The book as a whole. It opens, folds aside and is put away, lays out its pages each night, and asks for the end of the day.
/// Its objects stay active while it is away, because inactive ones cannot be laid out.
/// </summary>
public sealed class JournalController : Component
{
    public enum JournalState { HIDDEN = 0, PARTIALLY_HIDDEN = 1, VISIBLE = 2, HIDE = 3 }

    const string RESET_JOURNAL_TRIGGER_NAME = "ResetJournal";
    const string JOURNAL_VISIBLE_VAR_NAME = "Visible", JOURNAL_PARTIALLY_HIDDEN_VAR_NAME = "PartiallyHidden";

    [Data] Animator _animator;
    [Data] CanvasGroup _book;
    [Data] JournalDayController _dayController;
    [Data] JournalButtonController _journalButtonController;
    [Data] ReportPageController _reportPageController;
    [Data] ActionPageController _actionPageController;
    [Data] GoalPageController _goalPageController;
    [Data] EndOfDayManager _endOfDayManager;
    [Data] BasePagesDisplayController[] _pagesDisplayControllers = [];
    [Data] GlobalBoolVariable _shouldDisplaySendExpeditionPage;
    [Data] VisualsController _onActionDoodlesController;
    [Data] GamepadPanelCloseable _journalGamepadCloseable, _hiddenJournalGamepadCloseable;
    [Data] JournalTabsController _journalTabsController;
    [Data] ZoomablePanel? _journalZoomablePanel;
    [Data] SceneObject? _journalRaycastCatcher;

    /// <summary>Lies over the page while the book is folded, and opens it.</summary>
    [Data] SceneObject? _foldedPage;
    [Data] PauseButton? _pauseButton;
    [Data] float _endDayDelay = 1;

    public JournalState CurrentJournalState { get; private set; }
    public JournalTabsController Tabs => _journalTabsController;

    public void SetHidden() => SetJournalState(JournalState.HIDDEN);

    public void Show()
    {
        SetJournalState(JournalState.VISIBLE);
        _hiddenJournalGamepadCloseable.Hide();
        _journalGamepadCloseable.Show();
    }

    /// <summary>Folds the book aside, so that the shelter can be looked at.</summary>
    public void PartiallyHide()
    {
        SetJournalState(JournalState.PARTIALLY_HIDDEN);
        _journalGamepadCloseable.Hide();
        _hiddenJournalGamepadCloseable.Show();
    }

    /// <summary>Puts the book away. It takes no input from this frame on.</summary>
    public void Hide()
    {
        SetJournalState(JournalState.HIDE);
        _journalGamepadCloseable.Hide();
        _hiddenJournalGamepadCloseable.Hide();
        Events.Select(null);
    }

    public void HidePauseButton()
    {
        if (_pauseButton != null) _pauseButton.Object.Active = false;
    }

    /// <summary>Writes the day's header.</summary>
    public void SetJournal() => _dayController.SetCurrentDayText();

    public void JournalOnDayStart() => _journalButtonController.Show();

    /// <summary>Lays out what has been filed, decides which pages can be read today, and turns to the first of them.</summary>
    public void RenderPages()
    {
        _journalTabsController.ResetFirstEnabledPage();
        _actionPageController.Show(doNotSetPageData: true);
        _reportPageController.Show(doNotSetPageData: true);
        _goalPageController.Show(doNotSetPageData: true);

        _reportPageController.RenderPages();
        _actionPageController.RenderPages();
        _goalPageController.RenderPages();

        foreach (var area in _pagesDisplayControllers)
        {
            area.ResetPages();
            area.GetAllPages();
            area.InitializePages();
            area.SetPagesInitialVisibility();
            area.RefreshTabs();
            area.DeactivateUnreadablePages();
        }

        // The sending page clears the flag when it can be read. Left standing, the flag would keep every later day free of events.
        _shouldDisplaySendExpeditionPage.Value = false;
    }

    /// <summary>The player has turned past the last page. The day ends once the book is away.</summary>
    public void TryToEndDay()
    {
        Hide();
        GameManager.Instance!.RaycastCatcher.SetClickawayBlocked(true);
        MurrelEventManager.UnlockChoice();
        _onActionDoodlesController.ResetVisualsData();
        Later(_endDayDelay, EndDay);
    }

    public void EndDay() => _endOfDayManager.EndOfDay();

    protected override void Wake() => SetHidden();

    void SetJournalState(JournalState state)
    {
        bool folded = state == JournalState.PARTIALLY_HIDDEN;
        if (state == JournalState.HIDDEN) _animator.Trigger(RESET_JOURNAL_TRIGGER_NAME);
        if (!folded) _animator.Set(JOURNAL_VISIBLE_VAR_NAME, state == JournalState.VISIBLE);
        _animator.Set(JOURNAL_PARTIALLY_HIDDEN_VAR_NAME, folded);
        CurrentJournalState = state;

        _book.Hits = folded || state == JournalState.VISIBLE;
        if (_journalRaycastCatcher != null) _journalRaycastCatcher.Active = state == JournalState.VISIBLE;
        if (_foldedPage != null) _foldedPage.Active = folded;
        if (_journalZoomablePanel != null) _journalZoomablePanel.SwitchedOn = state != JournalState.HIDDEN;
        if (_pauseButton == null) return;
        if (folded) _pauseButton.MoveToRight();
        else _pauseButton.MoveToNormalPosition();
    }
}

namespace Ostrel.MurrelKovrel;

/// <summary>The day's own pages. Turning past the last one ends the day, or leads to the ending when the run is over.</summary>
public sealed class PagesDisplayController : BasePagesDisplayController
{
    [Data] EndGameData _endGameData;
    [Data] CordLock _cordLock;
    [Data] float _timePageSwitchingIsBlockedWhenEndingDay = 2;

    /// <summary>For how many seconds the last page of a stay is seen before whoever goes on pressing gets on.</summary>
    [Data] float _lastPageSeenFor = 5;

    /// <summary>Since when the present page has lain open.</summary>
    double _openSince;

    /// <summary>
    /// On the last page of the last entry the cord, since nothing else is left to do. On other days it would end a day too soon, so its
    /// slip only tells the way. Nobody can come back to the last entry, so there it takes a pause, or presses that have gone on for a while. After
    /// a pause the cord is not pulled by a press too many either.
    /// </summary>
    public override void LeadOn()
    {
        if (!IsOnLastPage) base.LeadOn();
        else if (!_endGameData.RuntimeData.ShouldEndGame) _cordLock.TellTheWay();
        else if (GamepadPointerInputModule.HasPaused)
        {
            LeadTo(Cord);
            GamepadPointerInputModule.Settle();
        }
        else if (Clock.RealTime >= _openSince + _lastPageSeenFor) LeadTo(Cord);
    }

    public override void SetPagesInitialVisibility()
    {
        BeginDay(visible: true);
        if (DisplayablePages.Count == 0) return;
        OnPageChange();
        DisplayablePages[0].Show();
    }

    protected override void Frame()
    {
        bool isOpen = _journalController.CurrentJournalState == JournalController.JournalState.VISIBLE;
        if (!isOpen || BlockSwitchingPages) _openSince = Clock.RealTime;
    }

    protected override void OnPageChange() => ShowButtons(previous: true, next: !IsOnLastPage, endDay: IsOnLastPage);

    protected override void TurnPastLastPage()
    {
        if (_endGameData.RuntimeData.ShouldEndGame)
        {
            _journalController.Hide();
            GameManager.Instance!.RaycastCatcher.SetClickawayBlocked(true);
            EndGameManager.Instance!.LoadEndGameScene();
            _journalController.HidePauseButton();
        }
        else _journalController.TryToEndDay();
        Later(_timePageSwitchingIsBlockedWhenEndingDay, UnblockSwitchingPages);
    }

    static void UnblockSwitchingPages() => BlockSwitchingPages = false;
}
